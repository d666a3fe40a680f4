namespace Forge.Sounds;

/// <summary>
/// A piece of music as a loop in stereo. Notes are written as "D4:2", a name with its octave and beats; a point stands for a rest, and bars
/// are parted by |.
/// </summary>
public sealed class Score(int bars, float beatsPerMinute)
{
    private const int Beats = 4;
    /// <summary>Samples per second. Half of it is above the highest tone of all instruments.</summary>
    private const int FileRate = 24000;
    private readonly float beat = 60 / beatsPerMinute;
    private readonly Track left = new(bars * Beats * 60 / beatsPerMinute, round: true), right = new(bars * Beats * 60 / beatsPerMinute, round: true);
    private readonly Track hall = new(bars * Beats * 60 / beatsPerMinute, round: true);

    private readonly List<Note> notes = [];

    /// <summary>One note in the piece of music.</summary>
    /// <param name="Time">When it begins, in beats from the start.</param>
    /// <param name="Side">-1 left to 1 right.</param>
    /// <param name="Far">How much of it echoes from the hall.</param>
    private sealed record Note(Func<Dice, Track> Make, float Time, float Gain, float Side, float Far);

    public void Play(Func<Dice, Track> note, float time, float gain, float side = 0, float far = 0.4f) => notes.Add(new Note(note, time, gain, side, far));

    /// <summary>Adds notes one after the other. The instrument gets the key and the seconds of each.</summary>
    public void Melody(int bar, string melody, Func<int, float, Track> instrument, float gain, float side = 0, float far = 0.4f)
    {
        var time = (float)bar * Beats;
        foreach (var note in melody.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(word => word != "|"))
        {
            var parts = note.Split(':');
            var length = float.Parse(parts[1]);
            if (parts[0] != ".")
                Play(_ => instrument(Key(parts[0]), length * beat), time, gain, side, far);
            time += length;
        }
        if (time % Beats != 0)
            throw new InvalidOperationException("A melody ends inside a bar: " + melody);
    }

    /// <summary>The number of a key such as "F#4": a letter, perhaps with # or b, and the octave.</summary>
    public static int Key(string name) =>
        "C D EF G A B".IndexOf(name[0]) + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0) + (name[^1] - '0' + 1) * 12;

    public void Write(string file, float loudness)
    {
        // Notes are played side by side, but added in their order, so that the file has the same bytes each time.
        foreach (var (note, sound) in notes.Select((note, i) => (note, i)).AsParallel().AsOrdered()
            .Select(part => (part.note, part.note.Make(new Dice(part.i * 7919 + 1)))))
        {
            left.Add(sound, note.Time * beat, note.Gain * MathF.Sqrt((1 - note.Side) / 2));
            right.Add(sound, note.Time * beat, note.Gain * MathF.Sqrt((1 + note.Side) / 2));
            hall.Add(sound, note.Time * beat, note.Gain * note.Far);
        }
        left.Add(Room.Hall.Answer(hall)).High(30).Low(10500);
        right.Add(Room.OtherHall.Answer(hall)).High(30).Low(10500);
        var gain = MathF.Pow(10, (loudness - Math.Max(Loudness.Of(left), Loudness.Of(right))) / 20);
        gain = Math.Min(gain, 0.95f / Math.Max(left.Peak, right.Peak));
        var slower = Track.Rate / (float)FileRate;
        WaveFile.Write(file, FileRate, left.Gain(gain).Speed(slower).Samples, right.Gain(gain).Speed(slower).Samples);
    }
}
