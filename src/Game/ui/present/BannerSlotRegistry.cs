namespace UiTool;

/// <summary>Stacks the messages that are shown at the same time, and knows a text that is on the screen already.</summary>
public static class BannerSlotRegistry
{
    private static readonly GameLocal<List<Entry>> entries = new(() => []);

    public enum Lane
    {
        Lowest = 0,
        Highest = 1,
    }

    /// <param name="now">Each lane may have a clock of its own.</param>
    /// <param name="places">How many neighbouring slots the message fills; it stands in their middle.</param>
    public static SlotResult Acquire(
        Lane lane, string text, float now, float lifetime, float spacing, bool coalesce, int places = 1)
    {
        List<Entry> taken = entries.Value;
        taken.RemoveAll(entry => entry.Lane == lane && entry.ExpireAt <= now);
        if (coalesce && text != "" && taken.Find(entry => entry.Lane == lane && entry.Text == text) is { } same)
        {
            same.ExpireAt = now + lifetime;
            return new SlotResult(Coalesced: true, same.Slot, same.Middle * spacing);
        }

        int slot = 0;
        while (taken.Exists(entry => entry.Lane == lane && entry.Slot < slot + places && slot < entry.Slot + entry.Places))
            slot++;

        var added = new Entry(lane, text, slot, places) { ExpireAt = now + lifetime };
        taken.Add(added);
        return new SlotResult(Coalesced: false, slot, added.Middle * spacing);
    }

    public readonly record struct SlotResult(bool Coalesced, int Slot, float YOffset);

    private sealed record Entry(Lane Lane, string Text, int Slot, int Places)
    {
        public float Middle => Slot + (Places - 1) / 2f;

        public float ExpireAt { get; set; }
    }
}
