/*
 * Adds headgear, hair and gear to a head already painted on a Collage. Each method paints onto the
 * Collage it is given and returns it, so calls can be chained, and the caller's order decides what
 * covers what. Places are fixed on the square from −1 to 1 and don't follow the Slim of a Face.
 * Shapes given to Both are listed for the left side alone and come out mirrored and darker on the
 * right, while Fill is used where the sides differ.
 */
using Forge.Models;

namespace Forge.Portraits;

/// <summary>What the people on the radio wear on their heads, and their hair.</summary>
internal static class Wear
{
    /// <summary>
    /// Full strength in the middle of a night glass, and 0.55 of it in the ring around.
    /// </summary>
    private static readonly Vector3 glow = new(0.5f, 0.95f, 0.55f);

    /// <summary>
    /// The straps go first so that the shell covers their upper ends, then a lighter patch on the
    /// crown, and last the dark rim, which hides the shell's lower edge. Through Both the patch is
    /// 1.14 times the colour on the left and 1.14 × 0.8 = 0.912 on the right.
    /// </summary>
    public static Collage Helmet(this Collage picture, Swatch color, Swatch dark) => picture
        .Both(dark, new(-0.37f, 0.3f), new(-0.4f, -0.02f), new(-0.2f, -0.46f), new(-0.16f, -0.44f), new(-0.34f, 0), new(-0.33f, 0.3f))
        .Both(color, new(0, 0.87f), new(-0.25f, 0.81f), new(-0.43f, 0.6f), new(-0.48f, 0.3f), new(-0.46f, 0.1f), new(-0.38f, 0.12f), new(-0.36f, 0.33f), new(0, 0.38f))
        .Both(Palette.ColorOf(color) * 1.14f, new(0, 0.87f), new(-0.25f, 0.81f), new(-0.2f, 0.6f), new(0, 0.64f))
        .Both(dark, new(0, 0.44f), new(-0.42f, 0.38f), new(-0.42f, 0.31f), new(0, 0.36f));

    /// <summary>
    /// They sit at heights 0.43 to 0.66, above the brows, so the eyes stay free. Call this after
    /// Helmet, whose shell would otherwise cover them. The gleam is on the left glass alone, on the
    /// side of the light.
    /// </summary>
    public static Collage Goggles(this Collage picture) => picture
        .Both(Palette.Coal, new(0, 0.66f), new(-0.3f, 0.63f), new(-0.34f, 0.5f), new(-0.24f, 0.43f), new(0, 0.47f))
        .Both(Palette.GlassDark, new(-0.04f, 0.62f), new(-0.26f, 0.6f), new(-0.29f, 0.51f), new(-0.21f, 0.47f), new(-0.04f, 0.51f))
        .Fill(Palette.Glass, new(-0.2f, 0.6f), new(-0.12f, 0.61f), new(-0.17f, 0.49f), new(-0.23f, 0.48f));

    /// <summary>Night glasses: two tubes before the eyes that shine a little.</summary>
    public static Collage NightGlasses(this Collage picture)
    {
        // A bracket from the brow to the bridge of the nose, and a bar across that the tubes then
        // cover in part.
        picture.Both(Palette.Black, new(0, 0.46f), new(-0.07f, 0.46f), new(-0.09f, 0.18f), new(0, 0.16f)).Fill(Palette.Coal, new(-0.3f, 0.19f), new(0.3f, 0.19f), new(0.28f, 0.06f), new(-0.28f, 0.06f));
        // Each tube is four discs from large to small, for a larger one painted later would hide
        // the rest. The second and fourth are moved a little up and to the left, which leaves a
        // wider dark rim on the shaded side. The middles at ±0.17 lie over the eyes, which are at
        // ±0.15.
        foreach (var side in new[] { -0.17f, 0.17f })
            picture.Disc(Palette.Black, new(side, 0.11f), new(0.14f)).Disc(Palette.Coal, new(side - 0.01f, 0.12f), new(0.12f)).Disc(glow * 0.55f, new(side, 0.11f), new(0.088f)).Disc(glow, new(side - 0.015f, 0.125f), new(0.055f));
        return picture;
    }

    /// <summary>
    /// One earpiece on the right, with an arm to a microphone. The microphone lies at 0.18 across,
    /// just beside the mouth, whose corners are at 0.12, so a mouth laid over the face leaves it in
    /// sight. Call this after headgear and hair, which reach the same place at the ear.
    /// </summary>
    public static Collage Headset(this Collage picture) => picture
        .Disc(Palette.Black, new(0.41f, 0.03f), new(0.09f, 0.15f)).Disc(Palette.Slate, new(0.415f, 0.03f), new(0.055f, 0.1f))
        .Line(Palette.ColorOf(Palette.Black), 0.025f, new(0.4f, -0.08f), new(0.33f, -0.3f), new(0.2f, -0.36f)).Disc(Palette.Black, new(0.18f, -0.36f), new(0.045f, 0.032f), 8);

