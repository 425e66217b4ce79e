namespace NewEntryRevealSystem;

/// <summary>The lists whose entries are remembered as seen. The texts are part of keys in the save.</summary>
public static class NewEntryScopes
{
    public const string Alchemy = "Alchemy";
    public const string TownShop = "TownShop";
    public const string SpiritCollec = "SpiritCollec";
    public const string MagicScent = "MagicScent";
    public const string Achievement = "Achievement";
    public const string CatalogDiscovered = "CatalogDisc";
    public const string Catalog = "Catalog";
}
