/*
 * Lays out drops and pictures in a grid of four columns, takes a picture of them, then taps the
 * plain drop and waits until it is gone.
 */
namespace Game;

/// <summary>The seals of all gods as drops, and below them the pictures of the other kinds.</summary>
public sealed class DropItemScene : ScreenScene
{
    protected override void Build()
    {
        ShowDesk();
        foreach ((int index, BuffType god) in Enum.GetValues<BuffType>().Index())
        {
            SceneObject drop = Templates.Create(DungeonDropItemCtrl.Address)!;
            drop.Position = PlaceOf(index);
            drop.Get<DungeonDropItemCtrl>()!.SetItem(god);
        }

        // Offset by 12, so the kinds begin at the fourth row; the plain drop takes place 8, the
        // start of the third.
        foreach ((int index, DropType kind) in Enum.GetValues<DropType>().Index())
            new SceneObject($"{kind}") { Position = PlaceOf(12 + index) }.Show(DungeonDropItemCtrl.GetDropSprite(new() { Type = kind }), 1);
        SceneObject plain = Templates.Create(DropItemObjectCtrl.Address)!;
        plain.Position = PlaceOf(8);
        Pause(1.5f);
        Picture("all");
        Step("tap the plain one", () => plain.Get<DropItemObjectCtrl>()!.OnObjectClicked());
        Until("it is gone", () => plain == null);

        // Place 5 is column 1 of row 1: x is 2.8 * (1 - 1.5) = -1.4 and y is 8 - 2.8 = 5.2.
        static Vector3 PlaceOf(int index) => new(2.8f * (index % 4 - 1.5f), 8 - 2.8f * (index / 4), 0);
    }
}
