using static Game.EnemyWords;

namespace Game;

/// <summary>Its death drops three tokens of the player's side in the feud of the swamp; where there is no feud, nothing.</summary>
public abstract class TokenCarrierEnemy() : DeathRattleEnemy("亡语：道具掉落", $"{Drops}特殊道具", Drops)
{
    private const int Tokens = 3;

    private static readonly string Drops = $"死亡时额外掉落{Em($"{Tokens}个")}";

    public ParticleEffect? DeathRattleTriggerVFX;

    protected override string Rule => base.Rule + Area3FactionMaterialHelper.PlayerMaterial?.Name;

    protected override async Task DeathRattle()
    {
        if (Area3FactionMaterialHelper.PlayerMaterial is not { } token)
            return;
        await Tell(DeathRattleTriggerVFX, Title);
        await Present(() => EnemyDrops.FlyToTokens(this, token.Oid, Tokens));
        DungeonInventoryManager.Instance.ObtainSpecialMaterial(token.Oid, Tokens);
    }
}
