/*
 * Checks how link tags in texts become glossary entries, and how the popup shows and places their
 * cards. The first tests resolve markup or a mark to keys; others call
 * KeywordGlossaryController.Show and read the resulting panel through Panel and Titles. Two tests
 * run over the game's own texts, which LinkedTexts collects from blessings and content files. The
 * last one measures the flow layout by itself.
 */
using static Game.KeywordGlossaryRegistry;

namespace Game.Tests.Events;

public sealed class GlossaryTests
{
    /// <summary>
    /// Fails unless exactly one panel exists, so each use also checks that no second popup is left.
    /// </summary>
    private static KeywordGlossaryPanel Panel => Assert.Single(ScreenGame.All<KeywordGlossaryPanel>());

    private static GlossaryAnchor Middle => GlossaryAnchor.FromScreen(new Vector2(600, 1300), new Vector2(100));

    private static IEnumerable<string> Titles => Panel.Object.GetAllInChildren<InfoPanelElementCtrl>().Select(card => card.nameText.Text);

    /// <summary>
    /// The cases cover keys in either case, with or without quotes, and lists whose invalid or
    /// empty parts are dropped. An item repeated across two links counts once, and unknown keys
    /// give nothing.
    /// </summary>
    [Theory]
    [InlineData("<link=\"burn\">a</link><LINK=BURN>b</link><link=iron>", "burn iron")]
    [InlineData("<link=items:210001,300020,x,0,>", "item:210001 item:300020")]
    [InlineData("<link=ITEM:210001><link=items:300020,210001>", "item:210001 item:300020")]
    [InlineData("<link=bufftag:Golden><link=bufftag:Leaden><link=nothing>", "bufftag:Golden")]
    [InlineData("no links", "")]
    public void A_text_names_each_of_its_keywords_once(string text, string keys)
    {
        using var game = new TestGame();

        Assert.Equal(keys, string.Join(' ', ResolveFromMarkup(text).Select(entry => entry.key)));
    }

    [Fact]
    public void Keywords_that_name_each_other_are_nested_once_in_the_order_first_met()
    {
        using var game = new ScreenGame();
        // Burn and iron now link to each other, so following links without remembering those
        // already met would not end.
        FindByKey("burn")!.definition = "<link=iron><link=heal>";
        FindByKey("iron")!.definition = "<link=burn><link=gold>";

        KeywordGlossaryController.Show(ResolveFromMarkup("<link=burn><link=iron><link=gold>"), Middle, GlossaryPlacement.Right);

        // The three keywords of the text come first; heal follows, as only the definition of burn
        // names it.
        Assert.Equal(["燃烧", "钢铁", "金色", "恢复"], Titles);
        // Iron links burn and gold, yet only gold is nested: burn links back to iron.
        Assert.Equal(["gold"], Assert.Single(ResolveFromMarkup("<link=iron>")).Nested().Select(entry => entry.key));
    }

    [Fact]
    public void A_mark_names_its_types_its_effect_and_then_what_its_item_links()
    {
        using var game = new ScreenGame();
        MistNumber mark = ScreenGame.Page.Layer("Mark").Add<MistNumber>(plain => plain.numberEffect = NumberEffect.Default);
        // Without a type, an effect or an item, a mark has nothing to explain.
        Assert.Empty(ResolveFromMark(mark));

        mark.numberType = [NumberType.Burn];
        mark.numberEffect = NumberEffect.Gold;
        mark.itemMarkSO = new ItemSO { description = "<link=overload><link=BURN>" };
        // The item's BURN adds no second entry, because the mark's type has already given burn.
        Assert.Equal(["burn", "gold", "overload"], ResolveFromMark(mark).Select(entry => entry.key));
    }

    [Fact]
    public void Only_the_last_request_keeps_its_popup()
    {
        using var game = new ScreenGame();
        // Holds back the loading of the panel, so both requests below are pending when the gate
        // opens.
        TaskCompletionSource gate = ScreenGame.Stall(KeywordGlossaryPanel.Address);
        KeywordGlossaryController.Show([FindByKey("burn")!], Middle, GlossaryPlacement.Right);
        KeywordGlossaryController.Show([FindByKey("iron")!], Middle, GlossaryPlacement.Right);
        gate.SetResult();
        game.Step(3);
        Assert.Equal(["钢铁"], Titles);

        // An empty request closes the popup, and its canvas must go with it.
        KeywordGlossaryController.Show([], Middle, GlossaryPlacement.Right);
        game.Step(3);
        Assert.Empty(ScreenGame.All<HighestCanvasController>());
    }

