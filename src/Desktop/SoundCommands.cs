using Game;

namespace Desktop;

/// <summary>What the command line can do with the sounds without a game. Each answers whether it went well.</summary>
internal static class SoundCommands
{
    public static bool Write(string address, string file)
    {
        AudioClip clip = SoundAssets.Book.Load(address)
            ?? throw new FormatException($"There is no sound \"{address}\". There are: {string.Join(", ", SoundAssets.Book.Addresses)}.");
        try
        {
            Wav.Write(file, clip);
            return true;
        }
        catch (Exception obstacle) when (DataFolder.IsFileTrouble(obstacle))
        {
            Console.Error.WriteLine(obstacle.Message);
            return false;
        }
    }

    public static bool RenderAll()
    {
        SoundBook book = SoundAssets.Book;
        // The build recognises an error by this form. The later faults mostly follow from the first.
        if (book.Faults is [var fault, ..])
            Console.Error.WriteLine($"Sounds : error SND001: {fault.ReplaceLineEndings(" ")}");
        else
            Parallel.ForEach(book.Addresses, address => book.Load(address));
        return book.Faults.Count == 0;
    }
}