    /// <summary>
    /// The beret hangs over to the right, as far as 0.6 against −0.44 on the left, so it can't be
    /// mirrored. Light and shade are therefore set by hand with 1.15 and 0.78. The band comes after
    /// them to cover the lower edge, and the badge lies on top.
    /// </summary>
    public static Collage Beret(this Collage picture, Swatch color, Swatch dark) => picture
        .Fill(color, new(-0.38f, 0.36f), new(-0.44f, 0.56f), new(-0.26f, 0.78f), new(0.08f, 0.84f), new(0.4f, 0.72f), new(0.6f, 0.42f), new(0.56f, 0.26f), new(0.4f, 0.3f), new(0.36f, 0.38f))
        .Fill(Palette.ColorOf(color) * 1.15f, new(-0.44f, 0.56f), new(-0.26f, 0.78f), new(0.08f, 0.84f), new(0, 0.6f))
        .Fill(Palette.ColorOf(color) * 0.78f, new(0.6f, 0.42f), new(0.56f, 0.26f), new(0.4f, 0.3f), new(0.36f, 0.38f), new(0.3f, 0.5f))
        .Fill(dark, new(-0.385f, 0.42f), new(0.375f, 0.45f), new(0.37f, 0.36f), new(-0.375f, 0.33f))
        .Fill(Palette.Yellow, new(-0.2f, 0.62f), new(-0.14f, 0.55f), new(-0.2f, 0.46f), new(-0.26f, 0.55f));

    /// <summary>The peaked cap of an officer.</summary>
    public static Collage PeakedCap(this Collage picture, Swatch color, Swatch band) => picture
        .Both(color, new(0, 0.95f), new(-0.3f, 0.93f), new(-0.56f, 0.74f), new(-0.4f, 0.55f), new(0, 0.58f))
        .Both(Palette.ColorOf(color) * 1.13f, new(0, 0.95f), new(-0.3f, 0.93f), new(-0.56f, 0.74f), new(0, 0.8f))
        .Both(band, new(0, 0.59f), new(-0.4f, 0.57f), new(-0.38f, 0.42f), new(0, 0.43f))
        .Both(Palette.Black, new(0, 0.45f), new(-0.39f, 0.44f), new(-0.34f, 0.33f), new(-0.15f, 0.28f), new(0, 0.27f))
        .Fill(Palette.Slate, new(-0.36f, 0.42f), new(-0.1f, 0.43f), new(-0.14f, 0.37f), new(-0.32f, 0.37f))
        .Fill(Palette.Yellow, new(0, 0.78f), new(0.08f, 0.66f), new(0, 0.5f), new(-0.08f, 0.66f));

    /// <summary>
    /// Its lowest tips are at −0.25, just above the line of a closed mouth at about −0.28, so the
    /// two stay apart.
    /// </summary>
    public static Collage Moustache(this Collage picture, Swatch color) =>
        picture.Both(color, new(0, -0.13f), new(-0.1f, -0.16f), new(-0.17f, -0.25f), new(-0.08f, -0.215f), new(0, -0.2f));

    /// <summary>Hair that hangs to the collar on both sides; paint it before the face.</summary>
    public static Collage LongHair(this Collage picture, Swatch color) => picture
        .Both(color, new(0, 0.74f), new(-0.27f, 0.68f), new(-0.39f, 0.44f), new(-0.4f, 0), new(-0.36f, -0.42f), new(-0.26f, -0.5f), new(-0.27f, -0.1f), new(-0.29f, 0.28f), new(-0.16f, 0.46f), new(0, 0.42f))
        .Both(Palette.ColorOf(color) * 1.2f, new(0, 0.74f), new(-0.27f, 0.68f), new(-0.3f, 0.5f), new(0, 0.58f));

    /// <summary>
    /// Built like the helmet: crown, lighter patch, then a dark band over the lower edge. Its top
    /// at 0.82 is above that of LongHair at 0.74, so it hides the crown of the hair when called
    /// after it.
    /// </summary>
    public static Collage Cap(this Collage picture, Swatch color, Swatch dark) => picture
        .Both(color, new(0, 0.82f), new(-0.24f, 0.77f), new(-0.4f, 0.56f), new(-0.4f, 0.38f), new(0, 0.42f))
        .Both(Palette.ColorOf(color) * 1.14f, new(0, 0.82f), new(-0.24f, 0.77f), new(-0.2f, 0.56f), new(0, 0.6f))
        .Both(dark, new(0, 0.45f), new(-0.38f, 0.41f), new(-0.35f, 0.31f), new(0, 0.3f));

    /// <summary>Field glasses, pushed up to the brow.</summary>
    public static Collage FieldGlasses(this Collage picture)
    {
        // The middles lie at −0.8, on the coat and well below the face. As with the night glasses,
        // the discs must go from large to small; the last is a gleam moved up and to the left.
        foreach (var side in new[] { -0.17f, 0.17f })
            picture.Disc(Palette.OliveDark, new(side, -0.8f), new(0.16f)).Disc(Palette.Black, new(side, -0.8f), new(0.125f)).Disc(Palette.GlassDark, new(side, -0.8f), new(0.1f)).Disc(Palette.Glass, new(side - 0.03f, -0.77f), new(0.045f));
        // The bridge comes last so that it overlaps the inner rims of both tubes and joins them.
        return picture.Fill(Palette.OliveDark, new(-0.08f, -0.74f), new(0.08f, -0.74f), new(0.08f, -0.84f), new(-0.08f, -0.84f));
    }
}
