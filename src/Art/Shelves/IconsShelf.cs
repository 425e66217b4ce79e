/*
 * Turns tables of addresses and motifs into small pictures. Each table stands for one kind of
 * meaning, and the constructor decides by table which frame its entries get: round coins, square
 * coins, seals, bare glyphs or filled squares. A new icon is thus a new line in the fitting table,
 * with no drawing code. Gods and digits have no table, since their addresses follow from an enum
 * and from a string of characters. Some motifs are borrowed from items, so the icon changes along
 * with the item it stands for.
 */
namespace Art;

/// <summary>The small pictures that rules and screens name: states, blows, marks' icons, spells, drops, tags.</summary>
internal sealed class IconsShelf : Shelf
{
    // What an enemy is or does.
    private static readonly (string Address, Motif Motif)[] states =
    [
        ("aromr_up_icon", "armor-upgrade #7FB8D8"),
        ("backfire_icon", "shield-reflect #D88FD0"),
        ("berserk_icon", "enrage #FF5A4A"),
        ("blind_icon", "sight-disabled #8A93A0"),
        ("bloodsucking_icon", "fangs #D83A50"),
        ("heal_icon", "regeneration #59E673"),
        ("call_icon", "bugle-call #E7B252"),
        ("charge_up_icon", "rolling-energy #FFB53D"),
        ("count_down_icon", "stopwatch #F2EBDD"),
        ("death_decrease_icon", "broken-skull #8E9BA4"),
        ("death_increase_icon", "skull-bolt #9BE07A"),
        ("hide_icon", "night-vision #7D8FB8"),
        ("kill_prefect_icon", "bullseye #FFD142"),
        ("radiation_icon", "radiations #B9E04A"),
        ("resurrection_icon", "ankh #F6DC9A"),
        ("self_boom_icon", "detonator #FF8A3D"),
        ("self_boom_end_icon", "mine-explosion #FF5A2A"),
        ("to_change_icon", "body-swapping #A98BFF"),
        ("under_water_icon", "wave-crest #4AA8FF"),
        ("vulnerable_icon", "cracked-shield #E07A5F"),
        ("break_chain_icon", "breaking-chain #C3CBD0"),
        ("light_icon", Items.MotifOf("220001")),
        ("head_icon", "triple-skulls #6FCF9A"),
        ("drunk_icon", "beer-stein #E0A54A"),
    ];

    // What falls on a slot.
    private static readonly (string Address, Motif Motif)[] blows =
    [
        ("common_attack_icon", "broadsword #E05A4A"),
        ("strong_attack_icon", "battle-axe #FF7A2A"),
        ("true_damage_icon", "claw-slashes #F03A6A"),
        ("hide_attack_icon", "invisible #5F6C8A"),
        ("vulnerable_attack_icon", "broken-shield #E0A07A"),
        ("icon_ttk", "triple-claws #FF6B5A"),
        ("crash_icon", "impact-point #FFC27A"),
    ];

    // What hangs over a slot and is no blow.
    private static readonly (string Address, Motif Motif)[] tricks =
    [
        ("left_lock_icon", "dial-padlock #B8A27A"),
        ("middle_lock_icon", "padlock #B8A27A"),
        ("right_lock_icon", "combination-lock #B8A27A"),
        ("red_lock_icon", "bull-horns #FF4242"),
        ("yellow_block_icon", "lightning-shield #FFD142"),
        ("blue_block_icon", "ice-shield #3FACFF"),
        ("red_block_icon", "fire-shield #FF4242"),
        ("fruit_call_icon", "fruiting #8BD45A"),
        ("trap_icon", "mantrap #A98A6A"),
        ("potion_icon", Items.MotifOf("220013")),
        ("lava_icon", Items.MotifOf("220005")),
        ("snow_icon", Items.MotifOf("220004")),
        ("steal_crystal_icon", "robber-hand #5FE3D0"),
        ("item_icon", "shoulder-bag #D9B07C"),
        ("debuff_1", "armor-downgrade #A98BFF"),
    ];

