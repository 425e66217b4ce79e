/*
 * Moves a projectile in a straight line and destroys it when its time is up, without testing for a
 * hit. The templates differ in look only, and NormalAttackCtrl picks one by its address and aims
 * it by rotation.
 */
namespace Game;

/// <summary>One shot of an enemy: flies the way that is down for it until its time is over.</summary>
public sealed class NormalAttackProjectileCtrl : Component
{
    public const string Spark = "EnemyProjectile";
    public const string Mud = "EnemyProjectile_Mud";

    /// <summary>About the time from the enemy's feet to the slots.</summary>
    private const float SecondsToSlot = 0.22f;

    public float speed = 15;
    public float lifeTime = 3;

    /// <summary>
    /// Reads lifeTime once, so a later change has no effect.
    /// </summary>
    protected override void OnStart() => Object.Destroy(lifeTime);

    protected override void OnStep()
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Object.LocalRotation));
        // Rotation 0 gives (0, -1), straight down, and 90 gives (1, 0), to the right. The movement
        // is local, so a turned parent turns the path too.
        Object.LocalPosition += new Vector3(sin, -cos, 0) * (speed * Time.Delta);
    }

    [Template(Spark)]
    private static void BuildSpark(SceneObject root) => Build(root, Shape.Dot, "#FF6B5A", Blend.Add, size: 1.1f);

    [Template(Mud)]
    private static void BuildMud(SceneObject root) => Build(root, Shape.Splat, "#8A6238", Blend.Normal, size: 0.7f);

    private static void Build(SceneObject root, Shape shape, Color color, Blend blend, float size)
    {
        var material = new Material(blend);
        // At speed 15 this time covers 15 * 0.22 = 3.3 units; a change to one calls for a change
        // to the other.
        root.Add<NormalAttackProjectileCtrl>(shot => shot.lifeTime = SecondsToSlot);
        root.Add<Trail>(tail =>
        {
            tail.Sprite = Shapes.Of(Shape.Ribbon);
            tail.StartWidth = 0.5f;
            tail.Seconds = 0.08f;
            tail.Material = material;
            tail.Order = EnemyOrder.Flights;
            tail.Gradient = new Gradient(color, color.WithAlpha(0));
        });
        SpriteRenderer head = root.At("Head").Show(Shapes.Of(shape), EnemyOrder.Flights);
        head.Object.LocalScale = new Vector2(size);
        head.Color = color;
        head.Material = material;
    }
}
