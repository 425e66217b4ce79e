namespace Engine;

/// <summary>Shows one of its options; a tap opens the list of all, over everything else on its canvas.</summary>
public sealed class Dropdown : Control, IPointerClick
{
    private const int ListOrder = 30000;

    /// <summary>Far more than any canvas measures.</summary>
    private const float Everywhere = 20000;

    private int value;
    private SceneObject? open;

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
            SetWithoutNotify(this.value);
        }
    } = [];

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get => value;
        set
        {
            int before = this.value;
            SetWithoutNotify(value);
            if (IsCreated && this.value != before)
                Guard.Run(Changed, this.value);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption { get; set; }

    /// <summary>
    /// An inactive child that is copied to open the list. It holds one button with a label, which is copied for each option.
    /// </summary>
    public SceneObject List { get; set; } = null!;

    public Action<int>? Changed { get; set; }

    public bool IsOpen => open != null;

    public void SetWithoutNotify(int option)
    {
        value = Math.Clamp(option, 0, Math.Max(0, Options.Count - 1));
        if (Caption != null)
            Caption.Text = Options.Count > 0 ? Options[value] : "";
    }

    public void OnPointerClick(PointerEvent pointer) => Open();

    public void Open()
    {
        if (IsOpen || !CanBeUsed || Options.Count == 0)
            return;
        // Beside the masks that may lie above it, not below them.
        Canvas root = Object.RootCanvas()!;
        open = root.Object.Layer("Open List");
        open.Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.SortingLayer = root.SortingLayer;
            canvas.Order = ListOrder;
        });
        SceneObject blocker = open.Box("Blocker", -Everywhere, -Everywhere, 2 * Everywhere, 2 * Everywhere);
        blocker.Add<Image>(image => image.Color = Color.Clear);
        blocker.Add<Button>(button => button.Clicked = Close);
        SceneObject list = List.Copy(List.Parent);
        Vector2 size = list.Rect!.Size;
        list.Rect.AnchorMin = list.Rect.AnchorMax;
        list.Rect.Size = size;
        list.Position = List.Position;
        list.SetParent(open);
        Fill(list.GetInChildren<Button>(includeInactive: true)!.Object);
        list.Active = true;
    }

    public void Close()
    {
        if (open != null)
            open.Destroy();
    }

    internal override void BeganRunning()
    {
        base.BeganRunning();
        SetWithoutNotify(value);
    }

    internal override void CeasedRunning()
    {
        base.CeasedRunning();
        Close();
    }

    private void Fill(SceneObject pattern)
    {
        foreach ((int number, string option) in Options.Index())
        {
            SceneObject item = pattern.Copy(pattern.Parent);
            item.Name = option;
            item.GetInChildren<Label>(includeInactive: true)!.Text = option;
            item.Get<Button>()!.Clicked = () =>
            {
                Close();
                Value = number;
            };
        }
        pattern.Destroy();
    }
}
