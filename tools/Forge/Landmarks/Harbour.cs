/*
 * Builds five coastal models from simple solids, each with rough boxes or a capsule for collision
 * beside the finer drawn shape. A method gathers its geometry in one Solid, hangs that in the
 * piece as "prop", adds the boxes and shades the result. Drawn shape and boxes are given
 * separately, so a part that moves must be moved in both. LandmarkMaker writes each piece to a
 * file named after it, several at once, so names must stay distinct, also from those in Works.
 */
using Forge.Models;
using Forge.Scenery;
using static Forge.Models.Shapes;

namespace Forge.Landmarks;

/// <summary>Things where land and water meet. Decks and quays have their upper side at height 0.</summary>
public static class Harbour
{
    /// <summary>
    /// The list is built anew at each read, with all its geometry, so a caller that needs it twice
    /// should keep it.
    /// </summary>
    public static IEnumerable<Piece> All => [Quay(), Pier(), Crane(), Lighthouse(), FishingBoat()];

    /// <summary>Eight metres of harbour wall; the water is on the side of −x.</summary>
    private static Piece Quay()
    {
        // The wall is 5 high and centred at −2.5, which puts its top at 0. The kerb reaches x =
        // −1.55, 0.05 beyond the wall's face, and is not part of the box below.
        var quay = new Solid(Box(3, 5, 8, Palette.Concrete, 0.05f).Move(0, -2.5f, 0), Box(0.5f, 0.22f, 8, Palette.ConcreteDark, 0.04f).Move(-1.3f, 0.1f, 0));
        foreach (var z in new[] { -2.5f, 2.5f })
        {
            quay.Add(Lathe(Palette.Coal, 8, (0.16f, 0.1f), (0.13f, 0.4f), (0.22f, 0.48f), (0.2f, 0.58f)).Move(-0.9f, 0, z));
            // The ring is made facing ahead and turned so that its axis points out to the water.
            // It spans x −1.75 to −1.49 and so bites 0.01 into the wall instead of floating before
            // it.
            quay.Add(LatheAhead(Palette.Rubber, 9, (0.24f, -0.13f), (0.44f, -0.13f), (0.44f, 0.13f), (0.24f, 0.13f)).Turn(0, 90, 0).Move(-1.62f, -0.75f, z));
        }
        return new Piece("quay").With(new Piece("prop", quay)).WithBox(new(0, -2.5f, 0), new(3, 5, 8)).Shade(1.2f, 0.5f);
    }

    private static Piece Pier()
    {
        var pier = new Solid();
        // Remainders of i stand in for chance, so the planks look uneven but come out the same at
        // each run. Plank 1 is 3.6 + 2 · 0.06 = 3.72 wide, shifted by 0.06, and of plain Wood. The
        // step of 0.31 leaves gaps of 0.02 between planks 0.29 deep.
        for (var i = 0; i < 26; i++)
            pier.Add(Box(3.6f + i * 5 % 3 * 0.06f, 0.09f, 0.29f, i * 7 % 4 == 0 ? Palette.WoodLight : i % 2 == 0 ? Palette.WoodGray : Palette.Wood).Move(i * 3 % 4 * 0.02f, -0.045f, -3.88f + i * 0.31f));
        pier.Add(Box(0.2f, 0.24f, 8, Palette.WoodDark).Move(1.4f, -0.2f, 0).WithMirror());
        var piece = new Piece("pier");
        foreach (var z in new[] { -2.6f, 2.6f })
            pier.Add(Rod(new(1.62f, -15, z), new(1.62f, 0.55f, z), 0.28f, Palette.BarkDark, 6).WithMirror(), Box(3.4f, 0.2f, 0.2f, Palette.WoodDark).Move(0, -0.42f, z));
        // The box covers the deck alone, from −0.3 up to 0; the piles that stand 0.55 above it
        // have none.
        return piece.With(new Piece("prop", pier)).WithBox(new(0, -0.15f, 0), new(3.6f, 0.3f, 8)).Shade(0.9f, 0.5f);
    }

