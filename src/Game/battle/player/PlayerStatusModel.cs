namespace Game;

/// <summary>What the player brings into a run.</summary>
public sealed class PlayerStatusModel
{
    public float moveSpeed { get; set; }
    public float frontMoveSpeed { get; set; }
    public float attackPower { get; set; }
    public float attackMultiplier { get; set; }
    public float attackSpeed { get; set; }
    public float maxHealthPoints { get; set; }
    public float defense { get; set; }
    public List<equipVar> equipementIds { get; set; } = [];
    public List<equipVar> spiritIds = [];
}

/// <summary>A piece of equipment that the player holds.</summary>
public readonly record struct equipVar(int oId, long serverId);
