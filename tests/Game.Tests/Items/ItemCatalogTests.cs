/*
 * Runs the scripted items of the catalogue through the same checks, so that a new entry is covered
 * without a new test. One theory takes each item through obtaining, restart, drop and use, and
 * compares the player's numbers at each stage. The two other tests open the choice panels and
 * compare them with the item's description, which makes the wording of the texts part of the rule.
 * Those tests keep one fight for all their items, so each pass has to close its panel before the
 * next begins.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Items;

/// <summary>What holds for every item of the content.</summary>
public sealed class ItemCatalogTests
{
    private static readonly string[] numbers = ["attack", "multiplier", "maxHealth", "crystals", "marks"];

    public static TheoryData<int> EveryItem => [.. Scripted.Select(item => item.id)];

    private static IEnumerable<ItemEntry> Scripted => ItemEntry.All.Where(item => item.onUseEffect is not null);

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    [Theory]
    [MemberData(nameof(EveryItem))]
    public void It_survives_a_restart_costs_one_charge_a_use_and_leaves_nothing_behind(int oid)
    {
        // The bag starts without the item, so that the numbers noted next are free of any effect
        // of holding it.
        using var fight = new ItemFight(oid, change: plan => plan with { Items = [] });
        string bare = Numbers();
        Obtain();
        (string, int) held = (Numbers(), fight.Item!.collapseNum);
        fight.Restart();
        // A held effect must be neither lost nor applied a second time when the save is loaded.
        Assert.Equal(held, (Numbers(), fight.Item!.collapseNum));
        fight.Drop();
        Assert.Equal(bare, Numbers());

        // Used once during the fight and once after the win, since some effects are refused in one
        // of the two. A refused use must cost nothing.
        UseOnce();
        BattleArena.Enemy.BasicData.healthPoint = 1;
        fight.Play("R1");
        Assert.True(BattleArena.IsWon);
        UseOnce();
        // A listener left here would mean that an item still acts after it has gone.
        Assert.Null(GameManager.Instance.OnReceiveMistNumberActions);

        // Four decimals hide the tiny remainders that adding and then removing a float bonus can
        // leave.
        string Numbers() => string.Join(' ', numbers.Select(number => $"{fight[number]:0.####}"));

        void Obtain()
        {
            // Makes room, so that the item is not refused for want of a place.
            fight.Run.MaxConsumableNum = 9;
            fight.Game.Await(Bag.ObtainItemByOid(oid, 1));
        }

        void UseOnce()
        {
            Obtain();
            ItemSO item = fight.Item!;
            int charges = item.collapseNum;
            var slowBlessing = new TaskCompletionSource();
            // Holds the first use open while the second tap arrives. The hook of an earlier call
            // stays registered, but its task is complete and delays nothing.
            Bag.OnUseItemAction.RegisterTrigger(_ => slowBlessing.Task);
            Task<bool> use = Bag.UseItem(item);
            Task<bool> doubleTap = Bag.UseItem(item);
            slowBlessing.SetResult();
            fight.Game.Await(Task.WhenAll(use, doubleTap));
            // The second tap is refused in each case. A charge is missing only if the first use
            // was accepted.
            Assert.Equal((false, use.Result ? charges - 1 : charges), (doubleTap.Result, item.collapseNum));
            Assert.Equal(item.collapseNum > 0 || oid == ItemSO.ShopOrbOid, fight.Run.DungeonInventoryConsumables.Contains(item));
            // Clears away what the use may have left, so that the next call finds the item it
            // obtains and not this one.
            fight.Game.Await(Bag.AbandonItem(item));
        }
    }

    [Fact]
    public void Every_sigil_offers_the_god_the_kind_and_as_many_choices_as_its_text_says()
    {
        // In the order of BuffType.
        string[] gods = ["", "雷神", "战神", "猎人神", "火神", "繁茂神", "空间之神", "破乱神"];
        using var fight = new Sparring("R1", plan => plan with { HasViews = true });
        List<ItemSO> sigils = ItemsOf<ChoiceSigil>();
        Assert.NotEmpty(sigils);
        Assert.All(sigils, sigil =>
        {
            fight.Game.Await(Bag.ObtainItem(sigil));
            fight.Game.Await(Bag.UseItem(sigil));
            // A text that contains these words promises two choices, so two panels must open one
            // after the other.
            for (int choices = sigil.description.Contains("共两次") ? 2 : 1; choices > 0; choices--)
            {
                fight.Game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
                RunningChooseBuffPanelUICtrl panel = RunningChooseBuffPanelUICtrl.Instance!;
                // Builds the beginning that the description must have from the buff on offer. For
                // a prayer buff of the god at index 1 it is "从雷神的祈愿祝福".
                Assert.All(panel.Offer.Buffs, buff => Assert.StartsWith(
                    $"从{gods[(int)buff.rogueType]}的{(buff.rogueLogicType == BuffLogicType.PrayerBuff ? "祈愿" : "")}祝福",
                    sigil.description));
                // Declines the offer, so the owned blessings stay as they were for the sigils that
                // follow.
                fight.Game.Tap(RunningChooseBuffPanelUICtrl.AbandonName);
                fight.Game.Until(() => panel == null);
            }
            // Leaves time for a panel too many to open, which would show more choices than the
            // text promises.
            fight.Game.Await(Time.After(500));
            Assert.True(RunningChooseBuffPanelUICtrl.Instance == null, sigil.ObjectName);
        });
    }

    [Fact]
    public void Every_ball_and_bag_offers_and_changes_what_its_text_says()
    {
        using var fight = new Sparring("R1 R2 R3 Y1 Y2 Y3 B1 B2 B3", plan => plan with { HasViews = true });
        List<ItemSO> items = ItemsOf<MarkChoiceItem>();
        Assert.NotEmpty(items);
        Assert.All(items, item =>
        {
            string text = Regex.Replace(item.description, "<.*?>", "");
            // The numbers in the order of the text: how many marks are offered, how many may be
            // chosen and, for a ValueBall, how much is added. The tags are removed first, as
            // digits inside them would be counted too.
            int[] said = [.. Regex.Matches(text, @"\d+").Select(number => int.Parse(number.Value))];
            fight.Game.Await(Bag.ObtainItem(item));
            Task use = Bag.UseItem(item);
            MistNumberOperatePanelBaseCtrl panel = App.Current.Scenes.Find<MistNumberOperatePanelBaseCtrl>()!;
            fight.Game.Until(() => panel.Slots.Count > 0 && Engine.Testing.Finger.CanTap(panel.Slots[0].Object));
            Assert.Equal((said[0], said[1]), (panel.Slots.Count, panel.selectCountMax));

            // Tapping marks that do not qualify must leave the selection empty.
            panel.Slots.Where(slot => !panel.CanChoose(slot.Mark)).ToList().ForEach(panel.ChooseMark);
            Assert.Empty(panel.selectedMarkEntities);
            MarkChoiceSlotCtrl chosen = panel.Slots.First(slot => panel.CanChoose(slot.Mark));
            // A copy, because the effect may change the mark itself and the old number is needed
            // for comparison.
            MarkEntity before = chosen.Mark.Copy();
            float marks = fight["marks"];
            panel.ChooseMark(chosen);
            fight.Game.Await(Task.WhenAll(use, panel.SubmitMark(), panel.CompletionTask.OnGameThread()));
            MarkEntity? after = fight.Run.RunMarkEntities.Find(mark => mark.uid == before.uid);
            // Each kind of item is held to its own promise. The colour's value picks a character,
            // so 0 is yellow, 1 red and 2 blue. The type is looked up in the raw description, in
            // quotes and lower case. Kinds not named here must remove the chosen mark.
            Assert.True(item.onUseEffect switch
            {
                ColorBall => text.Contains("黄红蓝"[(int)after!.colorType]),
                NumberTypeBall => item.description.Contains($"\"{after!.numberType.Single()}\"".ToLowerInvariant()),
                ValueBall => after!.markNumber == before.markNumber + said[2],
                LuckyBag => fight["marks"] == marks + 1,
                _ => after is null,
            }, text);
            fight.Game.Step(2);
        });
    }

    private static List<ItemSO> ItemsOf<T>() where T : OperationScript =>
        [.. Scripted.Select(item => AddressableResourceLoader<ItemSO>.Instance.GetResource(item.id)!).Where(item => item.onUseEffect is T)];
}
