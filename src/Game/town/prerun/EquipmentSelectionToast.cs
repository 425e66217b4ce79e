/*
 * Puts the messages about equipping into one form and, in TryEquip, guards the change of bottle: a
 * run that locks the selection refuses another bottle, while the one already selected is accepted
 * without a word.
 */
namespace Game;

/// <summary>The short messages about what goes along on the next run.</summary>
public static class EquipmentSelectionToast
{
    public const float DefaultDuration = 1;

    public static void ShowEquipped(string? displayName) => ShowWithName("已装备", displayName);

    public static void ShowSelected(string? displayName) => ShowWithName("已选择", displayName);

    public static void ShowUnequipped() => UiPresentTool.showSystemToast("已取消装备", DefaultDuration).Forget();

    public static void ShowWithName(string actionText, string? displayName)
    {
        // Without a name there is nothing to announce, so null or blank shows no toast.
        if (!string.IsNullOrWhiteSpace(displayName))
            UiPresentTool.showSystemToast($"{actionText}：{displayName}", DefaultDuration).Forget();
    }

    /// <summary>Equips a bottle and says so, or says why not.</summary>
    public static bool TryEquip(MarkContainerSO bottle)
    {
        // Has to be read before SelectContainer, which makes this bottle the selected one;
        // afterwards the message could not tell a change from a repeat.
        bool isAnother = !MarkContainerSelectionService.IsSelectedContainer(bottle.oId);
        if (isAnother && MagicScentManager.Instance.IsRunSelectionLocked)
        {
            AudioManager.PlaySfx("UI_Error");
            UiPresentTool.showSystemToast("当前有未完成冒险，暂不能切换瓶子").Forget();
            return false;
        }
        MarkContainerSelectionService.SelectContainer(bottle.oId);
        if (isAnother)
            ShowEquipped(bottle.ObjectName);
        return true;
    }
}
