/*
 * Takes pooled icons through a full round trip as a script of steps. Icons are spawned at
 * generated points, each flies to the bottle in a routine, and its arrival callback hands it back
 * to the pool. The first step fills the list of tag and icon pairs that the later ones read, so
 * the order of the steps matters.
 */
namespace Game;

/// <summary>Pooled icons are scattered and fly into the bottle; one of them draws its way.</summary>
public sealed class UIObjectPoolScene : ScreenScene
{
    protected override void Build()
    {
        ShowDesk();
        SceneObject bottle = Page.Piece("fight/bottle").Object;
        UIObjectPool pool = Page.Layer("Pool").Add<UIObjectPool>(one => one.pools = UIObjectPool.IconPools(initialSize: 2));
        var icons = new List<(PoolTag Tag, SceneObject Icon)>();

        Step("scatter four of each", () =>
        {
            foreach (Vector2 place in RandomPositionGenerator.GenerateNonOverlappingPointsAsymmetric(450, 450, 800, 0, 16, 120, 50))
            {
                // Deals the tags out in turn: with three pools the icons get tags 0, 1, 2, 0 and
                // so on.
                PoolTag tag = pool.pools[icons.Count % pool.pools.Count].Tag;
                icons.Add((tag, pool.SpawnFromPool(tag, new Vector3(place, 0), parent: Page)!));
            }
            icons[0].Icon.Add<UITrailDrawer>(trail =>
            {
                trail.lineWidth = 8;
                trail.lineColor = Palette.Crystal;
            });
        });
        Picture("scattered");
        Step("gather them", () =>
        {
            foreach ((PoolTag tag, SceneObject icon) in icons)
            {
                pool.StartRoutine(
                    SimpleCoroutineCollection.SimpleMoveToPositionCoroutine(
                        icon, bottle.Position, 0.6f, () => pool.ReturnToPool(tag, icon)));
            }
        });
        // Shorter than the flight of 0.6 seconds, so the picture catches the icons under way.
        Pause(0.35f);
        Picture("gathering");
        // Spawning put the icons under Page, so having the pool's object as parent marks a return.
        Until("all are back in the pool", () => icons.TrueForAll(one => one.Icon.Parent == pool.Object));
        Step("shake the bottle", () => pool.StartRoutine(SimpleCoroutineCollection.SimpleShakeCoroutine(bottle, 0.3f, 20, 25)).Completion);
    }
}