    /// <summary>A crane over the quay that is seen from everywhere. A ladder leads to the platform under its boom.</summary>
    private static Piece Crane()
    {
        const float deck = 8.4f;
        var crane = new Solid();
        var piece = new Piece("crane");
        foreach (var (x, z) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
        {
            // The legs lean inwards, from x 3.2 and z 2.6 at the foot to 1.9 and 1.9 under the
            // platform.
            crane.Add(Box(0.8f, 0.5f, 1.6f, Palette.Coal, 0.06f).Move(x * 3.2f, 0.25f, z * 2.6f), Rod(new(x * 3.2f, 0.4f, z * 2.6f), new(x * 1.9f, deck, z * 1.9f), 0.42f, Palette.Yellow, 4));
            // Two upright boxes follow each leaning leg, one from 0 to 4 and one from 4 to 8. At
            // height 6 the leg is at x 2.29, and its box is centred at 2.2.
            piece.WithBox(new(x * 2.9f, 2, z * 2.4f), new(0.7f, 4, 0.8f)).WithBox(new(x * 2.2f, 6, z * 2.05f), new(0.6f, 4, 0.6f));
        }
        foreach (var yaw in new[] { 0, 180 })
            crane.Add(Rod(new(-2.75f, 3.2f, 2.4f), new(2.1f, deck - 1, 2.0f), 0.16f, Palette.Yellow, 4).Turn(0, yaw, 0), Rod(new(2.75f, 3.2f, 2.4f), new(-2.1f, deck - 1, 2.0f), 0.16f, Palette.Yellow, 4).Turn(0, yaw, 0), Box(5.6f, 0.25f, 0.2f, Palette.Yellow).Move(0, 3.1f, 2.42f).Turn(0, yaw, 0));
        crane.Add(Box(5.4f, 0.2f, 5.4f, Palette.Slate, 0.03f).Move(0, deck, 0));
        piece.WithBox(new(0, deck, 0), new(5.4f, 0.2f, 5.4f));
        // A rail with a gap where the ladder arrives.
        foreach (var (center, size) in new[] { (new Vector3(0, deck + 0.6f, 2.65f), new Vector3(5.4f, 1, 0.08f)), (new(2.65f, deck + 0.6f, 0), new(0.08f, 1, 5.4f)), (new(-2.65f, deck + 0.6f, 0), new(0.08f, 1, 5.4f)), (new(1.7f, deck + 0.6f, -2.65f), new(2, 1, 0.08f)), (new(-1.7f, deck + 0.6f, -2.65f), new(2, 1, 0.08f)) })
        {
            // The platform's top is at deck + 0.1, where these rails begin. The two short ones at
            // −z end at x = 0.7 and −0.7, which leaves 1.4 for the climber; each rail blocks just
            // where it is drawn.
            crane.Add(Box(size, Palette.Ash, 0.01f).Move(center));
            piece.WithBox(center, size);
        }
        crane.Add(
            Box(2.2f, 2.3f, 2.6f, Palette.White, 0.06f).Move(-0.9f, deck + 1.25f, 0.9f), Box(2.24f, 0.9f, 2.2f, Palette.GlassDark).Move(-0.9f, deck + 1.55f, 0.9f),
            Rod(new(0.9f, deck + 0.2f, 0.4f), new(0, deck + 6.5f, -0.4f), 0.4f, Palette.Yellow, 4), Rod(new(0.9f, deck + 1, 0.6f), new(0, deck + 5.2f, 14), 0.5f, Palette.Yellow, 4, 0.28f),
            Wire(new(0, deck + 6.5f, -0.4f), new(0, deck + 5.3f, 13.6f), 0.05f), Wire(new(0, deck + 6.5f, -0.4f), new(0.3f, deck + 0.3f, -2.2f), 0.05f),
            Wire(new(0, deck + 5.2f, 13.7f), new(0, 3.6f, 13.7f), 0.05f), Box(0.4f, 0.6f, 0.4f, Palette.Red, 0.06f).Move(0, 3.3f, 13.7f), Box(1.4f, 1.1f, 1.2f, Palette.Rust, 0.05f).Move(1.6f, deck + 0.65f, -1.4f),
            Houses.Ladder(deck + 1).Move(0, 0, -2.85f),
            Ball(0.1f, Palette.Lamp, 0).Move(0, deck + 4.85f, 13.6f).Shine(), Ball(0.1f, Palette.Lamp, 0).Move(0.6f, deck + 2.6f, 7).Shine(), Ball(0.08f, Palette.Lamp, 0).Move(-0.9f, deck + 2.55f, 2.3f).Shine());
        // The ladder node stands 0.15 in front of the drawn ladder. The last two boxes repeat the
        // centre and size of the cabin and of the rust block; mast, boom and hook have none.
        return piece.With(new Piece("prop", crane), new Piece("ladder").At(0, 0, -3)).WithBox(new(-0.9f, deck + 1.25f, 0.9f), new(2.2f, 2.3f, 2.6f)).WithBox(new(1.6f, deck + 0.65f, -1.4f), new(1.4f, 1.1f, 1.2f)).Shade(1.6f, 0.45f, ground: true);
    }

    /// <summary>A white tower with red bands; the gallery looks over half the coast.</summary>
    private static Piece Lighthouse()
    {
        const float gallery = 13;
        var tower = new Solid(Lathe(Palette.StoneDark, 12, (3.4f, -1), (3.2f, 0.8f), (2.7f, 0.8f)));
        // Five bands of 2.4 reach from 0.8 to 12.8, where the gallery's underside, which starts at
        // 12.6, hides the end. Each band ends at the radius where the next begins, so the wall has
        // no steps.
        for (var band = 0; band < 5; band++)
            tower.Add(Lathe(band % 2 == 0 ? Palette.White : Palette.Red, 12, (Radius(band), 0.8f + band * 2.4f), (Radius(band + 1), 3.2f + band * 2.4f)));
        tower.Add(Lathe(Palette.Slate, 12, (1.8f, gallery - 0.4f), (3.1f, gallery - 0.15f), (3.1f, gallery)),
            Lathe(Palette.GlassDark, 8, (1.2f, gallery), (1.2f, gallery + 2)), Lathe(Palette.Red, 8, (1.6f, gallery + 2), (1.5f, gallery + 2.2f), (0.15f, gallery + 3.3f)), Rod(new(0, gallery + 3.2f, 0), new(0, gallery + 4.4f, 0), 0.06f, Palette.Coal, 4));
        var piece = new Piece("lighthouse");
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 12);
            var isGap = i is 8 or 9;        // a gap in the rail where the ladder arrives, at −z
            tower.Add(Rod(new(cos * 3, gallery, sin * 3), new(cos * 3, gallery + 1, sin * 3), 0.06f, Palette.White, 4));
            // The posts of the gap are already set at this point, at x = ±0.78, and frame the
            // opening. Only the rails and their box are left out.
            if (isGap)
                continue;
            // A rail is moved out along x and then swung round the tower. The angle is negative
            // because a positive turn about y leads from +x towards −z, while the posts go towards
            // +z. The length of 1.58 just closes a twelfth of the circle at radius 2.92.
            tower.Add(Box(0.05f, 0.07f, 1.58f, Palette.White).Move(2.92f, gallery + 1, 0).Turn(0, -i * 30 - 15, 0), Box(0.05f, 0.05f, 1.58f, Palette.White).Move(2.92f, gallery + 0.5f, 0).Turn(0, -i * 30 - 15, 0));
            // WithBox gets no angle here, so each slanting rail has a collider piece of its own
            // with the same turn as the drawn rail.
            piece.With(new Piece("collider-box", Box(0.08f, 1, 1.58f, Palette.Gray)) { Position = new(cos * 2.92f, gallery + 0.5f, sin * 2.92f), Rotation = Maths.FromAngles(0, -i * 30 - 15, 0) });
        }
        tower.Add(Box(1.1f, 2.1f, 0.2f, Palette.WoodDark, 0.03f).Move(0, 1.85f, 2.7f), Houses.Ladder(gallery + 0.9f).Move(0, 0, -3.15f));
        return piece.With(new Piece("prop", tower), new Piece("ladder").At(0, 0, -3.3f), new Piece("light").At(0, gallery + 1, 0))
            .With(new Piece("collider-capsule", Box(5, gallery + 1.8f, 5, Palette.Gray)) { Position = new(0, gallery / 2 - 1.6f, 0) })
            .WithBox(new(0, gallery - 0.15f, 0), new(5.4f, 0.3f, 5.4f)).WithBox(new(0, gallery + 1.2f, 0), new(2, 2.4f, 2)).Shade(1.5f, 0.4f, ground: true);

