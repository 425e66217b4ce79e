namespace Game;

/// <summary>Asks the in-run screen for a popup.</summary>
public sealed record TakeEffectPopupInfo(EffectThingType effectType, Vector3 effectPosition, BuffEffect thisEffect);

/// <summary>Who asks for a popup.</summary>
public enum EffectThingType
{
    None = 0,
    BuffEffect = 1,
    MistNumberEffect = 2,
    MagicEffect = 3,
    EnemyEffect = 4,
}
