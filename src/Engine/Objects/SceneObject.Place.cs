/*
 * Keeps an object's placement relative to its parent and derives its place in the world on demand.
 * The setters store a local value and mark the object and everything below it stale; the next read
 * of WorldMatrix recomputes matrix and depth, going up through stale parents first. World-space
 * setters convert their value to the parent's space and end in the local setters, so changes are
 * tracked by one route.
 */
namespace Engine;

/// <summary>Where the object stands: x, y, a z for depth, a turn about z and a scale.</summary>
public sealed partial class SceneObject
{
    private Vector3 localPosition;
    private Vector2 localScale = Vector2.One;
    private float localRotation;
    private Matrix3x2 worldMatrix = Matrix3x2.Identity;
    private float worldZ;
    private bool isPlaceStale = true;

    /// <summary>Raised by rises: lets followers see a move without comparing places.</summary>
    internal int PlaceVersion { get; private set; }

    /// <summary>The rectangle that places it, when it is part of the interface.</summary>
    public RectNode? Rect { get; internal set; }

    public Vector3 LocalPosition
    {
        get => Rect is null ? localPosition : new Vector3(Rect.LocalPivot, localPosition.Z);
        set
        {
            // Compared through the getter, because with a Rect the x and y that count are those of
            // its LocalPivot, not the stored ones.
            if (IsDestroyed || LocalPosition == value)
                return;
            bool movedInDepth = localPosition.Z != value.Z;
            localPosition = value;
            if (Rect is not null)
                Rect.LocalPivot = new Vector2(value.X, value.Y);
            MarkPlaceChanged();
            if (movedInDepth)
                App.Current.DrawOrderChanged();
        }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value || IsDestroyed)
                return;
            localRotation = value;
            MarkPlaceChanged();
        }
    }

    public Vector2 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value || IsDestroyed)
                return;
            localScale = value;
            MarkPlaceChanged();
        }
    }

    public Vector3 Position
    {
        get
        {
            Matrix3x2 matrix = WorldMatrix;
            return new Vector3(matrix.M31, matrix.M32, worldZ);
        }
        set
        {
            if (parent is null)
            {
                LocalPosition = value;
                return;
            }
            Vector2 local = parent.ToLocal(new Vector2(value.X, value.Y));
            // Depths only add up, whatever the parent's scale or turn: 5 under a parent at 2 is
            // stored as 3.
            LocalPosition = new Vector3(local, value.Z - parent.Position.Z);
        }
    }

    /// <summary>The position without its depth.</summary>
    public Vector2 Position2
    {
        get
        {
            Matrix3x2 matrix = WorldMatrix;
            return new Vector2(matrix.M31, matrix.M32);
        }
        set => Position = new Vector3(value, Position.Z);
    }

    public float Rotation
    {
        get => localRotation + (parent?.Rotation ?? 0);
        set => LocalRotation = value - (parent?.Rotation ?? 0);
    }

    public Vector2 WorldScale
    {
        get => localScale * (parent?.WorldScale ?? Vector2.One);
        set
        {
            Vector2 outer = parent?.WorldScale ?? Vector2.One;
            // An axis that the parents scale to 0 gets 0, since no local scale could bring it back
            // and dividing would give infinity or NaN.
            LocalScale = new Vector2(outer.X == 0 ? 0 : value.X / outer.X, outer.Y == 0 ? 0 : value.Y / outer.Y);
        }
    }

    /// <summary>From this object's space to the world.</summary>
    public Matrix3x2 WorldMatrix
    {
        get
        {
            if (isPlaceStale)
                ComputePlace();
            return worldMatrix;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    /// <summary>
    /// Gives zero when the matrix has no inverse, as when a scale on the way up is 0.
    /// </summary>
    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(WorldMatrix, out Matrix3x2 inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    internal void MarkPlaceChanged()
    {
        // Whoever reads a child's place computes its parents first: below a stale object all are stale.
        if (isPlaceStale)
            return;
        isPlaceStale = true;
        // Rises once per stale spell: two moves with no read of the world place between them count
        // as one.
        PlaceVersion++;
        foreach (SceneObject child in children)
            child.MarkPlaceChanged();
    }

    private void ComputePlace()
    {
        Vector3 position = LocalPosition;
        (float sin, float cos) = localRotation == 0 ? (0, 1) : MathF.SinCos(localRotation * (MathF.PI / 180));
        var own = new Matrix3x2(
            cos * localScale.X, sin * localScale.X,
            -sin * localScale.Y, cos * localScale.Y,
            position.X, position.Y);
        // Vectors are rows here, so the left matrix acts first: the object's own placement, then
        // the parent's.
        worldMatrix = parent is null ? own : own * parent.WorldMatrix;
        // Takes the parent's field directly, which is fresh only because parent.WorldMatrix was
        // read just before; keep that order.
        worldZ = position.Z + (parent?.worldZ ?? 0);
        isPlaceStale = false;
    }
}
