/*
 * Checks when the deck gives its tutorial hints: the refresh demonstration, the armour
 * explanations and the pointer to the overload button. Completed recipes, the enemy's armour and
 * colour, and stored flags decide what is shown, so each test sets these up and then deals or
 * equips marks. WasShown reads the flags back.
 */
namespace Game.Tests.Deck;

public sealed class HintTests : TableTests
{
    private const string NoOverload = "Tutorial_ArmorNoOverload_Shown";
    private const string OverloadDemo = "Tutorial_ArmorOverloadDemo_Shown";

    [Fact]
    public void The_refresh_is_demonstrated_once_on_the_fourth_mark()
    {
        using TestGame game = NewGame();
        PracticeTable.Complete(MarkDeckService.RefreshRecipe);
        Deal();
        // The demonstration selects the fourth mark by itself and lets it go within half a second;
        // the second deal must not repeat it.
        Assert.Equal([Deck.Hand[3].uid], Deck.GetSelectedMarkUids());
        game.Until(() => Deck.GetSelectedMarkUids().Count == 0, seconds: 0.5f);

        game.Await(Table.DealAsync());
        Assert.Empty(Deck.GetSelectedMarkUids());
    }

    /// <summary>
    /// Armour counts only with a colour and at least one point: red with 0 and colourless with 1
    /// both stay unexplained.
    /// </summary>
    [Theory]
    [InlineData(ColorType.Red, 1, true)]
    [InlineData(ColorType.Red, 0, false)]
    [InlineData(ColorType.None, 1, false)]
    public void Armour_is_explained_again_once_the_player_can_break_it(ColorType color, int armor, bool isExplained)
    {
        using TestGame game = NewGame();
        Deal();
        EnemyOf(color, armor);

        game.Await(Table.DealAsync());
        Assert.Equal((isExplained, false), (WasShown(NoOverload), WasShown(MarkDeckService.ArmorBreakShown)));

        // The second explanation waits for the overload recipe. Until then only the first flag may
        // be set, and a new deal is what triggers the check.
        PracticeTable.Complete(MarkDeckService.OverloadRecipe);
        game.Await(Table.DealAsync());
        Assert.Equal(isExplained, WasShown(MarkDeckService.ArmorBreakShown));
    }

    [Fact]
    public void The_button_is_pointed_out_after_the_lesson_for_a_mark_of_the_armours_colour()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        PracticeTable.Complete(MarkDeckService.OverloadRecipe);
        EnemyOf(ColorType.Red, 2);
        Deck.TryFireFirstArmoredEnemyHint();

        Table.Slot(0).EquipMark(Table.Mark(1));
        // Records the lesson as seen. Mark 1 was equipped before this and mark 3 does not suit the
        // armour, so neither brings up the demo; mark 2 does.
        NarrativeDataBlackboard.Instance.SetScoped("seen.STL_ARMOR_1_OnFirstArmoredEnemy", true, "Global");
        Table.Slot(1).EquipMark(Table.Mark(3));
        Assert.False(WasShown(OverloadDemo));

        Table.Slot(2).EquipMark(Table.Mark(2));
        Assert.True(WasShown(OverloadDemo));
        // The guide target sits on the button of the slot that received the matching mark, not on
        // a fixed slot.
        Assert.Equal("RunningWeaponSlot.GuideOverload", Table.Slot(2).selfDestructButton!.Get<GuideTarget>()!.targetId);
    }

    private static bool WasShown(string hint) => CommonMapDataApi.GetString(hint, "") == "1";
}
