namespace Game.Tests.Fixtures;

/// <summary>Fights whose numbers a test can foresee.</summary>
internal static class Fights
{
    /// <summary>A plain enemy that the player can neither beat soon nor die of, and a hand of the marks 1 to 5 in every turn.</summary>
    public static BattlePlan Plain => new()
    {
        EnemyOid = 810001,
        Marks = BattleArena.Marks(1, 2, 3, 4, 5),
        HealthPoints = 100,
        AttackPower = 1,
        Energy = 20,
        HasViews = false,
    };

    public static TestGame Start(BattlePlan? plan = null)
    {
        var game = new TestGame();
        game.Await(BattleArena.StartAsync(plan ?? Plain));
        return game;
    }

    /// <summary>Before the fight: the room is played whole, instead of one fight of it.</summary>
    public static void UseTheRoomsOwnMap() => GameInfoManager.Instance.getCurrentRoomInfo().CombatMap = null;

    /// <summary>A run that the game loads goes from fight to fight by itself, without its first chest and its maps.</summary>
    public static void SkipMaps(this TestGame game) => game.App.Scenes.SceneLoaded += _ =>
    {
        if (BattleController.InstanceOrNull is not { } battle)
            return;
        battle.WalksMapAlone = true;
        GamePlayInfo.Current.IsFirstTimeEnterDungeon = false;
    };

    /// <summary>From the start of the program to a win, by taps and at the highest speed.</summary>
    public static RunReport PlayStrongRun(this TestGame game)
    {
        Preferences.SetFloat("Settings_Anim_Speed", 3);
        var player = new AutoPlayer(game.Finger, isStrong: true, runs: 1);
        game.App.Scenes.Load(GameSetup.FirstScene);
        for (; !player.IsOver; game.Step(seconds: 0.05f))
            player.Step();
        return player.Tally.Runs.Single();
    }

    public static void EndTurn(this TestGame game) => game.Await(BattleArena.EndTurnAsync());

    /// <summary>What the enemy loses in one turn.</summary>
    public static float DamageOfTurn(this TestGame game)
    {
        NormalEnemyStatus enemy = BattleArena.Enemy.BasicData;
        float before = enemy.healthPoint;
        game.EndTurn();
        return before - enemy.healthPoint;
    }

    public static Task Fail<T>(T _) => Task.FromException(new InvalidOperationException("on purpose"));
}
