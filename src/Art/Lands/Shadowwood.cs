/*
 * Paints the wood in one pass from back to front: sky, moon, far trunks, crooked trees, clearing,
 * framing trunks and the dark air on top. Strips of mist go between these depths, each veiling
 * what is already drawn, so the order of calls makes the distance. The moon's centre, mx, decides
 * where trunks are left out, which side of a tree is lit and where the grass opens.
 */
namespace Art;

/// <summary>幽影林: crooked trees before the moon.</summary>
internal static class Shadowwood
{
    public static void Draw(Stage s)
    {
        Tint fog = "#8FA6E0";
        var nature = new Nature(21);
        s.Gradient((0, 0, s.W, Screen), (0, "#080C18"), (.12f, "#0F172E"), (.26f, "#1F2D5E"), (.38f, "#3A4F94"), (.45f, "#1B2438"),
            (1, Palette.Ink950));

        // The moon, veiled, right behind the enemy.
        float mx = 630, my = 770, mr = 322;
        s.Glow(mx, my, 1000, "#4A66C0", .60f);
        s.Glow(mx, my, 600, "#86A2F0", .50f);
        s.Moon(mx, my, mr, "#D3DFFF", "#8FA6E4");
        s.Mist((0, 380, s.W, 560), "#5A74C4", .50f, 120, 3.4f, 31, .45f, .9f);

        // Far trunks, pale with distance.
        for (var i = 0; i < 19; i++)
        {
            var x = -40 + i * 70 + (Noise.Hash(i, 1) - .5f) * 56;
            // Keeps the middle of the moon free. With hashes of .5 the limit is 160: trunk 9 at x
            // 590 is dropped, trunk 7 at x 450 stays and still crosses the disc, whose radius is
            // 322.
            if (MathF.Abs(x - mx) < 190 - 60 * Noise.Hash(i, 9)) continue;
            // One value sets both thickness and colour, so a thin trunk is also a pale one and
            // seems further off.
            var near = Noise.Hash(i, 2);
            s.Silhouette(nature.Trunk(x, 1066, -60, 14 + 20 * near, (Noise.Hash(i, 3) - .5f) * 6),
                ((Tint)"#141D3C").Mix("#2C3E78", .35f * (1 - near)),
                ((Tint)"#465CA2").Mix("#2C3C72", near));
        }
        s.Mist((0, 560, s.W, 600), fog, .36f, 170, 2.8f, 3);

        // Crooked trees left and right, their inner edges lit.
        (float X, float Thick, float Height, int Depth)[] middle =
            [(205, 58, 900, 6), (1010, 62, 930, 6), (352, 26, 470, 5), (884, 24, 440, 5)];
        foreach (var (x, thick, height, depth) in middle)
        {
            // Points towards the moon: 1 lights the right edge of a tree on the left, -1 the left
            // edge of one on the right.
            var side = x < mx ? 1 : -1;
            s.Silhouette(nature.Tree(x, 1096, height, thick, -side * 7, .85f, depth), "#0D1428", "#2A3A70", "#9DB8FF", side, 4.5f, 0, .3f);
        }
        s.Mist((0, 860, s.W, 330), fog, .50f, 110, 3.6f, 8);

        // The clearing.
        Backdrops.Ground(s, (0, "#34447C"), (.035f, "#26345F"), (.11f, "#141C33"), (1, Palette.Ink950));
        s.Glow(mx, 1130, 560, "#A9BEFA", .50f, .20f);
        for (var i = 0; i < 15; i++)
        {
            var t = i / 14f;
            // The squared term spreads the rows apart towards the viewer: y is 1096 for the first,
            // about 1205 for the middle and 1418 for the last.
            var y = 1096 + 210 * t * t + 8 * i;
            // Grass leaves the middle free and grows towards the viewer.
            var open = 190 + 210 * t;
            var colour = ((Tint)"#4058A0").Mix("#0A0F1C", .15f + .85f * t);
            foreach (var (x0, x1) in new[] { (-30f, mx - open), (mx + open, s.W + 30) })
                s.Silhouette(nature.Grass(x0, x1, y, 34 + 66 * t, 13), colour, colour.Alpha(0));
        }
        s.Mist((0, 1030, s.W, 240), "#B4C6F6", .50f, 80, 4.5f, 5);

        // Two old trunks frame the scene and keep the columns calm.
        foreach (var side in new[] { -1, 1 })
        {
            var x = side < 0 ? -6f : s.W + 6;
            // The boughs are added to this one path so that trunk and boughs share a single
            // gradient and rim. Silhouette measures the gradient on the bounds of the whole path.
            var trunk = nature.Trunk(x, 1420, -80, 230, -side * .5f, true);
            trunk.Add(nature.Bough(x, 470, side < 0 ? -38 : -142, 230, 84, 5, .7f));
            // Angles for the two sides mirror each other and add up to -180, as -35 and -145 do;
            // change them in pairs. Each further bough is thinner and steeper.
            for (var i = 0; i < 4; i++)
                trunk.Add(nature.Bough(x - side * 96, 620 + i * 150 + 60 * Noise.Hash(i, side + 5),
                    side < 0 ? -35 - 20 * i : -145 + 20 * i, 34, 16 - 2 * i, 3, 1));
            trunk.Add(nature.Bough(x, 250, side < 0 ? -22 : -158, 260, 60, 5, .7f));
            s.Silhouette(trunk, "#05080F", "#0B1122", "#5D78CC", -side, 6, 1.2f, .35f);
        }
        // Follows the framing trunks so that their tops darken along with the sky.
        Backdrops.Canopy(s, "#060A14");
        s.Sparks((150, 560, 900, 640), 24, "#BFD4FF", 4.2f, 4);
    }
}
