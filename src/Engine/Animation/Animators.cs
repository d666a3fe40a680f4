using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Updates all animated bodies in each frame, on all cores. First each body reads what it needs from the scene, while nothing moves; then all are
/// posed. Their events are raised afterwards, in a fixed order.
/// </summary>
internal static class Animators
{
    private const int bodiesPerPiece = 25;
    private static readonly List<Animator> active = [];
    private static readonly Action<int> preparePiece = PreparePiece, movePiece = MovePiece;
    /// <summary>
    /// For each group of <see cref="bodiesPerPiece"/> bodies, whether the main thread still has to finish work for one of them. The groups
    /// themselves are processed on all cores.
    /// </summary>
    private static bool[] unfinished = [];
    private static int moved;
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
        moved = active.Count;
        var pieces = (moved + bodiesPerPiece - 1) / bodiesPerPiece;
        if (unfinished.Length < pieces)
            unfinished = new bool[pieces * 2];
        Workers.ForEach(pieces, preparePiece);
        Workers.ForEach(pieces, movePiece);
        ForUnfinished(static animator => animator.Finish());
    }

    private static void PreparePiece(int piece)
    {
        foreach (var animator in PieceOf(piece))
            animator.Prepare(animator.UpdateMode == AnimatorUpdateMode.Unscaled ? Clock.UnscaledFrameTime : Clock.FrameTime);
    }

    private static void MovePiece(int piece)
    {
        unfinished[piece] = false;
        foreach (var animator in PieceOf(piece))
        {
            animator.Move();
            unfinished[piece] |= animator.IsUnfinished;
        }
    }

    private static Span<Animator> PieceOf(int piece) =>
        CollectionsMarshal.AsSpan(active)[(piece * bodiesPerPiece)..Math.Min((piece + 1) * bodiesPerPiece, active.Count)];

    private static void CallEvents() => ForUnfinished(static animator => animator.CallEvents());

    /// <summary>
    /// Calls a method for each body in the groups for which the main thread still has work. An event may remove bodies from the list, and the next
    /// ones then move up. A body that is skipped because of this keeps its events for the next frame.
    /// </summary>
    private static void ForUnfinished(Action<Animator> call)
    {
        for (var i = 0; i < Math.Min(moved, active.Count); i++)
            if (unfinished[i / bodiesPerPiece])
                call(active[i]);
            else
                i += bodiesPerPiece - 1;
    }

    [ResetsStatics]
    private static void Reset()
    {
        active.Clear();
        isHooked = false;
    }
}