        // Runs from 2.65 at band 0 to 1.65 at band 5, which is the top edge of the last band.
        static float Radius(int band) => 2.65f - band * 0.2f;
    }

    /// <summary>A boat that lies at a pier or on the beach. Its keel is at −0.9.</summary>
    private static Piece FishingBoat()
    {
        var hull = Loft([Section(-4, 2.2f, 0.9f), Section(-2, 2.9f, 1), Section(1, 3, 1), Section(3, 2.1f, 1.25f), Section(4.6f, 0.12f, 1.7f)], Palette.BlueDusk);
        // Paint picks faces by direction and height, so it must run before the wheelhouse is
        // added; otherwise the red roof, which also faces up, would turn to WoodLight.
        hull.Paint(Palette.WoodLight, face => face.Normal.Y > 0.8f).Paint(Palette.Rust, face => face.Center.Y < -0.2f);
        hull.Add(Box(1.7f, 1.9f, 1.8f, Palette.White, 0.05f).Move(0, 1.7f, -1.7f), Box(1.74f, 0.6f, 1.5f, Palette.GlassDark).Move(0, 2.05f, -1.62f), Box(2.1f, 0.12f, 2.2f, Palette.Red, 0.03f).Move(0, 2.7f, -1.7f),
            Rod(new(0, 0.9f, 0.4f), new(0, 5, 0.2f), 0.12f, Palette.Wood, 5), Rod(new(0, 1.8f, 0.4f), new(0, 3.4f, 3.2f), 0.08f, Palette.Wood, 4), Wire(new(0, 4.9f, 0.2f), new(0, 1.7f, 4.5f)),
            Props.Crate(0.7f).Move(0.6f, 0.95f, 1.1f), Ball(0.3f, Palette.Orange, 1).Move(-0.9f, 1.15f, 1.5f), Ball(0.07f, Palette.Lamp, 0).Move(0, 5.05f, 0.2f).Shine());
        return new Piece("fishing-boat").With(new Piece("prop", hull)).WithBox(new(0, 0, -0.5f), new(2.8f, 1.9f, 7)).WithBox(new(0, 1.7f, -1.7f), new(1.7f, 1.9f, 1.8f)).WithBox(new(0, 0.4f, 3.6f), new(1.2f, 1.9f, 1.6f)).Shade(1, 0.5f);

        // Six corners in the same order for each section, so that the loft joins like with like:
        // deck, flank at 0.3 of the deck's height, keel. Beyond z = 3 the keel rises by 0.7, which
        // affects only the bow at 4.6, whose bottom lies at −0.2.
        static Vector3[] Section(float z, float width, float top) =>
            [new(-width / 2, top, z), new(width / 2, top, z), new(width / 2 * 0.92f, top * 0.3f, z), new(width * 0.2f, -0.9f + (z > 3 ? 0.7f : 0), z), new(-width * 0.2f, -0.9f + (z > 3 ? 0.7f : 0), z), new(-width / 2 * 0.92f, top * 0.3f, z)];
    }
}
