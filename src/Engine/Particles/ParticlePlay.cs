namespace Engine;

/// <summary>
/// Plays and pauses effects, and tells how far they have got. All this works without a window too; only the single particles are left out
/// then.
/// </summary>
public sealed partial class ParticleSystem
{
    private const int systemsInPiece = 16;
    /// <summary>How many metres an object can move in one frame and still leave a trail: one that moves farther was put somewhere else.</summary>
    private const float longestStep = 20;
    /// <summary>
    /// The most seconds of an effect that <see cref="Simulate"/> works out. After that time effects no longer change their look.
    /// </summary>
    private const float longestPast = 100;
    private static readonly Action<int> advancePiece = AdvancePiece;
    /// <summary>
    /// The particle systems that are playing or still have particles. A battle has thousands of muzzle flashes, but only a few are active
    /// at once.
    /// </summary>
    private static readonly List<ParticleSystem> active = [];
    private static bool isStarted;
    /// <summary>
    /// The particle systems of an object and everything below it, while a call is passed on to them. The list is reused, as weapons play
    /// their flashes all the time.
    /// </summary>
    private static readonly List<ParticleSystem> family = [];
    private readonly ParticleFlight flight = new();
    private Dice? dice;
    private bool isListed;
    private float owed, aliveUntil;
    private Vector3 lastPosition;

    private Dice Chance => dice ??= new Dice(UseAutoRandomSeed ? Dice.Show.Range(0, int.MaxValue) : RandomSeed);

    internal static List<ParticleSystem> Active => active;
    internal ParticleFlight Flight => flight;

    /// <summary>Seconds since the start of the effect.</summary>
    [State]
    public float Time { get; set; }
    public int RandomSeed { get; set; }
    public bool UseAutoRandomSeed { get; set; } = true;
    /// <summary>Whether new particles are made. Those that exist already go on in any case.</summary>
    public bool Emits { get; set; } = true;

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsStopped => !IsPlaying && !IsPaused;
    public bool IsEmitting => IsPlaying && Emits && (Loops || Time < Delay + Duration);
    public int ParticleCount => flight.Count;

    public void Play(bool withChildren = true)
    {
        if (!IsPaused)
            Restart();
        (IsPlaying, IsPaused) = (true, false);
        Rouse();
        ForChildren(withChildren, static child => child.Play(false));
    }

    public void Pause(bool withChildren = true)
    {
        (IsPaused, IsPlaying) = (IsPlaying || IsPaused, false);
        ForChildren(withChildren, static child => child.Pause(false));
    }

    /// <summary>Ends the effect: no new particles are born, and those that fly live to their end.</summary>
    public void Stop(bool withChildren = true)
    {
        IsPlaying = IsPaused = false;
        ForChildren(withChildren, static child => child.Stop(false));
    }

    public void Clear(bool withChildren = true)
    {
        flight.Clear();
        aliveUntil = 0;
        ForChildren(withChildren, static child => child.Clear(false));
    }

    public bool IsStillAlive(bool withChildren = true)
    {
        if (IsEmitting || IsPaused || Clock.Time < aliveUntil)
            return true;
        var alive = false;
        ForChildren(withChildren, child => alive |= child.IsStillAlive(false));
        return alive;
    }

    public void Emit(int count)
    {
        for (var i = Math.Min(count, MaxCount); i > 0; i--)
            Bear(null, null);
    }

    /// <summary>Makes one particle with this rotation. It does not turn towards the camera.</summary>
    public void Emit(Vector3 position, Quaternion rotation) => Bear(position, rotation);

    /// <summary>Advances an effect by some seconds at once, as if it had begun earlier, and pauses it.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true, bool fixedTimeStep = true)
    {
        if (restart)
            Restart();
        var step = fixedTimeStep ? 1 / 30f : seconds;
        for (var left = MathF.Min(seconds, longestPast); left > 1e-5f; left -= step)
            Advance(MathF.Min(step, left), isPlaying: true);
        (IsPlaying, IsPaused) = (false, true);
        ForChildren(withChildren, child => child.Simulate(seconds, false, restart, fixedTimeStep));
    }

