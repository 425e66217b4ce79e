/*
 * Arms a slot's mark to go off and settles it when the player's attack gets there. SelfDestruct
 * and CancelSelfDestruct both change the flag through Arm, which brings the mark, the slot and the
 * shields up to date. ExecuteSelfDestructSettlement then sends the mark to the overload pile,
 * strips armour if the colours match, rolls for crystals and raises OnSlotSelfDestructed, in that
 * order. It answers with the doubled value.
 */
namespace WeaponSystem;

// Giving up a mark for the rest of the room, for twice its value and a point of the enemy's armour.
public sealed partial class WeaponSlotUICtrl
{
    private const int CrystalBonusPercent = 10;
    private const string ArmorReduceText = "<color=#F4F1E8><b>怪物护甲</b></color> <color=#FF5656><b>-1</b></color>";

    /// <summary>The best recipe that is completed counts.</summary>
    private static readonly IReadOnlyList<(string Recipe, int Crystals)> CrystalBonuses = [("910024", 50), ("910023", 30), ("910022", 10)];

    private static readonly FloatingPopupStyle ArmorReducePopupStyle = new() { textScaleMultiplier = 1.3f, streamBeat = true };
    private static readonly Vector2 ArmorReducePopupOffset = new(0, 86);

    /// <summary>Sets the mark to self-destruct or takes that back; false when the slot is empty.</summary>
    public bool SelfDestruct()
    {
        if (!HasMark())
            Log.Warning($"[WeaponSlotUICtrl] Slot {slotIndex} cannot toggle self-destruct - no mark equipped");
        // This test decides the answer; the one above only logs. A slot that is not bound is
        // refused as well.
        if (bindSlot is null || GetEquippedMistNumber() is not { } mark)
            return false;
        Arm(bindSlot, mark, !bindSlot.isMarkedForSelfDestruct);
        // Comes after Arm, so that the preview is worked out with the new flag.
        BattleViews.OnScreen(screen => screen.ForceRefreshEnergyPreviewFromOverload());
        Log.Info($"[WeaponSlotUICtrl] Slot {slotIndex} self-destruct toggled: {bindSlot.isMarkedForSelfDestruct}");
        return true;
    }

    public void CancelSelfDestruct()
    {
        // Does nothing unless the slot is armed, so it can be called on any slot.
        if (bindSlot is not { isMarkedForSelfDestruct: true } || GetEquippedMistNumber() is not { } mark)
            return;
        Arm(bindSlot, mark, false);
        Log.Info($"[WeaponSlotUICtrl] Slot {slotIndex} self-destruct cancelled");
    }

    /// <summary>When the player's attack reaches the slot. Answers with the doubled value; 0 when nothing was set to go off.</summary>
    public async Task<float> ExecuteSelfDestructSettlement()
    {
        // The mark is fetched before the first await and kept to the end, so the later steps don't
        // depend on its still being in the slot.
        if (!IsDoubled || GetEquippedMistNumber() is not { } mark)
            return 0;
        await OverloadAsync(mark);
        // Only an enemy that has armour and shares the mark's colour loses a point.
        if (BattleController.InstanceOrNull is { currentEnemy: { BasicData: { armor: > 0 } stats } enemy } && stats.enemyColor == mark.colorType)
            StripArmor(enemy, stats, mark);
        await ApplySelfDestructCrystalBonusAsync(mark);

        BattleViews.OnScreen(screen => screen.RefreshEnergyPreviewAfterSettlement());
        OnSlotSelfDestructed?.Invoke(slotIndex, mark);
        Log.Info($"[WeaponSlotUICtrl] Slot {slotIndex} self-destruct executed! 消耗1点能量");
        // A mark of 5 answers 10, even when eternity kept it from being overloaded.
        return 2 * GetRuntimeMarkValue(mark);
    }

    public Task PlayOverloadDeathDissolveAsync() => MarkErosionEffect.PlayOverloadAsync(this, GetEquippedMarkObject());

    private void Arm(WeaponSlot slot, MistNumber mark, bool armed)
    {
        // The flag goes first, because the lines below read the slot's state again to show the new
        // value.
        slot.isMarkedForSelfDestruct = armed;
        mark.boom = IsDoubled;
        UpdateSelfDestructDisplay(mark);
        RefreshDisplay();
        if (weaponManager != null)
            weaponManager.RefreshShields();
    }

    private void UpdateSelfDestructDisplay(MistNumber mark) => mark.Show(GetSettlementValue());

    private void ShowArmorReducePopupOnSlot(MistNumber mark)
    {
        if (look != null)
            UiPresentTool.showFloatingPopup(mark.Object, ArmorReduceText, ArmorReducePopupOffset, 1, ArmorReducePopupStyle);
    }

    private static async Task OverloadAsync(MistNumber mark)
    {
        // Without a deck nothing is moved, but the settlement goes on.
        if (MarkDeckService.InstanceOrNull is not { } deck)
            return;
        MarkLifecycleResult result = await deck.MoveToOverloadAsync(mark.uid, MarkLifecycleReason.ManualOverload);
        // Being blocked only plays an effect; armour, crystals and the doubled value follow as
        // usual.
        if (result.Status == MarkLifecycleStatus.BlockedByEternity)
            MarkEffectPresentation.PlayEternityOnMark(mark);
    }

    private void StripArmor(NormalEnemyController enemy, EnemyBasicData stats, MistNumber mark)
    {
        stats.ModifyCurrentArmor(-1);
        ShowArmorReducePopupOnSlot(mark);
        Log.Info("[WeaponSlotUICtrl] 自爆刻印颜色匹配怪物颜色，减少1点护甲");
        // The second argument tells the view whether any armour is left after the loss.
        if (enemy.EnemyEffect is { } view)
            view.PlayArmorReduceEffect(1, stats.currentArmor > 0);
        // From 2 to 1 it ends here. From 1 to 0 the armour breaks: the enemy changes its status
        // and its attacks are called off.
        if (stats.currentArmor > 0)
            return;

        AudioManager.PlaySfx("Atk_Hit_Break");
        MarkDeckService.MarkShown(MarkDeckService.ArmorBreakShown);
        enemy.currentStatus = EnemyStatus.BreakArmor;
        if (weaponManager != null)
            weaponManager.CallOffAttacks();
        Log.Info("[WeaponSlotUICtrl] 怪物被破甲！已清除攻击标识");
    }

    private static async Task ApplySelfDestructCrystalBonusAsync(MistNumber mark)
    {
        // The list runs from the largest bonus down and the first completed recipe wins: with
        // 910023 and 910022 completed it is 30. With none the default gives 0.
        int crystals = CrystalBonuses.FirstOrDefault(bonus => AlchemyWorkshopManager.IsCompleted(bonus.Recipe)).Crystals;
        // The bonus is tested first, so no roll is drawn when there is nothing to win. Rolls below
        // 10 pay.
        if (crystals == 0 || Chance.Rules.Range(0, 100) >= CrystalBonusPercent)
            return;
        await CrystalGainPresenter.GainNormalFromUiAsync(crystals, mark.Object);
        Log.Info($"[SelfDestruct] 触发奇物水晶奖励！获得 {crystals} 个奇物水晶");
    }
}
