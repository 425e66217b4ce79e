/*
 * Assembles banner contents as an ordered list: prefix, coloured name, picture and, for attacks,
 * the damage. The public wrappers only choose the prefix and pass on to the two general templates;
 * the attack template extends the one without attack, so a change there reaches every banner.
 */
namespace KelmoroScript.Config;

/// <summary>The banners in which an enemy announces and uses its skills.</summary>
public static class EnemyDialogStaticConfig
{
    private const string Predicts = "预示：";
    private const string Uses = "释放：";
    private const string Triggers = "触发：";

    /// <summary>
    /// Attack has its own picture; the other two defined types share one.
    /// </summary>
    public static string GetImageNameByType(EnemyDialogImageType imageType)
    {
        // Checked first because the choice below would give any undefined number the shared
        // picture.
        if (Enum.IsDefined(imageType))
            return imageType == EnemyDialogImageType.Attack ? "icon_ttk" : "debuff_1";
        Log.Error($"Unknown EnemyDialogImageType: {imageType}");
        return "";
    }

    /// <summary>
    /// An empty image name becomes a null picture, so the list keeps three parts and Sprites.Get is
    /// not asked for an empty name.
    /// </summary>
    public static List<DialogContent> GetTemplateWithNoAttack(string prefix, string name, EnemyDialogImageType imageType) =>
    [
        DialogContent.Text(prefix),
        DialogContent.Text($"<color=#E7B252>{name}</color>"),
        DialogContent.Picture(GetImageNameByType(imageType) is not "" and var icon ? Sprites.Get(icon) : null),
    ];

    /// <summary>
    /// Damage is text and goes last: "12" adds a fourth part, "×12".
    /// </summary>
    public static List<DialogContent> GetTemplateWithAttack(string prefix, string name, EnemyDialogImageType imageType, string damage) =>
        [.. GetTemplateWithNoAttack(prefix, name, imageType), DialogContent.Text("×" + damage)];

    public static List<DialogContent> GetTemplateWithPrediction(string skillOrAttackName, EnemyDialogImageType imageType, int damage) =>
        GetTemplateWithAttack(Predicts, skillOrAttackName, imageType, $"{damage}");

    public static List<DialogContent> GetTemplateWithPredictionNoAttack(string skillOrAttackName, EnemyDialogImageType imageType) =>
        GetTemplateWithNoAttack(Predicts, skillOrAttackName, imageType);

    public static List<DialogContent> GetTemplateWithUse(string skillOrAttackName, EnemyDialogImageType imageType, int damage) =>
        GetTemplateWithAttack(Uses, skillOrAttackName, imageType, $"{damage}");

    public static List<DialogContent> GetTemplateWithUseNoAttack(string skillOrAttackName, EnemyDialogImageType imageType) =>
        GetTemplateWithNoAttack(Uses, skillOrAttackName, imageType);

    public static List<DialogContent> GetTemplateWithTriggerNoAttack(string skillOrAttackName, EnemyDialogImageType imageType) =>
        GetTemplateWithNoAttack(Triggers, skillOrAttackName, imageType);
}
