/*
 * Composes four pieces as scores and has each written to its own sound file. Make starts the
 * composing methods side by side; each fills a Score of its own, laying down the accompaniment bar
 * by bar and then setting melodies over it. Times count in beats from the start of the piece, so
 * bar * 4 is the first beat of a bar. Keys are whole numbers with 12 to the octave, which is why
 * chords and doublings are made by adding steps. Chord lists, melody texts and the number of bars
 * have to agree, and the composing methods do not check that they do.
 */
namespace Forge.Sounds;

/// <summary>
/// Composes the music: for the menu, for the time before the first shot, for fights against the dead, and a tape that can be found.
/// </summary>
public sealed class MusicMaker : Maker
{
    /// <summary>
    /// The composers may run at the same time, so they must go on sharing no state that changes.
    /// Parallel.Invoke returns when all four have ended and gathers failures in an
    /// AggregateException. Renew gets the method instead of a finished score, so a piece is
    /// composed only when Renew calls it. The graves piece is set 3 decibels lower, at -18.
    /// </summary>
    public override void Make(string folder) => Parallel.Invoke(
        () => Renew(folder, "sounds/music/menu.wav", Morning, static (path, piece) => piece.Write(path, Loudness.Music)),
        () => Renew(folder, "sounds/music/battle.wav", March, static (path, piece) => piece.Write(path, Loudness.Music)),
        () => Renew(folder, "sounds/music/graves.wav", Dance, static (path, piece) => piece.Write(path, Loudness.Music - 3)),
        () => Renew(folder, "sounds/music/tape.wav", Tape, static (path, piece) => piece.Write(path, Loudness.Music)));

    /// <summary>A quiet morning before the battle: piano alone, then a horn across the valley, then strings.</summary>
    private static Score Morning()
    {
        var score = new Score(bars: 24, beatsPerMinute: 76);
        string[] first = ["D3 F#3 A3", "C#3 E3 A3", "B2 D3 F#3", "F#2 A2 C#3", "G2 B2 D3", "F#2 A2 D3", "E2 G2 B2", "A2 D3 E3"];
        string[] second = ["B2 D3 F#3", "G2 B2 D3", "D3 F#3 A3", "A2 C#3 E3", "E2 G2 B2", "B2 D3 F#3", "G2 B2 D3", "A2 C#3 E3"];
        // Three groups of eight chords make the 24 bars of the score; a longer list would run past
        // its end.
        string[] all = [.. first, .. first, .. second];
        for (var bar = 0; bar < all.Length; bar++)
        {
            var chord = all[bar].Split(' ').Select(Score.Key).ToArray();
            Ripple(score, bar, chord);
            // A lowest note above key 46 goes down an octave, so the bass stays low whichever way
            // the chord is laid out.
            score.Play(_ => Instruments.Bass(chord[0] - (chord[0] > 46 ? 12 : 0), 3.1f, 0.5f), bar * 4, bar < 8 ? 0.14f : 0.24f, 0, 0.1f);
            for (var voice = 0; voice < 3; voice++)
            {
                // Declared inside the loop, so each lambda keeps its own key. The variable voice
                // is one for the whole loop and would have moved on if a lambda ran later.
                var key = chord[voice] + 12;
                // The strings grow in steps: 0.05 in bars 0 to 3, 0.085 up to bar 15, then 0.13.
                // The three voices sit at -0.8, 0 and 0.8.
                score.Play(_ => Instruments.Strings(key, 3.2f, 0.55f, 0.9f), bar * 4, bar < 4 ? 0.05f : bar < 16 ? 0.085f : 0.13f, voice * 0.8f - 0.8f, 0.7f);
            }
        }
        // Notes are written as key:beats with | between bars. The beats of each bar add up to 4,
        // and the eight bars fill bars 8 to 15. The horn sounds an octave below what is written.
        score.Melody(8, "A4:2 D5:1 E5:1 | C#5:3 A4:1 | B4:2 D5:1 C#5:1 | A4:4 | B4:2 D5:1 E5:1 | F#5:2.5 E5:0.5 D5:1 | B4:2 E5:2 | D5:2 C#5:2",
            (key, length) => Instruments.Horn(key - 12, length, 0.55f), 0.26f, 0.45f, 0.9f);
        score.Melody(16, "F#5:3 E5:1 | D5:3 B4:1 | A4:2 D5:1 F#5:1 | E5:4 | G5:2 F#5:1 E5:1 | F#5:2 D5:2 | E5:1.5 D5:0.5 B4:2 | A4:4",
            (key, length) => Instruments.Strings(key, length, 0.8f, 0.16f), 0.22f, -0.5f, 0.7f);
        score.Melody(16, "D4:4 | B3:4 | F#4:4 | C#4:4 | B3:4 | D4:4 | B3:2 D4:2 | C#4:2 E4:2", (key, length) => Instruments.Horn(key, length, 0.4f), 0.17f, 0.6f, 0.9f);
        return score;
    }

