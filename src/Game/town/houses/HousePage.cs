namespace Game;

/// <summary>What lies under one tab of a house: a list that is built when it is first shown, and a hint for when it is empty.</summary>
public sealed class HousePage : Component
{
    public ScrollView list = null!;
    public SceneObject emptyHint = null!;

    /// <summary>False has it built anew at its next showing.</summary>
    public bool IsBuilt { get; set; }

    public SceneObject Content => list.Content.Object;

    public static HousePage AddTo(SceneObject parent, string name, Zone zone, float gap, string emptyText)
    {
        SceneObject root = parent.Layer(name);
        return root.Add<HousePage>(page =>
        {
            page.list = root.RowList("List", zone, gap);
            page.emptyHint = root.EmptyHint((zone.X, zone.Y + 520, zone.Width, 260), emptyText);
        });
    }

    public List<T> Rows<T>() where T : Component => [.. Content.Children.Select(row => row.Get<T>()).OfType<T>()];

    public void Clear()
    {
        Content.Clear();
        IsBuilt = false;
    }

    /// <summary>A row that is still leaving keeps the hint hidden.</summary>
    public void ApplyEmptyHint() => emptyHint.Active = Content.Children.Count == 0;

    /// <summary>Lets the rows that the player has never seen come in one after the other.</summary>
    public void RevealUnseen(string scope)
    {
        IEnumerable<HouseRow> unseen = Rows<HouseRow>().Where(row => NewEntrySeenStore.IsUnseen(scope, row.Id));
        NewEntryReveal.PlayCascade(
            scope, [.. unseen.Select(row => NewEntryReveal.PrepareMaterialize(row.Id, row.Object.Rect, row.highlightImage))], list);
    }
}
