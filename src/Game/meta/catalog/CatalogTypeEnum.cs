namespace Game;

/// <summary>The pages of the collection.</summary>
public enum CatalogTypeEnum
{
    Item = 0,
    Monster = 1,
    Blessing = 2,
    Engraving = 3,
    Character = 4,
}
