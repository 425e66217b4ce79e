namespace Persistence.TableDataObject;

/// <summary>An entry of the rule book.</summary>
public sealed class StaticCodexEntryDO
{
    public int oid;
    public string? category;
    public string? subCategory;
    public int order;
    public string? title;
    public string? body;
    public string? image;
}