    private static void Ripple(Score score, int bar, int[] chord)
    {
        // The hand climbs and comes back: D3 F#3 A3 is played as D3 A3 D4 F#4 A4 F#4 D4 A3. Eight
        // notes of half a beat fill the bar.
        int[] keys = [chord[0], chord[2], chord[0] + 12, chord[1] + 12, chord[2] + 12, chord[1] + 12, chord[0] + 12, chord[2]];
        for (var i = 0; i < keys.Length; i++)
        {
            // Each note has a slightly different force, as played by fingers; the first of a bar is the strongest.
            var (key, force) = (keys[i], i == 0 ? 0.62f : 0.42f);
            // Notes come up to 0.024 beats late, about 19 ms at this tempo, by a fixed rule: note
            // 2 of bar 1 gives (5 + 6) % 7 = 4, so 0.016 beats. Only the force is drawn from the
            // dice.
            score.Play(dice => Instruments.Piano(dice, key, force + dice.Range(-0.06f, 0.06f)), bar * 4 + i * 0.5f + (bar * 5 + i * 3) % 7 * 0.004f, 0.6f, -0.45f + i * 0.11f, 0.35f);
        }
    }

    /// <summary>
    /// A march: low strings that never rest, drums from the other side of the hill, and a theme like a question without an answer.
    /// </summary>
    private static Score March()
    {
        var score = new Score(bars: 32, beatsPerMinute: 112);
        string[] waiting = ["D2", "D2", "Bb1", "A1", "D2", "F2", "G1", "A1"], calling = ["D2", "G1", "Bb1", "A1", "D2", "F2", "G1", "A1"];
        for (var bar = 0; bar < 32; bar++)
        {
            // Four parts of eight bars: low strings and drums, then the theme, then everything at
            // its fullest, and at last a part without snare and held chords.
            var (part, place) = (bar / 8, bar % 8);
            var root = Score.Key((part is 1 or 2 ? calling : waiting)[place]);
            // Bb, A and F stand at places 2, 3, 5 and 7 in both lists and take a major third of 4
            // steps; D and G take a minor one of 3. Whoever moves a root has to change this line
            // too.
            var third = place is 2 or 3 or 5 or 7 ? 4 : 3;
            Pulse(score, bar, part, root, third);
            Drums(score, bar, part);
            score.Play(_ => Instruments.Bass(root, 2.1f, 0.8f), bar * 4, 0.2f, 0, 0.1f);
            // Steps 24, 24 + third and 31 are root, third and fifth, two octaves above the bass.
            if (part is 1 or 2)
                foreach (var (step, side) in new[] { (24, -0.8f), (24 + third, 0), (31, 0.8f) })
                    score.Play(_ => Instruments.Strings(root + step, 2.2f, 0.7f, 0.5f), bar * 4, part == 1 ? 0.07f : 0.12f, side, 0.7f);
        }
        const string theme = "D4:3 A4:1 | G4:2 F4:1 E4:1 | F4:3 D4:1 | E4:2 C#4:2 | D4:3 A4:1 | C5:2 Bb4:1 A4:1 | Bb4:2 G4:2 | A4:4";
        score.Melody(8, theme, (key, length) => Instruments.Horn(key, length, 0.75f), 0.3f, 0.3f, 0.8f);
        score.Melody(16, theme, (key, length) => Instruments.Horn(key, length, 1), 0.32f, 0.3f, 0.8f);
        score.Melody(16, "F5:4 | D5:2 Bb4:2 | D5:3 F5:1 | E5:4 | F5:3 E5:1 | F5:2 G5:1 A5:1 | G5:2 D5:2 | E5:2 C#5:2", (key, length) => Instruments.Strings(key, length, 0.9f, 0.15f), 0.22f, -0.4f, 0.7f);
        // The first bar names no key, so this voice enters only at bar 25.
        score.Melody(24, ".:4 | A3:4 | Bb3:4 | A3:2 G3:2 | F3:4 | A3:4 | Bb3:2 D4:2 | C#4:4", (key, length) => Instruments.Strings(key, length, 0.8f, 0.3f), 0.26f, 0.35f, 0.7f);
        return score;
    }

