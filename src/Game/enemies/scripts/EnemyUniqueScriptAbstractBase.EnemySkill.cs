namespace Game;

public abstract partial class EnemyUniqueScriptAbstractBase
{
    /// <summary>One skill. As it stands it strikes one random slot.</summary>
    public class EnemySkill
    {
        /// <summary>A skill that the unit uses on itself beside the turn's attack.</summary>
        public bool isNoAttackSkill;
        public bool IsCoolDownLocked;

        public EnemySkill(string name = "", string content = "")
        {
            SkillName = name;
            SkillDescription.content = content;
        }

        public string SkillName { get; set; }

        /// <summary>Titled with the skill's name unless it has a title of its own.</summary>
        public EnemyDescription SkillDescription
        {
            get
            {
                if (string.IsNullOrWhiteSpace(field.title))
                    field.title = SkillName;
                return field;
            }
            set;
        } = new();

        /// <summary>0 and 1 allow it every turn, 2 every other turn.</summary>
        public int Cooldown { get; set; }

        public int CurrentCooldown { get; set; }

        /// <summary>It is charging over several turns and stays the chosen skill.</summary>
        public bool IsPreparing { get; set; }

        /// <summary>The factor on the unit's attack, also in the intent.</summary>
        public float ExtraAttackPowerRate { get; set; } = 1;

        public List<SubTagType> SubTagTypes { get; set; } = [];

        public List<Area> TargetAreas { get; set; } = [];

        /// <summary>The picture of its blow on the slot.</summary>
        protected virtual string Icon => SlotPlacement.CommonIcon;

        public bool IsAvailable() => CurrentCooldown < 1 && !IsPreparing;

        /// <summary>The damage of each of its blows, as the intent shows it.</summary>
        public virtual int BlowOf(EnemyUniqueScriptBase enemy) => enemy.AttackValue(ExtraAttackPowerRate);

        public virtual void StartCooldown() => CurrentCooldown = Cooldown;

        /// <summary>Places the turn's attacks.</summary>
        public virtual Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            enemy.Aim([SlotPlacement.One()], Icon, ExtraAttackPowerRate);
            return Task.CompletedTask;
        }

        /// <summary>Deals what the slots let through.</summary>
        public virtual async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            Log.Info("开始Enemy攻击");
            if (!await enemy.Strike())
                Log.Info("[EnemySkill] 所有攻击被刻印抵挡！");
        }

        /// <summary>What a skill without attack does. Nobody waits for it, so the unit may be beaten after any await.</summary>
        public virtual Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy) => Task.CompletedTask;

        /// <summary>It was the turn's skill and will not be executed: takes back what its preparation put on show.</summary>
        public virtual void OnInterrupted(EnemyUniqueScriptBase enemy) { }

        /// <summary>The beat before a blow; the hop that goes with it is played when the damage is dealt.</summary>
        public static Task normalAttackEffect() => BattleEffectController.EnemyStartAttackToPlayer();

        /// <summary>A debuff for a slot that is described as this skill is.</summary>
        public SlotAttackInfo CreateSkillDebuff(Sprite? icon, Func<int, Task>? onPlayerAttack = null, Action<int>? onEnemyDamage = null,
            Func<int, MistNumber, float>? dmgModifier = null, Color? iconTint = null, string? effectName = null) =>
            SlotAttackInfo.CreateDebuff(SkillDescription, icon, onPlayerAttack, onEnemyDamage, dmgModifier, iconTint, effectName);
    }
}
