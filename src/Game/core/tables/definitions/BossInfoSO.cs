/*
 * Gathers a boss's sprites and its dialogs by occasion. It does not derive from BaseSO, so the
 * boss is identified by bossOid instead of oId.
 */
namespace Game;

/// <summary>A boss's pictures and what it says.</summary>
public class BossInfoSO
{
    public string bossName = "";
    public int bossOid;
    public Sprite? BossSprite;
    public Sprite? BossIcon;
    public List<BossDialogInfo> BossSkillDialog = [];
    /// <summary>
    /// The single dialogs may be null and need a check, while BossSkillDialog starts as an empty
    /// list.
    /// </summary>
    public BossDialogInfo? preStartDialog;
    public BossDialogInfo? StartDialog;
    public BossDialogInfo? DefeatByPlayerDialog;
    public BossDialogInfo? DefeatByTownDialog;
    public BossDialogInfo? DefeatPlayerDialog;
    public BossDialogInfo? DefeatTownDialog;
}

public sealed class BossDialogInfo
{
    public string CaseName = "";
    public Sprite? DialogIcon;
    public AudioClip? DialogSound;
    public string Dialog = "";
}
