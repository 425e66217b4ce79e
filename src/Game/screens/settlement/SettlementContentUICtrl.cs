namespace Game;

/// <summary>A page of the settlement, written on the ledger. It is filled once; its cells then pop in one after the other.</summary>
public abstract class SettlementContentUICtrl : Component
{
    protected const float BlockHeadingHeight = 60;

    /// <summary>What a grid leaves free above and below its rows.</summary>
    protected const float GridPadding = GridTop + ListFade;
    private const int ListFade = 20;
    private const int GridTop = 10;
    private const float PopSeconds = 0.25f;
    private const float LongestPopDelay = 0.5f;

    protected static readonly Lettering Ink = Lettering.Name.At(40).In(Palette.Prose).Centered.OnOneLine.Shrinking;

    private readonly List<SceneObject> cells = [];

    protected static GamePlayInfo Run => GamePlayInfo.Current;

    protected abstract string Heading { get; }

    public static DungeonDropNumberShow ShowMark(SceneObject cell, MarkEntity mark, float size)
    {
        SceneObject view = Templates.Create(DungeonDropNumberShow.Address, cell)!;
        view.LocalScale = new Vector2(size / MarkPose.Diameter);
        view.Get<MistNumber>()!.Become(mark);
        DungeonDropNumberShow look = view.Get<DungeonDropNumberShow>()!;
        look.TargetSortingLayer = CanvasOrder.Layer;
        look.sortingGroup.Order = cell.GetInParents<Canvas>()!.Order + 1;
        return look;
    }

    public void SetSettlementContent(SettleResult result)
    {
        Object.Label("Heading", (0, 34, 1080, 100), Lettering.Title.At(84).In(Palette.Prose).Shadowed(0), Heading);
        Fill(result);
        Object.Add<RiseIn>(rise => rise.distance = 24);
        float delay = MathF.Min(0.05f, LongestPopDelay / Math.Max(1, cells.Count));
        float seconds = PopSeconds + delay * cells.Count;
        StartRoutine(Glide.Unscaled(seconds, t =>
        {
            foreach ((int index, SceneObject cell) in cells.Index())
                cell.LocalScale = new Vector2(Ease.OutBack(Math.Clamp((t * seconds - delay * index) / PopSeconds, 0, 1)));
        }));
    }

    protected abstract void Fill(SettleResult result);

    /// <summary>Lets a thing tremble and explain itself while it is held.</summary>
    protected static void ConfigureSettlementLongPress(SceneObject target, Action explain)
    {
        target.GetOrAdd<Image>().RaycastTarget = true;
        LongPressButton hold = target.GetOrAdd<LongPressButton>();
        hold.enablePressTremble = true;
        hold.onLongPressStart = explain;
        hold.onLongPressEnd = UiPresentTool.closeInformationDialog;
    }

    /// <summary>Writes a heading at the top of a zone, and answers with what is left of the zone.</summary>
    protected Zone AddBlockHeading(Zone block, string heading)
    {
        Object.Label(heading, block with { Height = BlockHeadingHeight - 8 }, Ink.At(44).Left, heading);
        Object.Box("Line", (block.X, block.Y + BlockHeadingHeight - 4, block.Width, 2))
            .Add<Image>(line => line.Color = Palette.Note.WithAlpha(0.35f));
        return block with { Y = block.Y + BlockHeadingHeight, Height = block.Height - BlockHeadingHeight };
    }

    protected void AddNothingTip(Zone zone) => Object.Label("NothingTips", zone, Ink.At(44).In(Palette.Note), "无");

    /// <summary>Rows of cells that scroll when they are too many, or a word for none. The cells lie edge to edge.</summary>
    protected void AddGrid<T>(
        string name, Zone zone, int columns, float rowHeight, IReadOnlyCollection<T> things, Action<SceneObject, T> show)
    {
        if (things.Count == 0)
        {
            AddNothingTip(zone);
            return;
        }
        SceneObject grid = ScrollView.Build(Object.Box(name, zone), softness: ListFade).Content.Object;
        grid.Add<GridLayout>(layout =>
        {
            layout.CellSize = new Vector2(zone.Width / columns, rowHeight);
            layout.Constraint = GridConstraint.FixedColumnCount;
            layout.ConstraintCount = columns;
            layout.Padding = new Padding(0, 0, GridTop, ListFade);
        });
        foreach (T thing in things)
        {
            cells.Add(grid.Layer("Cell"));
            show(cells[^1], thing);
        }
    }
}
