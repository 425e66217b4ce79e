namespace Game;

/// <summary>A step scene in which one enemy at a time stands in its land, without a battle around it.</summary>
public abstract class EnemyScene : ScreenScene
{
    private static readonly RoomStrength Room = new(Health: 15, Attack: 9);

    private SceneObject? land;

    protected NormalEnemyController Unit { get; private set; } = null!;

    protected RunningEnemySlotUICtrl View => Unit.EnemyEffect!;

    /// <summary>Puts an enemy on the stage without its entrance, showing its plain attack.</summary>
    protected void Show(int oid)
    {
        Summon(oid);
        View.ShowAtOnce();
    }

    /// <summary>Takes the last one's place, still unseen.</summary>
    protected void Summon(int oid, EnforcementLevel enforcement = EnforcementLevel.None)
    {
        EnemyJsonData record = EnemyCard.All.First(card => card.Id == oid).Record;
        if (Unit != null)
            Unit.Object.Destroy();
        ShowLand(record.location);
        SceneObject unit = Templates.Create(EnemyTemplates.Common)!;
        // The first script below a unit leads it; the enemy's own needs a battle to set itself up in.
        new SceneObject("PlainScript", unit).Add<EnemyUniqueScriptBase>();
        Assets.Get<Template>($"{oid}")!.Create(unit);
        Unit = unit.Get<NormalEnemyController>()!;
        Unit.BasicData.Apply(record, Room);
        Unit.BasicData.InitializeEnemy(enforcement, Room);
        Unit.InitUniqueScript().Forget();
        Unit.SyncCurrentEnemyShowInfo();
    }

    /// <summary>A summoned unit steps in front of the enemy.</summary>
    protected SubChildEnemy AddChild(string key, float x, float health)
    {
        SubChildEnemy child = SummonTemplates.Of(key).Create(Unit.Object).Get<SubChildEnemy>()!;
        child.Object.LocalPosition = new Vector3(x, -2.3f, 0);
        child.maxHealthPoints = health;
        child.init();
        Unit.AddChildEnemy(child);
        return child;
    }

    private void ShowLand(EnemyLocation location)
    {
        string address = $"BG_{location}_Start";
        if (land != null && land.Name == address)
            return;
        if (land != null)
            land.Destroy();
        land = Assets.Get<Template>(address)!.Create();
    }
}
