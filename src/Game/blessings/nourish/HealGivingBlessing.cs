namespace Game;

/// <summary>Gives new marks the healing effect: blue ones for good, the others while they lie on the table.</summary>
public abstract class HealGivingBlessing() : NewMarkBlessing("赋予恢复")
{
    protected sealed override Task Change(MistNumber mark) =>
        mark.colorType == ColorType.Blue ? mark.GiveForGood(NumberType.Heal) : mark.GiveOnTable(NumberType.Heal);
}
