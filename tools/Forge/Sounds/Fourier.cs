/*
 * Convolves sounds by way of a radix-2 Fourier transform. Convolve transforms the answer once,
 * then takes the sound two blocks at a time, transforms them, multiplies by the answer's spectrum,
 * transforms back and adds up the overlapping results. Transform does no scaling, so a trip there
 * and back multiplies the values by their count, which Convolve divides away.
 */
using System.Collections.Concurrent;

namespace Forge.Sounds;

/// <summary>Takes a sound apart into its pitches and puts it together again.</summary>
public static class Fourier
{
    /// <summary>
    /// Keyed by signed length, negative for forward and positive for back. Stored arrays are only
    /// read, so threads can share them, and a race in GetOrAdd merely computes equal numbers twice.
    /// </summary>
    private static readonly ConcurrentDictionary<int, Complex32[]> turnsOf = [];

    /// <summary>Transforms the values in place; their number must be a power of two.</summary>
    public static void Transform(Complex32[] values, bool back = false)
    {
        var count = values.Length;
        for (int i = 1, j = 0; i < count; i++)
        {
            // Adds one to j as if its bits were written backwards; for 8 values j runs 4, 2, 6, 1,
            // 5, 3, 7. The test i < j then swaps a pair once, not twice.
            var bit = count >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }
        var turns = turnsOf.GetOrAdd(back ? count : -count, static size =>
        {
            var turns = new Complex32[Math.Abs(size) / 2];
            for (var i = 0; i < turns.Length; i++)
            {
                var (sin, cos) = Math.SinCos(Math.Tau * i / size);
                turns[i] = new Complex32((float)cos, (float)sin);
            }
            return turns;
        });
        for (var half = 1; half < count; half *= 2)
            for (var start = 0; start < count; start += half * 2)
                for (int i = 0, turn = 0, step = count / 2 / half; i < half; i++, turn += step)
                {
                    ref var low = ref values[start + i];
                    ref var high = ref values[start + i + half];
                    var turned = high * turns[turn];
                    (low, high) = (low + turned, low - turned);
                }
    }

    /// <summary>The sound as it is heard in a place that answers a click with <paramref name="answer"/>.</summary>
    public static float[] Convolve(float[] sound, float[] answer)
    {
        var size = 1024;
        while (size < answer.Length * 2 || size < Math.Min(sound.Length + answer.Length, 1 << 17))
            size *= 2;
        // A block and the answer convolve to exactly size values, so nothing wraps round: with an
        // answer of 1000 and a size of 2048, 1049 + 1000 - 1 = 2048.
        var block = size - answer.Length + 1;
        var place = new Complex32[size];
        for (var i = 0; i < answer.Length; i++)
            place[i] = new Complex32(answer[i], 0);
        Transform(place);
        var result = new float[sound.Length + answer.Length - 1];
        var piece = new Complex32[size];
        // Two stretches are transformed at once: one as the real, the other as the imaginary half.
        for (var start = 0; start < sound.Length; start += block * 2)
        {
            for (var i = 0; i < size; i++)
                piece[i] = i >= block ? default : new Complex32(At(sound, start + i), At(sound, start + block + i));
            Transform(piece);
            // The answer is purely real, so the two stretches stay apart through this product.
            for (var i = 0; i < size; i++)
                piece[i] *= place[i];
            Transform(piece, back: true);
            for (var i = 0; i < size; i++)
            {
                if (start + i < result.Length)
                    result[start + i] += piece[i].Real / size;
                if (start + block + i < result.Length)
                    result[start + block + i] += piece[i].Imaginary / size;
            }
        }
        return result;
    }

    private static float At(float[] sound, int place) => place < sound.Length ? sound[place] : 0;
}