    // Types and effects of marks.
    private static readonly (string Address, Motif Motif)[] markIcons =
    [
        ("icon_mark_electro", "lightning-electron #3FACFF"),
        ("icon_mark_burn", "celebration-fire #FF6B3D"),
        ("icon_mark_heal", "heart-plus #6BFF8F"),
        ("icon_mark_lucky", "clover-spiked #FFD142"),
        ("icon_mark_blackened", "eclipse #9A5BFF"),
        ("icon_mark_iron", "anvil #7A8FA8"),
        ("icon_mark_boom", "bright-explosion #FF8A1F"),
        ("icon_mark_gold", "medal #FFD142"),
        ("icon_mark_union", "linked-rings #73A6FF"),
        ("icon_mark_shard", "shattered-glass #A8B5D4"),
        ("icon_mark_eternity", "ouroboros #B070FF"),
        ("icon_mark_crystal", "crystal-shine #5FE3D0"),
    ];

    // On the button that ends a turn.
    private static readonly (string Address, Motif Motif)[] spells =
    [
        ("SpellIcon_Default", "saber-slash #F2EBDD"),
        ("SpellIcon_Hidden", "cloud-ring #8E9BA4"),
        ("SpellIcon_Fire_1", "fire-dash #FF6A30"),
        ("SpellIcon_Fire_2", "fire-wave #FF6A30"),
        ("SpellIcon_Fire_3", "flame-tunnel #FF6A30"),
        ("SpellIcon_Water_1", "drop #30E0FF"),
        ("SpellIcon_Water_2", "water-splash #30E0FF"),
        ("SpellIcon_Water_3", "waves #30E0FF"),
        ("SpellIcon_Thunder_1", "lightning-tear #FFD700"),
        ("SpellIcon_Thunder_2", "sonic-lightning #FFD700"),
        ("SpellIcon_Thunder_3", "thunderball #FFD700"),
        ("SpellIcon_Steam", "steam-blast #FF69B4"),
        ("SpellIcon_ThunderFire", "lightning-flame #FFAA00"),
        ("SpellIcon_ThunderRain", "heavy-rain #00CED1"),
        ("SpellIcon_TriElement", "triquetra #FFFACD"),
    ];

    // What a room or a fight leaves.
    private static readonly (string Address, Motif Motif)[] drops =
    [
        ("icon_drop_mark_adjust", "flat-hammer #C3CBD0"),
        ("icon_drop_heal", "health-normal #59E673"),
        ("icon_drop_trade", "trade #E7B252"),
        ("icon_drop_event", "perspective-dice-six-faces-random #B07CFF"),
        ("icon_ex3", "chest #D9B07C"),
    ];

    /// <summary>
    /// These get the same coins as states and blows and are kept apart only by meaning. The tags
    /// name two colours, while most other entries name one. The two motifs taken from items follow
    /// whatever those items look like.
    /// </summary>
    private static readonly (string Address, Motif Motif)[] badges =
    [
        ("icon_ex2", "fanged-skull #FF6A4A"),
        ("icon_tag_NeverUseOut", "infinity #9BE8FF #1F5C7A"),
        ("icon_tag_FlowFlush", "full-wood-bucket #FFB27A #8A3412"),
        ("icon_tag_Golden", "gold-bar #FFE08A #8A5A10"),
        ("icon_tag_GreatPower", "mighty-force #FF7A7A #6E1424"),
        ("icon_tag_VoidEnergy", "ringed-planet #C0A8FF #2E1F78"),
        ("princess_icon", Items.MotifOf("300030")),
        ("song_icon", Items.MotifOf("300031")),
        ("enforced", "star-formation #FF8C42"),
        ("enforced/super", "star-prominences #FF4F7A"),
    ];

