/*
 * Shows one god as two faces of the same seal, a pale one that picks it and a bright one that
 * sends it away. The base class keeps the picker's list and swaps the faces; this class hands the
 * list over after each tap, and refuses taps while a run is unfinished. A god that is picked is
 * also introduced with its page from the codex.
 */
namespace Game;

/// <summary>The seal of one god. A tap counts at once: there is nothing to confirm.</summary>
public sealed class BuffTypeSlotUICtrl : ReadyGameSlotUICtrl<BuffTypeSlotUICtrl>
{
    private const float RestingAlpha = 0.62f;

    public BuffType currentBuffType;

    public static void AddTo(BuffTypePanelCtrl picker, Zone zone, BuffType god)
    {
        SceneObject root = picker.Object.Box($"God_{god}", zone);
        root.Add<BuffTypeSlotUICtrl>(slot =>
        {
            slot.panel = picker;
            // The slot is its own element: the picker's list holds slots, and its HandOver reads
            // currentBuffType from each.
            slot.currentElement = slot;
            slot.currentBuffType = god;
            slot.highlight = root.Layer("Highlight");
            slot.highlight.Picture("Glow", Zone.Around(72, 80, 260, 260), "ui/glow").Color = Palette.Brass400.WithAlpha(0.45f);
            slot.highlight.Picture("Ring", Zone.Around(72, 80, 142, 142), "ui/ring").Color = Palette.Brass300;
            slot.useBtn = Face("Ask", RestingAlpha, Palette.Secondary);
            slot.cancelBtn = Face("SendAway", 1, Palette.Brass300);
        });

        Button Face(string name, float alpha, Color lettering)
        {
            SceneObject face = root.Layer(name).Add<Image>(touch => touch.Color = Color.Clear).Object;
            face.Picture("Seal", Zone.Around(72, 80, 120, 120), god.GetPhotoPath()).Color = Color.White.WithAlpha(alpha);
            // Runs from -10 to 154, so its middle is 72, right below that of the seal.
            face.Label("Name", (-10, 180, 164, 50), Lettering.Note.In(lettering).Centered.OnOneLine, RunningPanelCtrl.GetBuffTypeName(god));
            return face.AsButton();
        }
    }

    public override void SelectElement()
    {
        if (IsRefused())
            return;
        // Must come before Confirm, which hands over the list that this call adds to.
        base.SelectElement();
        Confirm();
        Introduce();
    }

    public override void UnSelectElement()
    {
        if (IsRefused())
            return;
        base.UnSelectElement();
        Confirm();
    }

    protected override void OnStart() => Show(panel.huntedPanel.selectedBuffTypes.Contains(currentBuffType));

    /// <summary>
    /// Gives the sound and the toast itself, so a caller only has to return, before it changes
    /// anything.
    /// </summary>
    private static bool IsRefused()
    {
        if (!GameLoadManager.HasUnfinishedRun)
            return false;
        AudioManager.PlaySfx("UI_Error");
        UiPresentTool.showSystemToast("上一趟还没走完，神明改不了").Forget();
        return true;
    }

    /// <summary>As the rule book does, for who has to choose among seven strangers.</summary>
    private void Introduce()
    {
        string name = RunningPanelCtrl.GetBuffTypeName(currentBuffType);
        // The page is found by its title, which must equal the god's name exactly; without a match
        // no toast appears.
        if (DataMgr.CodexEntry.All.FirstOrDefault(page => page.title == name) is { } page)
            UiPresentTool.showSystemToast($"{name}：{page.body}").Forget();
    }

    private void Confirm()
    {
        panel.ConfirmTake();
        PressFeedback.Punch(Object);
    }
}
