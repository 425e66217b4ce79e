namespace KelmoroScript.DeckSystem;

// What the game shows a player once: how to refresh, and what to do about armour.
public sealed partial class MarkDeckService
{
    public const string RefreshRecipe = "910005";
    public const string OverloadRecipe = "910020";
    public const string ArmorBreakShown = "Tutorial_ArmorBreak_Shown";

    private const string RefreshDemoShown = "RefreshUnlock_DemoShown";
    private const string ArmorNoOverloadShown = "Tutorial_ArmorNoOverload_Shown";
    private const string ArmorOverloadDemoShown = "Tutorial_ArmorOverloadDemo_Shown";
    private const string ArmorGuideTarget = "RunningEnemySlot.GuideArmor";
    private const int RefreshDemoPlace = 3;
    private const int RefreshDemoHoldMs = 400;

    /// <summary>The enemy of the fight, when it has armour that a colour can break.</summary>
    private static NormalEnemyController? ArmoredEnemy =>
        BattleController.InstanceOrNull is { currentEnemy: { BasicData: { currentArmor: > 0, enemyColor: not ColorType.None } } enemy }
            ? enemy
            : null;

    private static bool IsOverloadDemoDue =>
        !TutorialManager.ForcedSecondBattleActive && WasShown(ArmorBreakShown) && !WasShown(ArmorOverloadDemoShown)
        && NarrativeDataBlackboard.Instance.HasSeen("STL_ARMOR_1_OnFirstArmoredEnemy");

    /// <summary>Notes in the save that a hint has been shown; false when it had been before.</summary>
    public static bool MarkShown(string key)
    {
        if (WasShown(key))
            return false;
        CommonMapDataApi.SetString(key, "1");
        CommonMapDataApi.SaveDelay();
        return true;
    }

    public async Task TryPlayRefreshUnlockDemo()
    {
        try
        {
            if (!TutorialManager.IsOpeningTutorialInProgress() && AlchemyWorkshopManager.IsCompleted(RefreshRecipe)
                && GetHandMistNumbers().Count > 0 && MarkShown(RefreshDemoShown))
                await DemonstrateRefreshAsync();
        }
        catch (Exception failure)
        {
            Warn($"刷新解锁演示异常: {failure}");
        }
    }

    /// <summary>A tap on a mark of the hand.</summary>
    public void ClickMark(int markUid)
    {
        AudioManager.PlaySfx("SFX_Mark_Click");
        ToggleMarkSelection(markUid);
    }

    /// <summary>
    /// A player who can't break armour yet is told what it is, and told again once the workshop has given them the means.
    /// </summary>
    public void TryFireFirstArmoredEnemyHint() => TryHint("ArmorBreak hint", () =>
    {
        if (ArmoredEnemy is not { } enemy || WasShown(ArmorBreakShown) || TutorialManager.IsOpeningTutorialInProgress())
            return;
        if (AlchemyWorkshopManager.IsCompleted(OverloadRecipe))
            PointAtArmorOnce(enemy, ArmorBreakShown, TriggerPoint.OnFirstArmoredEnemy);
        else
            TryFireArmorNoOverloadHint(enemy);
    });

    public static void TryFireArmorNoOverloadHint(NormalEnemyController enemy) =>
        PointAtArmorOnce(enemy, ArmorNoOverloadShown, TriggerPoint.OnArmoredEnemyNoOverload);

    /// <summary>A mark of the armour's colour has been put into a slot: shows the button that breaks it.</summary>
    public void TryFireArmorOverloadDemo(WeaponSlotUICtrl slot, MistNumber equippedMark) => TryHint("ArmorOverloadDemo", () =>
    {
        if (ArmoredEnemy is not { } enemy || enemy.BasicData.enemyColor != equippedMark.colorType
            || slot.selfDestructButton == null || !slot.selfDestructButton.Active || !IsOverloadDemoDue)
            return;
        GuideTarget.Attach(slot.selfDestructButton, "RunningWeaponSlot.GuideOverload");
        PointAtArmorOnce(enemy, ArmorOverloadDemoShown, TriggerPoint.OnArmorOverloadDemo);
    });

    private async Task DemonstrateRefreshAsync()
    {
        if (BattleViews.Screen is { refreshHandBtn: { } button })
        {
            GuideTarget.Attach(button.Object, "RunningPanelNew.GuideRefreshBtn");
            await DataMgr.FireOverFightAsync(TriggerPoint.OnMarkRefreshHint);
        }

        if (GetHandMistNumbers().Take(RefreshDemoPlace + 1).LastOrDefault() is not { } mark)
            return;
        ClickMark(mark.uid);
        await Time.After(RefreshDemoHoldMs);
        if (mark != null && IsMarkSelected(mark.uid))
            ClickMark(mark.uid);
    }

    private void OfferHints()
    {
        TryPlayRefreshUnlockDemo().Forget();
        TryFireFirstArmoredEnemyHint();
    }

    private static void TryHint(string name, Action hint)
    {
        try
        {
            hint();
        }
        catch (Exception failure)
        {
            Warn($"{name} error: {failure}");
        }
    }

    private static void PointAtArmorOnce(NormalEnemyController enemy, string key, TriggerPoint hint)
    {
        if (WasShown(key))
            return;
        if (enemy.EnemyEffect is { ArmorBadgeRoot: { } badge })
            GuideTarget.Attach(badge, ArmorGuideTarget);
        TellAsync().Forget();

        async Task TellAsync()
        {
            if (await DataMgr.FireOverFightAsync(hint))
                MarkShown(key);
        }
    }

    private static bool WasShown(string key) => CommonMapDataApi.GetString(key, "") == "1";
}
