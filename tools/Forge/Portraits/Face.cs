/*
 * Draws a radio speaker's head in layers on a Collage, and the eyes and mouth as separate pictures
 * to lay over it. Paint hands back the unfinished Collage so that hats and hair can still go on
 * top, while Eyes and Mouth finish their own textures. Those two are cut to the middle half of the
 * square, from −0.5 to 0.5, so they fit when laid at the head's scale over its middle. Mood
 * reaches all three methods, so a face and its features must be made with the same one.
 */
using Forge.Models;

namespace Forge.Portraits;

internal enum Mood { Calm, Frown, Grin }

/// <summary>A head without eyes and mouth. Those are pictures of their own that lie over it, for they move.</summary>
/// <param name="Slim">Width of the face: 1 is broad, less is slimmer.</param>
internal sealed record Face(Swatch Skin, Swatch Hair, Swatch Coat, Swatch Trim, float Slim = 1, Mood Mood = Mood.Calm)
{
    /// <summary>
    /// The teeth colour also serves as the white of the eyes.
    /// </summary>
    private static readonly Vector3 lips = Palette.ColorOf(Palette.RedDusk), inside = new(0.22f, 0.08f, 0.08f), teeth = Palette.ColorOf(Palette.White);

    /// <summary>
    /// Worked out from Skin at each read, so a copy made by "with" and another Skin gets the new
    /// colour.
    /// </summary>
    private Vector3 SkinColor => Palette.ColorOf(Skin);

    /// <summary>
    /// Later shapes cover earlier ones: coat, trim, neck and ears come first, so that the face
    /// hides their inner edges.
    /// </summary>
    public Collage Paint()
    {
        var picture = new Collage();
        picture.Both(Coat, new(0, -1), new(-0.98f, -1), new(-0.86f, -0.8f), new(-0.3f, -0.6f), new(0, -0.66f))
            .Both(Trim, new(-0.3f, -0.58f), new(-0.1f, -0.74f), new(0, -0.98f), new(-0.12f, -0.98f), new(-0.38f, -0.66f))
            .Both(SkinColor * 0.72f, new(0, -0.3f), new(-0.19f * Slim, -0.3f), new(-0.2f * Slim, -0.66f), new(0, -0.82f))
            .Both(SkinColor * 0.9f, P(-0.34f, 0.16f), P(-0.42f, 0.15f), P(-0.41f, -0.05f), P(-0.34f, -0.1f));
        picture.Both(SkinColor, P(0, 0.64f), P(-0.24f, 0.58f), P(-0.35f, 0.36f), P(-0.36f, 0.06f), P(-0.31f, -0.26f), P(-0.15f, -0.47f), P(0, -0.51f))
            // Temple, cheek and jaw are darker, for they turn away from the light.
            .Both(SkinColor * 0.92f, P(-0.35f, 0.36f), P(-0.36f, 0.06f), P(-0.31f, -0.26f), P(-0.25f, 0), P(-0.28f, 0.3f))
            .Both(SkinColor * 0.87f, P(-0.31f, -0.26f), P(-0.15f, -0.47f), P(0, -0.51f), P(0, -0.43f), P(-0.13f, -0.39f), P(-0.25f, -0.16f))
            .Both(SkinColor * 0.84f, P(-0.25f, 0.17f), P(-0.07f, 0.15f), P(-0.08f, 0.05f), P(-0.2f, 0.04f));
        // The nose has two separate fills because its sides differ more than Both would make them:
        // 0.7 on the right, where Both would give 1.08 × 0.8 = 0.864.
        picture.Fill(SkinColor * 1.08f, new(0, 0.17f), new(-0.065f, -0.09f), new(0, -0.12f)).Fill(SkinColor * 0.7f, new(0, 0.17f), new(0.065f, -0.09f), new(0, -0.12f));
        // For a frown the inner ends of the brows drop to 0.185 and the outer ones rise to 0.25,
        // so they slope down to the nose; otherwise they are nearly level.
        var (inner, outer) = Mood == Mood.Frown ? (0.185f, 0.25f) : (0.23f, 0.215f);
        return picture.Both(Palette.ColorOf(Hair), new(-0.06f, inner), new(-0.06f, inner + 0.045f), new(-0.15f, outer + 0.055f), new(-0.25f, outer), new(-0.15f, outer + 0.015f));

        // Slims across but not in height. Coat, nose and brows don't pass through it and keep
        // their width.
        Vector2 P(float x, float y) => new(x * Slim, y);
    }

