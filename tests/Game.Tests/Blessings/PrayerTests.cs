/*
 * Checks that what a prayer says of its own use agrees with what happens when it is granted. The
 * prayers are gathered from the content files; each is granted in a fresh fight and in one that is
 * well under way, and a textual description of the fight before and after tells whether anything
 * changed. A last theory pins the limits of health and price.
 */
namespace Game.Tests.Blessings;

public sealed class PrayerTests
{
    /// <summary>
    /// The file is found by the lower-case name of the god, and the prayers in it by their
    /// rogueLogicType. A prayer added to the content is therefore tried without a row here.
    /// </summary>
    public static TheoryData<string> Prayers =>
    [
        .. Enum.GetNames<BuffType>().SelectMany(god => ContentFiles.Entries($"blessings/{god.ToLowerInvariant()}.json", "blessings"))
            .Where(blessing => $"{blessing["rogueLogicType"]}" == nameof(BuffLogicType.PrayerBuff))
            .Select(prayer => $"{prayer["rogueLogic"]}"),
    ];

    [Theory]
    [MemberData(nameof(Prayers))]
    public void A_prayer_is_of_use_exactly_when_it_does_something(string script)
    {
        // At the start either answer will do, as long as both agree. The arguments run from left
        // to right, so the prayer is asked before its grant changes the fight.
        using (var start = new Sparring())
            Assert.Equal(IsOfUse(script), Pray(start, script));

        // This fight has a further blessing, a used potion, 100 crystals and played marks, so that
        // each prayer finds something to work on. Here both answers must be true.
        using var later = new Sparring("R1 Y2 B3:Burn");
        later.Game.Await(RogueManager.Instance.AddRogueBuff(Fresh(nameof(EmberMark))));
        later.Game.Await(DungeonInventoryManager.Instance.UseItemDirectly(GiftOids.HealPotion));
        later.Run.CrystalCount = 100;
        later.Play("R1 Y2 B3");
        Assert.Equal((true, true), (IsOfUse(script), Pray(later, script)));
    }

    /// <summary>
    /// The fight holds 50 crystals, so the price decides what is left. LatticeReplicate is of use
    /// with 10 left but not with 0; DestitutionAmbition with 20 left but not with 19.
    /// </summary>
    [Theory]
    [InlineData(nameof(TealTempest), 100, 0, false)]
    [InlineData(nameof(MoltenSpark), 65, 0, false)]
    [InlineData(nameof(MoltenSpark), 66, 0, true)]
    [InlineData(nameof(LatticeReplicate), 100, 40, true)]
    [InlineData(nameof(LatticeReplicate), 100, 50, false)]
    [InlineData(nameof(DestitutionAmbition), 100, 30, true)]
    [InlineData(nameof(DestitutionAmbition), 100, 31, false)]
    public void A_prayer_that_would_only_take_is_of_no_use(string script, float health, int price, bool isOfUse)
    {
        using var fight = new Sparring();
        fight.Player.healthPoints = health;
        fight.Run.CrystalCount = 50;
        Assert.Equal(isOfUse, Fresh(script).rogueLogic.IsOfUseFor(price));
    }

    private static RogueBuffBase Fresh(string script) => BattleArena.Blessing(BlessingDefinitions.OidOf(script));

    private static bool IsOfUse(string script) => Fresh(script).rogueLogic.IsOfUseFor(price: 0);

    /// <returns>Whether the player has anything else than before.</returns>
    private static bool Pray(Sparring fight, string script)
    {
        string before = Describe(fight);
        fight.Game.Await(RogueManager.Instance.AddRogueBuff(Fresh(script)));
        return Describe(fight) != before;
    }

    /// <summary>
    /// Pray sees only what is written here. A prayer that changes something else would seem to do
    /// nothing until that is added.
    /// </summary>
    private static string Describe(Sparring fight) => string.Join(' ',
    [
        .. new[] { "attack", "multiplier", "health", "maxHealth", "crystals" }.Select(number => $"{fight[number]}"),
        .. fight.Run.DungeonInventoryConsumables.Select(item => $"{item.oId}*{item.collapseNum}"),
        .. fight.Run.DungeonInventoryConsumableUsage.Select(use => $"used {use.Oid}"),
        .. fight.Run.OwnedBuffs.Select(owned => $"{owned.oId}+{owned.tags.Count}"),
        .. fight.Run.RunMarkEntities.SelectMany(mark => mark.numberType),
    ]);
}