    private static void Pulse(Score score, int bar, int part, int root, int third)
    {
        // The last step leads into the next bar: in part 2 it leaps to the octave at 24, elsewhere
        // it is 14, two steps above the repeated 12.
        int[] steps = [12, 12, 12 + third, 12, 19, 12, 12 + third, part == 2 ? 24 : 14];
        for (var i = 0; i < steps.Length; i++)
        {
            // Accents on 0, 3 and 6 divide the eight half beats into 3 + 3 + 2, which pulls
            // against the even beat.
            var (key, force) = (root + steps[i], i is 0 or 3 or 6 ? 0.85f : 0.55f);
            score.Play(dice => Instruments.Staccato(key, force + dice.Range(-0.05f, 0.05f)), bar * 4 + i * 0.5f, 1.6f, -0.6f, 0.35f);
            // From part 2 on the figure is doubled an octave higher on the other side, at 80% of
            // the force.
            if (part >= 2)
                score.Play(dice => Instruments.Staccato(key + 12, force * 0.8f + dice.Range(-0.05f, 0.05f)), bar * 4 + i * 0.5f, 0.9f, 0.7f, 0.4f);
        }
    }

    /// <summary>
    /// The large drum gets busier up to part 2 and then keeps to the first beat, which leaves room
    /// for the roll in bars 30 and 31. The roll has 32 strokes, whose force grows from 0.2 to about
    /// 0.78 before the dice vary it.
    /// </summary>
    private static void Drums(Score score, int bar, int part)
    {
        float[] large = part switch { 0 => [0, 2.5f], 1 => [0, 1.5f, 2.5f], 2 => [0, 0.5f, 1.5f, 2.5f, 3], _ => [0] };
        foreach (var time in large)
            score.Play(dice => Instruments.Drum(dice, (time == 0 ? 0.95f : 0.65f) + dice.Range(-0.05f, 0.05f)), bar * 4 + time, 0.5f, 0, 0.5f);
        for (var i = 0; i < 16; i++)
        {
            // All rounds of the loop share i, so the lambdas take this copy; bar and part are
            // parameters that do not change.
            var beat = i;
            // The last test covers the second half of each fourth bar. An ordinary bar has 8
            // strokes, at 0, 4, 6, 7, 8, 12, 14 and 15; a fourth bar has 12. Strokes 4 and 12 are
            // twice as strong.
            if (part is 1 or 2 && (i % 4 == 0 || i % 8 is 6 or 7 || bar % 4 == 3 && i > 7))
                score.Play(dice => Instruments.Snare(dice, (beat % 8 == 4 ? 0.7f : 0.35f) + dice.Range(-0.06f, 0.06f)), bar * 4 + i * 0.25f, 0.13f, 0.2f, 0.6f);
            // A growing drum roll leads back to the beginning.
            if (bar >= 30)
                score.Play(dice => Instruments.Drum(dice, 0.2f + 0.6f * ((bar - 30) * 16 + beat) / 32), bar * 4 + i * 0.25f, 0.3f, i % 2 - 0.5f, 0.5f);
        }
    }

