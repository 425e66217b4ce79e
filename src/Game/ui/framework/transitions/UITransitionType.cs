/*
 * Keys by which UITransitionManager registers and finds its cover effects.
 */
namespace Game;

public enum UITransitionType
{
    Fade = 0,
    Animation = 1,
    Shader = 2,
    Shader_DiagonalWipe = 3,
    Particle = 4,
}
