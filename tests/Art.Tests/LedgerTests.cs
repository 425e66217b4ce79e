/*
 * Checks which pictures a bake draws again and which files it removes. A test runs Bake one or
 * more times on a temporary folder of its own, and what one bake knows of the last comes through
 * that folder. Empty files stand for the drawn pictures.
 */
namespace Art.Tests;

public sealed class LedgerTests : IDisposable
{
    /// <summary>
    /// gold and red share the address tile/1 and differ in their recipe.
    /// </summary>
    private static readonly Picture gold = Icons.Tile("tile/1", "ankh #FFD142"), red = Icons.Tile("tile/1", "ankh #FF4242");
    private static readonly Picture other = Icons.Tile("tile/2", "anvil #FFFFFF");

    private readonly string folder = Directory.CreateTempSubdirectory("baked").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Only_what_has_another_recipe_is_drawn_again_until_the_code_changes()
    {
        Assert.Equal([gold, other], Bake("first", [gold, other]));
        Assert.Empty(Bake("first", [gold, other]));
        Assert.Equal([red], Bake("first", [red, other]));
        Assert.Equal([red, other], Bake("second", [red, other]));
    }

    [Fact]
    public void A_picture_that_is_gone_loses_its_file()
    {
        Bake("first", [gold, other]);
        Bake("first", [gold]);
        Assert.False(File.Exists(FileOf(other)));
    }

    [Fact]
    public void A_change_that_is_taken_back_after_a_broken_bake_does_not_stay_in_the_picture()
    {
        Bake("first", [gold]);
        // Red's file is made but Write is skipped, so the last recipe written is still gold's. The
        // next bake must draw gold nevertheless.
        Bake("first", [red], isBrokenOff: true);
        Assert.Equal([gold], Bake("first", [gold]));
    }

    private string FileOf(Picture picture) => Path.Combine(folder, BakedFiles.NameOf(picture));

    private Picture[] Bake(string code, Picture[] pictures, bool isBrokenOff = false)
    {
        var ledger = new Ledger(folder, code);
        // Comes before the search for missing files, because a picture counts as missing once its
        // stale file is gone.
        ledger.DropStale(pictures);
        Picture[] missing = [.. pictures.Where(picture => !File.Exists(FileOf(picture)))];
        foreach (var picture in missing) File.WriteAllText(FileOf(picture), "");
        if (!isBrokenOff) ledger.Write(pictures);
        return missing;
    }
}
