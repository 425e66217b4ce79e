/*
 * Lists the spirits and lets the player take one along or open its details to raise it. Enabling
 * the panel subscribes to the spirit events and builds the list; disabling it undoes the
 * subscriptions and releases the icons. Taps do not touch the cards: they change the spirits,
 * whose events come back to RefreshSelectionStates or RefreshList. A refresh replaces all cards,
 * so none should be held across one. CurrentMode decides what a tap does and whether the selection
 * is marked.
 */
namespace Game;

/// <summary>The nest: all spirits in a list, to take one along or to raise its level.</summary>
public sealed partial class SpiritPanelCtrl : BasePanel
{
    public enum PanelMode
    {
        View = 0,
        Upgrade = 1,
    }

    public Label summaryText = null!;
    public Dropdown rarityDropdown = null!;
    public Toggle unlockedOnlyToggle = null!;
    public SceneObject nothingTips = null!;
    public SpiritCollecDetailUI detailUI = null!;
    public SpiritBriefDetailPopup briefDetailPopup = null!;
    public ScrollView list = null!;

    private readonly List<SpiritCollecPieceUI> _items = [];
    private readonly List<(PanelMode Mode, Image Background, Label Label)> _segments = [];
    private readonly AcquiredIconSet _icons = new();
    private bool _isRefreshingList;

    public override bool ReleasePrefabOnClose => false;

    public PanelMode CurrentMode { get; private set; }

    public IReadOnlyList<SpiritCollecPieceUI> Cards => _items;

    private static SpiritManager Spirits => SpiritManager.Instance;

    public void SetMode(PanelMode mode)
    {
        // The current mode is left alone without a sound, which is why OnEnabled styles the
        // segments itself instead of going through here.
        if (mode == CurrentMode)
            return;
        AudioManager.PlaySfx("SFX_Reroll");
        CurrentMode = mode;
        UpdateModeDisplay();
        RefreshList();
    }

    public void ToggleMode() => SetMode(CurrentMode == PanelMode.View ? PanelMode.Upgrade : PanelMode.View);

    public void RefreshList()
    {
        // Asking for the spirits may wake one, which asks for the list again.
        if (_isRefreshingList)
            return;
        _isRefreshingList = true;
        _icons.BeginRebuild();
        try
        {
            BuildCards(SpiritCollecService.MergeStaticAndUserData());
        }
        finally
        {
            // In a finally block, so that a failed build still ends the icon rebuild and clears
            // the flag; with the flag left set, later refreshes would all return at once.
            _icons.EndRebuild();
            _isRefreshingList = false;
        }
    }

    public void ToggleSelection(long oid)
    {
        // Deselecting is tried first, and its failure means that the spirit was not selected. A
        // second tap on the same spirit thus leaves nobody chosen, and the error sounds when
        // neither call succeeds.
        if (Spirits.DeselectSpirit(oid))
        {
            AudioManager.PlaySfx("UI_Cancel");
            EquipmentSelectionToast.ShowUnequipped();
        }
        else if (Spirits.SelectSingleSpirit(oid))
        {
            AudioManager.PlaySfx("UI_Click_Confirm");
            EquipmentSelectionToast.ShowEquipped(SpiritCollecService.Find(oid)?.name);
        }
        else
        {
            AudioManager.PlaySfx("UI_Error");
        }
    }

    public void OpenDetail(SpiritCollecData spirit)
    {
        AudioManager.PlaySfx("UI_Click_Small");
        detailUI.Object.Active = true;
        detailUI.SetData(spirit, TryUpgrade);
    }

    public void CloseDetail() => detailUI.ClosePanel();

