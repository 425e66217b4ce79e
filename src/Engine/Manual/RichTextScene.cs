/*
 * Stacks boxes of text down a canvas to show tags, overflow, a wave and typing. The local Write
 * makes each box at the shared top field and then moves that field on, so the order of the calls
 * decides where the boxes stand. Wave is also used by the showcase and works on any label.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>Tags, what happens to text without room, and single characters that appear and move.</summary>
public sealed class RichTextScene : StepScene
{
    private const string Tale = "瓶子里有一座迷宫，迷宫里有人在等你。“别回头，”他说，“灯还亮着。”再往上走三十五个房间，就到瓶口了。";
    private SceneObject canvas = null!;
    private float top = 60;

    protected override void Build()
    {
        canvas = NewCanvas();
        Step("use the tags", () =>
        {
            Write("<i>斜体</i> <color=#E7B252>颜色<size=150%>大小</size></color> <voffset=0.4em>上移</voffset> <link=burn>链接</link>", 140);
            // The tag's 0 is the index into this list.
            Write("图片 <sprite=0> 也是一个字<br><align=right>靠右", 160).Sprites = [Drawings.Lantern];
        });
        Step("break, cut and shrink", () =>
        {
            Write(Tale, 240).Align = TextAlign.Justified;
            Write(Tale, 100).Overflow = TextOverflow.Ellipsis;
            // The text begins at 60 and may shrink to 20 to fit the 120 of height.
            Write(Tale, 120).Style = new TextStyle(Size: 60) { MinSize = 20 };
        });
        Step("make a wave", () => Wave(Write("每一个字都能单独移动和上色", 200)));
        Step("type half of it", () =>
        {
            Label typed = Write(Tale, 240);
            // The cast drops the fraction, so a count of 12.9 shows 12 characters.
            return Tween.Value(0, 30, 0.5f, count => typed.MaxVisibleCharacters = (int)count).Completion;
        });
        Picture("rich text");
    }

    /// <summary>Moves the corners and colours of each character; the text is not laid out again.</summary>
    internal static void Wave(Label label) => Tween.Run(1, phase =>
    {
        // The offsets below are added to the corners, so without this reset the characters would
        // drift further with each frame.
        label.ResetCharacters();
        for (int i = 0; i < label.Characters.Length; i++)
        {
            // Neighbours are 0.7 apart in phase, so about nine characters make one wave. Phase 0
            // and 1 give the same height, which lets the endless loop run without a jump.
            float height = MathF.Sin(phase * MathF.Tau + i * 0.7f);
            foreach (ref Vector2 corner in label.CornersOf(i))
                corner.Y += 14 * height;
            // Maps a height of -1 to 1 onto 0 to 1: blue at the bottom, gold at the top.
            label.ColorsOf(i).Fill(Color.Lerp("#7FD6FF", "#FFD142", height / 2 + 0.5f));
        }
    }).WithEase(Ease.Linear).WithLoops(-1).BoundTo(label);

    /// <summary>
    /// The number is the height of the box, not the size of the text as in PlainLooks.Write.
    /// </summary>
    private Label Write(string text, float height)
    {
        SceneObject box = canvas.Box("box", 60, top, 1080, height);
        // A box of 140 at 60 puts the next one at 236.
        top += height + 36;
        box.Plate(PlainLooks.Ink);
        Label label = box.Write(text, align: TextAlign.Left);
        label.Margins = new Edges(30, 12, 30, 12);
        return label;
    }
}
