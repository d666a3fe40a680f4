namespace Engine;

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Life: created → enabled → started → frame, late frame and
/// physics step calls → disabled → destroyed. Only the calls that a type overrides cost anything.
/// </summary>
public abstract class Component : EngineObject
{
    private bool enabled = true, isIncomplete;
    internal bool IsCreated { get; private set; }
    private ComponentFacts? facts;
    internal bool Running;                 // true from OnEnabled to OnDisabled
    internal bool Started;
    internal CallKinds WantedCalls;
    internal CallKinds ListedCalls;
    internal CallKinds SparedCalls;
    internal List<Routine>? OwnRoutines;
    internal DelayedCall? OwnDelayedCalls;

    internal ComponentFacts Facts
    {
        get => facts ??= ComponentFacts.Of(GetType());
        set => facts = value;
    }

    /// <summary>The object that carries this component; set before <see cref="OnCreated"/>.</summary>
    public SceneObject Object
    {
        get;
        internal set
        {
            field = value;
            Transform = this is Transform own ? own : value.Transform;
        }
    } = null!;

    /// <summary>The transform of the object, kept here because it is asked for all the time.</summary>
    public Transform Transform { get; private set; } = null!;

    public string Name { get => Object.Name; set => Object.Name = value; }

    /// <summary>The component's own switch. It runs only while its object is active too, see <see cref="IsActiveAndEnabled"/>.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (Object is not null)
                Refresh();
        }
    }

    public bool IsActiveAndEnabled => IsAlive && enabled && Object.IsActive;

    /// <summary>Runs once, inside the call that makes the object, or at the first activation below an inactive parent.</summary>
    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    /// <summary>Runs once, at the beginning of the frame after the first enabling, before any other frame call.</summary>
    protected virtual void OnStarted() { }
    protected internal virtual void OnFrame() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnPhysicsStep() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);
    public T? GetInParents<T>(bool includeInactive = false) where T : class => Object.GetInParents<T>(includeInactive);

    /// <summary>
    /// The component of this type on the same object, without which this one cannot work. If a template has left it out, one line in the
    /// log says so, and this component does nothing from then on.
    /// </summary>
    protected T Need<T>() where T : Component => Get<T>() is { IsAlive: true } found ? found : throw new MissingPartException($"{typeof(T).Name} beside it");

    /// <summary>
    /// Whether <see cref="OnFrame"/> is called. Switch it off while there is nothing to do there: where thousands of components are called,
    /// even calls that return at once cost time.
    /// </summary>
    protected bool WantsFrames { get => Wants(CallKinds.Frame); set => Want(CallKinds.Frame, value); }
    /// <summary>Whether <see cref="OnLateFrame"/> is called. Switch it off while there is nothing to do there.</summary>
    protected bool WantsLateFrames { get => Wants(CallKinds.LateFrame); set => Want(CallKinds.LateFrame, value); }
    /// <summary>Whether <see cref="OnPhysicsStep"/> is called. Switch it off while there is nothing to do there.</summary>
    protected bool WantsPhysicsSteps { get => Wants(CallKinds.PhysicsStep); set => Want(CallKinds.PhysicsStep, value); }

    /// <summary>Starts a routine: it runs to its first wait at once, goes on while the component is disabled, and ends when the object becomes inactive.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Routines.Start(this, steps);

    public void Stop(Routine? routine) => Routines.Stop(routine);

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>
    /// Calls <paramref name="call"/> after <paramref name="delay"/> seconds of game time, then every <paramref name="repeat"/> seconds if
    /// that is above 0. The calls also come while the component is disabled or its object inactive, and end with the object.
    /// </summary>
    public void Schedule(string name, Action call, float delay, float repeat = 0) => DelayedCalls.Schedule(this, name, call, delay, repeat);

    public void Cancel(string name) => DelayedCalls.Cancel(this, name);

    public void CancelAll() => DelayedCalls.CancelAll(this);

    public bool IsScheduled(string name) => DelayedCalls.IsScheduled(this, name);

    /// <summary>Removes the component from its object later in this frame; it counts as gone at once.</summary>
    public void Destroy() => Destruction.Add(this);

    public void DestroyNow() => Destruction.DestroyNow(this);

    public override string ToString() => Object is null ? GetType().Name : $"{Object.Path} ({GetType().Name})";

    /// <summary>
    /// Makes the calls, such as <see cref="OnEnabled"/>, that are needed after the component's own switch or its object have changed. Safe to
    /// call at any time, even from inside those calls.
    /// </summary>
    internal void Refresh()
    {
        if (!IsAlive)
            return;
        if (!IsCreated && Object.IsActive)
        {
            IsCreated = true;
            Guard(ComponentCall.Created);
        }
        SetRunning(IsCreated && IsActiveAndEnabled);
        if (!Object.IsActive)
            StopRoutines();
    }

    internal void MarkGone() => IsAlive = false;

    /// <summary>Reuses a destroyed component as if it had just been made.</summary>
    internal void Renew()
    {
        LiveAgain();
        (enabled, Started, isIncomplete) = (true, false, false);
        Facts.Renew?.Invoke(this);
    }

    /// <summary>Makes the last calls of the component's life. One that was never created gets none.</summary>
    internal void EndLife()
    {
        IsAlive = false;
        SetRunning(false);
        StopRoutines();
        CancelAll();
        if (IsCreated)
            Guard(ComponentCall.Destroyed);
        IsCreated = false;
    }

    internal void StartLife()
    {
        if (Started || !Running || !IsAlive)
            return;
        Started = true;
        Guard(ComponentCall.Started);
        if (Running)
            ComponentCalls.Want(this);
    }

    private bool Wants(CallKinds call) => (SparedCalls & call) == 0;

    private void Want(CallKinds call, bool wanted)
    {
        if (Wants(call) == wanted)
            return;
        SparedCalls ^= call;
        if (Started && Running)
            ComponentCalls.Want(this);
    }

    private void SetRunning(bool value)
    {
        if (Running == value)
            return;
        Running = value;
        if (value)
        {
            if (Started)
                ComponentCalls.Want(this);
            else if (Facts.Calls != CallKinds.None)
                ComponentCalls.AwaitStart(this);
            Guard(ComponentCall.Enabled);
        }
        else
        {
            ComponentCalls.Unwant(this);
            Guard(ComponentCall.Disabled);
        }
    }

    /// <summary>
    /// Logs that a call of this component has failed. If the reason is a part that its template has left out, one line names that part, and
    /// the component does nothing from then on.
    /// </summary>
    internal void Report(string call, Exception failure)
    {
        if (isIncomplete)
            return;
        var missing = failure is MissingPartException ? failure.Message : Facts.Kind?.Missing(this);
        if (missing is null)
        {
            Log.Failure($"{this}: {call}", failure);
            return;
        }
        isIncomplete = true;
        Log.Failure($"{this} cannot work without {missing}");
        Log.Trace($"{call}: {failure}");
        Enabled = false;
    }

    private void Guard(ComponentCall call)
    {
        try
        {
            switch (call)
            {
                case ComponentCall.Created: OnCreated(); break;
                case ComponentCall.Enabled: OnEnabled(); break;
                case ComponentCall.Started: OnStarted(); break;
                case ComponentCall.Disabled: OnDisabled(); break;
                case ComponentCall.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception failure)
        {
            Report(call.ToString(), failure);
        }
    }

    private sealed class MissingPartException(string part) : Exception(part);

    private enum ComponentCall { Created, Enabled, Started, Disabled, Destroyed }
}
