namespace Game;

/// <summary>
/// The way from the bottle's mouth into the tray. A new hand rolls along it like a string of beads, the first mark furthest.
/// </summary>
public sealed class HandMarkSplineController : Component
{
    public SplinePath targetSpline = null!;
    public float beadDiameter = 1;
    public float spacingMultiplier = 1;
    public float moveSpeed = 8;

    /// <summary>The row is centred on a knot, or else at <see cref="stopCenterRatio"/> of the path's length.</summary>
    public bool useKnotIndexAsCenter = true;
    public int centerKnotIndex = 2;
    public float stopCenterRatio = 0.5f;
    public float centerDistanceOffset;

    private readonly List<MistNumberBall?> currentBalls = [];
    private readonly List<Vector3> defaultBallPositions = [];

    /// <summary>By their places in the hand; a place may be empty.</summary>
    public IReadOnlyList<MistNumberBall?> CurrentBalls => currentBalls;

    /// <summary>The path's knots are evenly spaced, so that its parameter runs like the distance.</summary>
    public static Vector2 PointAt(SplinePath path, float length, float distance) =>
        path.At(length > 0 ? Math.Clamp(distance / length, 0, 1) : 0);

    /// <summary>The path of the battle screen: up out of the bottle, round a quarter circle and leftwards along the tray.</summary>
    public static void Build(SceneObject hand)
    {
        const float Step = 0.5f, RowY = -7.75f, BendX = 3.5f;
        const int BendSteps = 4, RowSteps = 18;
        const float Radius = BendSteps * Step / (MathF.PI / 2);
        var bend = new Vector2(BendX, RowY - Radius);
        Vector2[] knots =
        [
            .. new[] { 2, 1 }.Select(steps => bend + new Vector2(Radius, -steps * Step)),
            .. Enumerable.Range(0, BendSteps).Select(
                i => bend + Radius * new Vector2(MathF.Cos(i * Step / Radius), MathF.Sin(i * Step / Radius))),
            .. Enumerable.Range(0, RowSteps + 1).Select(i => new Vector2(BendX - i * Step, RowY)),
        ];
        hand.Add<HandMarkSplineController>(track =>
        {
            track.targetSpline = hand.Add<SplinePath>(path => path.Spline = new Spline(knots));
            track.beadDiameter = 1.7f;
            track.moveSpeed = 30;
            track.centerKnotIndex = Array.FindIndex(knots, knot => knot.X == 0);
        });
    }

    /// <summary>Rolls the marks into a centred row. They take no input until each has arrived or is gone.</summary>
    public Task AlignBalls(IEnumerable<SceneObject> marks) =>
        StartBallMovementAsync(marks, BallTargetMode.AlignToCenter, new BallMovementParams(RecordPositions: true));

    public async Task StartBallMovementAsync(IEnumerable<SceneObject> marks, BallTargetMode mode, BallMovementParams movement = default)
    {
        List<MistNumberBall> balls = [.. marks.Where(mark => mark != null).Select(mark => mark.GetOrAdd<MistNumberBall>())];
        DraggableMarkCtrl.SetInteractionEnabled(false);
        if (mode == BallTargetMode.MoveForwardUnits)
        {
            currentBalls.RemoveAll(ball => ball == null);
            currentBalls.AddRange([.. balls.Except(currentBalls)]);
        }
        else
        {
            RollIn(balls, movement.RecordPositions);
            if (movement.RecordPositions || movement.WaitForComplete)
                await Time.Until(() => !balls.Exists(ball => ball != null && ball.IsMoving));
        }
        DraggableMarkCtrl.SetInteractionEnabled(true);
    }

    /// <summary>Marks that came by a refresh take these places in the row, as if they had rolled there. They are not moved.</summary>
    public void RegisterAndInitializeBalls(IReadOnlyList<SceneObject> marks, IReadOnlyList<int> positions)
    {
        if (marks.Count != positions.Count)
        {
            Log.Warning("[HandMarkSplineController] RegisterAndInitializeBalls: positions list mismatch!");
            return;
        }
        int rowCount = currentBalls.Count;
        foreach ((SceneObject mark, int place) in marks.Zip(positions).Where(pair => pair.First != null && pair.Second >= 0))
        {
            while (currentBalls.Count <= place)
                currentBalls.Add(null);
            MistNumberBall ball = currentBalls[place] = mark.GetOrAdd<MistNumberBall>();
            ball.Initialize(targetSpline, moveSpeed, RestingDistance(place, rowCount));
        }
    }

    /// <summary>Where the marks of the last hand have come to rest.</summary>
    public List<Vector3> GetDefaultBallPositions() => [.. defaultBallPositions];

    public float GetEffectiveSpacing() => MathF.Max(beadDiameter * spacingMultiplier, 0.0001f);

    public float GetCenterDistance()
    {
        int last = targetSpline.Spline.Knots.Count - 1;
        float center = useKnotIndexAsCenter && last > 0
            ? targetSpline.Spline.LengthTo(Math.Clamp(centerKnotIndex, 0, last) / (float)last)
            : stopCenterRatio * targetSpline.Length;
        return center + centerDistanceOffset;
    }

    protected override void OnCreated() => Register();

    // The presenter may be created after it.
    protected override void OnStart() => Register();

    private void RollIn(List<MistNumberBall> balls, bool recordsPositions)
    {
        currentBalls.Clear();
        currentBalls.AddRange(balls);
        defaultBallPositions.Clear();
        foreach ((int place, MistNumberBall ball) in balls.Index())
        {
            float rest = RestingDistance(place, balls.Count);
            ball.InitMovement(targetSpline, -GetEffectiveSpacing() * place, rest, moveSpeed);
            if (recordsPositions)
                defaultBallPositions.Add(new Vector3(PointAt(targetSpline, targetSpline.Length, rest), -1));
        }
    }

    private float RestingDistance(int place, int count) => GetCenterDistance() + GetEffectiveSpacing() * ((count - 1) / 2f - place);

    private void Register()
    {
        if (BattleEffectController.InstanceOrNull is { } presenter)
            presenter.handMarkTrack = this;
    }
}