    public override void ClosePanel()
    {
        AudioManager.PlaySfx("UI_Cancel");
        // The keys must be taken before the base closes the panel, because OnDisabled releases the
        // icon set; the cleanup scheduled below needs them.
        List<string> icons = _icons.TakeKeys();
        base.ClosePanel();
        UIMemoryRunner.Instance.SchedulePanelCleanup(name, icons);
    }

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("Spirit open start");
        World.Block(this);
        // These events are static and outlive the panel, so each subscription needs its
        // counterpart in OnDisabled, or a closed panel would go on rebuilding its list.
        SpiritManager.OnSelectionChanged += RefreshSelectionStates;
        SpiritCollecService.OnUnlocked += OnSpiritChanged;
        SpiritCollecService.OnLevelChanged += OnSpiritChanged;
        UpdateModeDisplay();
        RefreshList();
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        SpiritManager.OnSelectionChanged -= RefreshSelectionStates;
        SpiritCollecService.OnUnlocked -= OnSpiritChanged;
        SpiritCollecService.OnLevelChanged -= OnSpiritChanged;
        briefDetailPopup.Hide();
        _icons.ReleaseAll();
    }

    private static void TryUpgrade(long oid) => Spirits.UpgradeSpiritDirect(oid);

    private static void ExplainLock(SpiritCollecData spirit)
    {
        AudioManager.PlaySfx("UI_Error");
        UiPresentTool.showSystemToast(spirit.unlockCondition, 2).Forget();
    }

    private void OnFilterChanged()
    {
        // A filter can make the list much shorter, so it starts again from the top. Changes of
        // mode, level or lock rebuild it without this rewind.
        list.Rewind();
        RefreshList();
    }

    private void OnSpiritChanged(SpiritCollecData spirit) => RefreshList();

    /// <summary>
    /// In upgrade mode no card is marked, though the selection itself stays; switching back
    /// rebuilds the cards and marks it again.
    /// </summary>
    private void RefreshSelectionStates(IReadOnlyList<long> selected) =>
        _items.ForEach(card => card.UpdateSelectionState(CurrentMode == PanelMode.View && selected.Contains(card.DataOid)));

    private void BuildCards(List<SpiritCollecData> spirits)
    {
        // The old cards go at once, so they are no longer in the list when the new ones are added.
        _items.ForEach(card => card.Object.DestroyNow());
        _items.Clear();
        // Counted over all spirits before the filters: with none unlocked it reads 0/28 even if no
        // card is listed.
        summaryText.Text = $"已解锁 {spirits.Count(spirit => spirit.isUnlocked)}/{spirits.Count}";
        _items.AddRange(spirits.Where(PassesFilters).Select(AddCard));
        nothingTips.Active = _items.Count == 0;
        RefreshSelectionStates(Spirits.SelectedSpiritOids);

        // Gathers the cards that are unlocked but not yet seen as such. A new spirit hidden by a
        // filter has no card, so it is not revealed in this pass.
        List<NewEntryRevealTarget?> reveals =
        [
            .. from card in _items
               where card.Data.isUnlocked && NewEntrySeenStore.IsUnseen(NewEntryScopes.SpiritCollec, $"{card.DataOid}")
               select NewEntryReveal.PrepareSealBreak($"{card.DataOid}", card.Object.Rect, card.SetVisualLocked, card.SetVisualUnlocked),
        ];
        NewEntryReveal.PlayCascade(NewEntryScopes.SpiritCollec, reveals, list);
    }

    /// <summary>
    /// With the dropdown at 2, just the spirits whose rarity has the number 2 pass; the toggle then
    /// also drops the locked ones.
    /// </summary>
    private bool PassesFilters(SpiritCollecData spirit) =>
        (rarityDropdown.Value == 0 || (int)spirit.rarity == rarityDropdown.Value) && (spirit.isUnlocked || !unlockedOnlyToggle.IsOn);

    private SpiritCollecPieceUI AddCard(SpiritCollecData spirit)
    {
        var card = SpiritCollecPieceUI.AddTo(list.Content.Object);
        card.Setup(spirit);
        card.ConfigureWithLongPress(true, OnTap, () => briefDetailPopup.Show(spirit, card.Object.Rect!), briefDetailPopup.Hide);
        _icons.Acquire(spirit.iconPath, card.SetIcon);
        return card;

        // The mode is read at the moment of the tap. In upgrade mode locked spirits open their
        // details too, while in view mode they merely explain how to unlock them.
        void OnTap()
        {
            if (CurrentMode == PanelMode.Upgrade)
                OpenDetail(spirit);
            else if (spirit.isUnlocked)
                ToggleSelection(spirit.oid);
            else
                ExplainLock(spirit);
        }
    }
}
