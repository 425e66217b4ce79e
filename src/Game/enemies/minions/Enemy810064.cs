/*
 * Hides the player's marks during the first three attacks, then goes on as a plain one-slot
 * attacker. HideSkill keeps the counter: OnPrepare hides the marks while it is above zero, and
 * OnExecute lowers it, refreshes the status and strikes.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>檐角风铃: for its first three attacks the player's marks show no face.</summary>
public sealed class Enemy810064 : EnemyUniqueScriptBase
{
    public ParticleEffect? HideOnceEffect;

    public override async Task AssignUniqueMecanism()
    {
        var hide = new HideSkill(HideOnceEffect);
        skillPool.Add(hide);
        await base.AssignUniqueMecanism();
        hide.UpdateStatus(controller);
    }

    private sealed class HideSkill(ParticleEffect? hideEffect) : EnemySkill("风铃干扰")
    {
        private int hideCounter = 3;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Rebuilt in each preparation, since the hiding clause must vanish once the counter is
            // at zero.
            SkillDescription.content = $"攻击{Em("1个随机槽位")}{(hideCounter > 0 ? "，并隐藏所有刻印信息" : "")}";
            if (hideCounter > 0)
            {
                VFXHelper.Play(hideEffect);
                await enemy.Announce(SkillName);
                // The end of the round shows them again.
                if (MarkDeckService.InstanceOrNull is { DeckManager: { } deck })
                    deck.SetAllMarksVisibility(false);
            }
            await base.OnPrepare(enemy);
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // The counter falls here and not in OnPrepare, so a turn that is prepared but not
            // executed uses up nothing. It runs 3, 2, 1, 0, and the fourth turn hides no marks.
            if (hideCounter > 0)
            {
                hideCounter--;
                Log.Info($"[Enemy810064] 风铃干扰，剩余次数: {hideCounter}");
            }
            // Must follow the decrement, or the status would show one turn too many.
            UpdateStatus(enemy.controller);
            enemy.controller.SyncConditions();
            return base.OnExecute(enemy);
        }

        public void UpdateStatus(NormalEnemyController unit)
        {
            if (hideCounter > 0)
                unit.AddEnemyStatusShowInfo(EnemyStatusType.Hide, GetHideStatusDescription());
            else
                unit.RemoveEnemyStatusShowInfo(EnemyStatusType.Hide);
        }

        private EnemyDescription GetHideStatusDescription() =>
            Entry(DescriptionIconType.Hide, SkillName, $"剩余{Em(hideCounter)}回合，隐藏所有刻印的信息");
    }
}
