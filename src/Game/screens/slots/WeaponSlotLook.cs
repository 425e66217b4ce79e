namespace WeaponSystem;

/// <summary>The brass socket of a slot: empty, inviting a dragged mark, taking it in, locked.</summary>
public sealed class WeaponSlotLook : Component
{
    public const int SocketOrder = 10;

    private const int ContributionOrder = 55;
    private const float GhostAlpha = 0.55f;

    private static readonly Lettering LevelLettering = Lettering.Number.At(30).Outlined(3).In(Palette.Brass300);

    private static readonly ParticlePreset Settling = new(
        0.4f,
        new(Shape.Ring, 1, Size: 1.9f, Life: 0.35f) { Growth = 1.9f },
        new(Shape.Dot, 12, Size: 0.2f, Life: (0.2f, 0.4f)) { Radius = 0.95f, Speed = (3, 6), Drag = 6, Aspect = 0.4f, FacesMotion = true });

    /// <summary>From the mark to where its words rise, in pixels of the canvas.</summary>
    public Vector2 popupOffset = new(0, 270);
    public SceneObject socket = null!;

    /// <summary>The print in the well; a mark covers it.</summary>
    public SceneObject emptyState = null!;
    public SceneObject lockedIndicator = null!;
    public SceneObject highlightEffect = null!;
    public SpriteRenderer dropHighlight = null!;
    public DungeonDropNumberShow ghost = null!;
    public WorldText levelText = null!;
    public WorldText contributionText = null!;
    public ParticleEffect sparks = null!;

    public static WeaponSlotLook Build(SceneObject slot) => slot.Add<WeaponSlotLook>(look =>
    {
        // The collider is the socket's, not the slot's: it must not catch the presses that are meant for the mark in it.
        SceneObject socket = look.socket = slot.At("Socket");
        socket.Add<CircleCollider>(touch => touch.Radius = 1.4f);
        socket.Show(Sprites.Get("fight/socket"), SocketOrder);
        look.emptyState = socket.At("Empty").Show(Sprites.Get("fight/socket/empty"), SocketOrder + 1).Object;
        look.highlightEffect = socket.At("Highlight").Show(Sprites.Get("fight/socket/rim"), SocketOrder + 2).Object;
        look.dropHighlight = socket.At("DropHighlight").Show(Sprites.Get("fight/socket/glow"), SocketOrder - 1);
        look.lockedIndicator = socket.At("Locked").Show(Sprites.Get("fight/socket/locked"), 60).Object;
        look.levelText = socket.At("Level", -1.1f, -1.2f).At("Text").Print("", LevelLettering, SocketOrder + 3);
        SceneObject plate = slot.At("Contribution", -1.2f, 0.9f);
        plate.Show(null, ContributionOrder);
        look.contributionText = plate.At("Text").Print("", Lettering.Number.At(40).Outlined(3).In(Palette.Gain), ContributionOrder + 1);
        look.sparks = slot.At("Sparks").Add<ParticleEffect>(effect =>
        {
            effect.Preset = Settling;
            effect.Order = 40;
            effect.IsUnscaled = true;
        });

        SceneObject ghost = socket.At("Ghost");
        look.ghost = DungeonDropNumberShow.AddTo(ghost);
        look.ghost.sortingGroup.Order = SocketOrder + 3;
        ghost.LocalScale = new Vector2(1.76f / MarkPose.Diameter);
        look.dropHighlight.Color = Color.White.WithAlpha(0);
        plate.Active = ghost.Active = look.highlightEffect.Active = look.lockedIndicator.Active = look.dropHighlight.Enabled = false;
    });

    public bool IsInviting { get; private set; }

    public void Show(WeaponSlot slot)
    {
        lockedIndicator.Active = slot.isLocked;
        levelText.Text = $"Lv.{slot.level}";
    }

    /// <summary>What the mark will add to the player's blow; the plate is hidden without a text.</summary>
    public void ShowContribution(string text)
    {
        const int DigitWidth = 25;
        SceneObject plate = contributionText.Object.Parent!;
        plate.Active = text != "";
        plate.Get<SpriteRenderer>()!.Sprite = Sprites.Get("ui/pill", DigitWidth * Math.Max(4, text.Length + 1), 52);
        contributionText.Text = text;
    }

    /// <summary>Lights up for a dragged mark, and shows how it would look in the well.</summary>
    public void Invite(MistNumber? mark)
    {
        AudioManager.PlaySfx("UI_Click_Small", 0, 0.4f);
        Light(true);
        if (mark == null)
            return;
        ghost.Object.Active = true;
        emptyState.Active = false;
        ghost.SetMistNumber(
            mark.itemMarkSO?.imageUI, mark.markType, mark.colorType, WeaponSlotUICtrl.GetRuntimeMarkValue(mark),
            NumberEffect.Default, null, mark.isVisible);
        foreach (Visual part in ghost.Object.GetAllInChildren<Visual>())
            part.Color = part.Color.WithAlpha(GhostAlpha);
    }

    public void StopInviting()
    {
        ghost.Object.Active = false;
        emptyState.Active = true;
        if (IsInviting)
            Light(false);
    }

    /// <summary>A mark has been pressed in.</summary>
    public void Receive(MistNumber mark)
    {
        sparks.Color = mark.isVisible ? DungeonDropNumberShow.GetDisplayColor(mark.colorType) : Color.White;
        sparks.Play();
        Dip();
    }

    /// <summary>It gives way under a mark or a finger, and springs back.</summary>
    public void Dip()
    {
        Tween.KillAll(socket);
        socket.LocalScale = new Vector2(0.93f);
        socket.ScaleTo(1, 0.22f).WithEase(Ease.OutBackBy(3)).Unscaled();
    }

    private void Light(bool on)
    {
        IsInviting = highlightEffect.Active = on;
        Tween.KillAll(dropHighlight);
        Tween.KillAll(socket);
        dropHighlight.Enabled = true;
        dropHighlight.FadeTo(on ? 1 : 0, on ? 0.08f : 0.18f).Unscaled().OnComplete(() => dropHighlight.Enabled = on);
        socket.ScaleTo(on ? 1.05f : 1, 0.12f).Unscaled();
    }
}
