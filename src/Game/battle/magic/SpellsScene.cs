/*
 * Plays through the magic ground from first tap to cast. Build only lines up the steps; their
 * lambdas look up the ground, the offer and the stored colours when they run.
 */
using Engine.Testing;

namespace Game;

/// <summary>Three things are played from the ground, and their colours are cast at the enemy.</summary>
public sealed class SpellsScene : StepScene
{
    private NormalEnemyStatus target = null!;

    protected override string SceneName => LaneScenes.ElementMagic;

    private static MagicGround? Ground => App.Current.Scenes.Find<MagicGround>();

    private static IReadOnlyList<ColorType> Elements => MagicManager.Instance.StoredElements;

    protected override void Build()
    {
        Until("the offer lies there", () => Ground is { Offer.Count: 3 });
        Step("be hurt", () => BattleArena.Player.healthPoints = 10);
        foreach (int place in Enumerable.Range(0, 3))
        {
            Pause(0.5f);
            // The offer is laid anew after each colour, so the choice must be looked up at the
            // tap, not beforehand.
            Step($"tap choice {place + 1}", () => Tap(Ground!.Offer[place]));
            Until("the runner gets there and keeps its colour", () => Elements.Count == place + 1, 3);
        }
        // Health was set to 10 before the taps, so anything above it shows healing.
        Check("the potion has healed", () => BattleArena.Player.healthPoints > 10);
        Pause(0.8f);
        Picture("three elements");
        Step("cast", () =>
        {
            // Kept before the cast, because the last check compares this same enemy's health.
            target = Ground!.Object.GetInChildren<NormalEnemyStatus>()!;
            Tap(LaneHud.CastButton);
        });
        Pause(0.2f);
        Picture("the spell");
        Check("it has struck and used them up", () => target.healthPoint < target.maxHealthPoint && Elements.Count == 0);
    }
}
