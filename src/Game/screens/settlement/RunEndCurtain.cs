namespace Game;

/// <summary>Falls over the last fight, tells how the run has ended, and lets the player go on.</summary>
public static class RunEndCurtain
{
    public const string ContinueButton = "ContinueButton";
    private const float FallSeconds = 0.7f;
    private const float LeaveSeconds = 0.25f;

    // TODO: gives way to the settlement's own screen, once a run brings rewards home.
    public static void Show(SettlementTriggerType ending, GamePlayInfo run, Action goOn)
    {
        bool isWon = ending == SettlementTriggerType.Completed;
        GameSaveData save = run.GameSaveData;
        int kills = save.KilledNormalEnemies.Concat(save.KilledEliteEnemies).Concat(save.KilledBossEnemies).Sum(kind => kind.count);
        var canvas = new SceneObject(nameof(RunEndCurtain));
        GameScreen.AddCanvas(canvas, CanvasMode.Overlay, CanvasOrder.Highest - 1);
        CanvasGroup group = canvas.Add<CanvasGroup>(hidden => hidden.Alpha = 0);
        SceneObject page = canvas.Layer("Page").AsPage();
        page.Veil(0.95f);

        Color light = isWon ? Palette.Brass400 : "#8FA8C4";
        page.Trim("Glow", Zone.Around(600, 900, 1100, 700), "ui/glow").Color = light.WithAlpha(0.3f);
        Lettering lettering = Lettering.Result.At(260).With(style => style with { CharacterSpacing = 30 });
        Label title = page.Label("SettlementTitleText", (100, 740, 1000, 320),
            isWon ? lettering : lettering.In("#F4F6F8").With(style => style with { Foot = light }), isWon ? "胜利" : "败北");
        page.Rule(300, 1120, 600);
        page.Label("Reach", (100, 1170, 1000, 70), Lettering.Heading.Centered, isWon ? "你走出了瓶中迷宫" : $"止步于第 {save.RoomIndex} 间房");
        page.Label("Kills", (100, 1256, 1000, 56), Lettering.Body.At(40).In(Palette.Secondary).Centered, $"击败了 {kills} 个敌人");
        Button button = page.BrassButton(ContinueButton, (300, 1760, 600, 156), "继续", () =>
        {
            group.Interactable = false;
            // The next scene rises out of the same ink.
            Image ink = page.Layer("Ink").Add<Image>(image => image.Color = Palette.Ink950.WithAlpha(0));
            ink.FadeTo(1, LeaveSeconds).OnComplete(goOn);
        }).WithCaptionAt(64);
        // Not before the curtain is down: a tap that was meant for the fight must not take it away unread.
        button.Object.Active = false;
        button.Object.Add<RiseIn>();

        AudioManager.PlaySceneBgm(AudioManager.DefaultSceneName);
        AudioManager.PlaySfx(isWon ? "Jingle_Win" : "Jingle_Lose");
        title.Object.LocalScale = new Vector2(1.4f);
        title.Object.ScaleTo(1, FallSeconds);
        group.FadeTo(1, FallSeconds).OnComplete(() => button.Object.Active = true);
    }
}
