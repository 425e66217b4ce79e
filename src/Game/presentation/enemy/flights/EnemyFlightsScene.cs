/*
 * Takes the flights and slot effects through a fixed order of steps, pauses and pictures, with
 * conditions that check that they end. Streaks and slot effects are created straight from their
 * templates, while the volleys go through View, which also shows the warnings and has to remove
 * them before the next round.
 */
namespace Game;

/// <summary>What flies between weapon and enemy: the player's streaks, the enemy's shots, and its blows on the slots.</summary>
public sealed class EnemyFlightsScene : EnemyScene
{
    private static readonly string[] SlotEffectNames = ["Attack", "Slash", "Souls", "Poison", "Shield", "Guardian"];

    protected override void Build()
    {
        Step("a mud thrower", () => Show(810022));
        Step("three streaks", () =>
        {
            // The index sets both slot and strength, so red, blue and yellow show the three widths
            // with intensities 1, 2 and 3. Nothing waits for them, so they fly together.
            foreach ((int index, string address) in ((string[])["AttackTrail_Red", "AttackTrail_Blue", "AttackTrail_Yellow"]).Index())
                Streak(address).PlayAsync(OnSlot(index), Unit.GetParentIconCenter(), intensity: index + 1).Forget();
        });
        Pause(0.2f);
        Picture("streaks");
        Step("a straight one arrives", () =>
            Streak("AttackTrail").PlayUntilArrivalAsync(Vector3.Zero, Unit.GetParentIconCenter(), arcScale: 0));
        Until("all have gone", () => App.Current.Scenes.Find<AttackTrailController>() == null, 1);

        foreach (int oid in (int[])[810001, 810022])
        {
            // Filled in only when the firing step runs, so the condition that reads it must come
            // after that step.
            Routine? volley = null;
            Step("it warns and fires", () =>
            {
                View.SetBulletIndex(RunningEnemySlotUICtrl.GetNormalAttackIndex(oid));
                View.WarningEffect([Area.Left, Area.Right]);
                volley = View.StartRoutine(View.PlayNormalAttack());
            });
            Pause(0.45f);
            Picture($"shots of {oid}");
            Until("the volley ends", () => !volley!.IsRunning, 1);
            Step("the warnings go", () => View.RemoveEffect());
        }

        Step("blows land on slots", () =>
        {
            // Two rows of three: index 4, the shield, lands at slot 1 and 4 units lower.
            foreach ((int index, string name) in SlotEffectNames.Index())
                VFXHelper.PlayAtPosition(Templates.Create($"{name}InWeaponSlot")!.Get<ParticleEffect>(),
                    OnSlot(index % 3) - Vector3.UnitY * (index / 3 * 4));
        });
        Pause(0.22f);
        Picture("slot effects");
    }

    private static Vector3 OnSlot(int slot) => new(WeaponUIController.PlaceOfSlot(slot), 0);

    private static AttackTrailController Streak(string address) => Templates.Create(address)!.Get<AttackTrailController>()!;
}
