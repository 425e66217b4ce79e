/*
 * Registers the desk in its lost and won light, the ledger, a cork, and five pictures for each
 * item whose recipe is a bottle. The pieces of a flask share one coordinate space, so they fit
 * over each other when placed by their boxes.
 */
namespace Art;

/// <summary>The desk on which a run is settled.</summary>
internal sealed class SettlementShelf : Shelf
{
    public SettlementShelf()
    {
        Add("settlement/desk/lost", 1200, 2670, (s, box) => SettlementArt.Desk(s, box, "#5E7FB0")).Dense(.6f).Heavy();
        Add("settlement/desk/won", 1200, 2670, (s, box) => SettlementArt.Desk(s, box, "#E7A552")).Dense(.6f).Heavy();
        Add("settlement/ledger", (60, 896, 1080, 1374), (s, box) => s.Parchment(box, 9, .8f, 5)).Bleeds(60).Heavy();
        Add("settlement/cork", 78, 62, (s, box) => s.Cork(Shape.Rect(box, 10), .05f, 8, 5, .5f)).Bleeds(24);

        foreach (var flask in Items.All.Where(item => item.Maybe("recipe") == "bottle").Select(item => new Flask(item)))
        {
            AddBottle(flask, "back", (40, 290, 1000, 640), SettlementArt.FallenBack).Dense(.5f);
            AddBottle(flask, "window", (240, 330, 520, 520), SettlementArt.FallenWindow);
            AddBottle(flask, "glass", (270, 330, 650, 520), SettlementArt.FallenGlass);
            // Open and corked share left edge, width and a foot at 940; the open one begins 290
            // higher.
            AddBottle(flask, "open", (180, 0, 840, 940), SettlementArt.Open).MadeOf(flask.Recipe);
            AddBottle(flask, "corked", (180, 290, 840, 650), SettlementArt.Corked).MadeOf(flask.Recipe);
        }
    }

    /// <summary>
    /// The draw function never sees the box, so place must be kept around what it paints.
    /// </summary>
    private Picture AddBottle(Flask flask, string piece, Box place, Action<Stage, Flask> draw) =>
        Add($"settlement/{flask.Id}/{piece}", place, (s, _) => draw(s, flask)).Heavy();
}
