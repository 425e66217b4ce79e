namespace Persistence;

/// <summary>Gives the text of a static table by its logical name, or fails.</summary>
public interface IJsonProvider
{
    Task<string> LoadJsonAsync(string logicalName);
}
