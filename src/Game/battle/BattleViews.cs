using System.Runtime.CompilerServices;

namespace Game;

/// <summary>How the rules hand a step to the views: a missing view skips it, a failing one is logged, and play goes on.</summary>
public static class BattleViews
{
    private const float PauseBehindFadeSeconds = 0.1f;

    /// <summary>The in-run screen, when there is one.</summary>
    public static RunningPanelNewCtrl? Screen =>
        BattleEffectController.InstanceOrNull is { } presenter && presenter.runningNewPanel != null ? presenter.runningNewPanel : null;

    public static Task OnPresenterAsync(Func<BattleEffectController, Task> step, [CallerMemberName] string caller = "") =>
        BattleEffectController.InstanceOrNull is { } presenter ? Guard.RunAsync(() => step(presenter), caller) : Task.CompletedTask;

    public static Task OnScreenAsync(Func<RunningPanelNewCtrl, Task> step, [CallerMemberName] string caller = "") =>
        Screen is { } screen ? Guard.RunAsync(() => step(screen), caller) : Task.CompletedTask;

    /// <summary>Does the step while the screen is dark, or in the open where nothing can darken it. Fails when the step does.</summary>
    public static Task BehindFadeAsync(Func<Task> step) => UITransitionManager.InstanceOrNull is { } transitions
        ? transitions.SwitchInSceneAsync(UITransitionType.Fade, step, PauseBehindFadeSeconds)
        : step();

    public static void OnScreen(Action<RunningPanelNewCtrl> step, [CallerMemberName] string caller = "")
    {
        if (Screen is { } screen)
            Guard.Run(step, screen, caller);
    }
}
