namespace Game;

/// <summary>The roles of a text that have a colour in the <see cref="ColorSetting"/>.</summary>
public enum TextType
{
    None = 0,
    BodyText = 1,
    SubText = 2,
    SpecialEmphasisText1 = 3,
    SpecialEmphasisText2 = 4,
    SelectedLabel = 5,
    UnSelectedLabel = 6,
    SelectedTab = 7,
    UnSelectedTab = 8,
    ItemCommon = 9,
    ItemGood = 10,
    ItemRare = 11,
    ItemEpic = 12,
    ItemLegendary = 13,
}
