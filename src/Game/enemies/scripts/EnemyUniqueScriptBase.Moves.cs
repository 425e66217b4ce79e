namespace Game;

/// <summary>The moves that scripts and skills are put together from.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float BannerSeconds = 3;
    private const float BannerWait = 1.5f;
    private const float LeastDeadlyDamage = 9999;
    private const float SmokeThickestSeconds = 0.3f;
    private const int StampMs = 200;

    public bool IsAlive => Stats.healthPoint > 0;

    public bool IsBelowHalf => Stats.healthPoint < Stats.maxHealthPoint * 0.5f;

    public bool IsBadlyHurt => IsAlive && IsBelowHalf;

    /// <summary>Null once a blow has killed the player: what would follow that blow is left out then.</summary>
    protected static PlayerStatusController? LivingPlayer =>
        PlayerStatusController.InstanceOrNull is { healthPoints: > 0 } player ? player : null;

    /// <summary>The unit's attack times a factor, rounded up.</summary>
    public int AttackValue(float rate = 1) => (int)MathF.Ceiling(Stats.attackPower * rate);

    /// <summary>Puts a blow on each of the slots and foretells it.</summary>
    public void Aim(IEnumerable<int> slots, string? icon = null, float rate = 1)
    {
        SlotPlacement.SetDamage(slots, AttackValue(rate), icon);
        Foretell();
    }

    /// <summary>Ends a preparation: intent, conditions and banner show what is coming.</summary>
    public void Foretell()
    {
        controller.SyncCurrentEnemyShowInfo();
        controller.PlayPreDialog();
    }

    /// <summary>Deals what the slots let through; true when that hurt the player, who may be dead then.</summary>
    public Task<bool> Strike() => Hurt(WeaponManager.InstanceOrNull is { } weapon ? weapon.CalculateEnemyDamage() : 0);

    /// <summary>Deals damage to the player; past all marks, unless the slots have just been counted.</summary>
    public Task<bool> Hurt(int damage) =>
        BattleController.InstanceOrNull is { } battle ? battle.DealDamageToPlayer(damage) : Task.FromResult(false);

    /// <summary>Heals by an amount that is rounded to the nearest whole number, halves up, and returns that.</summary>
    public int Heal(float amount)
    {
        int whole = (int)MathF.Floor(amount + 0.5f);
        Stats.ModifyHealthPoints(whole);
        return whole;
    }

    /// <summary>Takes a share off the player's next attack.</summary>
    public void WeakenNextAttack(float share, string popup)
    {
        if (PlayerStatusController.InstanceOrNull is { } player)
            player.ModifyTempAttackMultiplier(-share);
        if (BattleEffectController.InstanceOrNull is { } effects)
            effects.PlayEnemyEffect(new BuffEffect(BuffEffectType.AttackMultiplierTempAddition, popup), controller.Object.Position);
    }

    /// <summary>The beat before something is laid on the slots: the effect falls on each of them.</summary>
    public Task Stamp(IEnumerable<int> slots, ParticleEffect? effect)
    {
        foreach (int slot in slots)
            SlotPlacement.PlayOn(slot, effect);
        return Pause(StampMs);
    }

    /// <summary>Its armour breaks without a hit, and the turn's attack is lost.</summary>
    public async Task BreakOwnArmor()
    {
        Stats.SetCurrentArmor(0);
        controller.currentStatus = EnemyStatus.BreakArmor;
        await BattleViews.OnPresenterAsync(effects => effects.PlayArmorBreakVFXAsync(controller.GetParentIconCenter()));
        await HandleInterruption();
    }

    /// <summary>Dies by its own hand and pays like any other kill, unless it has just ended the run.</summary>
    public Task Perish() =>
        LivingPlayer == null ? Task.CompletedTask : controller.onDamage(MathF.Max(LeastDeadlyDamage, Stats.healthPoint));

    /// <summary>A banner that names what it is doing. Banners and speeches are awaited for the shorter of the two times.</summary>
    public Task Announce(string text, float seconds = BannerSeconds, float wait = BannerWait) =>
        Present(() => UiPresentTool.showIntentBanner(text, seconds, wait));

    /// <summary>A banner that states what has happened.</summary>
    public Task Tell(string text, float seconds = BannerSeconds, float wait = BannerWait) =>
        Present(() => UiPresentTool.showStatementBanner(text, seconds, wait));

    /// <summary>Several such banners at once, the first one highest.</summary>
    public Task TellLines(params string[] lines) => Present(() => UiPresentTool.showStatementBanners(lines, BannerSeconds, BannerWait));

    /// <summary>A speech bubble.</summary>
    public Task Say(string line, float seconds = BannerSeconds, float wait = BannerWait) =>
        Present(() => UiPresentTool.showEnemySpeech(line, controller.Object, seconds, wait));

    public Task Pause(int milliseconds) => Present(() => Pace.After(milliseconds));

    /// <summary>Plays an effect to the end of its round.</summary>
    public Task Watch(ParticleEffect? effect) => Present(() => VFXHelper.PlayAndWaitAsync(effect));

    /// <summary>Banners that state something, and an effect, together; over when both are.</summary>
    public Task Tell(ParticleEffect? effect, params string[] lines) =>
        Task.WhenAll(lines is [var line] ? Tell(line) : TellLines(lines), Watch(effect));

    /// <summary>A banner and an effect together; over when both are.</summary>
    public Task Announce(string text, ParticleEffect? effect, float seconds = BannerSeconds) =>
        Task.WhenAll(Announce(text, seconds), Watch(effect));

    /// <summary>A speech bubble and an effect together; over when both are.</summary>
    public Task Say(string line, ParticleEffect? effect) => Task.WhenAll(Say(line), Watch(effect));

    /// <summary>Plays an effect that nobody waits for, where a step is asked for.</summary>
    protected static Task Show(ParticleEffect? effect)
    {
        VFXHelper.Play(effect);
        return Task.CompletedTask;
    }

    /// <summary>Changes into another form.</summary>
    protected static void Wear(SpriteRenderer? body, Sprite? form)
    {
        if (body != null && form is not null)
            body.Sprite = form;
    }

    /// <summary>Changes into another form behind the smoke of a show that has just begun, and waits for that show.</summary>
    protected static async Task WearDuring(Task show, SpriteRenderer? body, Sprite? form)
    {
        Tween change = Tween.After(SmokeThickestSeconds, () => Wear(body, form));
        await show;
        change.Complete();
    }
}
