/*
 * Stands up again as long as SegCounter is above 0. RegularOnAttackAction notices the deadly hit
 * and calls Revive, which refills health, voids the blows already aimed, hands out the token and
 * swaps the two faces. A flag set there makes the next RegularAttackAction skip its attack once.
 * When the revivals are used up, the next death ends in Escape.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>Gets up again at full health with its other face on, hands the player a token, and leaves out that turn's attack.</summary>
public abstract class MaskEnemy : EnemyUniqueScriptBase
{
    public SpriteRenderer? iconRenderer;
    public Sprite? changeIcon;
    public ParticleEffect? phantomAuraLoopVFX;
    public ParticleEffect? reviveVFX;
    public ParticleEffect? escapeVFX;
    public ParticleEffect? itemDropVFX;

    /// <summary>How often it will still get up.</summary>
    public int SegCounter = 2;

    private Face worn;
    private Face spare;
    /// <summary>
    /// Set by Revive and cleared by the first attack action after it, so one revival costs one
    /// attack.
    /// </summary>
    private bool skipAttackExecuteThisTurn;
    private bool hasEscaped;

    public override async Task AssignUniqueMecanism()
    {
        VFXHelper.Play(phantomAuraLoopVFX);
        worn = new Face(Stats.enemyName, iconRenderer == null ? null : iconRenderer.Sprite);
        // Without a paired card the spare face keeps the current name, and only the picture can
        // change.
        spare = new Face(EnemyMaskMorphNameResolver.GetChangedName(Stats.oid, worn.Name), changeIcon);
        // Reads the counter when called, so the answer turns false once the last revival is spent.
        Stats.WillReviveOnDeath = () => SegCounter > 0;
        await base.AssignUniqueMecanism();
        UpdateResurrectionStatus();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        // Revival comes before the base handling, which therefore meets an enemy that stands
        // again. The check after it catches the death that was not undone.
        if (!IsAlive && !Stats.IsKilled && SegCounter > 0)
            await Revive();
        await base.RegularOnAttackAction(damage);
        if (!IsAlive && !hasEscaped)
            await Escape();
    }

    public override Task RegularAttackAction()
    {
        if (!skipAttackExecuteThisTurn)
            return base.RegularAttackAction();
        skipAttackExecuteThisTurn = false;
        if (WeaponManager.InstanceOrNull is { } weapon)
            weapon.ClearAllSlotAttacks();
        if (controller.EnemyEffect is { } view)
            view.RemoveEffect();
        return Task.CompletedTask;
    }

    public override List<EnemyDescription> GetConditionalDescriptions()
    {
        string drop = Area3FactionMaterialHelper.PlayerMaterial is { } token ? $"并掉落{Em(token.Name)}" : "";
        return SegCounter > 0
            ? [Entry(DescriptionIconType.Resurrection, "面具复活", $"怪物被击败时会{Em("复活")}{drop}，剩余复活次数：{Em(SegCounter)}")]
            : [];
    }

    private async Task Revive()
    {
        // Starting from exactly 0 makes the refill end at the maximum: from -30, adding 100 would
        // give only 70.
        Stats.SetHealthPoint(0);
        Stats.ModifyHealthPoints(Stats.maxHealthPoint);
        skipAttackExecuteThisTurn = true;
        // The blows were aimed before the hit, so they are still on the slots and must be weighed
        // to 0.
        SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => 0);
        // Lowered before the status and the card are refreshed, since both show the count. From 2
        // it allows two revivals, and the third death is final.
        SegCounter--;
        UpdateResurrectionStatus();
        controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
        await Say("我的面具", seconds: 2);
        await DropExtraInfo();
        await ChangeFace();
    }

    /// <summary>
    /// Without a material for the player, nothing is dropped or shown, and the revival goes on.
    /// </summary>
    private Task DropExtraInfo()
    {
        if (Area3FactionMaterialHelper.PlayerMaterial is not { } token)
            return Task.CompletedTask;
        DungeonInventoryManager.Instance.ObtainSpecialMaterial(token.Oid, 1);
        VFXHelper.Play(itemDropVFX);
        return EnemyDrops.FlyToTokens(this, token.Oid, 1);
    }

    private async Task ChangeFace()
    {
        (worn, spare) = (spare, worn);
        // The picture changes while the effect plays, and the name only after it. The faces were
        // swapped just before, so a second revival brings the first face back.
        await WearDuring(Watch(reviveVFX), iconRenderer, worn.Picture);
        Stats.enemyName = worn.Name;
        if (controller.EnemyEffect is { } view)
            view.SetEnemyName(worn.Name);
    }

    // Only a show: the kill has been counted already.
    private Task Escape()
    {
        // Set before the banner, so a later hit on the dead enemy does not repeat the retreat.
        hasEscaped = true;
        VFXHelper.Stop(phantomAuraLoopVFX);
        return Say("撤退", escapeVFX);
    }

    private void UpdateResurrectionStatus()
    {
        if (SegCounter > 0)
            controller.AddEnemyStatusShowInfo(EnemyStatusType.Resurrection, "", SegCounter);
        else
            controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Resurrection);
    }

    private readonly record struct Face(string Name, Sprite? Picture);
}
