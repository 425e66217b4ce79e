/*
 * Plays the visible side of an attack: damage numbers, trails, the spell animation and popups. A
 * weapon attack awaits the base damage, then the final damage, then the trails, and passes the
 * impact tier it got from the final number on to the hit itself. A chained hit then calls the
 * delegate from HopsFrom for its further arcs. A spell attack shows its popups and waits for the
 * spell animation instead.
 */
namespace Game;

/// <summary>What an attack shows. None of it changes the damage.</summary>
public sealed partial class PlayerController
{
    private Task ShowBaseDamageAsync(float baseDamage) => BattleViews.OnScreenAsync(async screen =>
    {
        await screen.PlayBaseDamageAnimationAsync(baseDamage);
        await Pace.AfterSeconds(damageSegmentGapSeconds);
    });

    private static async Task<DamageImpactTier> ShowFinalDamageAsync(int damage)
    {
        await BattleViews.OnScreenAsync(screen => screen.PlayFinalDamageAnimationAsync(damage));
        // The tier is read after the animation because the screen keeps it as the last one shown;
        // without a screen Tier1 is used.
        return BattleViews.Screen is { } shown ? shown.LastFinalDamageImpactTier : DamageImpactTier.Tier1;
    }

    private static Vector3 FirstTargetPosition()
    {
        if (Enemy is not { } enemy)
            return Vector3.Zero;
        return enemy.GetTargetChild() is { } child ? child.GetIconWorldCenter() : enemy.GetParentIconCenter();
    }

    /// <summary>A trail for each mark that self-destructs, or else a single plain one.</summary>
    private static List<ColorType> TrailColorsOf(IEnumerable<MistNumber> marks) =>
        [.. marks.Where(mark => mark.boom).Select(mark => mark.colorType).DefaultIfEmpty(ColorType.None)];

    private async Task FlyTrailsAsync(Vector3 start, Vector3 target, List<ColorType> colors, SpellVisualState spell)
    {
        // FirstTargetPosition answers zero without an enemy, so the trails then end where they
        // start rather than fly to the origin.
        Vector3 end = Enemy == null ? start : target;
        List<Task> flights = [];
        AudioManager.PlaySfx("SFX_Player_Trail", volumeScale: 0.6f);
        foreach (ColorType color in colors)
        {
            if (CreateTrail(spell.UsesElementProjectiles ? TrailOf(color) : attackTrailPrefab, start) is { } trail)
                flights.Add(trail.PlayAsync(start, end, spell.TrailColorIndex, 1));
            // Flights are gathered, not awaited here, so they overlap: with a gap of 80, three
            // colours start at about 0, 80 and 160 ms at nominal pace.
            await Pace.After(TrailGapMs);
        }
        await Task.WhenAll(flights);
    }

    /// <summary>Flies from one target of a chained hit to the next; the attack's own trails have reached the first.</summary>
    private Func<int, Vector3, Task> HopsFrom(Vector3 last, SpellVisualState spell) => async (hop, target) =>
    {
        if (hop == 0)
            return;
        await BattleViews.OnScreenAsync(_ => CreateTrail(attackTrailPrefab, last) is { } trail
            ? trail.PlayUntilArrivalAsync(last, target, spell.TrailColorIndex, 1, chainArcScale)
            : Task.CompletedTask);
        // The captured position moves on even if no trail could be shown, so the next hop starts
        // at this target. Calls must therefore come in the order of the hops, each awaited before
        // the next.
        last = target;
    };

    private string TrailOf(ColorType color)
    {
        string address = color switch
        {
            ColorType.Yellow => attackTrailPrefab_Yellow,
            ColorType.Red => attackTrailPrefab_Red,
            ColorType.Blue => attackTrailPrefab_Blue,
            _ => attackTrailPrefab,
        };
        // A coloured template that does not exist falls back to the plain one, so the spell still
        // gets its trail.
        return Assets.Exists<Template>(address) ? address : attackTrailPrefab;
    }

    private static AttackTrailController? CreateTrail(string address, Vector3 position)
    {
        if (!Assets.Exists<Template>(address) || Assets.Get<Template>(address)?.Create() is not { } created)
            return null;
        created.Position = position;
        AttackTrailController? trail = created.Get<AttackTrailController>();
        // Without the trail component nothing would play or hold the new object, so it is removed
        // from the scene here.
        if (trail == null)
            created.Destroy();
        return trail;
    }

    private static Task PlaySpellAsync(float totalDamage, int damageLevel) => BattleViews.OnScreenAsync(screen =>
    {
        if (Enemy is not { } enemy)
            return Task.CompletedTask;
        bool isDone = false;
        screen.StartAttackToEnemy(totalDamage, damageLevel, ShakeTarget, () => isDone = true);
        // The callback ends the wait; the second condition ends it without a callback once the
        // screen compares as null.
        return Time.Until(() => isDone || screen == null);

        // The child is looked up when the screen calls this, not when the spell starts, so the
        // shake goes to whichever child is the target by then.
        void ShakeTarget() =>
            BattleEffectController.Instance.EnemyGetHurtEffect(enemy.GetTargetChild() is { } child ? child.Object : enemy.Object);
    });

    private static void ShowMagicPopups(object[]? extraArgs, float extraPowerMultiplier)
    {
        // One popup appears for each Magic argument, and null arguments show none.
        foreach (object _ in extraArgs?.Where(argument => argument is AttackSources.Magic) ?? [])
        {
            if (BattleViews.Screen is { } screen)
                screen.ShowMagicPopup($"*{extraPowerMultiplier * 10 + 100}%");
            else
                Log.Info("<color=red>找不到runningNewPanel</color>");
        }
    }
}
