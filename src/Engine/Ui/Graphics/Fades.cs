/*
 * Keeps a list of running fades, at most one for each graphic. Start adds an entry or sets the
 * tint at once, and each call of Advance moves all entries on and drops those that are done.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Fades graphics: moves the tint of each a little closer to its target in every frame.</summary>
internal static class Fades
{
    private record struct Fade(Graphic Graphic, Color From, Color To, float Seconds, float Passed, bool IgnoresTimeScale);

    private static readonly List<Fade> running = [];

    public static void Start(Graphic graphic, Color to, float seconds, bool ignoresTimeScale)
    {
        Stop(graphic);
        // Entries in the list thus have a positive duration, which Advance divides by.
        if (seconds <= 0 || graphic.Tint == to)
            graphic.Tint = to;
        else
            running.Add(new Fade(graphic, graphic.Tint, to, seconds, 0, ignoresTimeScale));
    }

    public static void Stop(Graphic graphic)
    {
        for (var i = running.Count - 1; i >= 0; i--)
            if (ReferenceEquals(running[i].Graphic, graphic))
                running.RemoveAt(i);
    }

    public static void Advance()
    {
        // Survivors move to the front in order; kept never passes i, so no unread entry is
        // overwritten.
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var fade = running[i];
            if (!fade.Graphic)
                continue;
            fade.Passed += fade.IgnoresTimeScale ? Clock.UnscaledFrameTime : Clock.FrameTime;
            fade.Graphic.Tint = Color.Lerp(fade.From, fade.To, fade.Passed / fade.Seconds);
            // The tint is already set, so a finished fade has had its last step before it is
            // dropped.
            if (fade.Passed < fade.Seconds)
                running[kept++] = fade;
        }
        CollectionsMarshal.SetCount(running, kept);
    }

    [ResetsStatics]
    private static void Reset() => running.Clear();
}