    protected override void OnEnabled()
    {
        Rouse();
        if (!isStarted)
        {
            isStarted = true;
            Loop.On(Stage.Share, AdvanceAll);
            Loop.On(Stage.AfterLate, DropResting);
        }
        lastPosition = Transform.Position;
        if (PlaysAtStart)
            Play(false);
    }

    protected override void OnDisabled()
    {
        if (isListed)
            active.Remove(this);
        isListed = false;
        flight.Clear();
        IsPlaying = IsPaused = false;
    }

    private static void AdvanceAll() =>
        Loop.Shared.Add((active.Count + systemsInPiece - 1) / systemsInPiece, advancePiece, isLarge: active.Count > systemsInPiece);

    private static void DropResting()
    {
        var kept = 0;
        for (var i = 0; i < active.Count; i++)
        {
            var system = active[i];
            system.isListed = !system.IsStopped || system.flight.Count > 0 || system.InheritVelocity != 0;
            if (system.isListed)
                active[kept++] = system;
        }
        active.RemoveRange(kept, active.Count - kept);
    }

    private static void AdvancePiece(int piece)
    {
        for (var i = piece * systemsInPiece; i < Math.Min((piece + 1) * systemsInPiece, active.Count); i++)
            if (active[i] is { IsPaused: false } system)
                system.Advance(Clock.FrameTime, system.IsPlaying);
    }

    private void Rouse()
    {
        if (isListed || !IsActiveAndEnabled)
            return;
        isListed = true;
        active.Add(this);
    }

    private void Restart()
    {
        _ = Chance;     // the dice must be there before particles are born on several threads
        (Time, owed) = (0, 0);
        lastPosition = Transform.Position;
    }

    private void ForChildren(bool withChildren, Action<ParticleSystem> call)
    {
        if (!withChildren)
            return;
        var first = family.Count;
        Object.CollectInChildren(family);
        for (var i = first; i < family.Count; i++)
            if (family[i] != this)
                call(family[i]);
        family.RemoveRange(first, family.Count - first);
    }

    private void Advance(float seconds, bool isPlaying)
    {
        if (seconds <= 0)
            return;
        if (flight.Count > 0)
            flight.Advance(this, seconds);
        var moved = Vector3.Zero;
        if (RateOverDistance > 0 || InheritVelocity != 0 || IsTrail)       // to look up the place of every muzzle in a battle would cost more than all their flashes
        {
            moved = Transform.Position - lastPosition;
            lastPosition = Transform.Position;
            flight.SourceVelocity = moved / seconds;
        }
        if (isPlaying)
            EmitDue(seconds, moved);
    }

    private void EmitDue(float seconds, Vector3 moved)
    {
        var before = Time - Delay;
        Time += seconds;
        var now = Time - Delay;
        if (now < 0)
            return;
        if (!Loops && before >= Duration)
        {
            IsPlaying = false;
            return;
        }
        if (!Emits)
            return;
        if (Burst.Y > 0 && (before <= 0 || Loops && Duration > 0 && MathF.Floor(now / Duration) > MathF.Floor(before / Duration)))
            Emit((int)MathF.Round(Chance.Range(Burst.X, Burst.Y)));
        var trail = moved * (longestStep / MathF.Max(moved.Length(), longestStep));
        var due = Rate * seconds + RateOverDistance * trail.Length();
        var (first, owedBefore) = (flight.Count, owed);
        owed += due;
        Emit((int)owed);
        owed -= (int)owed;
        if (RateOverDistance > 0 || IsTrail)
            flight.Spread(first, owedBefore, due, trail * (1 - InheritVelocity), seconds);
    }

    private void Bear(Vector3? position, Quaternion? rotation)
    {
        var life = Chance.Range(Lifetime.X, Lifetime.Y);
        aliveUntil = MathF.Max(aliveUntil, Clock.Time + life);
        if (Window.Gl is not null && flight.Count < MaxCount)
        {
            Rouse();
            flight.Add(this, Chance, life, position, rotation);
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        active.Clear();
        family.Clear();
        isStarted = false;
    }
}
