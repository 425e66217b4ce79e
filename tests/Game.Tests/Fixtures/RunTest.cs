namespace Game.Tests.Fixtures;

/// <summary>Tests that begin in the first room of a fresh run.</summary>
public abstract class RunTest
{
    private TestGame game = null!;

    protected static GameInfoManager Manager => GameInfoManager.Instance;
    protected static GamePlayInfo Run => GamePlayInfo.Current;
    protected static GameSaveData Save => Run.GameSaveData;
    protected static CurrentRoomData Room => Manager.getCurrentRoomInfo();

    protected string SavePath => new RunSaveFile(game.App.Data.Path, SampleRun.UserId).FilePath;

    /// <summary>Called by each test itself: a game that a constructor made would leave its awaits to the test runner's threads.</summary>
    protected virtual TestGame StartRun()
    {
        game = new TestGame();
        SampleRun.Start();
        return game;
    }

    protected void Await(Task task) => game.Await(task);

    protected static void CompleteRecipe(string id) => CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey(id), "true");

    protected static RogueBuffBase Blessing(int oid) => AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(oid)!;

    protected RogueBuffAddResult Grant(RogueBuffBase buff, bool allowDuplicate = false)
    {
        Task<RogueBuffAddResult> grant = RogueManager.Instance.AddRogueBuff(buff, allowDuplicate);
        game.Await(grant);
        return grant.Result;
    }

    protected void Enter(RoomType kind) => game.Await(Manager.LoadNextRoom(Manager.BuildRoomParam(kind)));

    protected void AdvanceTo(int roomIndex)
    {
        while (Save.RoomIndex < roomIndex)
            game.Await(Manager.LoadNextRoom(Manager.getRoomList()[0]));
    }

    /// <summary>Makes writes of the run fail, as on a full disk, until it is disposed.</summary>
    protected IDisposable BlockWrites() => new Blocker(Directory.CreateDirectory(SavePath + ".tmp"));

    private sealed class Blocker(DirectoryInfo inTheWay) : IDisposable
    {
        public void Dispose() => inTheWay.Delete();
    }
}
