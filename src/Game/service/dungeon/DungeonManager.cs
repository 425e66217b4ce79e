/*
 * Holds the latest dungeon and scent lists for the rest of the game and passes requests for new
 * ones to DungeonSevice. That service awaits the reply and then calls the sync methods here, so a
 * query's caller reads the lists after its task has ended. Lists are replaced whole, never merged.
 */
namespace Game;

/// <summary>What the game service says about the player's dungeons and scents, and the scents chosen for the next run.</summary>
public sealed class DungeonManager : GameManagerBase<DungeonManager>
{
    public const int MainDungeons = 1, WeekDungeons = 2, ExpeditionDungeons = 3;

    public List<DungeonInfoSO> mainDungeonList = [];
    public List<DungeonInfoSO> weekDungeonList = [];
    public List<DungeonInfoSO> expeditionDungeonList = [];
    public List<ItemSO> magicScentInfoSos = [];
    public List<ItemSO> selectedMagicScents = [];

    public Task queryDungeonList() => DungeonSevice.Instance.queryDungeonList();

    public Task queryMagicScentList() => DungeonSevice.Instance.queryMagicScentList();

    public void resumeGame(string dungeonId) => DungeonSevice.Instance.resumeGame(dungeonId).Forget();

    /// <summary>An absent list changes nothing.</summary>
    public void syncDungeonInfoSO(List<DungeonInfoSO>? response, int dungeonType)
    {
        if (response is null)
            return;
        // Types 1 and 2 have their own branches; every other number ends up in the expedition
        // list.
        if (dungeonType == MainDungeons)
            mainDungeonList = response;
        else if (dungeonType == WeekDungeons)
            weekDungeonList = response;
        else
            expeditionDungeonList = response;
    }

    public void syncMagicScentInfoSO(List<ItemSO> response) => magicScentInfoSos = response;

    /// <summary>
    /// Hands out the stored list itself, so a caller that changes it changes the selection.
    /// </summary>
    public List<ItemSO> getSelectedMagicScentInfoSos() => selectedMagicScents;

    public void setSelectedMagicScentInfoSos(List<ItemSO> scents) => selectedMagicScents = scents;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Only the component that the base class has taken as its instance registers, so a
        // duplicate cannot displace it in the locator.
        if (InstanceOrNull == this)
            ServiceLocator.RegisterServiceReplace(this);
    }
}
