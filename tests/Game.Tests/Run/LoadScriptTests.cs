/*
 * Checks two loading steps against real scene objects. The first test builds a hall by hand, sets
 * the level of one feature and looks at what DoLoad makes of it. The second replaces the content
 * scene of a running fight, either by settling the room or by unloading the scene and adding a
 * load root, and expects the same set of scenes with a new one in it.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Run;

public sealed class LoadScriptTests
{
    [Theory]
    [InlineData(1, false, true)]
    [InlineData(0, false, false)]
    [InlineData(-1, false, false)]
    [InlineData(1, true, false)]
    public void The_hall_opens_only_the_features_that_the_player_has(int level, bool isReset, bool isOpen)
    {
        using var game = new ScreenGame();
        HallSceneLoadScript hall = new SceneObject().Add<HallSceneLoadScript>();
        (Sprite open, Sprite locked) = (Sprites.Get("ui/glow"), Sprites.Get("ui/disc"));
        // Two different sprites stand for open and locked, so the one shown afterwards tells which
        // was chosen.
        hall.hourGlass = new() { spriteRenderer = new SceneObject().Add<SpriteRenderer>(), sprites = (open, locked) };
        hall.inventory = new() { button = Page.Layer("Inventory").Add<Button>() };
        PlayerRecordService.SetFeatureLevel(PlayerRecordService.HOURGLASS, level);
        // The reset has to follow the setting of the level: the last case opens the feature first
        // and must still find it locked.
        if (isReset)
            PlayerRecordService.ResetAllFeatures();

        game.Await(hall.DoLoad());

        Assert.Same(isOpen ? open : locked, hall.hourGlass.spriteRenderer.Sprite);
        // No case grants the inventory, so its button must stay dead even when the hourglass
        // opens.
        Assert.False(hall.inventory.button.Interactable);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_settled_room_or_a_forest_root_brings_new_content_beside_the_run(bool byRoot)
    {
        using var game = new TestGame(width: TestGame.SmallWidth, height: TestGame.SmallHeight);
        game.Await(BattleArena.StartAsync(new BattlePlan()));
        // A copy of the list, because the loaded scenes change below and are compared with it
        // twice.
        Scene[] before = [.. game.App.Scenes.Loaded];
        Scene old = before.Single(scene => scene.Name == nameof(SceneName.ForestContentScene));

        if (byRoot)
        {
            game.App.Scenes.Unload(old);
            new SceneObject().Add<ForestLoadRoot>();
        }
        else
        {
            GameManager.Instance.SettleCurrentRoom(new RoomInfoSO());
        }
        game.Until(() => game.App.Scenes.Loaded.Except(before).Any());

        Assert.DoesNotContain(old, game.App.Scenes.Loaded);
        // Names must match although the old scene is gone, so exactly one scene of the same name
        // has taken its place.
        Assert.Equal(before.Select(scene => scene.Name).Order(), game.App.Scenes.Loaded.Select(scene => scene.Name).Order());
    }
}
