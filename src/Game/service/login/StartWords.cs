/*
 * Keeps no copy of its own: each access asks ContentFiles for the words, and the nested records
 * mirror the shape of that JSON, so both must change together.
 */
namespace Game;

/// <summary>What the screens before the game say.</summary>
internal static class StartWords
{
    public static LoginWords Login => All.login;

    public static ConsentWords Consent => All.consent;

    private static Words All => ContentFiles.Shared<Words>("town/words.json");

    public sealed record LoginWords(string start, string login, string logOut, string[] healthAdvice);

    public sealed record ConsentWords(string[] paragraphs);

    private sealed record Words(LoginWords login, ConsentWords consent);
}
