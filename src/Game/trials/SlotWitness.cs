namespace Game;

/// <summary>Holds an enemy to its word: what the slots say when it begins to strike is what the player loses by it.</summary>
internal sealed class SlotWitness
{
    private readonly NormalEnemyController enemy;
    private readonly Func<Task> strike;
    private readonly Action<string> report;
    private int asked;
    private int lost;
    private bool isSoftened;

    private SlotWitness(NormalEnemyController enemy, Action<string> report)
    {
        this.enemy = enemy;
        this.report = report;
        strike = enemy.AntiSelectAction;
    }

    public static void Watch(NormalEnemyController enemy, Action<string> report) =>
        enemy.AntiSelectAction = new SlotWitness(enemy, report).StrikeAsync;

    private async Task StrikeAsync()
    {
        PlayerStatusController player = BattleArena.Player;
        // A backlash may have beaten it since the player's attack.
        bool isAlive = enemy.UniqueScript.IsAlive;
        string skill = enemy.UniqueScript.currentSkill?.SkillName ?? "";
        // An enemy that blows itself up strikes past the slots: only its intent speaks then.
        List<int> slots = WeaponManager.Instance.GetDamageAttackingSlotIndices();
        int said = slots.Count > 0 ? slots.Sum(slot => WeaponManager.Instance.GetSlotUIController(slot)!.PredictedLoss) : enemy.CurrentDamage;

        lost = 0;
        isSoftened = false;
        player.HealthChangeCallbacks.Insert(0, Ask);
        player.HealthChangeCallbacks.Add(Lose);
        try
        {
            await strike();
        }
        finally
        {
            player.HealthChangeCallbacks.Remove(Ask);
            player.HealthChangeCallbacks.Remove(Lose);
        }

        // A blow that kills is not dealt to its end, and a blessing that softens one says so itself.
        if (isAlive && player != null && player.healthPoints > 0 && !isSoftened && lost != said && (lost > 0 || slots.Count > 0))
            report($"[SlotWitness] {skill}: {said} was announced, and the player lost {lost}.");
    }

    private Task<int> Ask(int change)
    {
        asked = change;
        return Task.FromResult(change);
    }

    private Task<int> Lose(int change)
    {
        lost += Math.Max(0, -change);
        isSoftened |= asked < 0 && change != asked;
        return Task.FromResult(change);
    }
}
