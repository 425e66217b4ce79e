/*
 * Plays through the map screen as a script of steps, waits, checks and pictures. The first part
 * stays in room 3 and depends on its order, since each step builds on what the last one left: the
 * orb, the hints, the whetstone, the fight. The second part enters one room in each of four
 * further lands and looks only at the layout. The helpers at the top search the scenes anew at
 * each use, so they follow the map from room to room.
 */
namespace Game;

/// <summary>The way through a room: the orb, a held node, a closed one, a fight and back. Then the scrolls of the other lands.</summary>
public sealed class CombatMapScene : RunningScene
{
    private const int Whetstone = 230012;

    /// <summary>
    /// Throws unless exactly one map panel exists, so it is for steps in which the map is known to
    /// be up; IsMapOpen can be asked at any time and is simply false without a panel.
    /// </summary>
    private static CombatMapPanelCtrl Map => App.Current.Scenes.FindAll<CombatMapPanelCtrl>().Single();

    private static GamePlayInfo Run => GamePlayInfo.Current;

    private static bool IsMapOpen => App.Current.Scenes.FindAll<CombatMapPanelCtrl>().Any(map => map.IsWaitingForPlayer);

    private static int Hints => App.Current.Scenes.FindAll<CombatMapNodeHintFx>().Count;

    private static bool IsExplained => App.Current.Scenes.FindAll<KeywordGlossaryPanel>().Count > 0;

    private static Rect CrystalCounter => App.Current.Scenes.Find("Crystals")!.Rect!.ScreenRect();

    private static CombatMapNodeCtrl In(int layer) => Map.Nodes.First(view => view.Node.LayerIndex == layer);

    protected override void Build()
    {
        Enter(room: 3, minions: 1, elites: 1, hasPrayer: false);
        Until("the orb swells", () => App.Current.Scenes.Find("OrbInventoryCard") != null, 4);
        Pause(0.6f);
        Picture("the orb flies");
        Until("the orb is in the bag", () => Run.GameSaveData.OrbGrantedRoomIndex == 3, 3);
        // One hint for each node of layer 0, the only layer open at the start; the first hold must
        // clear them all, as the check after it demands.
        Check("the open nodes ask to be held", () => Hints == Map.Nodes.Count(view => view.Node.LayerIndex == 0));
        Pause(0.5f);
        Picture("fresh");
        Explain("an enemy", () => In(0));
        Check("the hints are gone, and a hold picks nothing", () => Hints == 0 && IsMapOpen);
        Explain("an elite", () => In(1));
        Explain("the reward", () => In(2));
        Step("tap a closed node", () => Tap(In(1)));
        Check("nothing is picked", () => IsMapOpen);
        Step("find a whetstone", () => DungeonInventoryManager.Instance.ObtainItemByOid(Whetstone, 1));
        Step("use it", () =>
        {
            // Relies on the step before, which put the whetstone into the bag; without it there is
            // no slot to find.
            DungeonInventorySlot slot = DungeonInventoryPanel.Instance!.FindSlotByOid(Whetstone)!;
            Tap(slot.slideRoot);
            Tap(slot.useButton);
        });
        Pause(0.8f);
        Picture("the attack has risen");

        // Lives outside the steps because one step writes it and a later check reads it.
        int shown = 0;
        Step("tap two open nodes", () =>
        {
            // Read before the first tap, so the check can tell whether the second tap changed the
            // choice.
            shown = In(0).Node.SelectedEnemyOid;
            Tap(In(0));
            Tap(Map.Nodes.Last(view => view.Node.LayerIndex == 0));
        });
        Until("the fight begins", () => BattleArena.Battle.IsWaitingForPlayer);
        Check("with the first of them", () => BattleArena.Enemy.BasicData.oid == shown);
        SlotFirstMark(0);
        EndTurn();
        Until("the map is back", () => IsMapOpen, 60);
        Pause(1);
        Picture("one beaten");

        // Lands 1 to 4 give rooms 9, 16, 23 and 30. Odd lands have one elite, land 4 has no
        // minions or elites, and only lands 1 and 2 have a prayer.
        for (int land = 1; land < 5; land++)
        {
            Enter(room: 7 * land + 2, minions: land == 4 ? 0 : 2, elites: land % 2, hasPrayer: land < 3);
            Step("take tokens along", () =>
            {
                Run.HasPlayedArea3FactionReveal = true;
                DungeonInventoryManager.Instance.ObtainSpecialMaterial(Area3FactionMaterialHelper.MonkSongMaterialOid, 12);
                DungeonInventoryManager.Instance.ObtainSpecialMaterial(Area3FactionMaterialHelper.PhantomPrincessMaterialOid, 30);
            });
            Pause(3);
            Check("the counters cover no node", () => !Map.Nodes.Any(node => node.Object.Rect!.ScreenRect().Overlaps(CrystalCounter)));
            Picture($"land {land + 1}");
        }
    }

    /// <summary>
    /// The land is the room divided by 7 without remainder: room 3 is in land 0, room 16 in land 2.
    /// The high attack power matters to the script, which ends a single turn and then waits for the
    /// map.
    /// </summary>
    private void Enter(int room, int minions, int elites, bool hasPrayer) => Step($"enter room {room}", () => BattleArena.StartAsync(new()
    {
        Room = room, AttackPower = 1e6f,
        Map = CombatMapGenerator.GenerateMap(minions, elites, 7 + room, GameInfoManager.LocationOfRoom(room), room / 7, hasPrayer),
    }));

    /// <summary>
    /// Takes a function so that the node is looked up when the hold happens, not when the script is
    /// built.
    /// </summary>
    private void Explain(string what, Func<CombatMapNodeCtrl> node)
    {
        Step($"hold {what}", () => Hold(node()));
        Check("it is explained", () => IsExplained);
        Picture(what);
        Step("let go", LetGo);
        Until("the popup is gone", () => !IsExplained, 0.2f);
    }
}