    /// <param name="open">1 for wide open eyes, 0 for closed ones.</param>
    public Texture Eyes(float open)
    {
        var picture = new Collage();
        foreach (var side in new[] { -1, 1 })
        {
            var (middle, height) = (new Vector2(side * 0.15f, 0.11f), Mood == Mood.Grin ? 0.032f : 0.042f);
            // Fully closed eyes would have no height to fill, so a line that sags in the middle
            // stands for the lid. The test is exact: callers must pass a true 0.
            if (open == 0)
            {
                picture.Line(SkinColor * 0.45f, 0.018f, middle + new Vector2(-0.07f, 0), middle + new Vector2(0, -0.015f), middle + new Vector2(0.07f, 0));
                continue;
            }
            // The right eye is darker, as it lies in the shade. The pupil's height is capped by
            // the upper lid: a calm eye half open has 0.042 × 0.5 = 0.021 instead of 0.036. The
            // lid line comes last and covers the upper edge.
            picture.Fill(teeth * (side < 0 ? 0.98f : 0.85f), middle + new Vector2(-0.075f, 0), middle + new Vector2(-0.025f, height * open), middle + new Vector2(0.03f, height * open),
                    middle + new Vector2(0.075f, 0), middle + new Vector2(0.03f, -height * 0.8f * open), middle + new Vector2(-0.03f, -height * 0.8f * open))
                .Disc(Palette.Black, middle, new Vector2(0.028f, MathF.Min(0.036f, height * open)), 8)
                .Line(SkinColor * 0.4f, 0.016f, middle + new Vector2(-0.078f, 0), middle + new Vector2(-0.025f, height * open), middle + new Vector2(0.03f, height * open), middle + new Vector2(0.078f, 0));
        }
        return picture.Finish(0.5f);
    }

    /// <param name="frame">0 for the closed mouth, then three that speak.</param>
    public Texture Mouth(int frame, float paint = 0)
    {
        var picture = new Collage();
        var at = new Vector2(0, -0.28f);
        var lip = Vector3.Lerp(SkinColor * 0.62f, lips, paint);
        if (frame == 0)
        {
            // Corners sit at bend and the middle goes the other way by 0.6 of it: a grin has
            // corners 0.04 up and its middle 0.024 down.
            var bend = Mood switch { Mood.Frown => -0.03f, Mood.Grin => 0.04f, _ => 0.004f };
            if (Mood == Mood.Grin)
                picture.Fill(teeth, at + new Vector2(-0.12f, 0.035f), at + new Vector2(0.12f, 0.035f), at + new Vector2(0.06f, -0.03f), at + new Vector2(-0.06f, -0.03f));
            picture.Line(lip, 0.022f + paint * 0.012f, at + new Vector2(-0.12f, bend), at + new Vector2(-0.05f, -bend * 0.6f), at + new Vector2(0.05f, -bend * 0.6f), at + new Vector2(0.12f, bend));
            return picture.Finish(0.5f);
        }
        // Open mouths ignore the mood. Any frame but 0, 1 and 2 gets the small round shape, which
        // has no teeth.
        var size = frame switch { 1 => new Vector2(0.085f, 0.035f), 2 => new Vector2(0.1f, 0.065f), _ => new Vector2(0.055f, 0.055f) };
        picture.Disc(lip, at, size + new Vector2(0.02f)).Disc(inside, at, size);
        if (frame < 3)
            picture.Fill(teeth * 0.92f, at + new Vector2(-size.X * 0.7f, size.Y * 0.75f), at + new Vector2(size.X * 0.7f, size.Y * 0.75f), at + new Vector2(size.X * 0.55f, size.Y * 0.25f), at + new Vector2(-size.X * 0.55f, size.Y * 0.25f));
        return picture.Finish(0.5f);
    }
}
