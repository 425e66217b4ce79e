namespace Game;

/// <summary>A deck and a weapon without a fight around them, for step scenes, tests and benchmarks.</summary>
public sealed class PracticeTable
{
    /// <param name="isSeen">With the weapon panel on its desk; otherwise the slots have no look.</param>
    public PracticeTable(List<MarkEntity> marks, bool isSeen = false)
    {
        StartUp.LoadAll();
        Run = SampleRun.Start();
        Player = new SceneObject("Player").Add<PlayerStatusController>();
        new SceneObject("Spawner").Add<GameGenerateManager>();
        Weapons = new SceneObject("Weapons").Add<WeaponManager>();
        Deck = new SceneObject("Deck").Add<MarkDeckService>();
        Deck.OnEnterRoom(marks);
        if (isSeen)
            LayOut();
        else
            WeaponUIController.CreateUnseen();
    }

    public GamePlayInfo Run { get; }

    public PlayerStatusController Player { get; }

    public WeaponManager Weapons { get; }

    public MarkDeckService Deck { get; }

    /// <summary>Numbered marks whose uids count from 1.</summary>
    public static List<MarkEntity> Marks(params (ColorType Color, int Number)[] marks) =>
        [.. marks.Select((mark, index) => new MarkEntity { uid = index + 1, colorType = mark.Color, markNumber = mark.Number })];

    public static void Complete(string recipe) =>
        CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey(recipe), bool.TrueString);

    public WeaponSlotUICtrl Slot(int index) => Weapons.GetSlotUIController(index)!;

    public MistNumber Mark(int uid) => Deck.GetMistNumber(uid)!;

    public Task DealAsync() => Deck.SpawnAndShowMarks(Deck.StartRound());

    /// <summary>Puts marks into the slots from the left.</summary>
    public void Equip(params int[] uids)
    {
        foreach ((int slot, int uid) in uids.Index())
            Slot(slot).EquipMark(Mark(uid));
    }

    private static void LayOut()
    {
        new SceneObject("Presenter").Add<BattleEffectController>();
        new SceneObject("Flights").Add<ObjectFlyAnimator>();
        var room = new SceneObject("Room");
        foreach ((int order, string piece) in new[] { "fight/desk/Shadow", "fight/board", "fight/bottle" }.Index())
            room.Stand(piece, order);
        Templates.Create(WeaponUIController.PanelAddress)!.GetInChildren<WeaponUIController>()!.BindToWeaponManager();
    }
}
