/*
 * Builds the objects of a card and fills them for a room. Build must come first, since it sets the
 * fields that SetupSlot and the arming code use; the controller calls both in turn for each place.
 * The look depends on the room type, the land the room lies in, and the drops together with what
 * the type itself promises.
 */
namespace Game;

// A doorway that looks into the room, its name, and the seals of what it pays.
public sealed partial class RoomSelectSlotCtrl
{
    private const float CardWidth = 364;
    private const float SealSize = 106;
    private const float SealPitch = 108;
    private const int SealsSideBySide = 3;

    public static Sprite GetBackgroundSprite(RoomType roomType) =>
        Sprites.Get(IsSpecial(roomType) ? "SpecialRoomBackground" : "NormalRoomBackground");

    /// <summary>
    /// Null for everything but an elite room that really holds a fight.
    /// </summary>
    public static Sprite? GetEnemyIconSprite(RoomSelectParam room) =>
        room is { RoomType: RoomType.ELITE_CHALLENGE, HasCombat: true } ? Sprites.Get("icon_ex2") : null;

    /// <summary>An empty card that fills its place, and comes down into it.</summary>
    public static RoomSelectSlotCtrl Build(SceneObject place)
    {
        SceneObject slot = place.Layer("Slot");
        slot.Add<RiseIn>(arrival =>
        {
            arrival.distance = -120;
            // Each place further right takes 0.1 seconds longer, so the cards settle one after
            // another from the left.
            arrival.seconds += 0.1f * place.SiblingIndex;
        });
        // Two layers move independently: the slot carries the arrival and the lift carries the
        // rise on arming. On one object the two movements would overwrite each other.
        SceneObject lift = slot.Layer("Lift");
        SceneObject card = lift.Layer("RoomCard");
        return card.Add<RoomSelectSlotCtrl>(view =>
        {
            view.lift = lift;
            Image glow = card.Trim("Glow", Zone.Inset(-14), "ui/halo");
            glow.Color = "#FFD98A";
            view.selectedHighlight = glow.Object;
            view.background = card.Picture("Background", Zone.Whole);
            // Lets the card itself be hit by the pointer, which its tap and hold depend on.
            view.background.RaycastTarget = true;
            view.doorway = card.Picture("Doorway", (28, 44, 308, 800));
            view.titleText = card.Label("Title", (14, 874, CardWidth - 28, 90), Lettering.Title);
            view.dropIconContainer = card.Box("Drops", (0, 1012, CardWidth, SealSize));
            view.selectedRim = card.Trim("Rim", Zone.Inset(-6), "ui/glowing-frame/#F6DC9A").Object;
            view.enemyHardnessIcon = card.Picture("Hardness", Zone.Around(CardWidth - 40, 26, 112, 112));
            view.confirmPulse = card.Add<UIScaleFlashPulse>(pulse => pulse.peakScale = 1.08f);

            // Hangs on the slot and not on the lift, so the button stays where it is while the
            // card rises above it.
            Button enter = slot.BrassButton(ConfirmButtonName, (22, 1214, 320, 120), "进入", view.Confirm).WithCaptionAt(48).Sounding("");
            enter.Arm();
            view.confirmPill = enter.Object;
            // IsArmed reads the button's active state, so a new card must start with it off.
            view.confirmPill.Active = view.selectedHighlight.Active = view.selectedRim.Active = false;
            view.confirmPill.Add<RiseIn>(arrival => arrival.distance = 24);
        });
    }

    public void SetupSlot(int index, RoomSelectParam room)
    {
        _slotIndex = index;
        Room = room;
        background.Show(GetBackgroundSprite(room.RoomType));
        // The card shows the room about to be entered, one past the current index. After the last
        // room of a land the doorway thus already shows the next land.
        EnemyLocation land = GameInfoManager.LocationOfRoom(GamePlayInfo.Current.GameSaveData.RoomIndex + 1);
        doorway.Show(Sprites.Find($"room/{room.RoomType}/{land}"));
        Lettering title = Lettering.Title.At(78).OnOneLine.Shrinking;
        (IsSpecial(room.RoomType) ? title : title.In(Palette.Prose).Shadowed(0)).ApplyTo(titleText);
        titleText.Text = room.DisplayName ?? "";
        // Promised seals follow the drops, so a workshop without drops still shows its heal.
        SetDropIcons([.. room.ResolvedDrops, .. PromiseOf(room.RoomType)]);
        enemyHardnessIcon.Show(GetEnemyIconSprite(room));
    }

    private static bool IsSpecial(RoomType roomType) => roomType is RoomType.LEGENDARY or RoomType.BOSS;

    /// <summary>What a room gives beyond its drops.</summary>
    private static ResolvedDropItem[] PromiseOf(RoomType roomType) => roomType switch
    {
        RoomType.WORKSHOP => [new() { Type = DropType.HEAL }],
        RoomType.TRADE => [new() { Type = DropType.TRADE }],
        RoomType.EVENT => [new() { Type = DropType.EVENT }],
        _ => [],
    };

    private void SetDropIcons(List<ResolvedDropItem> drops)
    {
        dropIconContainer.Clear();
        // Up to three seals stand 108 apart. More are squeezed into the same span of 216: four
        // stand 72 apart, five 54, overlapping but never wider than the card. Taking at least
        // three also keeps the divisor from reaching zero with a single drop.
        float pitch = SealPitch * (SealsSideBySide - 1) / (Math.Max(drops.Count, SealsSideBySide) - 1);
        foreach ((int index, ResolvedDropItem drop) in drops.Index())
        {
            // Centres the row on the card: two seals stand at 128 and 236, three at 74, 182 and
            // 290.
            float x = CardWidth / 2 + (index - (drops.Count - 1) / 2f) * pitch;
            dropIconContainer.Picture("Drop", Zone.Around(x, SealSize / 2, SealSize, SealSize))
                .Show(DungeonDropItemCtrl.GetDropSprite(drop));
        }
    }
}
