/*
 * Walks through the living backdrops and takes a picture of each, then of the bottle on the desk.
 * Build only lists the steps; they run later and in order, handing the scene on through two
 * fields, the backdrop now shown and the bottle. A visit replaces the backdrop of the visit
 * before, so the bottle's first step must follow at least one visit.
 */
using Engine.Testing;

namespace Game;

/// <summary>The living backdrops: each land with its guardian, the places, and the bottle on the desk.</summary>
public sealed class BackdropsScene : StepScene
{
    private SceneObject shown = null!;
    private BottleWorldView bottle = null!;

    protected override void Build()
    {
        // A land whose value is 2 gets figure 830005; Shadow gets 830001 whatever its value.
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
            Visit($"BG_{land}_Start", figure: $"{830001 + (land == EnemyLocation.Shadow ? 0 : 2 * (int)land)}");
        // Each place besides Start is seen once, in one land only, then the fallback.
        foreach (string address in new[] { "BG_Lava_Final", "BG_Shadow_Adjust", "BG_Rock_Heal", "BG_Spider_Trade", Backdrop.Fallback })
            Visit(address);
        Step("wake two thirds of the bottle", () =>
        {
            shown.Destroy();
            // With five lands, 0.67 * 5 = 3.35: three are fully awake, the fourth at 0.35 and the
            // fifth asleep.
            bottle = BottleWorldView.Build(NewCanvas(), awake: 0.67f);
        });
        Picture("waking");
        Step("send the traveller down", () =>
        {
            bottle.Awake = 1;
            bottle.TravellerWalks = true;
        });
        Pause(12);
        Picture("awake");
    }

    private void Visit(string address, string? figure = null)
    {
        Step($"go to {address}", () =>
        {
            if (shown != null)
                shown.Destroy();
            shown = Assets.Get<Template>(address)!.Create();
            if (figure is null)
                return;
            // As a child of the backdrop the guardian goes when that is destroyed; order -20 sets
            // it before the drifting air at -100.
            new SceneObject("guardian", shown) { LocalPosition = Sprites.WorldPoint(600, 1192) }.Show(Sprites.Get($"figure/{figure}"), -20);
        });
        // Outlasts the half second in which a "Final" backdrop melts the start ground away.
        Pause(1.8f);
        Picture(address);
    }
}
