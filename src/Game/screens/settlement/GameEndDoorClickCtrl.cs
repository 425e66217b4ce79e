namespace Game;

/// <summary>A door in the world that ends the run as a win when it is tapped.</summary>
public sealed class GameEndDoorClickCtrl : Component, IClickableObject
{
    public void OnObjectClicked() => GameManager.Instance.PlayerWin();
}