    /// <summary>A chase over low strings: bones play to it, then a horn plays an old song for the dead.</summary>
    private static Score Dance()
    {
        var score = new Score(bars: 16, beatsPerMinute: 144);
        string[] roots = ["D2", "D2", "Bb1", "A1", "D2", "C2", "Bb1", "A1"];
        for (var bar = 0; bar < 16; bar++)
        {
            // The eight roots serve twice. Only the bars on D, at places 0, 1 and 4, take the
            // minor third.
            var (root, third) = (Score.Key(roots[bar % 8]), bar % 8 is 2 or 3 or 5 or 6 or 7 ? 4 : 3);
            int[] steps = [12, 24, 12 + third, 24, 19, 24, 12 + third, 24];
            for (var i = 0; i < steps.Length; i++)
            {
                var (key, force) = (root + steps[i], i % 4 == 0 ? 0.85f : 0.5f);
                score.Play(dice => Instruments.Staccato(key, force + dice.Range(-0.05f, 0.05f)), bar * 4 + i * 0.5f, 1.5f, -0.5f, 0.35f);
            }
            score.Play(_ => Instruments.Bass(root, 1.6f, 0.8f), bar * 4, 0.22f, 0, 0.1f);
            // Each fourth bar gets two more strokes, on 3 and 3.5, that push into the next phrase.
            foreach (var time in bar % 4 == 3 ? new[] { 0, 1.5f, 2.5f, 3, 3.5f } : [0, 1.5f, 2.5f])
                score.Play(dice => Instruments.Drum(dice, (time == 0 ? 0.95f : 0.6f) + dice.Range(-0.05f, 0.05f)), bar * 4 + time, 0.5f, 0, 0.5f);
        }
        // The first text ends with a bar line so that the two join cleanly. Together they fill
        // bars 0 to 7, and the horn takes over at bar 8.
        score.Melody(0, "D5:0.5 F5:0.5 A5:0.5 F5:0.5 E5:0.5 F5:0.5 D5:1 | D5:0.5 F5:0.5 A5:0.5 D6:0.5 C#6:1 A5:1 | Bb5:0.5 A5:0.5 F5:0.5 D5:0.5 F5:0.5 A5:0.5 Bb5:1 | A5:0.5 G5:0.5 E5:0.5 C#5:0.5 A4:2 | "
            + "D5:0.5 F5:0.5 A5:0.5 F5:0.5 E5:0.5 F5:0.5 D5:1 | E5:0.5 G5:0.5 C6:0.5 G5:0.5 E5:1 C5:1 | D5:0.5 F5:0.5 Bb5:0.5 F5:0.5 D5:0.5 F5:0.5 Bb5:1 | A5:0.5 C#5:0.5 E5:0.5 G5:0.5 A5:2", Rattle, 0.2f, 0.5f, 0.5f);
        score.Melody(8, "F4:1 E4:1 F4:1 D4:1 | E4:1 C4:1 D4:2 | F4:1 F4:1 G4:1 F4:1 | E4:1 D4:1 C#4:2 | F4:1 E4:1 F4:1 D4:1 | E4:1 C4:1 D4:2 | A4:1.5 G4:0.5 F4:1 E4:1 | D4:1 C#4:1 E4:2",
            (key, length) => Instruments.Horn(key, length, 0.9f), 0.3f, 0.3f, 0.8f);
        return score;

        // The dice are made from the key, so equal keys start from equal dice. A knock gets 0.3 s
        // whatever the length of its note; half a beat here is only 0.21 s, so quick notes run
        // into each other.
        static Track Rattle(int key, float length) => Matter.Wood(new Dice(key), Signals.Hertz(key), 0.3f);
    }

