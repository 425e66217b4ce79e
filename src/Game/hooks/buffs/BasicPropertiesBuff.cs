/*
 * Builds its bonus table at start; BuffManager then has those values added on enabling and
 * subtracted on removal.
 */
namespace BuffSystem;

/// <summary>Only raises the player's values while it lasts.</summary>
public sealed class BasicPropertiesBuff : BuffBase
{
    public override bool OnBuffStart()
    {
        matchProperityToReadyDictionary();
        return true;
    }

    public override void OnBuffPause() { }

    public override void OnBuffResume() { }

    public override Task OnBuffEnable() => Task.CompletedTask;

    /// <summary>
    /// Not reached by a buff removed before it was enabled, which therefore shows no toast.
    /// </summary>
    public override Task OnBuffDisable()
    {
        UiPresentTool.showSystemToast($"{ObjectName}的劲过去了").Forget();
        return Task.CompletedTask;
    }

    public override void OnBuffDestroy() { }
}
