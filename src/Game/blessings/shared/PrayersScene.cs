namespace Game;

/// <summary>Prayers taken from a choice. They have no slot on the bar, and are seen acting all the same.</summary>
public sealed class PrayersScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(ThunderAdd), nameof(RedMistEnhance), nameof(ChaosReclaim), nameof(TacticalDeception));
        Take(nameof(FlowFull));
        Hear("赋予充盈效果", "tagged");
        AwaitChoiceEnd();
        Take(nameof(WarCache));
        Hear("+35");
        See("150", "crystals");
        AwaitChoiceEnd();
        Take(nameof(SupplyOnEmergency));
        See("获得命运变换球", "parcel");
        AwaitChoiceEnd();
        Take(nameof(AnnihilationRebirth));
        See("升级祝福", "reborn");
        Until("all four are on the bar", () => Bar.Slots.Count(slot => slot.IsContentVisible) == 4);
    }

    private void Take(string prayer)
    {
        Choose(prayer);
        PassReveal();
    }
}
