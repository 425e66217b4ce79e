/*
 * Offers a shop orb on a fresh map and brings it into the bag. CollectOrbPickupAsync runs the
 * whole course: the flight to the bag's slot, the grant with its save, and a redraw that shows the
 * orb again if it was refused. It starts after the initial walk or, through TakeOrbAtOnce, when a
 * node is picked. isCollectingOrb keeps two collections from overlapping, and isChosen decides
 * whether the flight is played.
 */
namespace Game;

// The shop orb that lies at the start of each room's map.
public sealed partial class CombatMapPanelCtrl
{
    public const string OrbPickupName = "OrbPickup";

    private const int ShopOrbOid = DungeonInventoryManager.ShopOrbOid;
    private const float OrbFlightPunchDuration = 0.12f;
    private const float OrbFlightDuration = 0.75f;
    private const float CardFadeInDuration = 0.18f;
    private const float CardFadeOutDuration = 0.2f;
    private const float CardSize = 116 * 1.2f;
    private const int CardOrder = 200;

    /// <summary>
    /// Centred 130 above the start, at (600, 1895).
    /// </summary>
    private static Zone OrbZone => Zone.Around(startPosition.X, startPosition.Y - 130, 96, 96);

    private static Sprite? OrbPicture => AddressableResourceLoader<ItemSO>.Instance.GetResource(ShopOrbOid)?.imageUI;

    /// <summary>It counts as collected only once it is in the bag; one that is refused lies on the map again.</summary>
    public async Task CollectOrbPickupAsync()
    {
        if (orbPickup == null || isCollectingOrb)
            return;
        // Initialize may replace the map and its orb during the awaits below, so this collection
        // holds on to the ones it began with.
        Image orb = orbPickup;
        CombatMapData map = mapData;
        isCollectingOrb = true;
        if (!isChosen)
            await Guard.RunAsync(() => PlayOrbPickupFlightAsync(orb.Object));
        // The orb is gone if the map was redrawn during the flight; then nothing is granted, nor
        // when the run is ending.
        if (orb != null && GameManager.InstanceOrNull is { IsRunTerminating: false })
            await GrantOrbAsync(map);
        isCollectingOrb = false;
        if (orb == null)
            return;
        orb.Object.Destroy();
        // Decides anew whether an orb is offered: after a successful grant this only clears
        // orbPickup.
        DrawOrbPickup(drawing!);
    }

    private static async Task GrantOrbAsync(CombatMapData map)
    {
        GameSaveData save = Run.GameSaveData;
        try
        {
            // If this throws, the assignment is not made and the flag stays false, so the failure
            // branch below handles both cases.
            map.OrbCollected = await DungeonInventoryManager.Instance.ObtainItemByOid(ShopOrbOid, 1, saveCheckpoint: false);
        }
        catch (Exception failure)
        {
            Log.Error($"[CombatMap] 商店球发放异常: {failure}");
        }
        if (!map.OrbCollected)
        {
            Log.Error($"[CombatMap] 商店球发放失败 RoomIndex={save.RoomIndex}");
            return;
        }
        // Set before the save, so that the mark for this room and the consumables reach the disk
        // together.
        save.OrbGrantedRoomIndex = save.RoomIndex;
        save.UnusedConsumables = Run.DungeonInventoryConsumables;
        Guard.Run(save.SaveToDisk);
        Log.Info($"[CombatMap] 商店球已发放并落盘 RoomIndex={save.RoomIndex}");
    }

    private void DrawOrbPickup(SceneObject parent)
    {
        // The room index in the save also rules out a second orb when the map data itself does not
        // say that it was collected.
        bool isOffered = mapData is { OrbCollected: false, LastSelectedNodeId: < 0 }
            && Run.GameSaveData.OrbGrantedRoomIndex != Run.GameSaveData.RoomIndex;
        orbPickup = isOffered ? parent.Picture(OrbPickupName, OrbZone) : null;
        if (orbPickup != null)
            orbPickup.Show(OrbPicture);
    }

    /// <summary>A player who picks a node before the orb has arrived does not leave it behind.</summary>
    private void TakeOrbAtOnce()
    {
        // Completing the flight lets the collection that awaits it go on to the grant. Otherwise a
        // new one starts, without a flight, since isChosen is already set.
        if (isCollectingOrb)
            orbFlight?.Complete();
        else
            CollectOrbPickupAsync().Forget();
    }

    private async Task PlayOrbPickupFlightAsync(SceneObject orb)
    {
        // Without a bag or a slot to fly to, only the flight is left out; the grant still follows.
        if (DungeonInventoryPanel.Instance is not { } bag || bag.GetSlotWorldPositionByOid(ShopOrbOid) is not { } slot)
            return;
        CanvasGroup card = SpawnOrbCard(slot);
        Lift(orb, CardOrder + 1);
        AudioManager.PlaySfx("UI_Popup", volumeScale: 0.5f);
        // The orb swells until 0.12 seconds, then moves and shrinks until 0.87. The card fades in
        // from the very start, beside the swelling.
        orbFlight = new Sequence()
            .Append(orb.ScaleTo(2, OrbFlightPunchDuration))
            .Append(orb.MoveTo(slot, OrbFlightDuration).WithEase(Ease.InQuad))
            .Join(orb.ScaleTo(0.35f, OrbFlightDuration))
            .Insert(0, card.FadeTo(1, CardFadeInDuration))
            .BoundTo(orb);
        await orbFlight;
        // Not awaited, so the grant does not wait for the card to fade.
        if (card != null)
            _ = card.FadeTo(0, CardFadeOutDuration).OnKill(card.Object.Destroy);
    }

    /// <summary>The orb's slot of the bag, larger and in a bright frame.</summary>
    private CanvasGroup SpawnOrbCard(Vector3 slot)
    {
        SceneObject card = Object.Trim("OrbInventoryCard", (0, 0, CardSize, CardSize), "ui/well").Object;
        card.Position = slot;
        card.Picture("Icon", Zone.Whole).Show(OrbPicture);
        card.Picture("Frame", Zone.Whole, "ui/glowing-frame/#F6DC9A");
        Lift(card, CardOrder);
        return card.Add<CanvasGroup>(group => group.Alpha = 0);
    }

    /// <summary>
    /// A canvas of its own takes the target out of the panel's order, which lies below the run's
    /// screen. The orb gets 201, one above its card.
    /// </summary>
    private static void Lift(SceneObject target, int order) => target.Add<Canvas>(canvas =>
    {
        canvas.OverrideSorting = true;
        canvas.SortingLayer = CanvasOrder.HigherLayer;
        canvas.Order = order;
    });
}
