/*
 * Builds one speech bubble and keeps its pictures in step with who is speaking. AddTo lays out the
 * sheet and hands back the component; the caller then names the speaker, may put a portrait of its
 * own over that, and types into contentText. The default icons are borrowed from
 * AddressableSpriteLoader, at most one address at a time, and given back when another picture
 * replaces them or the bubble is destroyed. Call SetSpeaker before SetPortrait, for it puts the
 * default icon back.
 */
namespace Narrative;

/// <summary>One speaker's bubble: portrait, medallion, name and line.</summary>
public sealed class NarrativeDialogueSlotCtrl : Component
{
    public const string DefaultPlayerName = "你";
    public const string DefaultPlayerIconAddress = "icon_player_default";
    public const string DefaultNpcIconAddress = "icon_npc_default";

    private const float Width = 1152;
    private const float Height = 400;
    /// <summary>
    /// The bubble's height of 400 and a gap of 60, so that receding bubbles do not overlap.
    /// </summary>
    private const float Pitch = 460;
    private const float MoveSeconds = 0.22f;

    private static readonly Color OlderTint = new(0.6f, 0.6f, 0.6f);

    public Image characterIcon = null!;
    public Label nameText = null!;
    public Label contentText = null!;
    public SceneObject nextMark = null!;

    private Image medallion = null!;
    private Image[] pictures = [];
    private Vector2 rest;
    /// <summary>
    /// The address to give back to the loader; null while nothing is borrowed.
    /// </summary>
    private string? acquiredIconAddress;

    /// <param name="top">Where the newest bubble stands on the page.</param>
    public static NarrativeDialogueSlotCtrl AddTo(SceneObject page, bool isLeft, float top)
    {
        SceneObject root = page.Box("Bubble", (24, top, Width, Height));
        SceneObject sheet = root.Trim("Parchment", Zone.Whole, "ui/parchment").Object;
        sheet.Add<RiseIn>();
        // The portrait stands 172 from the speaker's edge, at x 172 or 980. The words are 746 wide
        // and take the other side: 330 to 1076 on the left, 76 to 822 on the right.
        float portrait = isLeft ? 172 : Width - 172;
        float words = isLeft ? 330 : 76;
        SceneObject plate = sheet.Trim("NamePlate", (words - 10, -26, 260, 76), "ui/wax-plate").Object;
        return root.Add<NarrativeDialogueSlotCtrl>(bubble =>
        {
            bubble.rest = root.Rect!.AnchoredPosition;
            bubble.characterIcon = sheet.Picture("Portrait", Zone.Around(portrait, 192, 230, 230));
            bubble.medallion = sheet.Picture("Medallion", Zone.Around(portrait, 192, 230, 230));
            // Gathered before the next mark is added, so Recede never tints the mark.
            bubble.pictures = [.. sheet.GetAllInChildren<Image>()];
            bubble.nameText = plate.Label("Name", Zone.Inset(12, 0, 12, 0), Lettering.Name.Shadowed().Centered.OnOneLine.Shrinking);
            bubble.contentText = sheet.Label("Line", (words, 80, 746, 270), Lettering.Story.At(44).FromTop.Shrinking);
            bubble.nextMark = NextMark.AddTo(sheet, new Vector2(-84, 60));
        });
    }

    /// <summary>A speaker with a medallion of their own shows it in place of the default portrait.</summary>
    public void SetSpeaker(string speaker)
    {
        nameText.Text = speaker;
        nameText.Object.Parent!.Active = speaker != "";
        ShowMedallion(speaker == DefaultPlayerName ? null : Sprites.Find($"speaker/{speaker}"));
        SetCharacterIcon(speaker);
    }

    public void SetCharacterIcon(string speaker)
    {
        string address = speaker == DefaultPlayerName ? DefaultPlayerIconAddress : DefaultNpcIconAddress;
        // Two speakers without the player's name share one address, so going from one to the other
        // neither releases nor loads anything.
        if (address == acquiredIconAddress)
            return;
        ReleaseIcon();
        acquiredIconAddress = address;
        AddressableSpriteLoader.Instance.AcquireAsync(address, ShowPortrait);
    }

    /// <summary>A portrait of the caller's own, in place of the speaker's.</summary>
    public void SetPortrait(Sprite portrait)
    {
        // This also clears the address, without which a later SetSpeaker would take the default
        // icon for still shown and skip it.
        ReleaseIcon();
        // A medallion left from SetSpeaker would keep characterIcon disabled and the new portrait
        // unseen.
        ShowMedallion(null);
        ShowPortrait(portrait);
    }

    /// <summary>Moves up and darkens to make way for so many bubbles that have spoken since.</summary>
    public void Recede(int newer)
    {
        // Counted from rest and not from the present place, so repeated calls do not add up: 2
        // newer bubbles mean 920 from rest, and 0 brings it back.
        Object.Rect!.MoveAnchoredTo(rest + new Vector2(0, newer * Pitch), MoveSeconds).Unscaled();
        // Were it faded, the numbers of a fight would shine through its words.
        foreach (Image picture in pictures)
            picture.ColorTo(newer == 0 ? Color.White : OlderTint, MoveSeconds).Unscaled();
    }

    protected override void OnDestroyed() => ReleaseIcon();

    private void ShowPortrait(Sprite? portrait) => characterIcon.Show(portrait);

    private void ShowMedallion(Sprite? own)
    {
        medallion.Show(own);
        characterIcon.Enabled = own is null;
    }

    /// <summary>
    /// Release gets the same address and callback as AcquireAsync did. Clearing the address makes a
    /// second call do nothing.
    /// </summary>
    private void ReleaseIcon()
    {
        if (acquiredIconAddress is not null)
            AddressableSpriteLoader.Instance.Release(acquiredIconAddress, ShowPortrait);
        acquiredIconAddress = null;
    }
}
