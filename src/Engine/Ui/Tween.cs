namespace Engine;

public enum Ease { Linear, InOut, Out, OutBack }

public enum TweenLoop
{
    Once,
    /// <summary>The movement goes to the target and back again, for ever.</summary>
    YoYo,
    /// <summary>The movement is repeated for ever, and each round begins where the last one ended.</summary>
    Incremental,
}

/// <summary>Moves a value to a target by itself: <c>Tween.Scale(panel, Vector3.One, 0.2f).With(Ease.Out)</c>. It ends when its owner is destroyed.</summary>
public sealed class Tween
{
    private static readonly List<Tween> running = [];
    private static bool started;

    private readonly Component owner;
    private readonly Action<float> set;
    private readonly float seconds;
    private float passed;
    private Ease ease = Ease.InOut;
    private TweenLoop loop;
    private bool usesGameTime;
    private Action? done;

    private Tween(Component owner, float seconds, Action<float> set) => (this.owner, this.seconds, this.set) = (owner, seconds, set);

    public bool IsDone { get; private set; }

    /// <summary>Calls a method in each frame until the time is over.</summary>
    /// <param name="set">Gets how far the movement is: 0 at the start, 1 at the end, beyond 1 in later rounds of <see cref="TweenLoop.Incremental"/>.</param>
    public static Tween Run(Component owner, float seconds, Action<float> set)
    {
        if (!started)
            Loop.On(Stage.Animate, Advance);
        started = true;
        var tween = new Tween(owner, seconds, set);
        running.Add(tween);
        return tween;
    }

    public static Tween Scale(Component target, Vector3 to, float seconds)
    {
        var from = target.Transform.LocalScale;
        return Run(target, seconds, t => target.Transform.LocalScale = from + (to - from) * t);
    }

    public static Tween Move(Component target, Vector3 toLocal, float seconds)
    {
        var from = target.Transform.LocalPosition;
        return Run(target, seconds, t => target.Transform.LocalPosition = from + (toLocal - from) * t);
    }

    /// <summary>Turns the object by this many degrees around each axis.</summary>
    public static Tween Rotate(Component target, Vector3 by, float seconds)
    {
        var from = target.Transform.LocalAngles;
        return Run(target, seconds, t => target.Transform.LocalAngles = from + by * t);
    }

    public static Tween Fade(CanvasGroup group, float to, float seconds)
    {
        var from = group.Alpha;
        return Run(group, seconds, t => group.Alpha = from + (to - from) * t);
    }

    public Tween With(Ease shape) { ease = shape; return this; }
    public Tween Looping(TweenLoop kind) { loop = kind; return this; }
    /// <summary>Makes the movement stop while the game is paused; without this it goes on.</summary>
    public Tween InGameTime() { usesGameTime = true; return this; }
    public Tween Then(Action call) { done = call; return this; }

    public void Stop() => IsDone = true;

    private static void Advance()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            running[i].Step();
        running.RemoveAll(static tween => tween.IsDone);
    }

    private void Step()
    {
        if (IsDone || !owner)
        {
            IsDone = true;
            return;
        }
        passed += usesGameTime ? Clock.FrameTime : Clock.UnscaledFrameTime;
        var rounds = seconds <= 0 ? 1 : passed / seconds;
        switch (loop)
        {
            case TweenLoop.Once:
                set(Shape(Math.Min(rounds, 1)));
                if (rounds < 1)
                    return;
                IsDone = true;
                done?.Invoke();
                break;
            case TweenLoop.YoYo:
                var at = rounds % 2;
                set(Shape(at > 1 ? 2 - at : at));
                break;
            case TweenLoop.Incremental:
                set(MathF.Floor(rounds) + Shape(rounds % 1));
                break;
        }
    }

    private float Shape(float t) => ease switch
    {
        Ease.InOut => t * t * (3 - 2 * t),
        Ease.Out => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.OutBack => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2),
        _ => t,
    };

    [ResetsStatics]
    private static void Reset()
    {
        running.Clear();
        started = false;
    }
}
