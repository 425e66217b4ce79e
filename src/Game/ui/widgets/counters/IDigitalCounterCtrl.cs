/*
 * Lets a counter take a value at once or with animation.
 */
namespace Game;

public interface IDigitalCounterCtrl
{
    void SetValueImmediate(float value);

    void SetValueAnimate(float value);
}
