/*
 * Lifts new marks that are below 3 up to 3 and passes over the others.
 */
namespace Game;

/// <summary>垫脚的云</summary>
public sealed class ThunderMarkMistNumber() : NewMarkBlessing($"刻印数值提升至{MinValue}")
{
    private const int MinValue = 3;

    public override string GetDescription() => $"生成刻印时，若该刻印基础数值＜{MinValue}，则临时提升至{MinValue}";

    protected override bool Chooses(MistNumber mark) => mark.RuntimeValue < MinValue;

    /// <summary>
    /// Adds just the gap: a mark at 1 gains 2.
    /// </summary>
    protected override Task Change(MistNumber mark) => mark.RaiseOnTable(RuntimeSource, MinValue - mark.RuntimeValue);
}
