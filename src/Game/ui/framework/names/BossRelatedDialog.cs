namespace KelmoroUIFrameWork;

/// <summary>The strips on which enemies and the game speak.</summary>
public static class BossRelatedDialog
{
    public const string BossDialog = "BossDialog";
    public const string SkillDialog = "SkillDialog";
}
