/*
 * Runs an enemy whose strike is followed by a growing cut to the player's temporary attack
 * multiplier. DrunkSkill holds the drink count for the whole fight. Each completed OnExecute
 * strikes first, then raises the count, applies the cut and refreshes the status icon, so the blow
 * itself comes before the new drink.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>酒桶仙: strikes one slot. With each turn of drinking along, the player's next attack loses another tenth.</summary>
public sealed class ElitEnemy820003 : EnemyUniqueScriptBase
{
    private const int MostDrinks = 9;
    private const float CutPerDrink = 0.1f;

    public ParticleEffect? DrunkEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new DrunkSkill(DrunkEffect));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry("drunk_icon", "醉酒", $"每回合叠加{Em(1)}层醉酒，最多{Em(MostDrinks)}层。每层降低攻击倍率{Em(CutPerDrink)}")];

    private sealed class DrunkSkill(ParticleEffect? effect) : EnemySkill("酗酒", $"攻击{Em("1个随机槽位")}；回合结束后叠加{Em(1)}层醉酒")
    {
        private int drinkCount;

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await base.OnExecute(enemy);
            if (LivingPlayer is not { } player)
                return;
            // The count stops at 9, which keeps the largest cut at 0.9. The third drink passes
            // -0.3, the ninth and all later ones -0.9.
            drinkCount = Math.Min(drinkCount + 1, MostDrinks);
            player.ModifyTempAttackMultiplier(-CutPerDrink * drinkCount);
            // The multiplier is read after the change, so the icon shows the value that already
            // includes this drink.
            ShowDrinks(enemy, player.tempAttackMultiplier);
            enemy.controller.SyncConditions();
            VFXHelper.Play(effect);
            await enemy.Say("哇!你醉了~", seconds: 1, wait: 0.8f);
        }

        /// <summary>Without its round, the player's next attack is sober.</summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy)
        {
            // Only the shown multiplier goes back to 1; drinkCount is kept, and the next strike
            // carries on from it.
            if (drinkCount > 0)
                ShowDrinks(enemy, multiplier: 1);
        }

        private void ShowDrinks(EnemyUniqueScriptBase enemy, float multiplier) => enemy.controller.AddEnemyStatusShowInfo(
            EnemyStatusType.Drunk,
            Entry("drunk_icon", "醉酒", $"当前{Em(drinkCount)}层，玩家攻击倍率{Em($"×{multiplier:F2}")}"), drinkCount);
    }
}
