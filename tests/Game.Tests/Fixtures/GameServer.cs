namespace Game.Tests.Fixtures;

/// <summary>The game service on the loopback address, and a game whose player is signed in to it as "U" with the token "T".</summary>
internal sealed class GameServer : IDisposable
{
    public const string BasePath = "/p/vask-vask-game-service";

    public GameServer()
    {
        Game = Server.StartGame(ServiceSettings.HostKey);
        StartUp.LoadAll();
        new SceneObject().Add<SceneAwakeManager>();
        Game.Until(() => UserInformation.Find() != null && ServiceLocator.GetService<ApiSocket>() != null);
        ApiSocket.GetUserInfo().UserToken = "T";
        ApiSocket.GetUserInfo().UserId = "U";
    }

    public LoopbackServer Server { get; } = new();

    public TestGame Game { get; }

    /// <summary>What a call gives when the service answers it with success and this data.</summary>
    public T Ask<T>(string data, Func<Task<T>> call)
    {
        Task<T> result = null!;
        Tell(data, () => result = call());
        return result.Result;
    }

    public void Tell(string data, Func<Task> call)
    {
        Server.Answer = _ => (200, $$"""{"isSuccess":true,"data":{{data}},"timestamp":1}""");
        Game.Await(call());
    }

    public void Dispose()
    {
        using (Server)
            Game.Dispose();
    }
}
