/*
 * Opens the collection panel on its achievement tab through RingBuilding's tap, and looks for
 * unlocked, listed and unseen deeds to light the badge.
 */
namespace Game;

/// <summary>The wall of names. Its badge tells of an achievement that has not been seen.</summary>
public sealed class GoToAchievementObjectScript : RingBuilding
{
    public override string UnlockRecipeId => "910012";

    public override bool HasNewContent
    {
        get
        {
            // The sweep runs on each read, before the merge, so reading this property is more than
            // a lookup.
            AchievementTrigger.RunCompensationSweep();
            return AchievementService.MergeStaticAndUserData().Exists(deed => deed.isUnlocked
                && AchievementService.ShouldShowInList(deed) && NewEntrySeenStore.IsUnseen(NewEntryScopes.Achievement, deed.id));
        }
    }

    protected override string PanelName => PlayerRoomUIPanels.collectionUIPanel;

    protected override TriggerPoint? Story => TriggerPoint.OnEnterAchievement;

    protected override void Preload() => CollectionUIPanelCtrl.PreloadPictures();

    protected override Task<BasePanel?> OpenAsync(string panelName)
    {
        // The panel is opened by name alone, so the tab is left in a static field, before the base
        // call.
        CollectionUIPanelCtrl.PendingInitialTab = CollectionUIPanelCtrl.TabType.Achievement;
        return base.OpenAsync(panelName);
    }
}
