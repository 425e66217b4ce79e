/*
 * Tries the real texts of the blessings where room is scarcest. OwnCrowd fills graces, sorts it
 * and puts the first ten on the bar, so it has to run before every other step that reads the list.
 * Offer then deals from those still free, first by length of text and then by keywords. The checks
 * ask whether buttons stay in reach and whether the keyword cards keep clear of what they explain.
 */
using Engine.Testing;
using static Game.RunningChooseBuffPanelUICtrl;

namespace Game;

/// <summary>The wordiest blessings of the game, on their cards and on a crowded bar, with the cards of their keywords.</summary>
public sealed class BlessingTextsScene : BlessingsScene
{
    /// <summary>
    /// Both the number of slots and of blessings owned, so the last slot is at place 9.
    /// </summary>
    private const int Crowd = 10;

    private List<RogueBuffBase> graces = [];

    private static RunningChooseBuffPanelUICtrl Panel => Instance!;

    private static RectNode Glossary => App.Current.Scenes.Find<KeywordGlossaryPanel>()!.Object.Rect!;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 2 });
        Step("own those with the most keywords", OwnCrowd);
        Pause(5);
        Explain(place: 0, "the first slot");
        Explain(place: Crowd - 1, "the last slot");

        // Filtered when the step runs, so the ten blessings owned by then are left out.
        Step("offer the longest texts", () => Offer(graces.Where(IsFree).OrderByDescending(buff => Words(buff).Length)));
        Until("the cards are in", () => Instance is { IsWaitingForPlayer: true });
        Step("arm one", () => Tap(Panel.Cards[1]));
        Pause(0.5f);
        Picture("long texts");
        Check("the buttons are in reach", () => Finger.CanTap(AbandonName) && Finger.CanTap(BuffChooseSlotUICtrl.ConfirmName));
        Step("take it", () => Tap(BuffChooseSlotUICtrl.ConfirmName));
        Pause(0.7f);
        Picture("swapping with ten");
        Check("each can be given up", () => Bar.Slots.All(slot => Finger.CanTap(slot.swapButton.Object)));
        Step("take the crystals", () => Tap(AbandonName));
        Until("the choice is over", () => GameManager.Instance.WaitForPendingBuffSelectionsAsync().IsCompleted);

        // No new sort is needed: graces is still in order of keywords, so the wordiest free ones
        // come first.
        Step("offer more keywords", () => Offer(graces.Where(IsFree)));
        Until("the cards are in", () => Instance is { IsWaitingForPlayer: true });
        Step("hold a card", () => Hold(Panel.Cards[2]));
        Pause(0.4f);
        Picture("keywords of a card");
        Check("they leave its text free", () => StandsBeside(Glossary, Panel.Cards[2].buffDescription.Rect));
        Step("let go", LetGo);
        // Letting go after a hold must not count as a tap, which would have armed the card.
        Check("a hold arms nothing", () => Panel.ArmedSlot == null);
    }

    private static string Words(RogueBuffBase buff) => buff.rogueLogic.GetDescription();

    private static bool IsFree(RogueBuffBase buff) => !Run.HasOwnedBuffOid(buff.oId) && !SystemTagManager.Instance.IsBuffLocked(buff.oId);

    /// <summary>
    /// Adds up the definitions of the keywords and of those nested in them, plus 20 for each. Three
    /// definitions of 10 characters give 90, while a single one of 30 gives 50, so many short cards
    /// outrank one long card.
    /// </summary>
    private static int KeywordLength(RogueBuffBase buff) => KeywordGlossaryRegistry.ResolveFromDescription(Words(buff), buff.oId)
        .SelectMany(entry => entry.Nested().Append(entry)).Sum(entry => entry.definition.Length + 20);

    /// <summary>
    /// With both its corners in the viewport the whole popup is on screen. It must not overlap the
    /// other rectangle either.
    /// </summary>
    private static bool StandsBeside(RectNode popup, RectNode other)
    {
        Rect place = popup.ScreenRect();
        return GameScreen.ViewportPixels.Contains(place.Min) && GameScreen.ViewportPixels.Contains(place.Max)
            && !place.Overlaps(other.ScreenRect());
    }

    /// <summary>
    /// Takes from the front up to the greatest number of choices, so the caller's order decides
    /// which blessings are seen.
    /// </summary>
    private static void Offer(IEnumerable<RogueBuffBase> blessings)
    {
        BattleArena.OfferOnly();
        // Whatever their gods, they are drawn from one pool.
        foreach (RogueBuffBase blessing in blessings.Take(BlessingOffer.MaxOfferChoiceCount))
            GameInfoManager.Instance.TryAddBuffToPool(BuffType.FIRE, blessing);
        GameManager.Instance.OpenBuffSelectItem(BuffType.FIRE, BuffLogicType.GraceBuff);
    }

    private async Task OwnCrowd()
    {
        graces = [.. BlessingDefinitions.Oids.Select(BattleArena.Blessing).Where(buff => buff.rogueLogicType == BuffLogicType.GraceBuff)];
        // Done before the sort, which reads the description of each blessing.
        graces.ForEach(buff => buff.InitialRogueBuff());
        graces = [.. graces.OrderByDescending(KeywordLength)];
        // Room is made before the ten are added: with 5 slots the change is +5.
        await Run.ChangeGraceBuffCapacityAsync(Crowd - Run.MaxGraceBuffNum);
        // Added one after another, so the bar keeps the order of the list and its first slot has
        // the most keywords.
        foreach (RogueBuffBase blessing in graces.Take(Crowd))
            await RogueManager.Instance.AddRogueBuff(blessing);
    }

    private void Explain(int place, string picture)
    {
        Step($"hold {picture}", () => Hold(Bar.Slots[place]));
        Pause(0.4f);
        Picture(picture);
        Check("its keywords stand beside its card", () => StandsBeside(Glossary, Bar.descriptionPopup.Object.Rect!));
        Step("let go", LetGo);
    }
}
