namespace Game;

/// <summary>
/// How a mark's picture sits on its object. The rules move marks at once; the picture springs after them, grows in the
/// hand that holds it and leans into its way. It runs on unscaled time, as everything that answers a finger does.
/// </summary>
public sealed class MarkPose : Component
{
    /// <summary>In world units, as it lies in the hand.</summary>
    public const float Diameter = 1.54f;

    private const float HeldSize = 1.72f / Diameter;
    private const float SlottedSize = 1.8f / Diameter;
    private const float HoverGrowth = 1.04f;
    private const float HeldTilt = 7;
    private const float GlideRate = 22;
    private const float Stiffness = 620;
    private const float Damping = 27;
    private const float LongestStep = 1 / 120f;

    private Vector2 offset;
    private float size = 1;
    private float sizeSpeed;
    private float tilt;

    public bool IsHeld { get; set; }

    public bool IsSlotted { get; set; }

    /// <summary>The mouse points at it.</summary>
    public bool IsHovered { get; set; }

    /// <summary>Degrees by which a held mark leans beyond its usual tilt.</summary>
    public float Lean { get; set; }

    /// <summary>Below 1 in a crowded hand.</summary>
    public float HandSize { get; set; } = 1;

    public bool IsAtRest => offset == Vector2.Zero && size == TargetSize && tilt == TargetTilt;

    private float TargetSize => IsHeld ? HeldSize : (IsSlotted ? SlottedSize : HandSize) * (IsHovered ? HoverGrowth : 1);

    private float TargetTilt => IsHeld ? HeldTilt + Lean : 0;

    /// <summary>The object is about to jump: the picture stays this far from it.</summary>
    public void StayBehind(Vector2 by)
    {
        offset += by;
        Object.LocalPosition = new Vector3(offset, 0);
    }

    /// <summary>Sets its size swinging: a positive kick swells it, a negative one presses it in.</summary>
    public void Kick(float speed)
    {
        sizeSpeed += speed;
        size += speed * LongestStep;
    }

    protected override void OnLateStep()
    {
        if (IsAtRest)
            return;
        float seconds = MathF.Min(Time.UnscaledDelta, 0.1f);
        float left = MathF.Exp(-GlideRate * seconds);
        offset = offset.LengthSquared() < 1e-5f ? Vector2.Zero : offset * left;
        tilt = MathF.Abs(tilt - TargetTilt) < 0.05f ? TargetTilt : float.Lerp(TargetTilt, tilt, left);
        Swing(seconds);
        Object.LocalPosition = new Vector3(offset, 0);
        Object.LocalRotation = tilt;
        Object.LocalScale = new Vector2(size);
    }

    private void Swing(float seconds)
    {
        for (; seconds > 0; seconds -= LongestStep)
        {
            float step = MathF.Min(seconds, LongestStep);
            sizeSpeed += ((TargetSize - size) * Stiffness - sizeSpeed * Damping) * step;
            size += sizeSpeed * step;
        }
        if (MathF.Abs(size - TargetSize) < 0.002f && MathF.Abs(sizeSpeed) < 0.05f)
        {
            size = TargetSize;
            sizeSpeed = 0;
        }
    }
}
