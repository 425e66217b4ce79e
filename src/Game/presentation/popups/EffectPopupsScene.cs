/*
 * Requests two popups in a fight, one by each of the effect's two ways, and checks their words
 * while both are up and their removal afterwards.
 */
namespace Game;

/// <summary>A change of the attack rises from where it happened; other gains rise from the middle.</summary>
public sealed class EffectPopupsScene : RunningScene
{
    /// <summary>
    /// Read from the screen's children at each call, in their order, which the check relies on.
    /// </summary>
    private static List<string> Shown =>
        [.. Screen.Object.Children.Where(child => child != null && child.Name == "EffectPopup").Select(Words)];

    protected override void Build()
    {
        StartFight(new BattlePlan());
        Step("the enemy cuts the attack", () =>
            Screen.thisEffect.PlayPopupEffectAsync(Request(BuffEffectType.AttackMultiplierTempAddition, "攻击倍率×0.8")));
        Step("an effect heals", () => Screen.thisEffect.PlayBuffTakeEffect(Request(BuffEffectType.HealthAddition, " +5 ")).Forget());
        Pause(0.2f);
        // The heal was requested as " +5 ", so the spaces must go and the value's name come first;
        // the attack text stays as given.
        Check("both are said", () => Shown.SequenceEqual(["攻击倍率×0.8", "生命值+5"]));
        Picture("popups");
        Until("they are gone", () => Shown.Count == 0);
    }

    private static string Words(SceneObject popup) => popup.GetInChildren<Label>()!.Text;

    private static TakeEffectPopupInfo Request(BuffEffectType type, string text) =>
        new(EffectThingType.EnemyEffect, WorldPlaces.Enemy, new BuffEffect(type, text));
}
