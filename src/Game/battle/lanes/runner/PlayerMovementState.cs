/*
 * Names the runner's movements; PlayerMotionController starts with the zero value, NormalRunning.
 */
namespace Game;

public enum PlayerMovementState
{
    NormalRunning = 0,
    Jumping = 1,
    Idle = 2,
    Landing = 3,
}
