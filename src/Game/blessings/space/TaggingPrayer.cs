/*
 * Picks one owned grace, attaches a fresh tag to it, then announces the tag at that grace.
 */
namespace Game;

/// <summary>Attaches a tag to any one of the graces.</summary>
public abstract class TaggingPrayer<TTag> : BlessingScript where TTag : RogueTagBasic, new()
{
    public sealed override bool IsOfUseFor(int price) => Graces.Count > 0;

    public sealed override async Task OnApplyEffect()
    {
        // Without a grace it ends silently; IsOfUseFor tests the same list.
        if (AnyOf(Graces) is not { } grace)
            return;
        var tag = new TTag();
        await grace.AddTagEffect(tag);
        await SayAt(grace, $"赋予{tag.getName()}效果");
    }
}
