/*
 * Puts together each portrait by painting a Face, dressing it with the methods of Wear and saving
 * the finished Collage as a PNG. Make then saves matching mouths and eyelids under the same name,
 * and last a picture of grain. The order in each chain matters, because what is painted later
 * covers what came before.
 */
using Forge.Models;

namespace Forge.Portraits;

/// <summary>Paints the people whom the player hears on the radio, and the mouths and eyelids that move over each face.</summary>
public sealed class PortraitMaker : Maker
{
    /// <summary>
    /// Matches the frames that Face.Mouth tells apart, 0 to 3; a greater number would only repeat
    /// the last shape.
    /// </summary>
    private const int mouths = 4;

    private static readonly Face talon = new(Palette.Skin, Palette.Hair, Palette.BlueDeep, Palette.BlueDusk),
        pilot = new(Palette.SkinDark, Palette.Black, Palette.BlueDusk, Palette.Canvas),
        red = new(Palette.SkinLight, Palette.HairFair, Palette.RedDeep, Palette.RedDusk),
        advisor = new(Palette.SkinLight, Palette.Ash, Palette.BlueDeep, Palette.White),
        gal = new(Palette.SkinLight, Palette.Leather, Palette.OliveDark, Palette.Olive, Slim: 0.88f),
        stranger = new(Palette.Black, Palette.Black, Palette.Black, Palette.RedDeep);

    /// <summary>
    /// Faces and wear take their colours from the palette, so a change there changes these
    /// pictures.
    /// </summary>
    public override string[] AlsoReads => ["tools/Forge/Models/Palette.cs"];

    public override void Make(string folder)
    {
        Write("talon", talon.Paint().Helmet(Palette.BlueDusk, Palette.Coal).Goggles().Headset());
        // The night glasses take the place of the goggles and cover the painted face where the
        // eyes would lie.
        Write("talon-night", talon.Paint().Helmet(Palette.BlueDusk, Palette.Coal).NightGlasses().Headset());
        Write("pilot", pilot.Paint().Helmet(Palette.Ash, Palette.BlueDeep).Goggles().Headset());
        Write("red", red.Paint().Beret(Palette.Red, Palette.Black).Headset());
        Write("red-frown", (red with { Mood = Mood.Frown }).Paint().Beret(Palette.Red, Palette.Black).Headset());
        Write("red-grin", (red with { Mood = Mood.Grin }).Paint().Beret(Palette.Red, Palette.Black).Headset());
        Write("advisor", advisor.Paint().Moustache(Palette.Ash).PeakedCap(Palette.BlueDeep, Palette.BlueDusk));
        Write("advisor-frown", (advisor with { Mood = Mood.Frown }).Paint().Moustache(Palette.Ash).PeakedCap(Palette.BlueDeep, Palette.BlueDusk));
        // The hair is painted after the face, but its outline leaves the face open. The cap must
        // follow it to cover the crown.
        Write("gal", gal.Paint().LongHair(Palette.Leather).Cap(Palette.Olive, Palette.OliveDark).Headset());
        Write("gal-night", gal.Paint().LongHair(Palette.Leather).Cap(Palette.Olive, Palette.OliveDark).NightGlasses().Headset());
        Write("gal-intel", gal.Paint().LongHair(Palette.Leather).Cap(Palette.Olive, Palette.OliveDark).Headset().FieldGlasses());
        // The glowing eyes are two fills of one colour, since Both would dim the right one.
        Write("stranger", stranger.Paint().PeakedCap(Palette.Black, Palette.RedDeep).Fill(Palette.RedLight, new(-0.22f, 0.13f), new(-0.08f, 0.1f), new(-0.1f, 0.075f), new(-0.2f, 0.095f))
            .Fill(Palette.RedLight, new(0.22f, 0.13f), new(0.08f, 0.1f), new(0.1f, 0.075f), new(0.2f, 0.095f)));

        Features("talon", talon);
        Features("pilot", pilot);
        Features("red", red);
        Features("red-frown", red with { Mood = Mood.Frown });
        Features("red-grin", red with { Mood = Mood.Grin });
        Features("advisor", advisor);
        Features("gal", gal, paint: 0.8f);
        // Lips and lid lines are darkened skin colour, which would hardly show on this black face;
        // red skin makes them visible.
        Features("stranger", stranger with { Skin = Palette.Red });

        // The grain is made pixel by pixel without a Collage; the product of two dice values sets
        // how far each pixel goes from the dark colour to the light one.
        var (grain, dice) = (new Texture(128, 128), new Dice(7));
        for (var y = 0; y < grain.Height; y++)
            for (var x = 0; x < grain.Width; x++)
                grain[x, y] = Color.Lerp(new Color(0.1f, 0.14f, 0.16f), new Color(0.6f, 0.72f, 0.74f), dice.Value * dice.Value);
        Save("grain", grain);

        // Saves seven pictures for a name, such as talon-mouth-0 to talon-mouth-3 and talon-eyes-0
        // to talon-eyes-2.
        void Features(string name, Face face, float paint = 0)
        {
            for (var frame = 0; frame < mouths; frame++)
                Save($"{name}-mouth-{frame}", face.Mouth(frame, paint));
            // Lids 0, 1 and 2 give openness 1, 0.5 and exactly 0, which Eyes needs to draw a
            // closed lid.
            for (var lid = 0; lid < 3; lid++)
                Save($"{name}-eyes-{lid}", face.Eyes(1 - lid * 0.5f));
        }

        void Write(string name, Collage picture) => Save(name, picture.Finish());
        // The name alone decides the path, so two pictures of the same name would overwrite each
        // other.
        void Save(string name, Texture picture) => PictureFile.Write(picture, Path.Combine(folder, $"textures/portraits/{name}.png"));
    }
}
