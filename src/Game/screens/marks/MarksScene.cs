/*
 * Lays out a grid of marks in many variants, then changes some, sends some away and takes pictures
 * on the way. Add fills the marks list in the order of the grid, and the later steps pick marks
 * from it by index. The last two steps destroy a mark while its animation runs, to see that the
 * animation's task still ends.
 */
namespace Game;

/// <summary>Every kind of mark, what it plays when it changes, and the ways in which it leaves.</summary>
public sealed class MarksScene : ScreenScene
{
    private const int Columns = 5;
    private const float Pitch = 2.2f;

    private readonly List<MistNumber> marks = [];

    protected override void Build()
    {
        Step("lay them out", () =>
        {
            Camera.Main!.Background = "#1C2733";
            foreach ((int index, int number) in new[] { 7, 12, 100, 0, 1234 }.Index())
                Add(new MarkEntity { colorType = (ColorType)(index % 4), markNumber = number });
            // One mark for each type. A new enum value here, or among the effects below, moves the
            // marks after it and so changes which ones the fixed indices of later steps mean.
            foreach (NumberType type in Enum.GetValues<NumberType>())
                Add(new MarkEntity { colorType = (ColorType)((int)type % 3), markNumber = 1 + (int)type, numberType = [type] });
            Add(new MarkEntity { isVisible = false });
            Add(new MarkEntity { markType = MarkType.ItemMark, itemMarkSO = new ItemSO { imageUI = Sprites.Get("220008") } });
            // GetValues sorts by value, so SkipLast leaves out the effect with the highest one.
            foreach (NumberEffect effect in Enum.GetValues<NumberEffect>().SkipLast(1))
                Add(new MarkEntity { colorType = (ColorType)((int)effect % 3), markNumber = 5, numberEffect = effect });
            for (int i = 0; i < 2 * Columns; i++)
                Add(new MarkEntity { colorType = (ColorType)(i % 3), markNumber = 6 });
        });
        Step("change five", () =>
        {
            marks[20].Show(8);
            marks[21].Show(3);
            Look(22).PlayRestoreEffect();
            marks[23].addNumberType(NumberType.Lucky);
            marks[23].Show(6);
            Look(24).ShowSelected(true);
        });
        Step("send five away", () =>
        {
            MarkErosionEffect.PlayDestroyAsync(marks[0], marks[25].Object).Forget();
            MarkErosionEffect.PlayOverloadAsync(marks[0], marks[26].Object).Forget();
            MarkFoldFogEffect.PlayFogOutAsync(marks[0], marks[27].Object, MarkFoldFogEffect.FogOutDuration).Forget();
            MarkFoldFogEffect.PlayBreakAsync(marks[0], marks[28].Object).Forget();
            // This mark stays and is only tinted, at once: pure white becomes 0.65 in each colour
            // channel, with its alpha times 0.9.
            MarkStateTint.ApplyToAll(marks[29].Object, 0.55f, 0.65f, 0.9f);
        });
        Pause(0.3f);
        Picture("marks");
        Pause(0.5f);
        Picture("afterwards");
        Step("a pop ends though its mark is destroyed", () =>
        {
            // The task is taken before the object is destroyed and handed back, so the step can
            // follow it to its end.
            Task pop = Look(15).PlayMarkChangedFeedbackAsync(0.1f);
            marks[15].Object.Destroy();
            return pop;
        });
        Step("so does a fog", () =>
        {
            // With a duration of 60 the fog can't have run out by the next line, so the
            // destruction has to end it.
            Task fog = MarkFoldFogEffect.PlayFogOutAsync(marks[1], marks[1].Object, 60);
            marks[1].Object.Destroy();
            return fog;
        });
    }

    private DungeonDropNumberShow Look(int index) => marks[index].Object.Get<DungeonDropNumberShow>()!;

    private void Add(MarkEntity entity)
    {
        SceneObject mark = Templates.Create("MarkLook")!;
        // Count is read before the mark joins the list, so it is the new mark's index. Index 7 is
        // column 2 of row 1, which gives 2.2 * (0, 1.5) = (0, 3.3).
        mark.Position2 = Pitch * new Vector2(marks.Count % Columns - 2, 2.5f - marks.Count / Columns);
        marks.Add(mark.Get<MistNumber>()!);
        marks[^1].Become(entity);
    }
}
