namespace Game;

/// <summary>One condition in the row under an enemy's bar: its coin, and its count where it has one.</summary>
public sealed class EnemySlotUICtrl : Component
{
    public const int NoCountdown = -1;

    public Button button = null!;
    public Image icon = null!;
    public Label countdownText = null!;

    public static EnemySlotUICtrl Create(SceneObject row, Action tapped)
    {
        Image coin = row.Picture("Status", (0, 0, 78, 78));
        return coin.Object.Add<EnemySlotUICtrl>(slot =>
        {
            slot.icon = coin;
            slot.button = coin.Object.AsButton(tapped).Sounding("UI_Click_Small");
            slot.countdownText = coin.Object.Pill("Count", (47, 47, 40, 40));
        });
    }

    public void SetStatusSlot(string? iconName, int countdownValue = NoCountdown) =>
        SetStatusSlot(iconName is null ? null : Sprites.Get(iconName), countdownValue);

    /// <summary>Without a picture it keeps the one it has. A debt is a count below 0.</summary>
    public void SetStatusSlot(Sprite? iconSprite, int countdownValue = NoCountdown)
    {
        icon.Sprite = iconSprite ?? icon.Sprite;
        if (countdownValue != NoCountdown)
            SetCountdownBadge(countdownValue);
        else
            HideCountdownBadge();
    }

    public void SetCountdownBadge(int value)
    {
        countdownText.Text = $"{value}";
        countdownText.Object.Parent!.Active = true;
    }

    public void HideCountdownBadge() => countdownText.Object.Parent!.Active = false;
}
