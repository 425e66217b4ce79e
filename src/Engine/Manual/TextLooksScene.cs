/*
 * Writes seven samples down one canvas, varying font, size, outline, glow, shadow and slant, then
 * takes the picture "text looks". Write places a label at the shared height top and moves it down,
 * so the order of the calls is the order on the canvas, which must be set before the first one.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>How letters can look.</summary>
public sealed class TextLooksScene : StepScene
{
    private SceneObject canvas = null!;
    private float top = 80;

    protected override void Build()
    {
        Step("write with every look", () =>
        {
            canvas = NewCanvas();
            Write("瓶中迷宫", new TextStyle("MaShanZheng-Regular", 168) { Foot = "#E7B252", Shadow = 8 }, "#FFF1CF");
            Write("幽影守卫", new TextStyle("MaShanZheng-Regular", 84) { Glow = "#FF4242", Fallback = "NotoSerifSC-Black" }, "#FFFFFF");
            Write("128", new TextStyle("NotoSansSC-Black", 190) { Italic = true, Outline = 9 }, "#FFD142");
            Write("攻击力 64 / 100", new TextStyle("NotoSansSC-Black", 64) { Outline = 5 }, "#F2EBDD");
            Write("祝福 Blessing", new TextStyle("NotoSansSC-Bold", 52), "#F2EBDD");
            Write("每触发1次燃烧效果，生命值-1%", new TextStyle(), "#F2EBDD");
            Write("瓶子里有一座迷宫，迷宫里有人在等你。", new TextStyle("NotoSerifSC-Medium", 40), "#C3CBD0");
        });
        Picture("text looks");
    }

    private void Write(string text, TextStyle style, Color color)
    {
        canvas.Box(text, 60, top, 1080, style.Size * 1.5f).Add<Label>(label =>
        {
            label.Text = text;
            label.Style = style;
            label.Color = color;
        });
        // The advance is a tenth of the size more than the box height: size 168 gives a box 252
        // high and moves top from 80 to 348.8.
        top += style.Size * 1.6f;
    }
}
