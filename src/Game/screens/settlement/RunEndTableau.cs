/*
 * Composes the picture of a run's end from the bottle the run was played with and a title whose
 * word and colours follow the outcome. AddTo is the way in and picks one of three bottles: open
 * for a win, corked when the player left, fallen otherwise. The component itself is attached only
 * for a win, where LetCorksRise fills the list of corks that OnStep then moves. The other two
 * outcomes get no component and stand still.
 */
namespace Game;

/// <summary>
/// The word for how the run ended, over its bottle: cracked, with the enemy who won inside, open with its light rising, or corked
/// again when the player has left.
/// </summary>
public sealed class RunEndTableau : Component
{
    private const float MouthX = 600;
    private const float MouthY = 370;
    private const float CorkSeconds = 2.6f;

    /// <summary>
    /// Places and tilts for the marks beside a fallen bottle. They are dealt out in this order, so
    /// the first belongs to the highest mark, and a fifth mark finds no place.
    /// </summary>
    private static readonly IReadOnlyList<(Zone Place, float Turn)> spilled =
    [
        (Zone.Around(1040, 780, 118, 118), -16), (Zone.Around(150, 800, 112, 112), 24),
        (Zone.Around(266, 838, 96, 96), -14), (Zone.Around(830, 806, 104, 104), 12),
    ];

    private readonly List<(Image Cork, Vector2 Mouth)> corks = [];

    private static GamePlayInfo Run => GamePlayInfo.Current;

    public static SceneObject AddTo(SceneObject page, bool isWon)
    {
        SceneObject root = page.Box("Tableau", (0, 0, 1200, 900));
        // A run without a container of its own shows the starting bottle.
        string bottle = $"settlement/{Run.MarkContainerSo?.oId ?? MarkContainerSelectionService.StartingContainerOid}";
        Lettering title = Lettering.Result.At(184).With(style => style with { CharacterSpacing = 40 });
        if (isWon)
        {
            root.Piece($"{bottle}/open");
            root.Add<RunEndTableau>().LetCorksRise();
            title = title.Glowing(Color.Hex("#E08A2A"));
        }
        else
        {
            if (NarrativeRunContext.HasLeft)
                root.Piece($"{bottle}/corked");
            else
                AddFallenBottle(root, bottle);
            title = title.In("#F4F6F8").With(style => style with { Foot = Color.Hex("#8FA8C4") }).Glowing(Color.Hex("#5E86BC"));
        }
        root.Label("SettlementTitleText", (200, 84, 800, 190), title, isWon ? "胜利" : NarrativeRunContext.HasLeft ? "归来" : "败北");
        return root;
    }

    protected override void OnStep()
    {
        for (int index = 0; index < corks.Count; index++)
        {
            (Image cork, Vector2 mouth) = corks[index];
            // The share of its flight a cork has behind it, from 0 up to 1 and round again. The
            // index spreads the corks evenly: of six, cork 3 is always half a flight ahead of cork
            // 0.
            float flown = (Time.UnscaledNow / CorkSeconds + (float)index / corks.Count) % 1;
            // Even corks drift right and odd ones left, each wider than the one before: cork 0
            // ends 242 units to the right, cork 5 ends 440 to the left.
            float side = (index % 2 == 0 ? 1 : -1) * (0.55f + 0.09f * index);
            cork.Rect.AnchoredPosition = mouth + new Vector2(side * 440 * flown, 250 * Ease.OutCubic(flown));
            cork.Object.LocalRotation = -side * 320 * flown;
            cork.Object.LocalScale = new Vector2(0.4f + 0.6f * flown);
            // The sine is zero at both ends of the flight, which hides the jump back to the mouth.
            // The factor makes a cork opaque after about an eighth of the way.
            cork.Color = Color.White.WithAlpha(MathF.Min(1, 2.5f * MathF.Sin(MathF.PI * flown)));
        }
    }

    private static void AddFallenBottle(SceneObject root, string bottle)
    {
        root.Piece($"{bottle}/back");
        Image window = root.Piece($"{bottle}/window");
        // The window itself is not drawn; its shape only bounds the winner's picture placed inside
        // it.
        window.Enabled = false;
        window.Object.Add<ShapeMask>();
        // Where no enemy has won, the land's guardian has.
        int winner = BattleController.InstanceOrNull is { } battle && battle.getCurrentEnemys() is { } enemy
            ? enemy.BasicData.oid
            : Run.GameSaveData.CurrentLocationBossOid;
        window.Object.Picture("Winner", Zone.Inset(-8)).Show(Sprites.Find($"EnemyCard-{winner}"));
        root.Piece($"{bottle}/glass");
        root.Picture("Cork", Zone.Around(952, 676, 78, 62), "settlement/cork").Object.LocalRotation = -28;
        AddSpilledMarks(root);
    }

    // The highest mark of the run is still alight.
    private static void AddSpilledMarks(SceneObject root)
    {
        // Marks without a positive number are left out. Zip below ends with the shorter list, so
        // few marks simply leave places empty.
        IEnumerable<MarkEntity> marks = Run.RunMarkEntities.Where(mark => mark.markNumber > 0).OrderByDescending(mark => mark.markNumber);
        foreach ((int index, (MarkEntity mark, (Zone place, float turn))) in marks.Zip(spilled).Index())
        {
            if (index == 0)
                root.Trim("Light", Zone.Around(1040, 790, 380, 240), "ui/glow").Color = Palette.Of(mark.colorType).WithAlpha(0.45f);
            SceneObject cell = root.Box("Mark", place);
            DungeonDropNumberShow look = SettlementContentUICtrl.ShowMark(cell, mark, place.Width);
            cell.LocalRotation = turn;
            // All but the first mark lose their colour and most of their brightness.
            if (index > 0)
                MarkStateTint.ApplyToAll(look.Object, saturation: 0, brightness: 0.45f, alphaMultiplier: 1);
        }
    }

    private void LetCorksRise()
    {
        for (int index = 0; index < 6; index++)
        {
            Image cork = Object.Picture("Cork", Zone.Around(MouthX, MouthY, 62, 50), "settlement/cork");
            // The starting point is kept because OnStep writes the position anew from it; adding
            // to the current position would let the corks run away.
            corks.Add((cork, cork.Rect.AnchoredPosition));
        }
    }
}
