namespace Game;

/// <summary>A door in the world. It only reports its tap: rooms are picked by their cards.</summary>
public sealed class RoomSelectClickCtrl : Component, IClickableObject
{
    public int index;

    public void OnObjectClicked() => Log.Info($"ChooseRoom: {index}");
}
