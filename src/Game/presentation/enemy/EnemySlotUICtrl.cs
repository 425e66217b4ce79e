namespace Game;

/// <summary>One condition in the row under an enemy's bar: its coin, and its count where it has one.</summary>
public sealed class EnemySlotUICtrl : Component
{
    public Button button = null!;
    public Image icon = null!;
    public Label countdownText = null!;

    public static EnemySlotUICtrl Create(SceneObject row, Action tapped)
    {
        Image coin = row.Picture("Status", (0, 0, 78, 78));
        coin.RaycastTarget = true;
        return coin.Object.Add<EnemySlotUICtrl>(slot =>
            (slot.icon, slot.button, slot.countdownText) = (coin, coin.Object.AsButton(tapped), coin.Object.Pill("Count", (47, 47, 40, 40))));
    }

    /// <summary>A count below 0 is none.</summary>
    public void SetStatusSlot(string? iconName, int countdownValue = -1)
    {
        if (iconName is not null)
            icon.Sprite = Sprites.Get(iconName);
        (countdownText.Object.Parent!.Active, countdownText.Text) = (countdownValue >= 0, $"{countdownValue}");
    }
}
