/*
 * Fills the labels, icon, lock and effect rows that views of a single spirit share. A derived view
 * builds the widgets and calls Describe, which writes the texts, asks for the icon and hands the
 * effect rows to RefreshEffectBlocks. ShowGlossary explains the keywords in the spirit's texts
 * beside a given anchor. Disabling the view closes the glossary and releases the icon, so Describe
 * has to run again to request it.
 */
using static Game.SpiritUiFallback;

namespace Game;

/// <summary>All that can be said of one spirit: who it is, and what it gives now and will give later.</summary>
public abstract class SpiritDescriptionView : Component
{
    public const string CurrentLabelColor = "#FFD87A";
    public const string FutureLabelColor = "#93D7FF";

    /// <summary>For the stats, the base effect and those of the levels 3, 6 and 9.</summary>
    protected static readonly string[] BlockIcons =
        ["coin/biceps #F6DC9A", "coin/sparkles #F6DC9A", "coin/sprout #F6DC9A", "coin/laurels #F6DC9A", "coin/crown #F6DC9A"];

    protected static readonly Color EnabledColor = Color.White;
    protected static readonly Color DisabledColor = new(0.62f, 0.68f, 0.76f, 0.78f);

    public Image iconImage = null!;
    public Label nameText = null!;
    public Label rarityText = null!;
    public Label levelText = null!;
    public Label descriptionText = null!;
    public SceneObject lockBackground = null!;
    public Label unlockConditionText = null!;

    /// <summary>In the order of <see cref="BlockIcons"/>; the icon and the text of each share a parent.</summary>
    public List<(Image Icon, Label Text)> effectBlocks = [];

    private readonly AcquiredIconSet _icon = new();

    public SpiritCollecData? Data { get; private set; }

    protected void Describe(SpiritCollecData spirit)
    {
        // Nothing here watches the spirit: a later change shows once Describe is called again.
        Data = spirit;
        SetText(nameText, spirit.name, UnknownName);
        (rarityText.Text, rarityText.Color) = SpiritCollecRarityStyle.Get(spirit.rarity);
        levelText.Text = spirit.isUnlocked ? $"Lv.{spirit.level}/{spirit.maxLevel}" : "未解锁";
        SetText(descriptionText, spirit.description, EmptyDescription);
        // Draws the state without a picture first, so the previous spirit's icon does not linger
        // until the new one is delivered.
        ApplyIcon(iconImage, null, spirit.isUnlocked);
        _icon.Set(spirit.iconPath, icon => ApplyIcon(iconImage, icon, spirit.isUnlocked));
        lockBackground.Active = !spirit.isUnlocked;
        SetText(unlockConditionText, spirit.unlockCondition, LockedText);
        RefreshEffectBlocks(spirit);
    }

    protected static void ShowGlossary(SpiritCollecData spirit, RectNode anchor, GlossaryPlacement placement)
    {
        // Joins the description, base effect and extra effects, so a keyword found in just one of
        // them is still explained.
        string texts = string.Join(' ', [spirit.description, spirit.defaultEffect, .. spirit.extraEffects.Select(extra => extra.effect)]);
        KeywordGlossaryController.Show(
            KeywordGlossaryRegistry.ResolveFromDescription(texts, (int)spirit.oid), GlossaryAnchor.FromRect(anchor), placement);
    }

    protected override void OnDisabled()
    {
        KeywordGlossaryController.Close();
        _icon.ReleaseAll();
    }

    private void RefreshEffectBlocks(SpiritCollecData spirit)
    {
        // A locked spirit counts as level 0, which turns all five rows to their future wording;
        // its stats are still worked out for level 1, as a preview of what a level gives.
        int level = spirit.isUnlocked ? spirit.level : 0;
        bool isAwake = level > 0;
        SpiritBonusStats stats = SpiritManager.CalculateStats(spirit.rarity, Math.Max(1, level));
        SetEffectBlock(0, isAwake ? "当前属性：" : "每级属性：", $"攻击 +{stats.AttackBonus:F0}，生命值上限 +{stats.MaxHealthBonus:F0}", isAwake);
        SetEffectBlock(1, isAwake ? "当前效果：" : "Lv.1 解锁：", TextOrFallback(spirit.defaultEffect, EmptyEffect), isAwake);
        // Pairs of row and level: at level 3 row 2 reads as in effect, while rows 3 and 4 still
        // announce levels 6 and 9.
        foreach ((int block, int target) in new[] { (2, 3), (3, 6), (4, 9) })
        {
            string effect = TextOrFallback(spirit.extraEffects.Find(extra => extra.level == target)?.effect, "无");
            SetEffectBlock(block, level >= target ? $"Lv.{target} 已生效：" : $"Lv.{target} 解锁：", effect, level >= target);
        }
    }

    private void SetEffectBlock(int block, string label, string effect, bool isActive)
    {
        (Image icon, Label text) = effectBlocks[block];
        // The word for "none" doubles as a signal: it hides the parent shared by icon and text, so
        // a spirit without an effect at that level shows no row.
        text.Object.Parent!.Active = effect != "无";
        text.Text = $"<color={(isActive ? CurrentLabelColor : FutureLabelColor)}>{label}</color>{effect}";
        icon.Color = text.Color = isActive ? EnabledColor : DisabledColor;
    }
}
