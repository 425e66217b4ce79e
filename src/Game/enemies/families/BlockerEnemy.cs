using static Game.EnemyWords;

namespace Game;

/// <summary>Strikes one slot each turn, and then seals some against what the player puts there.</summary>
/// <param name="icon">Of the seal, on the slots and in its card.</param>
public abstract class BlockerEnemy(string title, string icon) : EnemyUniqueScriptBase
{
    public ParticleEffect? blockTriggerVFX;
    public ParticleEffect? attackInvalidVFX;

    protected string Title => title;

    protected abstract int[] SealedSlots { get; }

    /// <summary>What the seal does, as the skill tells it after its blow.</summary>
    protected abstract string Threat { get; }

    /// <summary>The same, as the card tells it.</summary>
    protected abstract string Rule { get; }

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new BlockSkill(this, icon));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => [Entry(icon, title, Rule)];

    /// <summary>The player's attack has reached a mark in a sealed slot.</summary>
    protected abstract void Meet(int slot, MistNumber mark);

    /// <summary>The factor on a number mark in a sealed slot.</summary>
    protected virtual float Weigh(MistNumber mark) => 1;

    private sealed class BlockSkill(BlockerEnemy owner, string sealIcon) : EnemySkill(owner.Title)
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            SkillDescription.content = $"攻击{Em("1个随机槽位")}；{owner.Threat}";
            await base.OnPrepare(enemy);
            int[] slots = owner.SealedSlots;
            await enemy.Stamp(slots, owner.blockTriggerVFX);
            foreach (int slot in slots)
                SlotPlacement.Add(slot, CreateSkillDebuff(Sprites.Get(sealIcon), Trigger, dmgModifier: (_, mark) => owner.Weigh(mark)));
        }

        private Task Trigger(int slot)
        {
            if (SlotPlacement.MarkIn(slot) is { } mark)
                owner.Meet(slot, mark);
            return Task.CompletedTask;
        }
    }
}
