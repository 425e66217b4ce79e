/*
 * Drives a fight for each bottle through scripted steps: Start opens it with a known hand, Slot
 * places marks, Foretells waits for the preview text, and Settles ends the turn and compares the
 * text and the lost life with the expected figures. Each bottle's method begins with its own
 * Start, but the steps after it build on one another, so their order matters.
 */
using static Game.BattleController;

namespace Game;

/// <summary>A turn with each of the four bottles: what the bar foretells is what the battle then takes.</summary>
public sealed class EnergyDisplayScene : RunningScene
{
    private const int Health = 200;

    private static EnergyDisplay Display => Screen.energy;

    private static string Line => string.Concat(Display.Summary.Characters.ToArray().Select(character => (char)character.Sign));

    protected override void Build()
    {
        StandardBottle();
        PaidWithLife();
        PoorBottle();
        CostlyBottle();
        MerchantBottle();
    }

    /// <summary>
    /// With the six slotted, 3 + 4 + 2 = 9 come back, and 5 + 9 - 6 leaves 8. The bar shows 14
    /// cells: the six red ones cover part of the gain, so only 3 stay green.
    /// </summary>
    private void StandardBottle()
    {
        Start("standard", MarkContainerOidStandard, energy: 5, 6, 3, 4, 2);
        Step("drag the six into a slot", () =>
            Drag(BattleArena.Hand.First(mark => mark.finalValue == 6), WeaponManager.Instance.GetSlotUIController(0)!));
        Foretells("standard", "能量：5 +9 -6");
        Check("five stay, three return, six burn", () => Shows(5, 3, 6));

        // Not awaited, so that the picture catches the burst midway. It takes no energy: the turn
        // still ends with eight.
        Step("pay for a refresh", () => Screen.PlayRefreshEnergySpendBurstAsync().Forget());
        Pause(0.06f);
        Picture("spend burst");
        Pause(0.3f);

        EndTurn();
        Until("flames leave the hand", () =>
            App.Current.Scenes.FindAll<Trail>().Any(tail => tail.Name == EnergyRecoveryFlyController.FlyerName));
        // A flight lasts 0.45 + 0.08 seconds, so the first flame is still diving here.
        Pause(0.47f);
        Picture("energy returns");
        Until("it is paid", () => !Display.IsSettling);
        Check("eight are left", () => Line == "能量：8" && Shows(8, 0, 0));
        Picture("settled");
    }

    /// <summary>
    /// The slots cost 4 + 16 + 6 = 26, but 8 + 9 pays only 17, so life pays 9. Self-destruction
    /// adds one more, which also falls on life.
    /// </summary>
    private void PaidWithLife()
    {
        Start("standard, in debt", MarkContainerOidStandard, energy: 8, 4, 16, 6, 5, 4);
        Slot(4, 16, 6);
        Foretells("in debt", "能量：8 +9 -17 -9生命值");
        Step("set a slot to self-destruct", () => WeaponManager.Instance.GetSlotUIController(1)!.SelfDestruct());
        Pause(0.07f);
        Picture("the cost jumps");
        Foretells("paid with life", "能量：8 +9 -17 -10生命值");
        Settles("能量：0", healthLost: 10);
    }

    /// <summary>
    /// Of the 2, 6 and 6 left in hand only 6 returns, and of the slotted 1 and 7 only 7 is charged.
    /// </summary>
    private void PoorBottle()
    {
        Start("poor", MarkContainerOidPoor, energy: 56, 2, 6, 6, 1, 7);
        Slot(1, 7);
        Foretells("more than fifty", "能量：56 +6 -7");
        Settles("能量：55");
    }

    /// <summary>
    /// The first turn gains the slotted 5 + 3 = 8. The second falls short of that 8 by 3: energy
    /// pays two, life one.
    /// </summary>
    private void CostlyBottle()
    {
        Start("costly", MarkContainerOidCostly, energy: 3, 5, 3, 1);
        Slot(5, 3);
        Foretells("costly, first turn", "能量：3 +8");
        Settles("能量：11");
        Until("the next turn opens", () => BattleArena.Battle.IsWaitingForPlayer);
        Step("lose all but two", () => Player.SetActionPoint(2));
        Slot(5);
        Foretells("costly, second turn", "能量：2 -2 （上一次参考值:8） -1生命值");
        Settles("能量：0", healthLost: 1);
    }

    /// <summary>
    /// A point is worth ten crystals. With the five slotted, 10 return and 50 are due; 25 + 10
    /// covers 35, and the missing 15 cost 2 life.
    /// </summary>
    private void MerchantBottle()
    {
        Start("merchant", MarkContainerOidMerchant, energy: 3, 5, 1);
        Step("own 25 crystals", () => GamePlayInfo.Current.CrystalCount = 25);
        Foretells("crystals return", "水晶：25 +60");
        Slot(5);
        Foretells("crystals run out", "水晶：25 +10 -35 -2生命值");
        Settles("水晶：0", healthLost: 2);
    }

    private void Start(string bottle, int oid, int energy, params int[] marks) => Step($"a fight with the bottle: {bottle}", () =>
        BattleArena.StartAsync(new BattlePlan
        {
            Room = 5, EnemyOid = 810001, BottleOid = oid, Energy = energy, HealthPoints = Health, AttackPower = 0.1f,
            Marks = BattleArena.Marks(marks),
        }));

    private void Slot(params int[] numbers) => Step($"slot {string.Join(", ", numbers)}", () =>
    {
        for (int slot = 0; slot < numbers.Length; slot++)
            BattleArena.Slot(numbers[slot], slot);
    });

    private void Foretells(string picture, string line)
    {
        Until($"it says {line}", () => Line == line, 2);
        Pause(1);
        Picture(picture);
    }

    private void Settles(string line, int healthLost = 0)
    {
        float healthBefore = 0;
        Step("end the turn", () =>
        {
            healthBefore = Player.healthPoints;
            Tap(SpellButton.ButtonName);
        });
        // Without this wait the next one could pass before the settlement has even begun.
        Until("the bar settles", () => Display.IsSettling);
        Until("it is paid", () => !Display.IsSettling);
        Check($"it says {line}, and {healthLost} life is gone", () => Line == line && Player.healthPoints == healthBefore - healthLost);
    }

    private static bool Shows(int blue, int green, int red)
    {
        return (Count(LayeredCellRole.Blue), Count(LayeredCellRole.Green), Count(LayeredCellRole.Red)) == (blue, green, red);

        static int Count(LayeredCellRole role) => Display.Bar.Cells.Count(cell => cell.Look.Role == role);
    }
}
