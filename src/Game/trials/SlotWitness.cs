using System.Globalization;

namespace Game;

/// <summary>
/// Holds an enemy to its word: what its signs say when the player ends the turn happens, and what the slots say when it
/// begins to strike is what the player loses by it.
/// </summary>
internal sealed class SlotWitness
{
    private const float RoundingOfSigns = 0.051f;

    private readonly NormalEnemyController enemy;
    private readonly Func<Task> strike;
    private readonly Func<Task> prepare;
    private readonly Action<string> report;
    private readonly EnergyWitness energy;
    private Dictionary<int, SlotSigns> signs = [];
    private float healthAtEnd;
    private float damageBefore;
    private int asked;
    private int lost;
    private bool isSoftened;

    /// <summary>The intent of an enemy that strikes past the slots, until it is kept.</summary>
    private int? owedPastSlots;

    private SlotWitness(NormalEnemyController enemy, Action<string> report)
    {
        this.enemy = enemy;
        this.report = text => report($"[SlotWitness] {text}");
        energy = new EnergyWitness(enemy, this.report);
        strike = enemy.AntiSelectAction;
        prepare = enemy.PrepareAction;
    }

    public static bool HasBlessings => GamePlayInfo.Current.OwnedBuffs.Any() || GamePlayInfo.Current.SelectedPreyerBuffs.Any();

    private string Skill => enemy.UniqueScript.currentSkill?.SkillName ?? "";

    public static SlotWitness Watch(NormalEnemyController enemy, Action<string> report)
    {
        var witness = new SlotWitness(enemy, report);
        enemy.AntiSelectAction = witness.StrikeAsync;
        enemy.PrepareAction = witness.PrepareAsync;
        WeaponCalculator calculator = WeaponManager.Instance.GetCalculator();
        calculator.onSlotProcessStart += witness.BeginSlot;
        calculator.onSlotProcessComplete += witness.EndSlot;
        return witness;
    }

    /// <summary>The player has chosen and ends the turn: from here on the signs bind.</summary>
    public void ReadSigns()
    {
        energy.ReadLine();
        healthAtEnd = BattleArena.Player.healthPoints;
        signs = SlotPlacement.All().Select(WeaponManager.Instance.GetSlotUIController).OfType<WeaponSlotUICtrl>()
            .ToDictionary(view => view.slotIndex, SlotSigns.Of);
        int[] blows = [.. from slot in signs.Values from blow in slot.Blows select blow.damageValue];
        owedPastSlots = blows.Length == 0 && enemy.CurrentDamage > 0 ? enemy.CurrentDamage : null;
        if (blows.Length > 0 && blows.Max() != enemy.CurrentDamage)
            report($"{Skill}: the intent says {enemy.CurrentDamage}, and the slots {blows.Max()}.");
    }

    /// <summary>To be called after each frame of the game.</summary>
    public void Watch() => energy.Watch();

    private void BeginSlot(int slot, MistNumber mark, DamageContext context)
    {
        damageBefore = context.currentDamage;
        if (!signs.TryGetValue(slot, out SlotSigns? said) || WeaponManager.Instance.GetSlotUIController(slot) is not { bindSlot: { } aimed })
            return;
        foreach (SlotAttackInfo offer in said.Offers.Except(aimed.currentAttacks))
            report($"{Skill}: the offer {offer.debuffType} has gone from slot {slot} before its mark could claim it.");
    }

    private void EndSlot(int slot, MistNumber mark, DamageContext context)
    {
        // Blessings and items change marks and damage, and a broken armour lifts what was laid on the slots.
        if (HasBlessings || context.processedMarks.Exists(before => before.markType == MarkType.ItemMark)
            || enemy.currentStatus == EnemyStatus.BreakArmor || !signs.TryGetValue(slot, out SlotSigns? said) || said.Adds == "")
            return;
        float number = float.Parse(said.Adds[1..], CultureInfo.InvariantCulture);
        (float foretold, float tolerance) = said.Adds[0] == '×'
            ? (damageBefore * number, damageBefore * RoundingOfSigns)
            : (damageBefore + number, RoundingOfSigns);
        if (MathF.Abs(context.currentDamage - foretold) > tolerance)
            report($"{Skill}: slot {slot} said {said.Adds}, and the damage went from {damageBefore} to {context.currentDamage}.");
    }

