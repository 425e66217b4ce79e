namespace Game;

/// <summary>Lets enemies speak.</summary>
public static class EnemySpeechBubbleService
{
    // TODO: a bubble above the speaker. Until there is one, the line is shown as a banner.
    public static async Task<bool> ShowBubble(SceneObject speaker, string line, float second, float awaitSecond)
    {
        await UiPresentTool.ShowLowestBanner(line, second, awaitSecond);
        return true;
    }
}
