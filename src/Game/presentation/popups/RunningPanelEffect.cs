namespace Game;

/// <summary>The popups of the in-run screen.</summary>
public sealed class RunningPanelEffect : Component
{
    // TODO: nothing is shown until enemies and spells have their popups.
    public void AddPopupInfosQueue(IReadOnlyList<TakeEffectPopupInfo> infoList) { }
}
