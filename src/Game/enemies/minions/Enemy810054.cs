/*
 * Changes the player's venoms in each preparation, before the usual one. A harmless venom in the
 * piles is swapped for a diluted one, otherwise a harmless one is added, so the two cases tend to
 * alternate.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>喂饭厨娘: each turn it thickens a harmless venom into a diluted one, or serves a new harmless one.</summary>
public sealed class Enemy810054 : EnemyUniqueScriptBase
{
    private const float ServingSeconds = 0.5f;

    public override async Task RegularPrepareAction()
    {
        // Only the first match is taken, so three harmless venoms become two and one diluted.
        if (Venom.InPiles(Venom.HarmlessOid) is [var harmless, ..])
            await Thicken(harmless);
        else
            await Serve(Venom.HarmlessOid, "毒液增加");
        await base.RegularPrepareAction();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry("potion_icon", "回合触发：强制吃饭",
            $"每回合将玩家的{Em("1张无毒的毒液")}刻印转化为{Em("稀释的毒液")}刻印；若没有则添加{Em("1张无毒的毒液")}刻印"),
    ];

    private async Task Thicken(MarkEntity harmless)
    {
        await Announce("强制吃饭");
        // The stronger venom is served only if the old one was removed, so a failure adds no mark.
        if (await Venom.Remove(harmless))
            await Serve(Venom.DilutedOid, "毒液强化");
        else
            Log.Warning($"[Enemy810054] Failed to convert venom mark UID={harmless.uid}.");
    }

    private async Task Serve(int venomOid, string words)
    {
        EnemyDrops.AddMarks(venomOid);
        await Tell(words, ServingSeconds);
        await Present(() => EnemyDrops.FlyToBottle(this, venomOid));
    }
}