    /// <summary>
    /// Glyphs that stand without a coin or seal round them. The slash in an address groups what
    /// belongs together, as with the four intents, and has no effect on the drawing.
    /// </summary>
    private static readonly (string Address, Motif Motif)[] plain =
    [
        ("intent/attack", "triple-claws #FFB0A0 #FF6B5B"),
        ("intent/up", "upgrade #59E673"),
        ("intent/down", "team-downgrade #FF8C42"),
        ("intent/unknown", "help #8E9BA4"),
        ("restore", "cycle #F2EBDD #B9B2A4"),
        ("health", "hearts #FF6B6B"),
        ("heat", "heat-haze #FF8C42"),
        ("TreatmentIcon", "health-increase #59E673"),
        ("AttackAddIcon", "relic-blade #FF9A3D"),
    ];

    /// <summary>
    /// Reads the tables and hands each finished picture to the shelf. The order of the loops does
    /// not matter to the pictures, as none of them builds on another.
    /// </summary>
    public IconsShelf()
    {
        // The three tables are joined because their frames are equal, so moving an entry from one
        // to another leaves its picture as it was.
        foreach (var (address, motif) in states.Concat(blows).Concat(badges)) Add(Icons.Coin(address, motif));
        // The square frame sets what merely hangs over a slot apart from the blows, which have the
        // round coin. An entry moved between these tables therefore changes its shape.
        foreach (var (address, motif) in tricks) Add(Icons.Coin(address, motif, square: true));
        // Drops share the seal with the gods below, not the coin of the fight's icons.
        foreach (var (address, motif) in drops) Add(Icons.Seal(address, motif));
        // Any has the address RANDOM; the others are numbered from their enum value plus one, so
        // the god with value 0 is icon_factions_1_1. The enum's values are thereby part of the
        // addresses: renumbering the gods would give them each other's emblems.
        foreach (var god in Enum.GetValues<God>())
            Add(Icons.Seal(god == God.Any ? "RANDOM" : $"icon_factions_{(int)god + 1}_1", god.Emblem()));
        // Size and inner margin are given here, while the mark icons below are also flat but take
        // the defaults of Icons.Flat.
        foreach (var (address, motif) in plain) Add(Icons.Flat(address, motif, 96, .03f));
        // Each mark icon is added twice from the same motif, so the bare glyph and its badge
        // cannot drift apart in shape or colour.
        foreach (var (address, motif) in markIcons)
        {
            // The bare glyph keeps the table's address unchanged.
            Add(Icons.Flat(address, motif).Dense(1.5f));
            // The badge puts a prefix before the same address, as in mark/badge/icon_mark_burn. It
            // is a 60 square drawn by MarkArt, and it has the same density as the bare glyph.
            Add(Icons.Square($"mark/badge/{address}", motif, 60, .24f, (s, box) => MarkArt.Badge(s, box.Cx, box.Cy, box.W, motif))
                .Dense(1.5f));
        }
        // Spells are squares of 256 and pass their own drawing, because a glow has to lie behind
        // the glyph.
        foreach (var (address, motif) in spells) Add(Icons.Square(address, motif, 256, .1f, (s, box) => Spell(s, box, motif)));
        // Going through the string gives one picture for each of its eleven characters. The point
        // is spelled out in its address, and the rest are as digit/7. All have the same box, 64 by
        // 84, so a number keeps its width when its digits change. The type size of 88 is more than
        // the box is high, hence the margin.
        foreach (var sign in "0123456789.")
            Add(sign == '.' ? "digit/point" : $"digit/{sign}", 64, 84, (s, box) => s.Text($"{sign}", box, Style.Number.At(88).Gilded()))
                .Bleeds(6);
    }

    /// <summary>
    /// Draws one spell as two layers that both take their measure from the box, so another size in
    /// the constructor needs no change here.
    /// </summary>
    private static void Spell(Stage s, Box box, Motif motif)
    {
        // The glow comes first so that the glyph stays sharp on top. It takes the motif's first
        // colour, and for a box of 256 its size is .6 of that, about 154.
        s.Glow(box.Cx, box.Cy, box.W * .6f, motif.A, .35f);
        // The glyph is given the full width of the box and is laid flat over the glow, with no
        // coin or seal behind it.
        s.Flat(box.Cx, box.Cy, box.W, motif, .022f);
    }
}
