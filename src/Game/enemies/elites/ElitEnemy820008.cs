/*
 * Runs an enemy whose three coloured heads take up slots one by one and can be cut off there. The
 * heads list is the shared state: a head leaves it when cut, and its Slot is null until it is sent
 * out. In OnPrepare the skill regrows the heads if none is left, aims, sends one out and gives
 * each occupied slot a debuff that calls CutHead. OnExecute then looks at the list: empty means
 * the body is hurt and its armor broken, otherwise the normal strike follows.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>拌嘴三头蛇: sends a head to sit on a slot each turn. A mark of its colour cuts it; all three cut break the body.</summary>
public sealed class ElitEnemy820008 : EnemyUniqueScriptBase
{
    private const string Title = "三头弱点";
    private const string HeadIcon = "head_icon";
    private const float BreakShare = 0.3f;
    private const int PauseBeforeRegrowingMs = 300;

    public Template? yellowHeadPrefab;
    public Template? blueHeadPrefab;
    public Template? redHeadPrefab;
    public SceneObject? leftPosition;
    public SceneObject? middlePosition;
    public SceneObject? rightPosition;
    public ParticleEffect? HeadCutEffect;
    public ParticleEffect? HeadOccupyEffect;

    /// <summary>The living heads, in the order in which they go out.</summary>
    private readonly List<HeadInfo> heads = [];

    /// <summary>The colour of the head on each slot that has one.</summary>
    public Dictionary<int, ColorType> OccupiedSlots =>
        heads.Where(head => head.Slot is not null).ToDictionary(head => head.Slot!.Value, head => head.Color);

    public int GetAliveHeadCount() => heads.Count;

    public int GetOccupiedHeadCount() => heads.Count(head => head.Slot is not null);

    public bool AreAllHeadsDead() => GetAliveHeadCount() == 0;

    public override Task AssignUniqueMecanism()
    {
        RegrowAllHeads();
        skillPool.Add(new ThreeHeadSkill(this));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(HeadIcon, Title, $"在被占据的槽位放置对应颜色刻印，可砍掉对应头颅。全部砍掉时触发{Em("破甲")}并造成{Em("30%")}生命上限伤害"),
        Entry(HeadIcon, "头颅派遣", $"每回合派遣{Em("1个")}完好头颅占据{Em("1个")}槽位；若没有头颅，则全部重生后再派遣"),
    ];

    protected override Task DeathRattle()
    {
        heads.ForEach(head => SlotSign.TakeDown(head.Sign));
        return Task.CompletedTask;
    }

    /// <summary>
    /// A head not yet sent out has no slot and so never counts as being cut.
    /// </summary>
    private static bool IsBeingCut(HeadInfo head) => head.Slot is { } slot && SlotPlacement.HoldsColor(slot, head.Color);

    /// <summary>
    /// Heads are appended, so call this only while the list is empty; otherwise colours would be
    /// doubled.
    /// </summary>
    private void RegrowAllHeads() =>
        heads.AddRange([new(ColorType.Yellow, yellowHeadPrefab), new(ColorType.Blue, blueHeadPrefab), new(ColorType.Red, redHeadPrefab)]);

    private async Task SendHead()
    {
        // Leaving out taken slots keeps one head to a slot, which OccupiedSlots needs, as
        // ToDictionary throws on a repeated key. With a head on slot 1, slots 0 and 2 are free.
        int[] free = [.. SlotPlacement.All().Except(OccupiedSlots.Keys)];
        // Nothing is sent when the slots are full or when every living head is already out.
        if (free.Length == 0 || heads.Find(head => head.Slot is null) is not { } head)
            return;
        head.Slot = Chance.Rules.Pick(free);
        head.Sign = SlotSign.Hang(head.Look, head.Slot switch { 0 => leftPosition, 2 => rightPosition, _ => middlePosition });
        // The effect takes its place from the sign, so the sign must be hung first.
        PlayAt(head, HeadOccupyEffect);
        Log.Info($"[820008] 派遣 {head.Color} 头颅到槽位 {head.Slot}");
        await Tell($"派遣{NameOf(head.Color)}头颅占据！");
    }

    private async Task CutHead(int slot)
    {
        // The colour is checked here because the debuff sits on the slot whatever mark is placed
        // there.
        if (heads.Find(head => head.Slot == slot) is not { } head || !IsBeingCut(head))
            return;
        // The head leaves the list before the first await, so counts read during the message are
        // already right.
        heads.Remove(head);
        PlayAt(head, HeadCutEffect);
        SlotSign.TakeDown(head.Sign);
        UpdateHeadStatusIcon();
        await Tell($"{NameOf(head.Color)}头颅被砍掉！", seconds: 0.5f);
        Log.Info($"[820008] {head.Color} 头颅被砍掉！");
    }

    private async Task TriggerBreakArmor()
    {
        await Tell("三头全灭");
        // The fraction is dropped: 55 maximum health gives 16.5, and 16 is dealt.
        await controller.onDamage(MathF.Truncate(Stats.maxHealthPoint * BreakShare));
        await BreakOwnArmor();
    }

    private void UpdateHeadStatusIcon()
    {
        int occupied = GetOccupiedHeadCount();
        if (occupied > 0)
            controller.AddEnemyStatusShowInfo(EnemyStatusType.Head, Entry(HeadIcon, "占据", $"当前{Em(occupied)}个槽位被占据"), occupied);
        else
            controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Head);
        controller.SyncConditions();
    }

    private static void PlayAt(HeadInfo head, ParticleEffect? effect)
    {
        if (head.Sign != null)
            VFXHelper.PlayInstanceAtPosition(effect, head.Sign.Position);
    }

    private sealed record HeadInfo(ColorType Color, Template? Look)
    {
        public int? Slot { get; set; }

        public SceneObject? Sign { get; set; }
    }

    private sealed class ThreeHeadSkill(ElitEnemy820008 hydra) : EnemySkill(Title, $"攻击{Em("1个随机槽位")}，并派遣头颅占据槽位")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            if (hydra.AreAllHeadsDead())
            {
                await enemy.Tell("头颅重生！");
                await enemy.Pause(PauseBeforeRegrowingMs);
                hydra.RegrowAllHeads();
                Log.Info("[820008] 所有头颅已重生");
            }
            await base.OnPrepare(enemy);
            // The blow counts as averted only if every living head sits under a mark of its
            // colour, or none is left. With one head out and two waiting it stays at full
            // strength.
            SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => hydra.heads.TrueForAll(IsBeingCut) ? 0 : 1);
            await hydra.SendHead();
            hydra.UpdateHeadStatusIcon();
            // This comes after SendHead, so the head sent this turn can be cut in the same turn.
            foreach (int slot in hydra.OccupiedSlots.Keys)
            {
                SlotPlacement.Add(slot,
                    SlotAttackInfo.CreateDebuff("头颅占据", "放置与头颅颜色相同的刻印时斩断该头颅", Sprites.Get(HeadIcon), hydra.CutHead));
            }
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy) =>
            hydra.AreAllHeadsDead() ? hydra.TriggerBreakArmor() : base.OnExecute(enemy);
    }
}
