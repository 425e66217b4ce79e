/*
 * Checks how the tokens of the two swamp guardians are counted and described, and that their
 * display goes when the location changes. The first test calls the helper and the text builder
 * directly; the second needs a fight with views.
 */
namespace Game.Tests.Screens;

public sealed class Area3FactionTests
{
    [Theory]
    [InlineData(830005, 20, 5, "当前拥有：王子的幻影×5\n圣僧拥有：圣僧的歌颂×20\n\n收集更多王子的幻影来辅助打败圣僧吧。")]
    [InlineData(830004, 2, 23, "当前拥有：圣僧的歌颂×2\n王子拥有：王子的幻影×23\n\n收集更多圣僧的歌颂来辅助打败魅影王子吧。")]
    public void The_guardian_leads_by_eighteen_of_its_own_tokens(int guardian, int songs, int phantoms, string explanation)
    {
        using var game = new TestGame();
        // Entries of one kind add up: 4 + 1 = 5 phantoms beside 2 songs. The guardian's own kind
        // then gains 18, giving 2 + 18 = 20 songs or 5 + 18 = 23 phantoms.
        Item[] held = [new() { oid = 300031, num = 2 }, new() { oid = 300030, num = 4 }, new() { oid = 300030, num = 1 }];
        Assert.True(Area3FactionMaterialHelper.TryBuildSnapshot(guardian, held, out Area3FactionMaterialSnapshot feud));
        Assert.Equal((songs, phantoms, explanation), (feud.CountOf(300031), feud.CountOf(300030), Area3FactionVsHud.Describe(feud)));
    }

    [Fact]
    public void The_display_goes_when_the_run_leaves_the_swamp()
    {
        using TestGame game = Fights.Start(Fights.Plain with { Room = 15, HasViews = true });
        SceneObject display = BattleViews.Screen!.area3FactionHud.group.Object;
        Assert.True(display.Active);
        GamePlayInfo.Current.CurrentGameData.CurrentLocation = EnemyLocation.Spider;
        game.Step(2);
        Assert.False(display.Active);
    }
}
