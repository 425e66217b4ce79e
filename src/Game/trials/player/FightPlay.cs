using Engine.Testing;

namespace Game;

/// <summary>Plays a turn with the highest marks that the energy pays for.</summary>
public sealed class FightPlay : ScreenPlay
{
    private const float StrongHealthPoints = 999;

    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        bool isAsked = BattleController.InstanceOrNull is { IsWaitingForPlayer: true } && DraggableMarkCtrl.IsInteractionEnabled;
        if (!isAsked || !Finger.CanTap(SpellButton.ButtonName))
            return false;
        player.Tally.JoinFight();
        if (player.IsStrong)
            Strengthen(player.Tally.TurnsOfFight);
        if (TryAimAtWeakest(player.Finger))
            return true;
        foreach (MistNumber mark in BattleArena.Hand.Where(CanAfford).OrderByDescending(mark => mark.finalValue))
        {
            if (OpenSlots(mark).MaxBy(slot => slot.PredictedDamage) is not { } slot || !Finger.CanTap(mark.Object))
                continue;
            player.Finger.Drag(mark.Object, slot.Object);
            return true;
        }
        player.Finger.Tap(SpellButton.ButtonName);
        player.Tally.CountTurn();
        return true;
    }

    // A summoned unit that dies gives most: its summoner suffers, or grows weaker.
    private static bool TryAimAtWeakest(Finger finger)
    {
        NormalEnemyController enemy = BattleArena.Enemy;
        SubChildEnemy? weakest = enemy.ChildEnemys.MinBy(child => child.healthPoints);
        if (weakest == null || weakest.healthPoints >= enemy.GetTargetChild()!.healthPoints || !Finger.CanTap(weakest.iconRenderer!.Object))
            return false;
        finger.Tap(weakest.iconRenderer.Object);
        return true;
    }

    // Half of the enemy in the first turn, so that it gets to strike back; then more with each, against those that mend or hide.
    private static void Strengthen(int turnsPlayed)
    {
        BattleArena.Player.healthPoints = BattleArena.Player.maxHealthPoints = StrongHealthPoints;
        BattleArena.Player.attackPower = MathF.Ceiling(BattleArena.Enemy.BasicData.maxHealthPoint / 2) * (1 + turnsPlayed);
        BattleViews.OnScreen(screen => screen.ShowAllNumbers());
    }

    // A mark that is played costs its value, and no longer gives it back.
    private static bool CanAfford(MistNumber mark)
    {
        EnergyBill bill = BattleController.GetEnergyBill();
        return BattleArena.Player.actionPoint + bill.Gain - bill.Payment >= 2 * mark.finalValue;
    }

    private static IEnumerable<WeaponSlotUICtrl> OpenSlots(MistNumber mark) =>
        Enumerable.Range(0, WeaponManager.Instance.GetSlotCount())
            .Select(WeaponManager.Instance.GetSlotUIController)
            .OfType<WeaponSlotUICtrl>()
            .Where(slot => slot.CanAcceptMark(mark));
}
