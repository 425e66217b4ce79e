/*
 * Keeps the chosen lane and whether the runner stands on the road. goLeft and goRight ask the
 * rails for a lane and start a hop; RunnerBody reads targetPosition at each step and glides there.
 * RailSystemSensor hands over the road under the feet and then calls Land, which ends the hop.
 * Until a road has been handed over, moves do nothing.
 */
namespace Game;

/// <summary>Chooses the runner's lane. The <see cref="RunnerBody"/> above it gets there.</summary>
public sealed class PlayerMoveController : GameManagerBase<PlayerMoveController>
{
    private const float RescueHeight = 1.2f;
    private const float HopVelocity = 8;

    public readonly EventTriggerPool<int> triggerMovePool = new();
    public RailSystem? railSystem;

    public int currentLineIndex { get; private set; }

    public bool isGrounded { get; private set; }

    public Vector3 targetPosition { get; private set; }

    public RunnerBody rb { get; private set; } = null!;

    public void goLeft(int lanes) => Move(-lanes);

    public void goRight(int lanes) => Move(lanes);

    public void setRailSystemByCollider(Collider ground)
    {
        if (ground.Object.GetInParents<RailSystem>() is not { } rails)
            return;
        railSystem = rails;
        // The lane is asked for again, as the new rails may place or limit it differently.
        Choose(rails, currentLineIndex);
    }

    /// <summary>The runner's feet have touched the road.</summary>
    public void Land()
    {
        rb.Velocity = 0;
        // Further touches of the road while standing must not play the landing again.
        if (isGrounded)
            return;
        isGrounded = true;
        PlayerMotionController.Instance.MoveLanding();
    }

    public void checkHeight()
    {
        if (rb.Height >= RunnerBody.RestHeight)
            return;
        rb.Velocity = 0;
        // At 1.2 the body is no longer down, so it falls the last 0.2 by itself.
        rb.Height = RescueHeight;
    }

    public void resetlineIndex()
    {
        currentLineIndex = 0;
        targetPosition = Vector3.Zero;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        rb = Object.GetInParents<RunnerBody>()!;
    }

    private void Move(int lanes)
    {
        if (railSystem == null)
            return;
        Choose(railSystem, currentLineIndex + lanes);
        Hop();
        triggerMovePool.InvokeTriggers(1).Forget();
    }

    private void Choose(RailSystem rails, int lane)
    {
        // The rails have the last word: the index they return is kept, not the one asked for.
        currentLineIndex = rails.getPossibleLineIndex(lane);
        targetPosition = rails.getTargetTransformByIndex(currentLineIndex);
    }

    private void Hop()
    {
        AudioManager.PlaySfx("UI_Click_Small");
        // In the air the lane still changes, but no second jump starts.
        if (!isGrounded)
            return;
        isGrounded = false;
        // Against a gravity of 60, a velocity of 8 lifts the runner by about 0.53 for some 0.27
        // seconds.
        rb.Velocity = HopVelocity;
        PlayerMotionController.Instance.MoveJumping();
    }
}
