namespace Game;

/// <summary>What a guardian hangs over a slot for one turn: a mark of the asked colour that attacks from there claims it.</summary>
public sealed record SlotOffer(string Title, string Content, Sprite? Icon, ColorType Asks, Func<Task> Claim)
{
    private static readonly ColorType[] Colors = [ColorType.Yellow, ColorType.Red, ColorType.Blue];

    public Color? Tint { get; init; }

    public static ColorType AnyColor() => Chance.Rules.Pick(Colors);

    /// <summary>Hangs it over a random slot, beside what is aimed there, and answers with that slot.</summary>
    public int Place()
    {
        int slot = SlotPlacement.One();
        SlotPlacement.Offer(slot, SlotAttackInfo.CreateDebuff(Title, Content, Icon, Settle, iconTint: Tint));
        return slot;
    }

    private Task Settle(int slot) =>
        WeaponManager.Instance.GetMarkBySlotIndex(slot) is { } mark && mark.colorType == Asks ? Claim() : Task.CompletedTask;
}