    /// <summary>The music on the tape: four men in a tent with a piano that is tuned too high.</summary>
    private static Score Tape()
    {
        var score = new Score(bars: 24, beatsPerMinute: 132);
        string[] first = ["A3 C4 E4", "D4 F4 A4", "A3 C4 E4", "E4 G#4 B4", "A3 C4 E4", "D4 F4 A4", "E4 G#4 B4", "A3 C4 E4"], second = ["F3 A3 C4", "G3 B3 D4", "C4 E4 G4", "A3 C4 E4", "F3 A3 C4", "D4 F4 A4", "E4 G#4 B4", "E4 G#4 B4"];
        string[] all = [.. first, .. second, .. first];
        for (var bar = 0; bar < all.Length; bar++)
        {
            // The fourth bass note lies a half step above the second, hence 23 instead of 24: A3
            // C4 E4 gives A1, C2, E2, C#2.
            var chord = all[bar].Split(' ').Select(Score.Key).ToArray();
            // The bass walks from chord to chord, and the piano answers between the beats.
            foreach (var (beat, step) in new[] { (0, chord[0] - 24), (1, chord[1] - 24), (2, chord[2] - 24), (3, chord[1] - 23) })
                score.Play(_ => Instruments.Bass(step, 0.3f, 0.9f), bar * 4 + beat, 0.3f, -0.1f, 0.1f);
            // Two thirds into the beat, not half: that makes the swing, and the 0.67 and 1.33 in
            // the melodies follow the same grid.
            foreach (var beat in new[] { 0.67f, 1.67f, 2.67f, 3.67f })
                foreach (var key in chord)
                    score.Play(dice => Instruments.Piano(dice, key, 0.62f + dice.Range(-0.05f, 0.05f)), bar * 4 + beat, 0.3f, -0.4f, 0.2f);
            // Strong strokes on beats 1 and 3 alternate with the large drum on 0 and 2; the weak
            // ones fall with the piano.
            foreach (var (beat, force) in new[] { (1f, 0.5f), (1.67f, 0.2f), (3f, 0.55f), (3.67f, 0.25f) })
                score.Play(dice => Instruments.Snare(dice, force), bar * 4 + beat, 0.14f, 0.3f, 0.25f);
            score.Play(dice => Instruments.Drum(dice, 0.5f), bar * 4, 0.26f, 0, 0.2f);
            score.Play(dice => Instruments.Drum(dice, 0.4f), bar * 4 + 2, 0.22f, 0, 0.2f);
        }
        const string theme = "E5:1 A5:1 G#5:0.67 A5:1.33 | F5:1 D5:1 A4:2 | E5:1 A5:1 C6:0.67 A5:1.33 | B5:2 G#5:2 | E5:1 A5:1 G#5:0.67 A5:1.33 | F5:0.67 A5:1.33 D6:2 | B5:1 G#5:0.67 E5:2.33 | A5:4";
        score.Melody(0, theme, (key, length) => Instruments.Horn(key - 12, length * 0.8f, 0.8f), 0.28f, 0.35f, 0.3f);
        score.Melody(8, "A5:2 C6:1 A5:1 | B5:2 D6:1 B5:1 | C6:1.67 G5:2.33 | E5:4 | A5:2 C6:1 F5:1 | D6:2 A5:2 | B5:1 C6:1 D6:1 B5:1 | E6:4", (key, length) => Instruments.Strings(key - 12, length * 0.8f, 0.9f, 0.08f), 0.24f, -0.4f, 0.4f);
        score.Melody(16, theme, (key, length) => Instruments.Horn(key - 12, length * 0.8f, 1), 0.28f, 0.35f, 0.3f);
        // The strings go three steps above the horn, -9 against -12, softer and with shorter
        // notes.
        score.Melody(16, theme, (key, length) => Instruments.Strings(key - 9, length * 0.7f, 0.8f, 0.08f), 0.12f, -0.5f, 0.4f);
        return score;
    }
}
