/*
 * Draws up to a set number of graces of one exact rarity and adds them one after another. A
 * subclass passes in the count, the rarity and the word for it.
 */
namespace Game;

/// <summary>Gives different graces of exactly one rarity, each of any god.</summary>
public abstract class GraceGivingPrayer(int count, RogueBuffRarity rarity, string rarityName) : BlessingScript
{
    public sealed override string GetDescription() => $"随机获得{Number(count)}个{rarityName}祝福";

    /// <summary>
    /// One grace that any god can still offer is enough, even when count asks for more.
    /// </summary>
    public sealed override bool IsOfUseFor(int price) => GameInfoManager.Instance.GraceGods
        .Any(god => Flow.HasSelectableBuffForRequest(god, BuffLogicType.GraceBuff, rarity, strictRarity: true));

    public sealed override async Task OnApplyEffect()
    {
        List<RogueBuffBase> drawn =
            Flow.GetToSelectBuffObjectRandom(BuffType.DEFAULT, BuffLogicType.GraceBuff, rarity, count, strictRarity: true);
        // After an empty draw the player is told so, and the loop below has nothing to do.
        if (drawn.Count == 0)
            Tell("当前无可用祝福");
        foreach (RogueBuffBase grace in drawn)
            await Blessings.AddRogueBuff(grace);
    }
}
