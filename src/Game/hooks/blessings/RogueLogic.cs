using System.Globalization;
using System.Text.Json.Nodes;

namespace BuffSystem;

/// <summary>
/// What a blessing does. A lasting one subscribes its own methods through <see cref="RogueActionHandler"/> while it is enabled;
/// a prayer acts once. All that must outlast a restart is kept in <see cref="BuffParam"/>.
/// </summary>
[SharedByCopies]
public class RogueLogic
{
    /// <summary>The progress that the blessing bar shows; a denominator of 0 or less shows none.</summary>
    public virtual int CounterNumerator { get; set; }

    public int CounterDenominator { get; set; }

    /// <summary>The saved record holds this very object, so what is stored here is in the next save.</summary>
    public JsonObject BuffParam { get; private set; } = [];

    /// <summary>Null on the effect of a definition.</summary>
    public RogueBuffBase? OwnerBuff { get; private set; }

    public virtual RogueLogic CloneForRuntimeInstance()
    {
        var copy = (RogueLogic)MemberwiseClone();
        copy.OwnerBuff = null;
        copy.BuffParam = BuffParam.DeepClone().AsObject();
        return copy;
    }

    public virtual void ResetRuntimeState()
    {
        CounterNumerator = CounterDenominator = 0;
        BuffParam = [];
    }

    public virtual Task EnableEffect() => Task.CompletedTask;

    public virtual Task DisableEffect() => Task.CompletedTask;

    public virtual Task OnApplyEffect() => Task.CompletedTask;

    /// <summary>Whether it would do anything for the player now, once this many crystals are paid. Else nobody offers it.</summary>
    public virtual bool IsOfUseFor(int price) => true;

    public virtual Task ApplyDamageContribution(DamageContext context) => Task.CompletedTask;

    public virtual string GetDescription() => "";

    /// <summary>The description of one that is on sale, as it will be once this many crystals are paid.</summary>
    public virtual string GetDescriptionFor(int price) => GetDescription();

    public bool HasParam(string key) => BuffParam.ContainsKey(key);

    public bool GetParam(string key, bool defaultValue) => ReadNumber(key) is { } number ? number != 0 : defaultValue;

    public int GetParam(string key, int defaultValue) =>
        ReadNumber(key) is { } number ? int.CreateSaturating(Math.Round(number)) : defaultValue;

    public float GetParam(string key, float defaultValue) => ReadNumber(key) is { } number ? (float)number : defaultValue;

    public void SetParam(string key, bool value) => BuffParam[key] = value;

    public void SetParam(string key, int value) => BuffParam[key] = value;

    // JSON has no word for what is not a finite number.
    public void SetParam(string key, float value) =>
        BuffParam[key] = float.IsNaN(value) ? 0 : Math.Clamp(value, float.MinValue, float.MaxValue);

    public void RestoreParam(JsonObject parameters) => BuffParam = parameters;

    public void linkBuffSO(RogueBuffBase owner) => OwnerBuff = owner;

    public int GetCounterNumerator() => CounterNumerator;

    public int GetCounterDenominator() => CounterDenominator;

    public Task GainNormalCrystalAsync(int amount) => CrystalGainPresenter.GainNormalFromBuffAsync(amount, OwnerBuff);

    public Task GainExtraCrystalAsync(int amount) => CrystalGainPresenter.GainExtraFromBuffAsync(amount, OwnerBuff);

    /// <summary>
    /// A value in whichever of the three types it was stored. One of another type comes from a damaged save and is dropped.
    /// </summary>
    private double? ReadNumber(string key)
    {
        if (BuffParam[key] is not { } value)
            return null;
        string text = value.ToString();
        if (bool.TryParse(text, out bool flag))
            return flag ? 1 : 0;
        if (double.TryParse(text, CultureInfo.InvariantCulture, out double number) && float.IsFinite((float)number))
            return number;
        Log.Warning($"[RogueLogic] Skipped the unusable parameter '{key}' of {GetType().Name}");
        BuffParam.Remove(key);
        return null;
    }
}
