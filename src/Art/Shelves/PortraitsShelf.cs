/*
 * Registers round heads for enemies, default figures and senders of letters, coins for speakers, a
 * card per enemy and one large picture of two rivals. Enemies, items and speakers come from the
 * game's data, so a new entry there gets its pictures without a change here. MadeOf is handed the
 * values that a drawing takes from that data.
 */
namespace Art;

/// <summary>Heads of enemies and speakers, and the enemies' windows in the collection.</summary>
internal sealed class PortraitsShelf : Shelf
{
    public PortraitsShelf()
    {
        foreach (var enemy in Enemy.All) AddHead($"EnemyHead-{enemy.Id}", enemy.Unit);
        AddHead("icon_player_default", new Unit("cowled #E9DDF5 #2B2440", MarkColor.Yellow, Rank.Elite));
        // No mark colour is given, so the rank has to be passed by name.
        AddHead("icon_npc_default", new Unit("hooded-figure #F4EEDF #3A3550", Rank: Rank.Elite));
        (string, Motif)[] senders =
        [
            ("default", "envelope #F3E8CE #6A5238"), ("official", "wax-seal #E0655A #5A1418"), ("npc1", "old-king #F6DC9A #553711"),
            ("npc2", "cook #F2EBDD #6E4A2C"), ("npc3", "fairy #CFE8E6 #24505A"),
        ];
        foreach (var (name, motif) in senders) AddHead($"image_myhome_warehouse_email_avatar_{name}", new Unit(motif));
        foreach (var speaker in Entry.Of("story/speakers.json").List()) Add(Icons.Coin($"speaker/{speaker.Id}", speaker.Motif));
        foreach (var enemy in Enemy.All)
            Add($"EnemyCard-{enemy.Id}", 456, 464, (s, _) =>
            {
                // EnemyCard.Draw works in units half this size: 456 by 464 here is 228 by 232
                // there.
                s.C.Scale(2);
                EnemyCard.Draw(s, enemy.Unit, enemy.Land);
            }).Heavy().MadeOf((enemy.Unit, enemy.Land), enemy.Unit.Motif.Glyph);
        // The address in AddRivals spells out these two ids, so they must be changed in both
        // places.
        AddRivals(Enemy.Of("830005").Unit, Enemy.Of("830004").Unit, Items.MotifOf("300031"), Items.MotifOf("300030"));
    }

    private void AddHead(string address, Unit unit) =>
        Add(address, 256, 256, (s, box) => s.Head(box.Cx, box.Cy, box.W, unit)).Bleeds(52).Heavy().MadeOf(unit, unit.Motif.Glyph);

    // The two guardians of the marsh, a torn line of light between them and their tokens at its ends.
    private void AddRivals(Unit monk, Unit prince, Motif song, Motif phantom) => Add("Area3FactionVS_830005_830004", 948, 2000, (s, box) =>
    {
        // The layout is turned about the middle of 948 by 2000: the glows at 400, 480 and 548,
        // 1520 add up to the full size, as do the tokens at the ends.
        Tint gold = Palette.Brass300, violet = "#E79BE0";
        s.Glow(400, 480, 400, gold, .45f);
        s.Glow(548, 1520, 400, violet, .45f);
        s.Lacquer(420, 470, 720, monk.Motif, gold);
        s.Lacquer(528, 1540, 720, prince.Motif, violet);
        // 23 points make 22 steps, hence the 22: x runs from 120 to 828 while y climbs from 1150
        // to 850, and the hash makes it jagged.
        var tear = Shape.Through(23, i => new(120 + 708 * i / 22f, 1150 - 300 * i / 22f + (Noise.Hash(i, 3) - .5f) * 56));
        var light = Across(box, (.1f, gold), (.9f, violet));
        // The wide soft light goes under the thin white core, and the tokens come last to cover
        // the ends of the tear.
        s.Line(tear, light, 40, 26, SKBlendMode.Plus);
        s.Line(tear, Palette.White, 7);
        s.Piece(130, 1140, 220, song);
        s.Piece(818, 860, 220, phantom);
    }).Heavy().MadeOf((monk, prince, song, phantom));
}
