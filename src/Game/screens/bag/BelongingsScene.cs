/*
 * Checks the belongings shown beside the fight: materials that add up by kind, a spirit's plate
 * that slides in and out, and two held bells whose words must not overlap. The bells come with the
 * battle plan, so their slots exist before the script starts to ring them. Their order in the
 * plan, crystal bell above life bell, is what the last checks rest on.
 */
namespace Game;

/// <summary>The row of materials, the spirit's plate, and bells that ring one after the other.</summary>
public sealed class BelongingsScene : RunningScene
{
    private const int CrystalBell = 210019;
    private const int LifeBell = 210020;
    private const int Spirit = 610000;

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    protected override void Build()
    {
        StartFight(new BattlePlan { Items = [CrystalBell, LifeBell] });
        Step("gather materials", () =>
        {
            Bag.ObtainSpecialMaterial(Area3FactionMaterialHelper.MonkSongMaterialOid, 5);
            Bag.ObtainSpecialMaterial(300001, 2);
            Bag.ObtainSpecialMaterial(Area3FactionMaterialHelper.MonkSongMaterialOid, 7);
        });
        // 5 and 7 of the first kind add up to 12 in one label, and the second kind follows as its
        // own label with 2.
        Check("each kind is counted once", () =>
            Screen.materialRow.Object.GetAllInChildren<Label>().Select(count => count.Text).SequenceEqual(["x12", "月影苔 x2"]));
        Step("take a spirit along", () => GamePlayInfo.Current.RestoreSpirits([new SpiritSO { oId = Spirit }]));
        Step("call the spirit", () => Screen.SpiritSlideInAsync());
        Step("hold a material", () => Hold("Material"));
        Check("it explains itself", () => UiPresentTool.CurrentInfoPanelRect != null);
        Picture("explained");
        Step("let go", LetGo);
        Step("send the spirit away", () => Screen.SpiritSlideOutAsync());

        // Speaks looks at the same text for any words of a slot, so words still showing from
        // before would spoil the checks below.
        Until("the bells are silent", () => !Speaks(CrystalBell) && !Speaks(LifeBell));
        // Both are queued in one step, well inside the panel's 50 ms gathering time, so they land
        // in one batch and are sorted by slot.
        Step("ring the lower bell first", () => Array.ForEach([LifeBell, CrystalBell], Ring));
        // One popup lasts 1.8 seconds, so half a second in, only the first of the batch can have
        // begun.
        Until("the upper one speaks first", () => Speaks(CrystalBell) && !Speaks(LifeBell), seconds: 0.5f);
        Pause(0.6f);
        Picture("ringing");
        Until("then the lower one", () => Speaks(LifeBell) && !Speaks(CrystalBell));
    }

    private static bool Speaks(int oid) => DungeonInventoryPanel.Instance!.FindSlotByOid(oid)!.effectPopupText.IsRunning;

    /// <summary>
    /// The returned task ends only after the words were shown, so it is not awaited; otherwise the
    /// second bell would ring too late.
    /// </summary>
    private static void Ring(int oid)
    {
        ItemSO bell = Bag.GetItemInInventoryByOId(oid);
        DungeonInventoryPanel.Instance!.QueueRuntimeItemEffectAsync(bell, bell.onUseEffect!.GetRuntimeItemEffectPopup()).Forget();
    }
}
