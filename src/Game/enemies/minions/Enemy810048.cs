namespace Game;

/// <summary>晶翼蝉: killed in one blow it drops ten crystals more.</summary>
public sealed class Enemy810048() : PerfectKillEnemy($"{Crystals}奇物水晶")
{
    private const int Crystals = 10;

    protected override Task Pay() => CrystalGainPresenter.GainNormalFromWorldAsync(Crystals, Object.Position);
}
