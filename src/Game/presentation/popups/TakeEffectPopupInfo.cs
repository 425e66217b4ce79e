namespace Game;

/// <summary>Asks the in-run screen for a popup.</summary>
public sealed record TakeEffectPopupInfo(EffectThingType effectType, Vector3 effectPosition, BuffEffect thisEffect)
{
    /// <summary>In pixels of the screen's design.</summary>
    public Vector3 popupDistance { get; init; } = new(0, 100, 0);

    public float popupDuration { get; init; } = 0.5f;

    /// <summary>The share of its life after which it fades.</summary>
    public float popupFadeStartRatio { get; init; } = 0.5f;

    /// <summary>Where an owned effect tells of attack power and of the multiplier; at <see cref="effectPosition"/> when absent.</summary>
    public SceneObject? additionValueATKRoot { get; init; }

    public SceneObject? additionValueATMRoot { get; init; }

    public Vector3 AttackValuePosition
    {
        get
        {
            bool isPower = thisEffect.buffAdditionType == BuffEffectType.AttackPowerAddition;
            SceneObject? anchor = isPower ? additionValueATKRoot : additionValueATMRoot;
            return anchor != null ? anchor.Position : effectPosition;
        }
    }
}

/// <summary>Who asks for a popup.</summary>
public enum EffectThingType
{
    None = 0,
    BuffEffect = 1,
    MistNumberEffect = 2,
    MagicEffect = 3,
    EnemyEffect = 4,
}
