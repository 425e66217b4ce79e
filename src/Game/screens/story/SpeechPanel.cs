using System.Collections;

namespace Narrative;

/// <summary>Types lines out in real time. A tap anywhere, or the space bar, first shows the whole line and then goes on.</summary>
public abstract class SpeechPanel : BasePanel
{
    public const string NextButton = "SpeechNext";
    public const string SkipButton = "SpeechSkip";

    private const int CharactersPerSound = 3;
    private const int MostStrandedCharacters = 3;
    private const string ClauseEnds = "，。：；？！";

    /// <summary>How far a tap may slip, in pixels of the canvas.</summary>
    private const float MostSlip = 100;

    private bool wasTapped;

    /// <summary>The card on which the line stands.</summary>
    private SceneObject? card;

    /// <summary>What is being said, whole.</summary>
    public string Line { get; private set; } = "";

    /// <summary>The line is complete and a tap anywhere goes on.</summary>
    public bool IsWaitingForTap { get; private set; }

    protected bool IsSkipped { get; private set; }

    /// <summary>Counts as a tap in each frame in which it holds.</summary>
    protected virtual bool IsHurried => App.Current.Keyboard.WentDown(Key.Space);

    public void SkipSequence()
    {
        AudioManager.PlaySfx("UI_Cancel", volumeScale: 0.5f);
        IsSkipped = true;
    }

    protected override void OnEnabled() => World.Block(this);

    protected override void OnDisabled() => World.Unblock(this);

    protected override void OnStep() => wasTapped |= IsHurried;

    /// <summary>A veil that takes every tap.</summary>
    protected Image AddNextButton(SceneObject page, float strength)
    {
        Image veil = page.Veil(strength, () => wasTapped = true);
        veil.Object.Name = NextButton;
        veil.Object.Add<StrayDrag>(drag => drag.Ended = HearDrag);
        return veil;
    }

    /// <summary>It stands below the corner in which the houses have their close button.</summary>
    protected void AddSkipButton(SceneObject page) =>
        page.GlassButton(SkipButton, (976, 212, 188, 76), "跳过", SkipSequence).Sounding("").Object.Add<CanvasGroup>().Alpha = 0.8f;

    /// <summary>Plays the steps, and closes the panel after them even if they fail.</summary>
    /// <returns>False when the panel was taken away before their end.</returns>
    protected async Task<bool> PlayToEndAsync(IEnumerator steps)
    {
        await StartRoutine(steps);
        if (!IsRunning || IsDestroyed)
            return false;
        ClosePanel();
        return true;
    }

    protected IEnumerator CoTypewriter(Label label, string text, float charactersPerSecond)
    {
        Line = text;
        card = label.Object.Parent;
        label.Text = WithoutStrandedEnd(label, text);
        wasTapped = false;
        label.MaxVisibleCharacters = int.MaxValue;
        int count = label.Characters.Length;
        float interval = 1 / MathF.Max(1, charactersPerSecond);
        for (int shown = 0; shown < count && !wasTapped && !IsSkipped; shown++)
        {
            label.MaxVisibleCharacters = shown + 1;
            if (shown % CharactersPerSound == 0)
                AudioManager.PlaySfx("SFX_Typewriter", volumeScale: 0.3f);
            for (float elapsed = 0; elapsed < interval && !wasTapped && !IsSkipped; elapsed += Time.UnscaledDelta)
                yield return null;
        }
        label.MaxVisibleCharacters = int.MaxValue;
    }

    protected IEnumerator CoWaitForTap(SceneObject nextMark)
    {
        wasTapped = false;
        IsWaitingForTap = nextMark.Active = true;
        while (!wasTapped && !IsSkipped)
            yield return null;
        IsWaitingForTap = nextMark.Active = false;
        if (wasTapped)
            AudioManager.PlaySfx("UI_Click_Small", volumeScale: 0.5f);
    }

    /// <summary>A drag is meant for what lies behind the speech: it passes no line by, and the card says so.</summary>
    private void HearDrag(float length)
    {
        if (length < MostSlip * Object.CanvasScale())
        {
            wasTapped = true;
            return;
        }
        AudioManager.PlaySfx("UI_Error", volumeScale: 0.35f);
        if (card != null)
            StartRoutine(UITrembleEffect.TrembleDecayRealtime(card, intensity: 14, duration: 0.3f));
    }

    /// <summary>
    /// Where a character or two would stand alone on the last line, a line ends with a clause instead: the one that leaves no line short.
    /// </summary>
    public static string WithoutStrandedEnd(Label label, string text)
    {
        string body = text[..Math.Max(0, text.Length - MostStrandedCharacters)];
        float height = HeightOf(text);
        if (HeightOf(body) == height)
            return text;
        return Enumerable.Range(1, body.Length)
            .Where(at => ClauseEnds.Contains(body[at - 1]))
            .Select(at => text.Insert(at, "\n"))
            .Where(broken => HeightOf(broken) == height)
            .MaxBy(ShortestLineOf) ?? text;

        float HeightOf(string words) => label.PreferredSize(words, label.Rect.Width).Y;

        float ShortestLineOf(string words)
        {
            label.Text = words;
            float shortest = float.PositiveInfinity;
            foreach (TextLine line in label.Lines)
                shortest = MathF.Min(shortest, line.Box.Width);
            return shortest;
        }
    }
}
