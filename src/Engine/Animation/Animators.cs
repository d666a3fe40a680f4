namespace Engine;

/// <summary>Moves all bodies in each frame, on all cores, then calls their events in a fixed order.</summary>
internal static class Animators
{
    private const int bodiesPerPiece = 25;
    private static readonly List<Animator> active = [];
    private static readonly Action<int> movePiece = MovePiece;
    private static bool isHooked;

    public static void Add(Animator animator)
    {
        active.Add(animator);
        if (isHooked)
            return;
        isHooked = true;
        Loop.On(Stage.Animate, Animate);
        Loop.On(Stage.AnimationEvents, CallEvents);
    }

    public static void Remove(Animator animator) => active.Remove(animator);

    private static void Animate()
    {
        for (var i = 0; i < active.Count; i++)
            active[i].Prepare(active[i].UpdateMode == AnimatorUpdateMode.Unscaled ? Clock.UnscaledFrameTime : Clock.FrameTime);
        Workers.ForEach((active.Count + bodiesPerPiece - 1) / bodiesPerPiece, movePiece);
        for (var i = 0; i < active.Count; i++)
            active[i].Finish();
    }

    private static void MovePiece(int piece)
    {
        for (var i = piece * bodiesPerPiece; i < Math.Min((piece + 1) * bodiesPerPiece, active.Count); i++)
            active[i].Move();
    }

    private static void CallEvents()
    {
        for (var i = 0; i < active.Count; i++)
            active[i].CallEvents();
    }

    [ResetsStatics]
    private static void Reset()
    {
        active.Clear();
        isHooked = false;
    }
}
