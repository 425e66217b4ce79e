/*
 * Lays the fight screen out from its single pictures, with fixed sample values in place of a
 * running fight, and takes one picture of the whole. The guardian and its land stand in the world,
 * placed in world units and sorted by order numbers, while desk, board and bars are put on the
 * page in pixels. The three steps build on one another, land first, then desk, then board, and
 * nothing is taken away between them.
 */
namespace Game;

/// <summary>The pieces of the fight screen laid together, still and without their numbers: do they fit?</summary>
public sealed class FightPiecesScene : ScreenScene
{
    protected override void Build()
    {
        Step("stand the guardian in its land", () =>
        {
            SceneObject land = Assets.Get<Template>("BG_Shadow_Start")!.Create();
            // Rays, ground and body hang on this one point, so moving it moves the guardian as a
            // whole; -40, -30 and -20 stack them from back to front, all before the backdrop's own
            // layers.
            SceneObject feet = land.At("Feet", 0, 1.43f);
            feet.At("Rays", 0, 3.1f).Show(Sprites.Get("figure-rays"), -40).Color = Palette.Of(ColorType.Blue);
            feet.At("Ground").Show(Sprites.Get("figure-ground/830001"), -30);
            feet.At("Body").Show(Sprites.Get("figure/830001"), -20);
            foreach (string piece in new[] { "armour/Blue", "chain", "intent" })
                Page.Piece($"fight/{piece}");
            Page.Bar("Health", (300, 356, 600, 50), "#D8453E").Value = 0.6f;
        });
        Step("set the desk", SetDesk);
        Step("hang the board", HangBoard);
        Pause(1);
        Picture("fight pieces");
    }

    private static void SetDesk()
    {
        foreach (string piece in new[] { "desk/Shadow", "blade", "power", "tray" })
            Page.Piece($"fight/{piece}");
        // One list of pieces for each of the three slots, so that every slot shows another state.
        string[][] slots = [["socket", "dome/safe", "fuse/armed"], ["socket/glow", "socket", "socket/rim", "fuse/idle"],
            ["socket", "socket/empty", "fuse/idle"]];
        foreach ((int i, string[] pieces) in slots.Index())
        {
            // Each slot is a box as large as the whole design, shifted by -340, 0 or 340. What is
            // placed around x = 600 inside it therefore appears at 260, 600 and 940.
            SceneObject slot = Page.Box("Slot", (i - 1) * 340, 0, 1200, 2670);
            foreach (string piece in pieces)
                slot.Piece($"fight/{piece}");
            slot.Picture("Blow", Zone.Around(600, 1372, 100, 100), "strong_attack_icon");
        }
        // Placed on the page and not in a slot's box, so 260 is already the first slot's shifted
        // middle, 600 - 340.
        Page.Picture("Slotted", Zone.Around(260, 1580, 180, 180), "mark/Blue/10");
        // The middles lie at 345, 515, 685 and 855, which centres the row on 600.
        foreach ((int i, string mark) in new[] { "Yellow/3", "Red/4", "Yellow/6", "Blue/2" }.Index())
            Page.Picture("Mark", Zone.Around(345 + i * 170, 2110, 154, 154), $"mark/{mark}");
    }

    private static void HangBoard()
    {
        foreach (string piece in new[] { "board", "inlay", "medallion", "refresh", "bottle", "die/5" })
            Page.Piece($"fight/{piece}");
        // Fourteen cells of 44 run from 280 to 896 without gaps: five blue, three green, six red.
        for (int i = 0; i < 14; i++)
            Page.Picture("Energy", (280 + i * 44, 2274, 44, 44), $"fight/energy/{(i < 5 ? "blue" : i < 8 ? "green" : "red")}");
        Page.Bar("Health", (346, 2372, 596, 62), "#3FBF6A").Value = 0.74f;
        Page.BrassButton("EndTurn", (330, 2476, 540, 148), "御水术").Arm();
    }
}
