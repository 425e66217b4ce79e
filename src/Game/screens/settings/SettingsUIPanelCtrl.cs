/*
 * Builds the settings sheet and answers its buttons, while SettingsRows supplies the rows for
 * volume, speed and switches as well as the reset. Build registers the template and LayOut fills
 * the fields, which OnEnabled then relies on. At each enabling the user is read again and the
 * world is blocked, until OnDisabled unblocks it. Links go to the browser first and have a
 * fallback inside the game.
 */
namespace Game;

/// <summary>The town's sheet of settings, with the player's id, the documents and the way out.</summary>
public sealed partial class SettingsUIPanelCtrl : BasePanel
{
    private const float Width = 1080;
    private const float IdRowHeight = 200;
    private const float ButtonPitch = 140;

    public SettingsRows rows = null!;
    public Label userIdText = null!;
    public Button userIdCopyButton = null!;

    public override bool ReleasePrefabOnClose => false;

    /// <summary>
    /// Null means that no user was found; the id itself may still be blank, so OnEnabled tests for
    /// both.
    /// </summary>
    public static string? GetUserId() => UserInformation.Find() is { } user ? user.UserId : null;

    public static Task OpenCodex() => GlobalUIManager.Instance.OpenOrFocusPanelWithOverlayCanvas(ForestMainUIPanels.tutorialCodexPanel);

    protected override void OnEnabled()
    {
        World.Block(this);
        // The button's state doubles as the answer to whether there is an id, and the next line
        // reads it back, so this must come first.
        userIdCopyButton.Interactable = !string.IsNullOrWhiteSpace(GetUserId());
        userIdText.Text = userIdCopyButton.Interactable ? $"{GetUserId()}  <size=65%><color=#9CCBC0>复制</color></size>" : "--";
    }

    protected override void OnDisabled() => World.Unblock(this);

    [Template(PlayerRoomUIPanels.settingsUIPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<SettingsUIPanelCtrl>(panel => panel.LayOut(root));

    private void LayOut(SceneObject page)
    {
        const float rowsTop = 28 + IdRowHeight;
        float buttonsTop = rowsTop + SettingsRows.Height + 30;
        SettingsWords words = SettingsWords.All;
        // The height covers three rows of buttons at 140 each, plus 232 for the last part of the
        // sheet.
        SceneObject content = page.Sheet(words.title, ClosePanel, buttonsTop + 3 * ButtonPitch + 232);
        SceneObject idRow = SettingsRows.Row(content, "UserId", 20, Width, words.playerId, IdRowHeight);
        userIdCopyButton = idRow.AsButton(CopyUserId);
        userIdText = idRow.Label("Id", Zone.Inset(36, 100, 36, 24), Lettering.Label.At(50).In(Palette.Secondary).OnOneLine.Shrinking);
        rows = SettingsRows.AddTo(content, 0, rowsTop, Width, isInTown: true);

        // Without a contact address that button is not made, and the rule book spans both columns:
        // 552 * 2 - 24 = 1080, the full width.
        bool hasContact = ServiceSettings.CustomerServiceUrl != "";
        content.GlassButton("CodexBtn", Place(0, 0, hasContact ? 1 : 2), words.ruleBook, () => OpenCodex().Forget());
        if (hasContact)
            content.GlassButton("CustomerServiceBtn", Place(1, 0), words.contact, OnCustomerServiceClicked);
        content.GlassButton("PrivacyPolicyBtn", Place(0, 1), words.privacyPolicy, () => OpenLink(ServiceSettings.PrivacyPolicyUrl));
        content.GlassButton("UserAgreementBtn", Place(1, 1), words.userAgreement, () => OpenLink(ServiceSettings.UserAgreementUrl));
        // The handler is bound to the object that rows holds at this moment, so rows must be
        // assigned before this line.
        content.GlassButton("ResetBtn", Place(0, 2), words.reset, rows.ResetToDefault).Sounding("UI_Click_Confirm");
        content.WaxButton("ExitGameBtn", Place(1, 2), words.logOut, OnExitGameClicked).Sounding("UI_Click_Confirm");

        // Columns start 552 apart and leave a gap of 24, so column 1, row 2 lies at x 552, 280
        // below buttonsTop, and is 528 wide.
        Zone Place(int column, int row, int columns = 1) =>
            (552 * column, buttonsTop + ButtonPitch * row, 552 * columns - 24, 116);
    }

    private static void CopyUserId()
    {
        // The id is fetched again rather than taken from the label, whose text also carries markup
        // and the word for copying.
        App.Current.Device.Clipboard = GetUserId() ?? "";
        UiPresentTool.showSystemToast("用户 ID 已复制", 1.2f).Forget();
    }

    private static void OnExitGameClicked()
    {
        // With no user there is nobody to log out, so the login scene is loaded directly.
        if (UserInformation.Find() is { } user)
            user.Logout();
        else
            App.Current.Scenes.Load(nameof(SceneName.LoginScence));
    }

    private static void OnCustomerServiceClicked()
    {
        // If the browser does not open, the toast shows the address so that the player can still
        // use it.
        if (!App.Current.Device.OpenAddress(ServiceSettings.CustomerServiceUrl))
            UiPresentTool.showSystemToast($"浏览器没打开，地址是 {ServiceSettings.CustomerServiceUrl}").Forget();
    }

    /// <summary>Without an address on the web, the game shows its own copy of the documents.</summary>
    private void OpenLink(string address)
    {
        // The empty address is tested first, so it never reaches the device; a failed opening
        // leads to the same sheet.
        if (address == "" || !App.Current.Device.OpenAddress(address))
            DocumentsSheet.Open(Object);
    }
}
