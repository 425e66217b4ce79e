namespace Game;

/// <summary>An <see cref="IClickableObject"/> that can be held as well; it is then clicked on release instead of on the press.</summary>
public interface ILongPressClickable
{
    void OnLongPressStart();

    void OnLongPressEnd();
}
