/*
 * Offers a lamp on a slot every fifth turn and counts the lamps won. The third starts the
 * purification, a task that runs beside the player's attack and is registered with the battle; it
 * ends the night, wounds the boss and breaks its armour. A lamp item used during or after it burns
 * the boss instead. The purification task and isPurified decide which of the two happens.
 */
using static Game.EnemyWords;

namespace Game;

// The lamps that the player gathers against it.
public sealed partial class BossEnemy830001
{
    private const int TurnsBetweenLamps = 5;
    private const float SunShare = 0.2f;

    private bool IsPurifying => !purification.IsCompleted;

    private static Color LampTint(ColorType color) =>
        color switch { ColorType.Yellow => new(1, 0.85f, 0.2f), ColorType.Red => new(1, 0.35f, 0.35f), _ => new(0.4f, 0.7f, 1) };

    private async Task RefreshBrightLightSlot()
    {
        if (++brightLightTurnCounter % TurnsBetweenLamps != 0)
            return;
        ColorType color = SlotOffer.AnyColor();
        string rule = $"放置{RichNameOf(color)}刻印可获得明灯；集齐{Em(LampsToPurify)}盏明灯触发太阳净化。";
        int slot = new SlotOffer("明灯", rule, Sprites.Get("light_icon"), color, GrantBrightLightItem) { Tint = LampTint(color) }.Place();
        await Tell($"明灯刷新（{NameOf(color)}）");
        Note($"明灯刷新：槽位 {slot}，需要颜色 {color}");
    }

    /// <summary>
    /// Ignores other actions. A lamp used while the purification runs is burnt, not counted, as
    /// BringLight is about to set the count to zero.
    /// </summary>
    private Task ControllerShadowAction(string name, object[] args) =>
        name != BrightLight ? Task.CompletedTask
        : isPurified || IsPurifying ? BurnBrightLight()
        : GrantBrightLightItem();

    private Task GrantBrightLightItem()
    {
        lightStacks++;
        Note($"获得明灯，当前 {lightStacks}/{LampsToPurify}");
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Light, "", lightStacks);
        controller.SyncConditions();
        VFXHelper.Play(LightCollectOnceEffect);
        Task banner = Tell($"获得明灯！（{lightStacks}/{LampsToPurify}）");
        // IsPurifying keeps a further lamp from starting a second purification beside the first.
        if (lightStacks >= LampsToPurify && !IsPurifying)
        {
            // It runs beside the player's attack, but is over before the guardian acts.
            purification = Guard.RunAsync(() => BringLight(after: banner));
            BattleController.Instance.RegisterCombatResolution(purification);
        }
        return banner;
    }

    private async Task BringLight(Task after)
    {
        await after;
        if (!IsAlive)
            return;
        VFXHelper.Stop(ShadowSmokeEffect);
        WeaponManager.Instance.ClearAllSlotAttacks();
        Note("清除暗影警示");
        VFXHelper.Play(PurifyOnceEffect);
        await Announce("太阳净化");
        if (!IsAlive)
            return;

        // Costs a fifth of maximum health but leaves one point: with 15 of 100 left, the loss is
        // 14, not 20.
        Stats.ModifyHealthPoints(-MathF.Min(Stats.maxHealthPoint * SunShare, Stats.healthPoint - 1));
        SetPlayerAccuracy(1);
        shadowStacks = 0;
        lightStacks = 0;
        isPurified = true;
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Light);
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Hide);
        await BreakOwnArmor();
    }

    private async Task BurnBrightLight()
    {
        // Waits for a running purification, so that the burn comes after it; a finished one holds
        // nothing up.
        await purification;
        VFXHelper.Play(PurifyOnceEffect);
        await Announce("太阳灼烧");
        if (IsAlive)
            SufferBacklash(SunShare);
    }
}
