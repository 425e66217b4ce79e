namespace Game;

/// <summary>A step scene whose blessings do nothing, so that only what is shown of them is tried.</summary>
public abstract class BlessingsScene : RunningScene
{
    protected const string ShortText = "攻击时，使用至少<color=#5DADE2>2</color>个黄色刻印时，攻击倍率<color=#FF4242>×2</color>。";

    /// <summary>Too long for a card of the least height.</summary>
    protected const string LongText = "攻击倍率<color=#FF4242>×1.25</color>。攻击时，每使用<color=#5DADE2>1</color>个刻印：颜色为当前最常用时，"
        + "前述倍率<color=#FF4242>+0.05</color>；否则<color=#FF4242><nobr>-0.05</nobr></color>，最低<color=#FF4242>×1</color>。"
        + "当前最常用颜色：黄色。";

    protected static GamePlayInfo Run => GamePlayInfo.Current;

    protected static RogueBuffDisplayPanel Bar => RogueBuffDisplayPanel.Instance!;

    /// <summary>From now on these blessings have this text and no effect.</summary>
    protected static void Describe(string text, params int[] oids)
    {
        foreach (int oid in oids)
        {
            // The loader keeps the definition from its first copy on.
            BattleArena.Blessing(oid);
            Assets.Get<RogueBuffBase>($"{oid}")!.rogueLogic = new TextOnly(text);
        }
    }

    /// <summary>Whether the run owns these in this order, and the bar shows them so.</summary>
    protected static bool Owns(params int[] oids) =>
        RogueManager.Instance.getRogueBuffList(BuffLogicType.GraceBuff).Select(buff => buff.oId).SequenceEqual(oids)
        && Bar.Slots.Where(slot => slot.IsContentVisible).Select(slot => slot.LinkedBuff?.oId ?? 0).SequenceEqual(oids);

    private sealed class TextOnly(string text) : RogueLogic
    {
        public override string GetDescription() => text;
    }
}
