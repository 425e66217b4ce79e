/*
 * Plays floating texts and banners one after another on an empty screen, without a display, and
 * checks their time, log lines and leftover memory. Each is stepped to its end before the next
 * starts, so what remains afterwards is left behind and not still showing.
 */
namespace Bench;

/// <summary>The floating texts and banners of which a turn shows dozens, and a screen on which nothing happens.</summary>
internal sealed class MessagesBenchmark : Benchmark
{
    private const int Runs = 1000;
    private const int OfALongEvening = 30_000;

    public override void Run()
    {
        using Headless game = NewGame();
        game.Load(ScreenScene.EmptyScreen);
        var mark = new SceneObject("Mark");
        int lines = 0;
        game.App.Log.Written += _ => lines++;

        Print("a floating text from its start to its end", Milliseconds(Float, Runs), "ms", "under 0.5");
        // Taken after the 2000 texts of the timing above, so that caches they filled don't count
        // as left behind. Forcing a collection on both sides compares only what is still held.
        long kept = GC.GetTotalMemory(forceFullCollection: true);
        int linesBefore = lines;
        for (int i = 0; i < OfALongEvening; i++)
            Float();
        Print($"lines in the log after {OfALongEvening} of them", lines - linesBefore, "", "none");
        Print("memory that they leave behind", (GC.GetTotalMemory(forceFullCollection: true) - kept) / 1048576.0, "MB", "under 3");
        Print("a banner from its start to its end", Milliseconds(Announce, Runs), "ms", "under 0.5");

        long allocated = GC.GetAllocatedBytesForCurrentThread();
        // The texts and banners have been played out by now, so these frames have nothing to show.
        game.Step(Runs);
        Print("allocated in a quiet frame", (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)Runs, "B", "none");

        void Float()
        {
            UiPresentTool.showFloatingPopup(mark, "怪物护甲 <color=#FF5656>-1</color>");
            PlayOut();
        }

        void Announce()
        {
            UiPresentTool.showStatementBanner("吞灯兽吞下了一盏灯", 1, 0).Forget();
            PlayOut();
        }

        // Fifteen steps of 0.1 seconds make 1.5 seconds of game time; a message that lasted longer
        // would overlap the next.
        void PlayOut() => game.Step(15, seconds: 0.1f);
    }
}
