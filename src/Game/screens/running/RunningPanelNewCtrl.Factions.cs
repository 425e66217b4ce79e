namespace Game;

// The tokens of the swamp's two rivals.
public sealed partial class RunningPanelNewCtrl
{
    /// <summary>While they have their own display, the row of materials leaves the tokens out.</summary>
    public static bool ShouldHideArea3FactionMaterialsInStandaloneHud() => Area3FactionMaterialHelper.TryGetCurrentSnapshot(out _);

    public static bool IsArea3FactionMaterial(int oid) =>
        oid is Area3FactionMaterialHelper.PhantomPrincessMaterialOid or Area3FactionMaterialHelper.MonkSongMaterialOid;

    public void RefreshArea3FactionHud() => area3FactionHud.Refresh();

    /// <summary>Before the run's first fight in the swamp the rivals are shown face to face.</summary>
    public async Task PlayArea3FactionRevealIfNeeded()
    {
        bool isDue = GamePlayInfo.CurrentOrNull is { HasPlayedArea3FactionReveal: false }
            && Area3FactionMaterialHelper.TryGetCurrentSnapshot(out _);
        if (isDue)
        {
            GamePlayInfo.Current.HasPlayedArea3FactionReveal = true;
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.AppPauseSafe);
        }
        RefreshArea3FactionHud();
        if (!isDue)
            return;
        await Area3FactionReveal.PlayAsync(Object, area3FactionHud.group);
        if (this != null)
            area3FactionHud.Pulse();
    }
}
