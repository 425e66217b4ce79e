/*
 * Shows how many songs and phantoms the rivals have, and pulses when a count changes. Refresh is
 * the one place that shows or hides the strip and writes the counts. It is reached when the bag
 * reports a change of special materials, and from OnStep when the land or its guardian differs
 * from the pair last shown. A hold on the strip leads to Explain, which builds its text from a
 * fresh snapshot instead of the labels.
 */
namespace Game;

/// <summary>The monk's songs against the prince's phantoms, shown in the swamp from the reveal on. Held, it says whose is whose.</summary>
public sealed class Area3FactionVsHud : LongPressTooltip
{
    public const float Width = 288;

    private const float PulseSeconds = 0.22f;
    private const float PulseSize = 0.04f;

    private static readonly InformationDialogOptions TooltipOptions =
        new() { maxWidth = 500, useTextAlignment = true, textAlignment = TextAlign.Left, compactSingleInfoHeader = true };

    public CanvasGroup group = null!;
    public Label monkCount = null!;
    public Label princeCount = null!;

    private Tween? pulse;
    /// <summary>
    /// The land and guardian of the last refresh made by OnStep. Null matches no run, so the next
    /// step with a run refreshes.
    /// </summary>
    private (EnemyLocation Land, int Guardian)? shownFor;

    private SceneObject Strip => group.Object;

    /// <summary>
    /// The component sits on the root and only the strip below it is switched off. Hiding the strip
    /// therefore does not stop the steps that have to show it again.
    /// </summary>
    public static Area3FactionVsHud AddTo(SceneObject page)
    {
        SceneObject root = page.Layer("Factions");
        SceneObject strip = root.Plate(nameof(Area3FactionVsHud), (148, 48, Width, 88), "fight/tokens").Object;
        Area3FactionVsHud hud = root.Add<Area3FactionVsHud>();
        hud.group = strip.Add<CanvasGroup>();
        hud.monkCount = AddCount(strip, "MonkMaterialCount", 8, Area3FactionMaterialHelper.MonkSongIconAddress, "#FFE8C0");
        hud.princeCount = AddCount(strip, "PrinceMaterialCount", 148, Area3FactionMaterialHelper.PhantomPrincessIconAddress, "#F8D0EC");
        LongPressButton button = LongPressButton.Bind(strip, hud);
        button.enablePressTremble = true;
        button.pressTrembleIntensity = 1.6f;
        button.pressTrembleDuration = 0.18f;
        GuideTarget.Attach(strip, "RunningPanelNew.GuideTokens");
        strip.Active = false;
        return hud;
    }

    /// <summary>
    /// With the prince as guardian, one song and no phantoms held, the text gives the player 1 and
    /// the prince 18. The prince gets a shorter name in the count line, while the last line keeps
    /// his full one.
    /// </summary>
    public static string Describe(Area3FactionMaterialSnapshot feud)
    {
        string owner = feud.BossOid == Area3FactionMaterialHelper.PhantomPrinceBossOid ? "王子" : feud.BossFactionName;
        string own = DisplayName(feud.PlayerMaterialOid, feud.PlayerMaterialName);
        return $"当前拥有：{own}×{feud.PlayerMaterialCount}\n"
            + $"{owner}拥有：{DisplayName(feud.BossMaterialOid, feud.BossMaterialName)}×{feud.BossMaterialCount}\n"
            + $"\n收集更多{own}来辅助打败{feud.BossFactionName}吧。";
    }

    public void Refresh()
    {
        bool wasShown = Strip.Active;
        // The order matters: a snapshot exists only while there is a run, so the current run is
        // read only after that is known. The reveal flag is not watched by OnStep, so setting it
        // shows nothing until something calls Refresh.
        Strip.Active = Area3FactionMaterialHelper.TryGetCurrentSnapshot(out Area3FactionMaterialSnapshot feud)
            && GamePlayInfo.Current.HasPlayedArea3FactionReveal;
        if (!Strip.Active)
            return;
        (string, string) before = (monkCount.Text, princeCount.Text);
        monkCount.Text = $"×{feud.CountOf(Area3FactionMaterialHelper.MonkSongMaterialOid)}";
        princeCount.Text = $"×{feud.CountOf(Area3FactionMaterialHelper.PhantomPrincessMaterialOid)}";
        // Compares the written texts, and only if the strip was already visible, so its first
        // appearance does not pulse.
        if (wasShown && before != (monkCount.Text, princeCount.Text))
            Pulse();
    }

    public void Pulse()
    {
        // Finishes the last pulse first, so that two of them never write the scale at the same
        // time.
        pulse?.Complete();
        pulse = Tween.Punch(new Vector2(PulseSize), PulseSeconds, offset => Strip.LocalScale = Vector2.One + offset, swings: 6)
            .BoundTo(this);
    }

    protected override void OnEnabled()
    {
        // Changes of tokens go unheard while the component is disabled, so the next step must
        // refresh even in the same land.
        shownFor = null;
        if (DungeonInventoryManager.InstanceOrNull is { } bag)
            bag.OnSpecialMaterialChange.RegisterTrigger(OnTokensChanged);
    }

    protected override void OnDisabled()
    {
        if (DungeonInventoryManager.InstanceOrNull is { } bag)
            bag.OnSpecialMaterialChange.UnregisterTrigger(OnTokensChanged);
    }

    // Nothing announces that the run has entered another land.
    protected override void OnStep()
    {
        // Compares both land and guardian, as either can change which side is whose. Without a run
        // the strip stays as it is.
        if (GamePlayInfo.CurrentOrNull is not { } run || shownFor == (run.CurrentGameData.CurrentLocation, run.CurrentLocationBossOid))
            return;
        shownFor = (run.CurrentGameData.CurrentLocation, run.CurrentLocationBossOid);
        Refresh();
    }

    protected override void Explain()
    {
        if (!Area3FactionMaterialHelper.TryGetCurrentSnapshot(out Area3FactionMaterialSnapshot feud))
            return;
        AudioManager.PlaySfx("UI_Popup");
        UiPresentTool.showInformationDialog(
            new ObjectInfoData($"当前属于{feud.PlayerFactionName}", Sprites.Get(feud.PlayerFactionHeadAddress), Describe(feud),
                LongPressButton.CurrentScreenPosition, LongPressButton.CurrentSourceHeight),
            TooltipOptions);
    }

    private Task OnTokensChanged()
    {
        Refresh();
        return Task.CompletedTask;
    }

    private static Label AddCount(SceneObject strip, string name, float x, string icon, Color digits)
    {
        strip.Picture("Token", (x, 14, 60, 60), icon);
        return strip.Label(name, (x + 60, 0, 64, 88), Lettering.Number.At(32).Outlined(3).In(digits).Left.OnOneLine.Shrinking);
    }

    /// <summary>
    /// Prefers the name in the item's data and takes the snapshot's name if the item is missing or
    /// its name is blank.
    /// </summary>
    private static string DisplayName(int materialOid, string fallback) =>
        AddressableResourceLoader<ItemSO>.Instance.GetResource(materialOid)?.ObjectName is { } name && !string.IsNullOrWhiteSpace(name)
            ? name
            : fallback;
}
