/*
 * Plays one sturdy enemy through its damage display: a hit of each tier in turn, then several
 * health changes made in one go, then a deadly blow. Each part starts from the health that the
 * part before it left, so a changed amount shifts the expected texts further down.
 */
namespace Game;

/// <summary>The four weights of a hit, hits and a heal that queue up, and death.</summary>
public sealed class EnemyHitsScene : EnemyScene
{
    protected override void Build()
    {
        Step("a sturdy elite", () => Show(820012));
        foreach (DamageImpactTier tier in Enum.GetValues<DamageImpactTier>())
        {
            // With tiers numbered 0 to 3 the hits cost 6, 12, 18 and 24, together 60, which takes
            // 156 down to 96.
            Step($"a hit of {tier}", () => Unit.onDamage(6 * ((int)tier + 1), tier));
            Pause(0.1f);
            Picture($"{tier}");
            Step("it comes to rest", () => View.WaitForHitPresentationCompleteAsync());
            Pause(0.6f);
        }
        Step("two hits and a heal at once", () =>
        {
            Unit.BasicData.ModifyHealthPoints(-10);
            Unit.BasicData.ModifyHealthPoints(-20);
            Unit.BasicData.ModifyHealthPoints(25);
        });
        Check("the text waits", () => View.enemyHpText!.Text == "96/156");
        // The queue is shown one by one: 96 - 10 = 86, then 66, then 66 + 25 = 91.
        Until("the first hit is counted", () => View.enemyHpText!.Text == "86/156");
        Until("the heal comes last", () => View.enemyHpText!.Text == "91/156");
        Until("its number rises", () => View.getHurtShowRoot!.GetAllInChildren<Label>().Exists(number => number.Text == "+25"));
        Pause(0.2f);
        Picture("healed");

        Step("a deadly blow", () => Unit.onDamage(200, DamageImpactTier.Tier2));
        Step("it dies", () => Unit.CleanOnDeathAction().Forget());
        Until("the blow has been shown", () => View.enemyHpText!.Text == "0/156");
        Pause(0.3f);
        Picture("dissolving");
        Until("it is gone", () => Unit == null);
    }
}
