/*
 * Checks that gear bought in town changes a number in a run by the gain stated for its level. The
 * first theory takes a Promise from PromiseOf, and Promise.Verify plays a run with the purchase
 * and one without it and compares what both measured. The second theory needs no game: it feeds
 * GearTexts a hand-made warrior and compares the plate's texts.
 */
using static Game.BattleArena;
using static Game.Tests.Town.Promises.Promise;

namespace Game.Tests.Town.Promises;

public sealed class GearPromiseTests
{
    /// <summary>
    /// With independent draws, a share over 6000 of them has a standard error of at most about
    /// 0.0065, which fits within the 0.025 tolerance of the shoes' promise.
    /// </summary>
    private const int Offers = 6000;

    [Theory]
    [InlineData(EquipmentType.Weapon, 1, 2)]
    [InlineData(EquipmentType.Weapon, 15, 30)]
    [InlineData(EquipmentType.Chestplate, 15, 45)]
    [InlineData(EquipmentType.Pants, 15, 160)]
    [InlineData(EquipmentType.Gauntlets, 15, 1.5f)]
    [InlineData(EquipmentType.Helmet, 10, 11)]
    [InlineData(EquipmentType.Shoes, 15, 0.75f)]
    public void A_piece_gives_what_its_level_says(EquipmentType piece, int level, float gain) => PromiseOf(piece, gain).Verify(() =>
    {
        // The gems must be there before the unlock, since gear is paid with them; a refused
        // upgrade fails its assertion instead of looping forever.
        Towns.Store.ObtainItem(Currencies.SecretGemOid, 100);
        Assert.True(Towns.Gear.UnlockSlot(piece, out EquipmentStatus worn));
        while (worn.Level < level)
            Assert.True(Towns.Gear.UpgradeSlot(piece, out worn));
    });

    /// <summary>
    /// The shoes' row shows that 0.125 appears as 12%, so the half percent is not rounded up.
    /// </summary>
    [Theory]
    [InlineData(EquipmentType.Weapon, 2, "12", "初始攻击力为<color=#B45309>12</color>")]
    [InlineData(EquipmentType.Gauntlets, 0.1f, "×2.2", "初始攻击倍率为<color=#B45309>2.2</color>")]
    [InlineData(EquipmentType.Shoes, 0.125f, "+12%", "获得稀有及以上祝福的概率提高<color=#B45309>12%</color>")]
    public void Its_plate_counts_the_warrior_in(EquipmentType piece, float value, string stat, string effect)
    {
        var warrior = new UserStatusData { level = 2, attackPower = 6, attackMultiplier = 2 };
        Assert.Equal(stat, GearTexts.FormatActualStat(piece, value, warrior));
        Assert.Equal(effect, GearTexts.FormatCurrentEffect(piece, value, warrior));
    }

    private static Promise PromiseOf(EquipmentType piece, float gain) => piece switch
    {
        EquipmentType.Weapon => Adds(gain, _ => Player.attackPower),
        EquipmentType.Chestplate => Adds(gain, _ => Player.maxHealthPoints),
        EquipmentType.Pants => Adds(gain, _ => GamePlayInfo.Current.CrystalCount),
        EquipmentType.Gauntlets => Adds(gain, _ => Player.attackMultiplier),
        EquipmentType.Helmet => Adds(gain, HealthAfterRoom),
        _ => new Promise(ShareOfRareBlessings, plain => plain * (1 + gain), Tolerance: 0.025f),
    };

    private static float HealthAfterRoom(TestGame game)
    {
        // Starting from 1 health leaves room below the maximum for what the won room restores, and
        // the cleared drops can not add to it.
        Player.healthPoints = 1;
        GameInfoManager.Instance.getCurrentRoomInfo().DropItems.Clear();
        game.Await(WinAsync());
        return Player.healthPoints;
    }

    /// <summary>
    /// Draws one blessing at a time and returns the fraction that is not Common. With a gain of
    /// 0.75, a plain share of 0.2 would have to become 0.35.
    /// </summary>
    private static float ShareOfRareBlessings(TestGame game) => Enumerable.Range(0, Offers).Count(_ =>
        GameManager.Instance.GetToSelectBuffObjectRandom(BuffType.FIRE, BuffLogicType.GraceBuff, RogueBuffRarity.Default, 1)[0].buffRarity
        != RogueBuffRarity.Common) / (float)Offers;
}
