/*
 * Checks the spells made from stored colours, together with two neighbouring rules about the
 * end-turn button and the mark mode. Colours are stored one by one, CastAndAttackAsync turns them
 * into a spell and strikes, and listeners are told on the way.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

public sealed class MagicTests
{
    private static MagicManager Magic => MagicManager.Instance;

    /// <summary>
    /// Only the last three colours count, and None is not stored: Yellow Blue None Blue casts as
    /// Yellow Blue Blue. Power is the number of colours used, and each is worth 10 damage.
    /// </summary>
    [Theory]
    [InlineData("Red Blue Red Yellow", MagicSpellType.TriElement, "三元术", 3)]
    [InlineData("Red Blue", MagicSpellType.Steam, "蒸汽术", 2)]
    [InlineData("Red Red Blue", MagicSpellType.Steam, "蒸汽术·御火", 3)]
    [InlineData("Yellow Blue None Blue", MagicSpellType.Storm, "雷雨术·御水", 3)]
    [InlineData("Red Yellow Yellow", MagicSpellType.FireThunder, "雷火术·御雷", 3)]
    [InlineData("Red Blue Blue Blue", MagicSpellType.WaterGuard, "御水术*三重", 3)]
    [InlineData("Red Red", MagicSpellType.FireGuard, "御火术*二重", 2)]
    [InlineData("Yellow", MagicSpellType.ThunderGuard, "御雷术", 1)]
    [InlineData("None", MagicSpellType.None, "", 0)]
    public void The_last_three_colours_are_cast_as_one_spell(string played, MagicSpellType type, string name, float power)
    {
        using var fight = new Sparring();
        foreach (string color in played.Split(' '))
            Magic.StoreElement(Enum.Parse<ColorType>(color));
        List<string> told = [];
        // Subscribed after the colours are stored, so told holds just the cast: first the spell's
        // name, then 0 for the emptied storage. Without a spell only the 0 comes.
        Magic.OnMagicUse += spell => told.Add(spell.Name);
        Magic.OnStorageChanged += elements => told.Add($"{elements.Count}");

        Task<MagicSpell> cast = Magic.CastAndAttackAsync();
        fight.Game.Await(cast);

        Assert.Equal((type, 10 * power), (cast.GetAwaiter().GetResult().Type, Sparring.EnemyHealth - Enemy.BasicData.healthPoint));
        Assert.Equal(power > 0 ? [name, "0"] : ["0"], told);
        Assert.Equal((0, true), (Player.armorBreak, BattleController.Instance.IsWaitingForPlayer));
    }

    [Fact]
    public void A_walk_never_locks_the_button_that_ends_the_turn()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        game.Await(PlayerController.Instance.PlayerMoveAsync(Vector3.Zero));
        Assert.True(BattleViews.Screen!.IsEndTurnButtonVisible());
    }

    [Fact]
    public void A_change_of_mode_offers_the_plain_marks_instead_of_those_of_the_deck()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true, Marks = Marks(71, 72, 73) });
        // The deck's marks lie above 70, so three values at or below that show that all of them
        // were replaced and none was lost.
        GameManager.Instance.GenerateCurrentActionMarkEntities(3);
        GameManager.Instance.ChangeMarkMode(basicMarkMode: true);
        Assert.Equal([false, false, false], game.App.Scenes.FindAll<MistNumber>().Select(mark => mark.finalValue > 70));
    }
}