    private async Task StrikeAsync()
    {
        PlayerStatusController player = BattleArena.Player;
        // A backlash may have beaten it since the player's attack.
        bool isAlive = enemy.UniqueScript.IsAlive;
        string skill = Skill;
        // An enemy that blows itself up strikes past the slots: only its intent speaks then.
        List<int> slots = WeaponManager.Instance.GetDamageAttackingSlotIndices();
        int said = slots.Count > 0 ? LossBySlots() : enemy.CurrentDamage;
        int promised = signs.Values.Sum(slot => slot.Loss);
        if (slots.Count > 0 && said > promised && player.healthPoints == healthAtEnd && signs.Values.All(slot => slot.StillDefends))
            report($"{skill}: {promised} was announced when the turn was ended, and {said} when it struck.");

        await WatchLossesAsync(strike);

        // A blow that kills is not dealt to its end, and a blessing that softens one says so itself.
        if (isAlive && player != null && player.healthPoints > 0 && !isSoftened && lost != said && (lost > 0 || slots.Count > 0))
            report($"{skill}: {said} was announced, and the player lost {lost}.");
        if (lost > 0 || enemy.currentStatus == EnemyStatus.BreakArmor)
            owedPastSlots = null;
    }

    private async Task PrepareAsync()
    {
        await WatchLossesAsync(prepare);
        if (owedPastSlots is { } owed && BattleArena.Player is { healthPoints: > 0 } && !isSoftened && lost != owed)
            report($"{Skill}: the intent said {owed}, and the player lost {lost}.");
    }

    private async Task WatchLossesAsync(Func<Task> step)
    {
        PlayerStatusController player = BattleArena.Player;
        lost = 0;
        isSoftened = false;
        player.HealthChangeCallbacks.Insert(0, Ask);
        player.HealthChangeCallbacks.Add(Lose);
        try
        {
            await step();
        }
        finally
        {
            player.HealthChangeCallbacks.Remove(Ask);
            player.HealthChangeCallbacks.Remove(Lose);
        }
    }

    private static int LossBySlots() => SlotPlacement.All().Sum(slot => WeaponManager.Instance.GetSlotUIController(slot)!.PredictedLoss);

    private Task<int> Ask(int change)
    {
        asked = change;
        return Task.FromResult(change);
    }

    private Task<int> Lose(int change)
    {
        if (change < 0 && !enemy.UniqueScript.IsAlive)
            report($"{Skill}: it takes {-change} health after its own death.");
        lost += Math.Max(0, -change);
        // A revival in the middle of a blow changes what the rest of it costs.
        isSoftened |= asked < 0 && change != asked || change > 0 && BattleArena.Player.healthPoints <= 0;
        return Task.FromResult(change);
    }

    /// <summary>What stood on a slot and below it when the player ended the turn.</summary>
    private sealed record SlotSigns(WeaponSlotUICtrl View, string Adds, int Loss, int Defense, SlotAttackInfo[] Attacks)
    {
        public IEnumerable<SlotAttackInfo> Blows => Attacks.Where(attack => attack.attackType == SlotAttackType.Damage);

        public IEnumerable<SlotAttackInfo> Offers => Attacks.Where(attack => attack.isOffer);

        public bool StillDefends => View.Defense == Defense;

        public static SlotSigns Of(WeaponSlotUICtrl view) =>
            new(view, WeaponCalculator.Foretell(view), view.PredictedLoss, view.Defense, [.. view.bindSlot?.currentAttacks ?? []]);
    }
}
