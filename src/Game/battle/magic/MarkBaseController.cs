/*
 * Base of the things that the player taps on the ground. A tap selects the mark, stops further
 * clicks on marks and sends the runner off; on arrival the subclass's PlayAsync does the actual
 * work. BuildLook prepares the picture for a subclass's template, and OnStart colours it once the
 * mark's own colour is set.
 */
namespace Game;

/// <summary>Something on the ground that the player walks to and plays.</summary>
public abstract class MarkBaseController : Component, IClickableObject
{
    private const float Reach = 0.1f;
    private const float PictureWidth = 0.85f;

    public ColorType colorType;
    public bool selected;

    public virtual void OnObjectClicked()
    {
        // Nothing in this class clears the flag, so repeated taps cannot start a second walk.
        if (selected)
            return;
        selected = true;
        AudioManager.PlaySfx("SFX_Mark_Click");
        MarkDeckService.Instance.DisableMarkClick();
        WalkAndPlayAsync().Forget();
    }

    public void RemoveObject()
    {
        if (selected)
            OnObjectFadeOutSelected();
        else
            OnObjectFadeOut();
    }

    public virtual void OnObjectFadeOut() { }

    public virtual void OnObjectFadeOutSelected() { }

    /// <summary>The player has arrived.</summary>
    protected abstract Task PlayAsync();

    /// <summary>A coloured ground with a picture on it, which takes taps.</summary>
    protected static void BuildLook<TLook>(SceneObject root, Sprite? picture) where TLook : DungeonDropChoiceShow, new()
    {
        root.Add<CircleCollider>().Radius = MarkPose.Diameter / 2;
        root.Add<TLook>(look =>
        {
            // The colour is not known yet in a template; OnStart replaces this ground.
            look.background = root.At("Face").Show(DungeonDropChoiceShow.GetBackgroundByColor(ColorType.None), LaneOrder.Pickups);
            look.contentSprite = root.At("Picture").Show(picture, LaneOrder.Pickups + 1);
            look.highlight = root.At("Highlight").Show(Sprites.Get("ui/glow"), LaneOrder.Pickups - 1).Object;
            look.CloseHighlight();
        });
    }

    protected override void OnStart()
    {
        if (Object.Get<DungeonDropChoiceShow>() is not { } look)
            return;
        look.background.Sprite = DungeonDropChoiceShow.GetBackgroundByColor(colorType);
        // Fits the picture to a width of 0.85: one that is 1.7 wide is scaled by 0.5. Without a
        // sprite there is no width to divide by.
        if (look.contentSprite.Sprite is { } picture)
            look.contentSprite.Object.LocalScale = new Vector2(PictureWidth / picture.Size.X);
    }

    private async Task WalkAndPlayAsync()
    {
        PlayerController player = PlayerController.Instance;
        if (Object.Get<DungeonDropChoiceShow>() is { } look)
            look.OpenHighlight();
        if (player.playerTransform.Get<RunnerBody>() is { } body)
            body.Errand = Object;
        await player.PlayerMoveAsync(Object.Position);
        // The wait also ends when the mark or the player is gone, since the distance might then
        // never be reached. The check below tells that from an arrival.
        await Time.Until(() => !IsRunning || player == null
            || Vector2.Distance(player.playerTransform.Position2, Object.Position2) <= Reach);
        if (IsRunning && player != null)
            await PlayAsync();
    }
}
