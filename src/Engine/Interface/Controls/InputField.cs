using System.Text;

namespace Engine;

/// <summary>
/// One line of text that the player types. Put its label under a <see cref="RectMask"/>: a long text slides to keep the caret in view.
/// </summary>
public sealed partial class InputField : Control
{
    /// <summary>Whole signs, so that no edit splits a pair of surrogates.</summary>
    private readonly List<Rune> signs = [];
    private string text = "";
    private string textAtFocus = "";
    private int caret;
    private bool isAllSelected;
    private Image? caretImage;
    private float caretMovedAt;

    public Label Label { get; set; } = null!;

    /// <summary>Active while there is no text.</summary>
    public SceneObject? Placeholder { get; set; }

    /// <summary>How many signs the player may type; any number when 0.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>Which signs the player may type, such as <see cref="Rune.IsDigit"/>; all printable ones when absent.</summary>
    public Func<Rune, bool>? Accepts { get; set; }

    /// <summary>Shows dots, and gives nothing to the clipboard.</summary>
    public bool IsSecret { get; set; }

    public string Text
    {
        get => text;
        set
        {
            string before = text;
            SetWithoutNotify(value);
            if (IsCreated && text != before)
                Guard.Run(Changed, text);
        }
    }

    public Action<string>? Changed { get; set; }

    /// <summary>Told when the player presses Enter.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Told when it stops taking text, for whatever reason.</summary>
    public Action<string>? EditingEnded { get; set; }

    /// <summary>It takes what is typed; <see cref="Control.Select"/> makes it so.</summary>
    public bool IsFocused { get; private set; }

    public void SetWithoutNotify(string value)
    {
        signs.Clear();
        signs.AddRange(value.EnumerateRunes());
        text = value;
        caret = signs.Count;
        isAllSelected = false;
        Show();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (IsFocused)
            MoveCaret(SignAt(pointer.Position));
    }

    protected internal override void OnStep()
    {
        if (IsFocused && !CanBeUsed)
            Leave();
        IReadOnlyList<KeyboardChange> changes = App.Current.Keyboard.Changes;
        for (int i = 0; i < changes.Count && IsFocused; i++)
            Take(changes[i]);
        if (IsFocused)
            ShowCaret();
    }

    internal override void BeganRunning()
    {
        base.BeganRunning();
        Show();
    }

    internal override void SelectionChanged(bool isSelected)
    {
        base.SelectionChanged(isSelected);
        App.Current.Keyboard.IsWanted = IsFocused = isSelected;
        isAllSelected = false;
        if (isSelected)
        {
            textAtFocus = text;
            MoveCaret(signs.Count);
            return;
        }
        HideCaret();
        Guard.Run(EditingEnded, text);
    }

    private static void Leave() => App.Current.Interface.Select(null);

    private void Take(KeyboardChange change)
    {
        switch (change.Key)
        {
            case Key.None:
                Insert(change.Text);
                break;
            case Key.Paste:
                Insert(App.Current.Device.Clipboard);
                break;
            case Key.Backspace or Key.Delete:
                Remove(change.Key == Key.Backspace ? caret - 1 : caret);
                break;
            case Key.Left or Key.Right:
                MoveCaret(caret + (change.Key == Key.Left ? -1 : 1));
                break;
            case Key.Home or Key.End:
                MoveCaret(change.Key == Key.Home ? 0 : signs.Count);
                break;
            case Key.SelectAll:
                isAllSelected = signs.Count > 0;
                break;
            case Key.Copy or Key.Cut when isAllSelected && !IsSecret:
                App.Current.Device.Clipboard = text;
                if (change.Key == Key.Cut)
                    Remove(0);
                break;
            case Key.Enter:
                Leave();
                Guard.Run(Submitted, text);
                break;
            case Key.Escape:
                Text = textAtFocus;
                Leave();
                break;
        }
    }

    private void Insert(string typed)
    {
        DropSelection();
        foreach (Rune sign in typed.EnumerateRunes())
        {
            if (!Rune.IsControl(sign) && Accepts?.Invoke(sign) != false && (CharacterLimit <= 0 || signs.Count < CharacterLimit))
                signs.Insert(caret++, sign);
        }
        Edited(caret);
    }

    private void Remove(int index)
    {
        if (!DropSelection() && index >= 0 && index < signs.Count)
            signs.RemoveAt(index);
        Edited(index);
    }

    private bool DropSelection()
    {
        if (!isAllSelected)
            return false;
        signs.Clear();
        caret = 0;
        return true;
    }

    private void Edited(int newCaret)
    {
        string before = text;
        text = string.Concat(signs);
        MoveCaret(newCaret);
        Show();
        if (text != before)
            Guard.Run(Changed, text);
    }

    private void MoveCaret(int to)
    {
        caret = Math.Clamp(to, 0, signs.Count);
        isAllSelected = false;
        caretMovedAt = Time.UnscaledNow;
    }
}