    [Fact]
    public void Every_link_of_the_game_is_coloured_and_has_its_card()
    {
        using var game = new TestGame();

        // The lookbehind demands a colour tag directly before each link tag.
        Assert.All(LinkedTexts(), text => Assert.DoesNotMatch(@"(?<!<color=#\w+>)<link", text));
        // A key with two ids, parted by a comma, must resolve to two entries; an unknown or
        // repeated id makes the count fall short.
        Assert.All(LinkedTexts().SelectMany(LinkKeysOf), key => Assert.Equal(key.Split(',').Length, ResolveLinkKey(key).Count()));
        // Normal, like Default below, must have no entry, while each other value must have one.
        Assert.All(Enum.GetValues<NumberType>(), type => Assert.Equal(type == NumberType.Normal, FindByNumberType(type) is null));
        Assert.All(Enum.GetValues<NumberEffect>(), one => Assert.Equal(one == NumberEffect.Default, FindByNumberEffect(one) is null));
    }

    [Theory]
    [InlineData(1200, 2670)]
    [InlineData(1600, 900)]
    public void The_cards_of_no_text_cover_their_source_or_leave_the_screen(int width, int height)
    {
        using var game = new TestGame(width: width, height: height);
        game.Load(ScreenScene.EmptyScreen);
        // Each zone is x, y, width and height: two boxes side by side, a broad one, a tall one and
        // a broad one far down.
        Zone[] sources = [(30, 30, 480, 400), (690, 30, 480, 400), (60, 200, 1080, 300), (360, 1100, 480, 900), (60, 2300, 1080, 300)];
        List<RectNode> boxes = [.. sources.Select(zone => ScreenGame.Page.Box("Source", zone).Rect!)];

        // Texts with the same link keys lead to the same cards, so one of them is enough.
        foreach (string text in LinkedTexts().DistinctBy(text => string.Concat(LinkKeysOf(text))))
        {
            KeywordGlossaryController.Show(ResolveFromMarkup(text), Middle, GlossaryPlacement.Right);
            // Pairs each box with each placement. The panel is shown once per text and then only
            // moved.
            foreach (var (source, side) in boxes.SelectMany(_ => Enum.GetValues<GlossaryPlacement>(), ValueTuple.Create))
            {
                Panel.PlaceBeside(GlossaryAnchor.FromRect(source), side);
                Rect cards = Panel.Object.Rect!.ScreenRect();
                // The side asked for is not checked, only that the source stays uncovered and,
                // below, that both opposite corners lie on the screen.
                Assert.False(cards.Overlaps(source.ScreenRect()), text);
                Assert.True(GameScreen.ViewportPixels.Contains(cards.Min) && GameScreen.ViewportPixels.Contains(cards.Max), text);
            }
        }
    }

    /// <summary>
    /// Stacked, four cards of 50 and three gaps of 12 make 236. In rows, two cards of 100 fit into
    /// 300 but a third does not, and the card of 400 gets its own row: three rows and two gaps make
    /// 174. The widest card sets the width of 400 in both cases, even beyond the bound.
    /// </summary>
    [Theory]
    [InlineData(false, 400, 236)]
    [InlineData(true, 400, 174)]
    public void Rows_wrap_at_their_bound_and_short_ones_are_centred(bool horizontal, float width, float height)
    {
        using var game = new ScreenGame();
        SceneObject root = ScreenGame.Page.Box("Flow", (0, 0, 10, 10));
        List<RectNode> cards = [.. new[] { 100, 100, 100, 400 }.Select(wide => root.Box("Card", (0, 0, wide, 50)).Rect!)];
        root.Add<SizeFitter>(fitter => fitter.Horizontal = fitter.Vertical = FitMode.PreferredSize);
        root.Add<GlossaryFlowLayoutGroup>(flow =>
        {
            flow.horizontal = horizontal;
            flow.maxRowWidthAbsolute = 300;
            flow.ChildAlignment = Alignment.UpperCenter;
        });
        // Sizes and positions are valid only after this rebuild; the root starts at 10 by 10.
        Layout.RebuildAll();

        Assert.Equal(new Vector2(width, height), root.Rect!.Size);
        // The third card is alone in its row in both cases, so its centre must be the root's.
        Assert.Equal(root.Rect.ScreenRect().Center.X, cards[2].ScreenRect().Center.X, 0.1f);
    }

    /// <summary>Blessings word their texts in code; all others stand in the content, a text a line.</summary>
    private static List<string> LinkedTexts()
    {
        StartUp.LoadAll();
        IEnumerable<string> blessings = Assets.Addresses<RogueBuffBase>()
            .Select(address => Assets.Get<RogueBuffBase>(address)!.rogueLogic?.GetDescription() ?? "");
        // Lines are read raw, not parsed as JSON, so escaped quotes are restored by hand. The
        // orb's placeholder gets a real item id, as it could not be resolved otherwise.
        IEnumerable<string> content = Directory
            .EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content"), "*.json", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines).Select(line => line.Replace("\\\"", "\"").Replace("{colorOrbOid}", "230009"));
        return [.. blessings.Concat(content).Where(text => LinkKeysOf(text).Any())];
    }
}
