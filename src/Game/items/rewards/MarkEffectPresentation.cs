namespace KelmoroScript.Reward;

/// <summary>Words that rise from a mark when its effect acts.</summary>
public static class MarkEffectPresentation
{

    public static void PlayEternityOnMark(MistNumber mark) { }
}
