namespace Game;

/// <summary>The button that opens the menu during a run.</summary>
public sealed class RunningMenuBtnCtrl : GameManagerBase<RunningMenuBtnCtrl>
{
    // TODO: comes with the menu. Until then a boss's gem is granted without flying to it.
}
