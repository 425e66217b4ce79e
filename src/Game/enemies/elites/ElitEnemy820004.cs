/*
 * Runs an enemy that breeds books, strikes with their number and is hurt by their deaths. Breed
 * summons a book and hangs BackHit on its death, while BookSurge counts the living Children twice:
 * in OnPrepare to fix the size of the blow, and in OnExecute to see whether there is anything left
 * to strike with. Killing books between the two therefore decides whether the blow falls.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>夜校先生: adds a book each turn, and every other turn all books slam every slot. Each dead book costs it a tenth.</summary>
public sealed class ElitEnemy820004 : BroodEnemy
{
    private const string Call = "书本召唤";
    private const string Backlash = "书本反噬";
    private const float BacklashShare = 0.1f;

    public ParticleEffect? BookAttackEffect;
    public ParticleEffect? BookBleedEffect;

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new BookSurge(BookAttackEffect) { Cooldown = 2 });
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Backfire, "");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Backfire, Call, $"每回合召唤{Em("1本书")}，拥有本体{Em("10%")}最大生命值"),
        Entry(DescriptionIconType.Backfire, Backlash, $"书本死亡时，怪物失去{Em("10%")}最大生命值"),
    ];

    protected override async Task Breed()
    {
        await Announce(Call, seconds: 1);
        // The position is read when the book dies, not when it is summoned, so the bleeding shows
        // where the book then stands.
        SummonOne(book => book.DeathAction = () => BackHit(book.Object.Position));
    }

    private Task BackHit(Vector3 place)
    {
        // The announcement is not awaited, so the health loss follows at once instead of a second
        // later.
        StartDetached(() => Announce(Backlash, seconds: 1));
        VFXHelper.PlayInstanceAtPosition(BookBleedEffect, place);
        SufferBacklash(BacklashShare);
        // The backlash may change whether this enemy still exists, so that is checked before its
        // conditions are refreshed.
        if (this != null)
            controller.SyncConditions();
        return Task.CompletedTask;
    }

    private sealed class BookSurge(ParticleEffect? surge) : EnemySkill("书海压杀", $"对{Em("所有区域")}造成{Em("攻击力×书本数量")}的伤害")
    {
        private int booksAimed;

        /// <summary>
        /// Uses the count taken while aiming: 3 books and an attack of 5 give 15.
        /// </summary>
        public override int BlowOf(EnemyUniqueScriptBase enemy) => booksAimed * enemy.AttackValue();

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("你们需要学习");
            booksAimed = enemy.Children.Count;
            SlotPlacement.SetDamage(SlotPlacement.All(), BlowOf(enemy), SlotPlacement.StrongIcon);
            // The factor is worked out when asked for, so the aimed damage drops to nothing once
            // the last book is dead.
            SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => enemy.Children.Count > 0 ? 1 : 0);
            enemy.Foretell();
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            int books = enemy.Children.Count;
            if (books == 0)
            {
                await enemy.Say("怎么会?", seconds: 0.8f);
                return;
            }
            VFXHelper.Play(surge);
            await enemy.Announce("书本冲撞", seconds: 0.5f);
            await enemy.Tell($"{books}本书!", wait: 0.5f);
            await base.OnExecute(enemy);
            VFXHelper.Stop(surge);
        }
    }
}
