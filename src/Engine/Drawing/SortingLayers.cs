namespace Engine;

/// <summary>Names of the sorting layers from back to front.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    /// <summary>Its place among the layers of the game; unknown ones count as the default.</summary>
    public static int IndexOf(string layer)
    {
        IReadOnlyList<string> layers = App.Current.Options.SortingLayers;
        for (int i = 0; i < layers.Count; i++)
        {
            if (layers[i] == layer)
                return i;
        }
        return 0;
    }

    /// <summary>Takes another layer or order, after which everything is sorted anew.</summary>
    internal static void Change<T>(ref T sortedBy, T value)
    {
        if (EqualityComparer<T>.Default.Equals(sortedBy, value))
            return;
        sortedBy = value;
        App.Current.DrawOrderChanged();
    }
}
