/*
 * Runs an enemy that sets a colour puzzle over the slots and attacks unless it is solved.
 * MarkSpell.OnPrepare hangs a new set of signs, aims at all slots and adds a debuff to each that
 * calls Match. Match records solved slots in the shared colors list while the player's marks act,
 * and OnExecute reads that list to choose between breaking its own armor and striking. The index
 * in colors is the slot number, so the order of Anchors and of the list must stay the same.
 * ResetSpell clears the signs, the list and the icon together.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>三色考官: every third turn it shows a colour over each slot and aims at all. Marks of those colours break it instead.</summary>
public sealed class ElitEnemy820007 : EnemyUniqueScriptBase
{
    private const string Title = "困境符咒";
    private const int PauseBetweenSignsMs = 150;

    private static readonly ColorType[] SpellColors = [ColorType.Yellow, ColorType.Red, ColorType.Blue];

    public Template? redMark;
    public Template? blueMark;
    public Template? yellowMark;
    public SceneObject? leftPosition;
    public SceneObject? middlePosition;
    public SceneObject? rightPosition;
    public ParticleEffect? QuestionEffect;

    /// <summary>One for each slot from the left while a spell stands.</summary>
    private readonly List<SpellObject> colors = [];

    /// <summary>
    /// The sequence is lazy and reads colors anew each time it is enumerated, so it must not be
    /// walked while the list changes.
    /// </summary>
    public IEnumerable<ColorType> RequiredColors => colors.Select(spell => spell.Color);

    private SceneObject?[] Anchors => [leftPosition, middlePosition, rightPosition];

    public bool AreAllSpellsInactive() => colors.Count == 0;

    public override Task AssignUniqueMecanism()
    {
        // The spell needs a place for each sign, so with one anchor missing the skill is not added
        // at all and only an error is logged.
        if (Array.Exists(Anchors, anchor => anchor == null))
            Log.Error("一个或多个位置Transform未赋值！");
        else
            skillPool.Add(new MarkSpell(this) { Cooldown = 3 });
        return base.AssignUniqueMecanism();
    }

    protected override Task DeathRattle()
    {
        ResetSpell();
        return Task.CompletedTask;
    }

    private async Task RefreshShowSpell()
    {
        // The old spell goes first; without this its entries would stay at the front of the list
        // and shift the new colours off their slots.
        ResetSpell();
        VFXHelper.Play(QuestionEffect);
        foreach (SceneObject? anchor in Anchors)
        {
            // Each slot picks from all three colours by itself, so a spell such as red, red, blue
            // is possible.
            ColorType color = Chance.Rules.Pick(SpellColors);
            Template? look = color switch { ColorType.Yellow => yellowMark, ColorType.Red => redMark, _ => blueMark };
            colors.Add(new SpellObject(color, SlotSign.Hang(look, anchor)));
            await Pause(PauseBetweenSignsMs);
        }
        string wanted = string.Join(" / ", RequiredColors.Select(color => Em(NameOf(color))));
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange, Entry(DescriptionIconType.ToChange, Title, $"当前符咒：{wanted}"));
    }

    private void ResetSpell()
    {
        VFXHelper.Stop(QuestionEffect);
        colors.ForEach(spell => SlotSign.TakeDown(spell.Sign));
        colors.Clear();
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ToChange);
    }

    // A mark that has given its answer may be gone when the blow falls.
    private bool IsAnsweredByMarks() => colors.Count > 0
        && colors.Index().All(spell => spell.Item.IsMatched || SlotPlacement.HoldsColor(spell.Index, spell.Item.Color));

    private Task Match(int slot)
    {
        // A slot outside the list gives null and is ignored, as is a mark of another colour.
        if (colors.ElementAtOrDefault(slot) is { } spell && SlotPlacement.HoldsColor(slot, spell.Color))
        {
            spell.IsMatched = true;
            SlotSign.Cheer(spell.Sign);
            Log.Info($"[820007] 槽位 {slot} 颜色匹配！");
        }
        return Task.CompletedTask;
    }

    private async Task BreakArmor()
    {
        await Tell("破甲");
        await Say("这怎么可能");
        await BreakOwnArmor();
    }

    private sealed record SpellObject(ColorType Color, SceneObject? Sign)
    {
        public bool IsMatched { get; set; }
    }

    private sealed class MarkSpell(ElitEnemy820007 examiner)
        : EnemySkill(Title, $"本回合需打出头顶显示的{Em("3种颜色")}；未完成则攻击{Em("所有区域")}")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("刻印赐予我力量");
            await examiner.RefreshShowSpell();
            enemy.Aim(SlotPlacement.All());
            // Worked out when asked for, so the foretold damage follows the marks as the player
            // places them: one wrong slot keeps the full blow.
            SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => examiner.IsAnsweredByMarks() ? 0 : 1);
            foreach (int slot in SlotPlacement.All())
                SlotPlacement.Add(slot, SlotAttackInfo.CreateDebuff(Title, "按当前符咒颜色放置刻印；全部匹配时怪物破甲", null, examiner.Match));
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            if (examiner.colors.TrueForAll(spell => spell.IsMatched))
            {
                // Signs and colours stay up on this path; they go with the next spell, an
                // interruption or death.
                VFXHelper.Stop(examiner.QuestionEffect);
                await enemy.Say("完美解答！");
                await examiner.BreakArmor();
                return;
            }
            await enemy.Announce("魔力轰击");
            await base.OnExecute(enemy);
            examiner.ResetSpell();
            enemy.controller.SyncConditions();
        }

        public override void OnInterrupted(EnemyUniqueScriptBase enemy) => examiner.ResetSpell();
    }
}
