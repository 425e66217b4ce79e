/*
 * Runs checks over the whole catalogue of blessings and over how it is read from the content
 * files. The main test takes one blessing at a time through a short fight, a restart and a sale,
 * comparing a text snapshot from StateOf and the number of registered callbacks. Callbacks finds
 * these by reflection: it walks the fields of the scene's components and keeps delegates whose
 * target is a blessing's logic. Other tests cover descriptions, error messages and payments that
 * fail or are interrupted.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game.Tests.Blessings;

/// <summary>What holds for every blessing of the content.</summary>
public sealed class CatalogTests
{
    /// <summary>
    /// Each mark is a colour letter and a number, with a number type after the colon where it is
    /// not plain. The mix gives blessings that react to colours or types something to act on.
    /// </summary>
    private const string Hand = "R1:Burn R2 Y3:Electro Y4 B2:Heal";

    /// <summary>By how much the cards of a choice may grow before their buttons leave the screen.</summary>
    private const float RoomUnderTheCards = 100;

    /// <summary>
    /// Taken from the definitions themselves, so a new blessing becomes a test case without a
    /// change here.
    /// </summary>
    public static TheoryData<int> Oids => [.. BlessingDefinitions.Oids];

    [Theory]
    [MemberData(nameof(Oids))]
    public void A_blessing_outlasts_a_restart_and_leaves_nothing_behind_when_it_is_sold(int oid)
    {
        using var fight = new BlessingFight(oid, Hand);
        fight.Play("R1 Y3 B2");
        fight.Game.Await(DungeonInventoryManager.Instance.UseItemDirectly(GiftOids.HealPotion));
        fight.Game.Await(fight.Player.ModifyHealthPoints(200));
        fight.Game.Await(fight.Player.ModifyHealthPoints(-3));
        fight.Game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(BlessingDefinitions.OidOf(nameof(WarCache)))));
        fight.Play("R2! Y4");
        // Both values are taken before the restart. Afterwards a lost counter shows in the text,
        // and a callback registered twice or not at all shows in the number.
        string before = StateOf(fight);
        int listening = Callbacks().Count();

        fight.Restart();
        Assert.Equal(before, StateOf(fight));
        Assert.Equal(listening, Callbacks().Count());

        // Works on a copy, because selling takes blessings out of the list being walked.
        foreach (RogueBuffBase owned in fight.Run.OwnedBuffs.ToList())
            fight.Game.Await(DungeonShopManager.Instance.SellBuff(owned));
        Assert.Empty(Callbacks());
        Assert.Equal("5 3 3 3 100", LimitsOf(fight.Run));
    }

    /// <summary>
    /// The entry is changed only in memory; the message must name the id, the file and the bad
    /// value so that its writer can find it.
    /// </summary>
    [Fact]
    public void A_misspelt_rarity_is_reported_with_its_file_and_blessing()
    {
        JsonObject written = ContentFiles.Entries("blessings/fire.json", "blessings").First();
        written["buffRarity"] = "Comon";
        Assert.Equal($"Entry {written["id"]} of blessings/fire.json: \"Comon\" is no RogueBuffRarity.",
            Assert.Throws<InvalidDataException>(() => ContentFiles.Read<BlessingDefinitions.Entry>("blessings/fire.json", written)).Message);
    }

    /// <summary>
    /// Guards the search itself: if it found nothing, the check for leftovers after a sale would
    /// pass without proving anything. These five blessings register seven callbacks.
    /// </summary>
    [Fact]
    public void The_search_for_callbacks_finds_those_of_every_kind_of_list()
    {
        using var fight = new Situation(nameof(NectarSigil), "gain TacticalDeception; gain ChaosReclaim; gain ReuseCycle; gain VulcanSync");
        Assert.Equal(7, Callbacks().Count());
    }

    [Fact]
    public void Every_description_reads_without_a_run_and_fits_its_card()
    {
        using var game = new ScreenGame();
        BuffChooseSlotUICtrl card = BuffChooseSlotUICtrl.AddTo(ScreenGame.Page, 0, 0);
        Assert.All(BlessingDefinitions.Oids.Select(BattleArena.Blessing), blessing =>
        {
            card.SetBuffSlot(blessing, null);
            string text = card.buffDescription.Text;
            // Rejects an empty text, unfilled braces, NaN, infinity and a negative number that
            // does not directly follow a nobr tag, where a line could break after the minus.
            Assert.DoesNotMatch(@"^$|[{}]|NaN|∞|(?<!<nobr>)-\d", text);
            Assert.Equal(Regex.Count(text, "<[a-z]"), Regex.Count(text, "</"));
            Assert.All(KeywordGlossaryRegistry.LinkKeysOf(text), key => Assert.NotNull(KeywordGlossaryRegistry.FindByKey(key)));
            Assert.True(card.TextOverflow <= RoomUnderTheCards, $"{blessing.ObjectName} is too long by {card.TextOverflow}");
        });
    }

    /// <summary>
    /// The tenth heal pays 150 although a listener fails, and the eleventh starts the next round at
    /// 1/10. A repeated payment would show as more crystals.
    /// </summary>
    [Fact]
    public void A_reward_that_fails_is_not_paid_again()
    {
        using var fight = new Situation(nameof(VerdantBestow), "9x heal 1");
        fight.Game.ExpectsErrors = true;
        RogueActionHandler.Instance.RegistMageCristalGainApplied(Fights.Fail);
        fight.Do("2x heal 1");
        Assert.Equal("crystals=150 counter=1/10", fight.Read("crystals counter"));
    }

    [Fact]
    public void A_loan_is_noted_in_the_moment_in_which_it_is_paid()
    {
        using var fight = new Sparring();
        // Never completed, so the restart happens while a listener of the payment is still
        // pending. Crystals at 300 afterwards mean that the loan was neither lost nor paid twice.
        var animation = new TaskCompletionSource();
        RogueActionHandler.Instance.RegistMageCristalGainApplied(_ => animation.Task);
        fight.Game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(BlessingDefinitions.OidOf(nameof(TempVault)))));
        fight.Game.Until(() => fight["crystals"] == 300);
        fight.Restart();
        Assert.Equal(300, fight["crystals"]);
    }

    private static string LimitsOf(GamePlayInfo run) =>
        $"{run.MaxGraceBuffNum} {run.OpenBuffRandNum} {run.MaxConsumableNum} {run.ShopItemNum} {run.GetCurrentShopPricePercent()}";

    /// <summary>
    /// Ordered by RuntimeOrder, so the text does not depend on how the list is stored. Descriptions
    /// are included because the numbers in them must survive a restart too.
    /// </summary>
    private static string StateOf(Sparring fight) => string.Join('\n',
    [
        LimitsOf(fight.Run),
        .. ((string[])["attack", "multiplier", "health", "maxHealth", "crystals", "items"]).Select(name => $"{name} {fight[name]}"),
        .. from owned in fight.Run.OwnedBuffs.OrderBy(owned => owned.RuntimeOrder)
           let effect = owned.rogueLogic
           select $"{owned.oId} {owned.EnableStatus} {owned.crysTalValue} {effect.CounterNumerator}/{effect.CounterDenominator} "
               + effect.GetDescription(),
    ]);

    /// <summary>The methods of blessings that any controller of the scene still holds.</summary>
    private static IEnumerable<Delegate> Callbacks() =>
        App.Current.Scenes.FindAll<Component>().SelectMany(FieldsOf).SelectMany(value => CallbacksIn(value, depth: 4));

    /// <summary>
    /// Delegates are matched first, so they count even when the depth is used up. Engine objects,
    /// assets, tasks and strings end the walk, and the depth stops cycles. A component's field
    /// holding an object with a list of callbacks is reached in three steps: object at 4, list at
    /// 3, delegate at 2.
    /// </summary>
    private static IEnumerable<Delegate> CallbacksIn(object? value, int depth) => value switch
    {
        Delegate callback => callback.GetInvocationList().Where(one => one.Target is RogueLogic),
        null or EngineObject or BaseSO or Task or string => [],
        _ when depth == 0 => [],
        IList list => list.Cast<object>().SelectMany(entry => CallbacksIn(entry, depth - 1)),
        _ => FieldsOf(value).SelectMany(field => CallbacksIn(field, depth - 1)),
    };

    private static IEnumerable<object?> FieldsOf(object owner)
    {
        // Reflection does not return private fields of base classes through a derived type, so
        // each type is asked for its own fields while the loop climbs. It ends at primitives,
        // whose only content is their own value.
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? type = owner.GetType(); type is { IsPrimitive: false }; type = type.BaseType)
        {
            foreach (FieldInfo field in type.GetFields(Own))
                yield return field.GetValue(owner);
        }
    }
}
