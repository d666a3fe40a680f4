/*
 * Lays the sounds out in a grid of five columns and writes it as a picture with a text of the same
 * numbering. The public Draw sizes the sheet and has the private one fill each cell, taking
 * samples and pitches from SoundMeasures.
 */
namespace Game.Tests;

/// <summary>
/// Draws all sounds into shots/, for eyes that know what real ones look like: the wave above, below it the pitches from 50 Hz to 16 kHz. A text
/// beside each picture names them in their order and holds their measures.
/// </summary>
public static class SoundSheets
{
    private const int width = 250, waveHeight = 44, height = 130, columns = 5;

    public static void Draw(string name, IReadOnlyList<(string Name, SoundMeasures Sound)> sounds, string folder, float seconds)
    {
        // The rows are rounded up: 7 sounds give (7 + 4) / 5 = 2.
        var sheet = new Texture(columns * width, (sounds.Count + columns - 1) / columns * height);
        // Cells do not overlap, so they can be drawn in parallel. Rows are counted down from the
        // top, while y grows upwards.
        Parallel.For(0, sounds.Count, i => Draw(sheet, sounds[i].Sound, i % columns * width, sheet.Height - (i / columns + 1) * height, seconds));
        PictureFile.Write(sheet, Path.Combine(folder, $"sounds-{name}.png"));
        File.WriteAllLines(Path.Combine(folder, $"sounds-{name}.txt"), sounds.Select((sound, i) => $"{i / columns + 1}.{i % columns + 1} {sound.Name,-30} {sound.Sound}"));
    }

    private static void Draw(Texture sheet, SoundMeasures sound, int left, int bottom, float seconds)
    {
        var step = seconds * sound.Rate / (width - 4);
        for (var x = 0; x < width - 4; x++)
        {
            var start = (int)(x * step);
            if (start >= sound.Samples.Length)
                break;
            var wave = sound.Samples.AsSpan(start, Math.Min((int)step + 1, sound.Samples.Length - start));
            float low = 1, high = -1;
            foreach (var sample in wave)
                (low, high) = (Math.Min(low, sample), Math.Max(high, sample));
            // The margin of 0.03 keeps silence visible as a thin line.
            for (var y = 0; y < waveHeight; y++)
                if ((y + 0.5f) / waveHeight * 2 - 1 is var level && level > low - 0.03f && level < high + 0.03f)
                    sheet[left + x, bottom + height - waveHeight + y - 2] = new Color(0.6f, 0.85f, 1);
            var pitches = sound.Pitches(start + (int)step / 2);
            for (var y = 0; y < height - waveHeight - 4; y++)
            {
                // Even steps in y are even steps in pitch, from 50 Hz up to 50 * 320 = 16000, then
                // turned into an index of pitches.
                var place = 50 * MathF.Pow(320, y / (height - waveHeight - 4f)) * pitches.Length * 2 / sound.Rate;
                // A strength of 60 is full brightness and 3.5 powers of ten below it is black; the
                // tiny addend keeps the logarithm of zero finite.
                var strength = Math.Clamp(1 + MathF.Log10(pitches[Math.Min((int)place, pitches.Length - 1)] / 60 + 1e-9f) / 3.5f, 0, 1);
                sheet[left + x, bottom + y + 1] = new Color(Math.Min(1, strength * 1.6f), strength * strength, MathF.Pow(strength, 5) + 0.15f * strength);
            }
        }
    }
}
