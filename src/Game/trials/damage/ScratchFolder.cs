namespace Game;

/// <summary>The data folder of one start of the game.</summary>
internal sealed class ScratchFolder : IDisposable
{
    private const int MostTries = 100;

    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    public string Path { get; } = Directory.CreateTempSubdirectory("bottle-maze-").FullName;

    // On a busy machine, a game that has been closed still writes its statistics.
    public void Dispose()
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                Directory.Delete(Path, recursive: true);
                return;
            }
            catch (IOException) when (tries < MostTries)
            {
                Thread.Sleep(pause);
            }
        }
    }
}
