namespace Game;

/// <summary>Holds the line below the energy bar to its word: what it says when the turn is ended is what the settlement does.</summary>
internal sealed class EnergyWitness
{
    private readonly NormalEnemyController enemy;
    private readonly Action<string> report;
    private EnergyDisplay? display;
    private bool isSettling;
    private (int Energy, int Health) promised;
    private (int Energy, int Health) settled;

    public EnergyWitness(NormalEnemyController enemy, Action<string> report)
    {
        this.enemy = enemy;
        this.report = report;
        PlayerStatusController.OnActionPointChanged += (_, _, _) => SeeBalance();
        GamePlayInfo.OnCrystalObtainAfter += (_, _, _) => SeeBalance();
        PlayerStatusController.OnHealthPointsChanged += (_, _, change) => settled.Health -= IsSettling ? (int)change : 0;
    }

    private bool IsSettling => display != null && display.IsSettling;

    /// <summary>The player ends the turn.</summary>
    public void ReadLine()
    {
        display = App.Current.Scenes.Find<EnergyDisplay>();
        if (display == null)
            return;
        EnergyPreviewData preview = EnergyDisplay.CalculateEnergyPreviewData();
        string trueLine = EnergySummary.BuildDetailedEnergySummary(preview);
        if (display.Summary.Text != trueLine && display.Summary.Text != EnergySummary.Veiled(preview))
            report($"The energy line says \"{display.Summary.Text}\" in place of \"{trueLine}\".");
        promised = (preview.FinalAp, Math.Min(preview.HpDeduct, (int)BattleArena.Player.healthPoints));
        settled = (preview.CurrentAp, 0);
    }

    /// <summary>To be called after each frame of the game.</summary>
    public void Watch()
    {
        bool hasPaid = isSettling && !IsSettling;
        isSettling = IsSettling;
        // Blessings soften losses, and add to the crystals that are given back. An enemy that fells itself meanwhile leaves its loot.
        bool isBetter = (SlotWitness.HasBlessings || enemy.BasicData.IsKilled)
            && settled.Energy >= promised.Energy && settled.Health <= promised.Health;
        if (hasPaid && settled != promised && !isBetter)
            report($"The energy line promised {promised}, and the settlement brought {settled}.");
    }

    private void SeeBalance()
    {
        if (IsSettling)
            settled.Energy = EnergyDisplay.CalculateEnergyPreviewData().CurrentAp;
    }
}
