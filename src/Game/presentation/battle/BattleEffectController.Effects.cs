using System.Collections;

namespace Game;

/// <summary>Small effects on the player and on enemies.</summary>
public sealed partial class BattleEffectController
{
    private const int Flashes = 3;

    /// <summary>The pause that a broken armour takes when there is nobody to show it on.</summary>
    private const int UnseenArmorBreakMilliseconds = 500;

    private static readonly Color flashColor = new(1, 0, 0);

    public Task PlayerGetHurtEffect(SceneObject player, int damage)
    {
        if (player.GetInChildren<Player2DEffect>() is not { } figure)
            return Task.CompletedTask;
        figure.CreatePopupDialog(damage);
        return StartRoutine(figure.HurtFlashCoroutine()).Completion;
    }

    public void EnemyGetHurtEffect(SceneObject enemy) =>
        StartRoutine(SimpleCoroutineCollection.SimpleShakeCoroutine(enemy, duration: 0.3f, magnitude: 0.3f, frequency: 25));

    /// <summary>The enemy's view makes the lunge itself; the presenter gives it a frame.</summary>
    public static Task EnemyStartAttackToPlayer() => Time.NextFrame();

    /// <summary>Asks for a popup over a point of the world.</summary>
    public void PlayEnemyEffect(BuffEffect enemyEffect, Vector3 effectPosition)
    {
        if (runningNewPanel != null)
            runningNewPanel.thisEffect.AddPopupInfosQueue([new(EffectThingType.EnemyEffect, effectPosition, enemyEffect)]);
    }

    /// <summary>Ends at once; the shake and the flash run on.</summary>
    public Task PlayArmorBreakVFXAsync(Vector3 position)
    {
        NormalEnemyController? enemy = BattleController.InstanceOrNull is { } battle ? battle.currentEnemy : null;
        RunningEnemySlotUICtrl? view = enemy != null ? enemy.EnemyEffect : null;
        if (view == null)
            return Pace.After(UnseenArmorBreakMilliseconds);
        StartRoutine(SimpleCoroutineCollection.SimpleShakeCoroutine(view.Object, duration: 0.25f, magnitude: 0.1f, frequency: 30));
        if (view.spriteRenderer != null)
            StartRoutine(FlashRed(view.spriteRenderer, () => view.FigureColor, interval: 0.08f));
        view.ShowArmorCrack();
        return Task.CompletedTask;
    }

    public Task PlayBossDefeatImpactAsync(SpriteRenderer? spriteRenderer, Color restoreColor)
    {
        AudioManager.PlaySfx("Atk_Hit_Break");
        TryPlayGlobalImpact(bossDefeatImpact, CameraImpactPriority.Boss, HapticType.Heavy, allowEqualPriorityUpgrade: true);
        if (spriteRenderer == null)
            return Task.CompletedTask;
        var center = new Vector3(spriteRenderer.Bounds.Center, spriteRenderer.Object.Position.Z);
        EnemyHitReactionController.PlayImpactEffectOnce(spriteRenderer, center, EnemyHitReactionSettings.CreateBossDefeat());
        return StartRoutine(FlashRed(spriteRenderer, () => restoreColor, interval: 0.07f)).Completion;
    }

    // Something may come to shield the figure meanwhile, and darken it.
    private static IEnumerator FlashRed(SpriteRenderer figure, Func<Color> restColor, float interval)
    {
        try
        {
            for (int i = 0; i < Flashes; i++)
            {
                figure.Color = flashColor;
                yield return Wait.Seconds(interval);
                figure.Color = restColor();
                yield return Wait.Seconds(interval);
            }
        }
        finally
        {
            figure.Color = restColor();
        }
    }
}
