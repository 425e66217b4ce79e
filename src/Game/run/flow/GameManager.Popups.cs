using System.Globalization;

namespace KelmoroScript.SceneSystem;

/// <summary>What a blessing's slot on the bar says when the blessing acts.</summary>
public sealed partial class GameManager
{
    /// <summary>Whether the text is the number 0, with or without a percent sign.</summary>
    public static bool IsZeroAddition(string? additionStr)
    {
        string number = additionStr?.Trim() ?? "";
        return float.TryParse(number.EndsWith('%') ? number[..^1] : number, CultureInfo.InvariantCulture, out float value) && value == 0;
    }

    /// <param name="additionStr">A number without its sign; for the kinds that are no value, any words.</param>
    public Task PlayBuffAddEffectAsync(
        BuffEffectType buffAdditionType, string additionStr, long buffInstanceId, bool isPositiveNum = true)
    {
        bool isValue = buffAdditionType is not (BuffEffectType.None or BuffEffectType.Other);
        if (isValue && IsZeroAddition(additionStr))
            return Task.CompletedTask;
        string text = isValue ? $"{buffAdditionType.ValueName()}{(isPositiveNum ? '+' : '-')}{additionStr}" : additionStr;
        return PlayOnBarAsync(bar => bar.PlaySlotEffectAsync(buffInstanceId, new BuffEffect(buffAdditionType, text, isPositiveNum)));
    }

    public Task PlayBuffMultiplierAsync(long buffInstanceId, float factor) =>
        PlayOnBarAsync(bar => bar.PlaySlotEffectAsync(buffInstanceId, MultiplierEffect("×", factor)));

    /// <summary>Says the step, and then what the multiplier has become.</summary>
    public Task PlayBuffMultiplierGrowAsync(long buffInstanceId, float delta, float currentMultiplier) => delta == 0
        ? Task.CompletedTask
        : PlayOnBarAsync(bar => bar.PlaySlotEffectSequentialAsync(
            buffInstanceId, MultiplierEffect(delta > 0 ? "强化+" : "弱化-", MathF.Abs(delta)), MultiplierEffect("×", currentMultiplier)));

    /// <summary>Ends only when the words have faded.</summary>
    public Task PlayBuffPopFullAsync(BuffEffectType colorType, string text, long buffInstanceId) =>
        PlayOnBarAsync(bar => bar.PlaySlotEffectFullAsync(buffInstanceId, new BuffEffect(colorType, text, isPositiveNum: true)));

    private static BuffEffect MultiplierEffect(string prefix, float value) =>
        new(BuffEffectType.AttackMultiplierAddition, prefix + value.ToString("0.##", CultureInfo.InvariantCulture), isPositiveNum: true);

    private static Task PlayOnBarAsync(Func<RogueBuffDisplayPanel, Task> play)
    {
        if (GameInfoManager.IsPreparingFreshRunState || RogueBuffDisplayPanel.Instance is not { } bar)
            return Task.CompletedTask;
        AudioManager.PlaySfx("SFX_Buff_Enable");
        return Guard.RunAsync(() => play(bar));
    }
}
