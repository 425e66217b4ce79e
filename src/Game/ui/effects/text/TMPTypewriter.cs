namespace UIEffects;

/// <summary>Types a text out character by character. A cancelled one stays as far as it has come.</summary>
public sealed class TMPTypewriter : TextPlayback
{
    public const float DefaultCharactersPerSecond = 35;

    /// <summary>The label on the same object when none is set.</summary>
    public Label? Target
    {
        get => field != null ? field : Object.Get<Label>();
        set;
    }

    public float CharactersPerSecond
    {
        get;
        set => field = MathF.Max(1, value);
    } = DefaultCharactersPerSecond;

    private float SecondsPerCharacter => MathF.Max(1, MathF.Round(1000 / CharactersPerSecond, MidpointRounding.ToEven)) / 1000;

    public Task PlayAsync(string? fullText)
    {
        Reset();
        if (Target is not { } label)
            return Task.CompletedTask;
        label.Text = fullText ?? "";
        label.MaxVisibleCharacters = int.MaxValue;
        int count = label.Characters.Length;
        if (count == 0)
            return Task.CompletedTask;
        return Play(count * SecondsPerCharacter, Show).BoundTo(label).Completion;

        void Show(float progress) => label.MaxVisibleCharacters = progress < 1 ? 1 + (int)(progress * count) : int.MaxValue;
    }
}
