/*
 * Plays a short fight by itself and checks it on the way. Build sets out the enemy, its health
 * bar, three slots and a hand of four marks, then lists the steps that drag marks and wait for the
 * result. A drop runs the handler made in Slot, which looks up the mark's number in the dictionary
 * filled by Deal and starts Strike. Strike lowers the shared health, and that field is what the
 * waits watch.
 */
using Engine.Testing;
using static Engine.Manual.PlainLooks;

namespace Engine.Manual;

/// <summary>The heart of a fight in plain looks: marks go from the hand into three slots, and each one strikes the enemy.</summary>
public sealed class FirstFightScene : StepScene
{
    private readonly Dictionary<Draggable, int> numbers = [];
    private SpriteRenderer enemy = null!;
    private Slider healthBar = null!;
    private int health = 18;

    protected override void Build()
    {
        enemy = Thing("enemy", Drawings.Ghost, 0, 6);
        enemy.Material = new Material(Shaders.Dissolve);
        healthBar = NewCanvas().Box("Health", 300, 340, 600, 60).Bar(Wax);
        healthBar.Max = health;
        healthBar.Value = health;
        DropTarget[] slots = [Slot(-3.4f), Slot(0), Slot(3.4f)];
        // The 3, 9 and 6 take the health from 18 to 15, 6 and 0, the exact values awaited below,
        // so these numbers and the starting health must be changed together.
        Draggable[] hand = [Deal(3, -3.3f, Brass), Deal(9, -1.1f, Wax), Deal(6, 1.1f, Glass), Deal(2, 3.3f, Glass)];

        Picture("the hand");
        Step("press the 3 into the first slot", () => Drag(hand[0], slots[0]));
        Until("it has struck", () => health == 15);
        Step("try the 9 on the full slot", () => Finger.Drag(hand[1].Object, () => slots[0].Object.ToScreen()));
        // The same literal as in Deal, compared exactly: the mark must return to its very place in
        // the hand.
        Until("it is back in the hand", () => hand[1].Object.Position.Y == -7.75f);
        Step("press the 9 into the second", () => Drag(hand[1], slots[1]));
        Until("it has struck", () => health == 6);
        Pause(0.15f);
        Picture("a hit");
        Step("press the 6 into the third", () => Drag(hand[2], slots[2]));
        Until("it has struck", () => health == 0);
        // The fade in Strike takes a second, so this picture catches the enemy partly dissolved.
        Pause(0.6f);
        Picture("the enemy falls");
        // Nothing here sets the field to null; the wait ends through the Destroy at the end of
        // Strike.
        Until("it is gone", () => enemy == null);
    }

    private Draggable Deal(int number, float x, Color color)
    {
        SceneObject mark = Mark(number, x, -7.75f, color);
        mark.Add<CircleCollider>(collider => collider.Radius = 1);
        Draggable draggable = mark.Add<Draggable>();
        // Marks start at order 10, so one lifted for the first time gets 11 and passes over those
        // still untouched.
        draggable.Lifted = () => mark.Get<SortingGroup>()!.Order++;
        numbers[draggable] = number;
        return draggable;
    }

    private DropTarget Slot(float x)
    {
        SceneObject slot = Thing("slot", Shapes.Of(Shape.Hexagon), x, -2.5f, 3.2f, Brass).Object;
        slot.Add<CircleCollider>();
        DropTarget target = slot.Add<DropTarget>();
        target.Dropped = mark =>
        {
            // Both are switched off before the strike begins, so a filled slot takes no second
            // mark and a played mark can't be dragged again.
            target.Enabled = mark.Enabled = false;
            Strike(mark.Object, slot, numbers[mark]).Forget();
        };
        return target;
    }

    private async Task Strike(SceneObject mark, SceneObject slot, int damage)
    {
        await mark.MoveTo(slot.Position, 0.1f);
        SceneObject bolt = Thing("bolt", Shapes.Of(Shape.Dot), slot.Position.X, slot.Position.Y, order: 20).Object;
        bolt.Add<Trail>(trail =>
        {
            trail.Color = Brass;
            trail.StartWidth = 0.4f;
        });
        await bolt.MoveTo(enemy.Object.Position, 0.3f).WithEase(Ease.InQuad);
        bolt.Destroy();
        // The new health goes to the field and the bar in one go: 15 less 9 shows 6.
        healthBar.Value = health -= damage;
        ParticleEffect.PlayOnce(ParticlesScene.Blast, enemy.Object.Position);
        await Tween.Shake(0.2f, 0.25f, shift => Camera.Main!.Offset = new CameraOffset(shift));
        // The strike that brings health to zero or below goes on to the fade; the others end here.
        if (health > 0)
            return;
        await Tween.Value(1, 0, 1, whole => enemy.Overrides.Set("_FadeProgress", whole));
        enemy.Object.Destroy();
    }
}
