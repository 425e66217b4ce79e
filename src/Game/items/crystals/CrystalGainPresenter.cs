namespace Game;

/// <summary>Grants crystals and shows where they come from.</summary>
public static class CrystalGainPresenter
{
    public static Task GainNormalFromBuffAsync(int amount, RogueBuffBase? ownerBuff) => Gain(amount);
    public static Task GainExtraFromBuffAsync(int amount, RogueBuffBase? ownerBuff) => Gain(amount);
    public static Task GainExtraFromTagAsync(int amount, RogueBuffBase? ownerBuff) => Gain(amount);
    public static Task GainNormalFromWorldAsync(int amount, Vector3 position, int iconCount = 1) => Gain(amount);
    public static Task GainNormalFromMistNumberAsync(int amount, MistNumber mark, int iconCount = 1) => Gain(amount);
    public static Task GainNormalFromUiAsync(int amount, SceneObject anchor) => Gain(amount);
    public static Task GainNormalFromBottleAsync(int amount, int iconCount = 1) => Gain(amount);
    public static Task GainNormalWithoutAnimationAsync(int amount, CrystalGainSourceKind source) => Gain(amount);

    // TODO: the blessings' say in a gain and the flights come with the bag.
    private static Task Gain(int amount)
    {
        GamePlayInfo.CurrentOrNull?.ApplyCrystalDelta(Math.Max(0, amount));
        return Task.CompletedTask;
    }
}
