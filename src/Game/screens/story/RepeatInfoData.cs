/*
 * Carries the lines and their typing speed to RepeatInfoPanelCtrl, where a null list tells nothing
 * and null texts count as empty.
 */
namespace Narrative;

public enum RepeatInfoDisplayMode
{
    Narration = 0,
    Dialogue = 1,
}

/// <summary>What the <see cref="RepeatInfoPanelCtrl"/> tells.</summary>
public sealed class RepeatInfoData
{
    public List<RepeatInfoLine>? lines = [];

    /// <summary>Characters a second.</summary>
    public float typeSpeed = 35;
}

public sealed class RepeatInfoLine
{
    public RepeatInfoDisplayMode mode;
    public string? actorName;
    public string? content;
    /// <summary>
    /// Replaces the speaker's default picture when set; narration ignores it, as it does actorName
    /// and isLeft.
    /// </summary>
    public Sprite? actorIcon;
    public bool isLeft = true;
}
