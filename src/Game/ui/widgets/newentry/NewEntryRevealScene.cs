/*
 * Builds a list of sixteen rows and reveals rows 11 to 13 as new entries, the last with a broken
 * seal. The rows are prepared and played in a single step, then looked at once on the way and once
 * at rest. The scene's Name serves as the scope under which they are marked as seen.
 */
namespace NewEntryRevealSystem;

/// <summary>Three new things far down a list: it scrolls to them, two appear, and the seal of the third breaks.</summary>
public sealed class NewEntryRevealScene : ScreenScene
{
    private static readonly string[] Curios = ["缺口瓷杯", "无字招牌", "倒走的怀表", "一截软木"];

    protected override void Build()
    {
        StartUp.LoadAll();
        ShowDesk();
        ScrollView list = ScrollView.Build(Page.Sheet("图鉴", () => { }), softness: 24);
        list.Content.Object.Add<VerticalLayout>(column =>
        {
            column.Spacing = 24;
            column.Padding = 24;
            column.ChildAlignment = Alignment.UpperCenter;
        });
        RectNode[] rows = [.. Enumerable.Range(0, 16).Select(number => Row(list.Content.Object, number))];
        // Row 13 carries Curios[13 % 4], which is Curios[1], the name that the unlocking puts
        // back.
        Label sealedName = rows[13].Object.GetInChildren<Label>()!;

        Step("reveal the new ones", () => NewEntryReveal.PlayCascade(
            scope: Name,
            [
                NewEntryReveal.PrepareMaterialize("11", rows[11]),
                NewEntryReveal.PrepareMaterialize("12", rows[12]),
                NewEntryReveal.PrepareSealBreak(
                    "13", rows[13], () => sealedName.Text = "???", () => sealedName.Text = Curios[1], Flash(rows[13])),
            ],
            list));
        // With no panel opening to wait for, the scroll's head start of 0.21 s and the stagger of
        // 0.12 s start the rows at 0.21, 0.33 and 0.45 s, so the third has not begun here.
        Pause(0.42f);
        Picture("on their way");
        // By 1.12 s the third row is done: its flash, the longest part, ends 0.55 s after its
        // start, at 1.0 s.
        Pause(0.7f);
        Check("the last one is seen", () => !NewEntrySeenStore.IsUnseen(Name, "13"));
        Check("all three wear a dot", () => rows.Count(row => row.Object.Find(NewEntryBadge.BadgeName) != null) == 3);
        Picture("revealed");
    }

    private static RectNode Row(SceneObject list, int number)
    {
        // The position stays 0 because the list's vertical layout places the rows.
        SceneObject row = list.Glass("Row", (0, 0, 960, 200));
        row.Picture("Icon", (24, 24, 152, 152), $"{300201 + number % Curios.Length}");
        row.Label("Name", (210, 0, 700, 200), Lettering.Name, Curios[number % Curios.Length]);
        return row.Rect!;
    }

    private static Image Flash(RectNode row)
    {
        Image flash = row.Object.Trim("Flash", Zone.Whole, "ui/round/30");
        // The target remembers this inactive state as the resting look and returns to it after the
        // reveal.
        flash.Object.Active = false;
        return flash;
    }
}
