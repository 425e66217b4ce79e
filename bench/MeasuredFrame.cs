namespace Bench;

/// <summary>What one frame took, in milliseconds.</summary>
/// <param name="IsSample">Drawn because it was its turn, whatever happened in it.</param>
/// <param name="Code">Without the graphics side.</param>
/// <param name="Compiling">The part of the code's time in which methods were compiled for their first call.</param>
/// <param name="Collecting">How long the garbage collector held the game.</param>
internal sealed record MeasuredFrame(string Step, bool IsSample, double Whole, double Code, double Compiling, double Collecting)
{
    public override string ToString() =>
        $"{Whole,6:0} ms: code {Code:0} (compiling {Compiling:0}, collecting {Collecting:0}), graphics {Whole - Code:0}, at {Step}";
}
