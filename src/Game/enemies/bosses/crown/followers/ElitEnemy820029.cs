/*
 * Hides the player's marks and plants bombs once it has arrived, announcing each in turn. The
 * hiding starts before its announcement and the planting after, so a death in between can leave
 * the marks hidden for a while but no bombs planted. LastAct doesn't touch the bombs.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>幻灯侍: hides two marks in three while it lives, and plants bombs that outlast it.</summary>
public sealed class ElitEnemy820029() : FollowerScript(FollowerLink.Phantom)
{
    public ParticleEffect? PhantomKeepEffect;
    public ParticleEffect? BombPlantEffect;

    private static EnemyDescription Will => LastWill("幻影消散", "幻影之力");

    public override async Task AssignUniqueMecanism()
    {
        ShowLastWill(Will);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Hide, "");
        await base.AssignUniqueMecanism();
        await this.Arrive();
        VFXHelper.Play(PhantomKeepEffect);
        Phantoms.HideMarks(this, Phantoms.UsualHideChance);
        await Announce("幻象干扰");
        VFXHelper.Play(BombPlantEffect);
        await Announce("炸弹植入");
        if (IsAlive)
            Phantoms.PlantBombs(this);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Hide, "幻象干扰", $"玩家刻印有{Em("2/3概率")}隐藏信息"),
        Entry(DescriptionIconType.SelfBoom, "炸弹植入", $"塞入{Em($"{Phantoms.BombCount}个爆炸弹")}到玩家容器"),
        Will,
    ];

    protected override async Task LastAct()
    {
        await TellLines(Will.title, "刻印隐藏解除");
        // The effect started on arrival keeps playing until it is stopped here.
        VFXHelper.Stop(PhantomKeepEffect);
    }
}
