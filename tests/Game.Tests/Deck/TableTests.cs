using static KelmoroScript.Model.ColorType;

namespace Game.Tests.Deck;

/// <summary>A hand of red 3, red 4, blue 5, yellow 6 and yellow 7, whose uids are 1 to 5.</summary>
public abstract class TableTests
{
    /// <summary>Set by <see cref="NewGame"/>, which each test calls itself: a game made before the test starts can hang it.</summary>
    protected TestGame Game { get; private set; } = null!;

    protected List<MarkEntity> Marks { get; } = PracticeTable.Marks((Red, 3), (Red, 4), (Blue, 5), (Yellow, 6), (Yellow, 7));

    protected PracticeTable Table { get; private set; } = null!;

    protected MarkDeckService Deck => Table.Deck;

    protected WeaponManager Weapons => Table.Weapons;

    protected TestGame NewGame(int width = Screen.DesignWidth, int height = Screen.DesignHeight) =>
        Game = new TestGame(width: width, height: height);

    protected void Deal(bool isSeen = false)
    {
        Table = new PracticeTable(Marks, isSeen);
        Game.Await(Table.DealAsync());
    }

    protected void DealOnTheDesk()
    {
        Game.Load(ScreenScene.EmptyScreen);
        Deal(isSeen: true);
    }

    protected static NormalEnemyController EnemyOf(ColorType color, int armor)
    {
        var unit = new SceneObject("Enemy");
        NormalEnemyController enemy = new SceneObject("Battle").Add<BattleController>().currentEnemy = unit.Add<NormalEnemyController>();
        enemy.BasicData.enemyColor = color;
        enemy.BasicData.SetArmor(armor);
        return enemy;
    }

    protected T Await<T>(Task<T> task)
    {
        Game.Await(task);
        return task.Result;
    }

    protected string Shown(int uid) => Table.Mark(uid).Object.Get<DungeonDropNumberShow>()!.markValueText.Text;
}
