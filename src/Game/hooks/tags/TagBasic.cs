namespace Game;

/// <summary>A small named effect that shows as an icon on what carries it. Its class name is its identity, in saves too.</summary>
public abstract class TagBasic
{
    public const string DefaultTagIconAddress = "hide_attack_icon";

    public Sprite? imageUI;

    public abstract string getName();

    public abstract string GetDescription();

    public virtual string GetIconAddress() => $"icon_tag_{GetType().Name}";

    public void LoadIconIfNeeded()
    {
        string own = GetIconAddress();
        imageUI ??= AddressableSpriteLoader.Instance.GetSprite(Assets.Exists<Sprite>(own) ? own : DefaultTagIconAddress);
    }
}
