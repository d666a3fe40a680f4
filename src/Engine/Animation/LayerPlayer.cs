namespace Engine;

/// <summary>
/// Plays one layer of an animator's controller for one body: it chooses the state, fades it in, and blends the clips. A new fade may start during
/// an older one; the body then moves on from the blended pose.
/// </summary>
internal sealed class LayerPlayer(ControllerLayer layer)
{
    private const int most = 4;
    private readonly Playing[] playing = new Playing[most];
    private int count;
    private int chosen = -1;

    /// <summary>A state that is being played, fading in or out.</summary>
    public struct Playing
    {
        public int State;
        /// <summary>How many times the clips have been played, with fractions: 1.5 is the middle of the second time.</summary>
        public float Time;
        public float Weight, FadeTime;
        public Mixture Mixture;
    }

    public ControllerLayer Layer => layer;
    public float Weight = layer.Weight;
    public Vector3 Velocity;
    public float TurnSpeed;
    /// <summary>The value of <see cref="ControllerState.Steady"/>, blended from all playing states. It is set by <see cref="AddTo"/>.</summary>
    public float Steady;

    public int Current => count > 0 ? playing[count - 1].State : -1;
    public bool IsFading => count > 1;
    public ref Playing Top => ref playing[count - 1];
    public ReadOnlySpan<Playing> All => playing.AsSpan(0, count);

    public void Restart()
    {
        count = 0;
        chosen = -1;
        Weight = layer.Weight;
    }

    /// <summary>Starts a state.</summary>
    /// <param name="fade">How many seconds the state takes to fade in.</param>
    public void Go(int state, float fade, float time = 0)
    {
        if (fade <= 0)
            count = 0;
        if (count == most)
        {
            // The oldest state is dropped: least is seen of it.
            playing.AsSpan(1).CopyTo(playing);
            count--;
            playing[0].Weight = 1;
        }
        playing[count] = new Playing { State = state, Time = time, Weight = count == 0 ? 1 : 0, FadeTime = fade };
        count++;
    }

    /// <summary>Advances the layer: chooses its state, and adds the time to all states that are playing.</summary>
    /// <param name="used">
    /// Gets a bit for each trigger that has started a state. Triggers are reset later, so that all layers can still react to them.
    /// </param>
    public void Advance(float seconds, ReadOnlySpan<float> parameters, ref ulong used, List<string> events)
    {
        Choose(parameters, ref used);
        (Velocity, TurnSpeed) = (default, 0);
        for (var i = 0; i < count; i++)
        {
            ref var at = ref playing[i];
            if (i > 0)
                at.Weight = Math.Min(at.Weight + seconds / at.FadeTime, 1);
            var state = layer.States[at.State];
            if (state.Motion is not { } motion)
                continue;
            at.Mixture = motion.At(parameters);
            var speed = state.Speed * (state.SpeedBy >= 0 ? parameters[state.SpeedBy] : 1);
            var before = at.Time;
            at.Time += seconds * at.Mixture.Rate * speed;
            Velocity = Vector3.Lerp(Velocity, at.Mixture.Velocity * speed, at.Weight);
            TurnSpeed = float.Lerp(TurnSpeed, at.Mixture.TurnSpeed * speed, at.Weight);
            if (i == count - 1)
                CollectEvents(motion[at.Mixture.WeightB > at.Mixture.WeightA ? at.Mixture.B : at.Mixture.A], before, at.Time, events);
        }
        for (var i = count - 1; i > 0; i--)
            if (playing[i].Weight >= 1)
            {
                playing.AsSpan(i, count - i).CopyTo(playing);
                count -= i;
                break;
            }
    }

    /// <summary>
    /// Adds the poses of all playing states, each with its weight. Returns their total weight, which is less than 1 while an empty state fades in
    /// or out.
    /// </summary>
    public float AddTo(Span<Vector4> turns, Span<Vector3> places)
    {
        var (left, total) = (1f, 0f);
        Steady = 0;
        for (var i = count - 1; i >= 0 && left > 0.001f; i--)
        {
            ref var at = ref playing[i];
            var smooth = i == 0 ? 1 : at.Weight * at.Weight * (3 - 2 * at.Weight);
            var weight = left * smooth;
            left -= weight;
            if (layer.States[at.State].Motion is not { } motion || weight <= 0.001f)
                continue;
            total += weight;
            Steady += layer.States[at.State].Steady * weight;
            Add(motion, at.Mixture.A, at.Mixture.WeightA * weight, at.Time, turns, places);
            Add(motion, at.Mixture.B, at.Mixture.WeightB * weight, at.Time, turns, places);
            Add(motion, at.Mixture.C, at.Mixture.WeightC * weight, at.Time, turns, places);
        }
        Steady /= MathF.Max(total, 0.001f);
        return total;
    }

    private static void Add(Blend motion, int clip, float weight, float time, Span<Vector4> turns, Span<Vector3> places)
    {
        if (weight > 0.001f)
            motion[clip].AddTo(turns, places, Wrapped(motion[clip], time), weight);
    }

    private static float Wrapped(PackedClip clip, float time) => clip.Loops ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);

    /// <summary>
    /// Starts the first state whose conditions are met. A state that a script has started continues until the conditions choose a different one
    /// than before.
    /// </summary>
    private void Choose(ReadOnlySpan<float> parameters, ref ulong used)
    {
        var current = Current;
        var isOnce = current >= 0 && layer.States[current].Once;
        var isOver = isOnce && IsOver(Top);
        for (var i = 0; i < layer.States.Length; i++)
        {
            if (isOnce && !isOver && i > current)
                return;
            var state = layer.States[i];
            if (state.When is not { } conditions || !Hold(conditions, parameters) || i != current && !MayFollow(state, current))
                continue;
            var isTriggered = UseTriggers(conditions, ref used);
            if (isTriggered || i != chosen || isOver && i != current)
                Go(i, current < 0 ? 0 : state.FadeFrom(layer.States[current]));
            chosen = i;
            return;
        }
    }

    /// <summary>
    /// Whether a state that plays only once has ended. It counts as ended a little early, so that the fade to the next state covers its end.
    /// </summary>
    private bool IsOver(in Playing at) =>
        layer.States[at.State].Motion is not { } motion || at.Time >= 1 - Math.Min(0.12f / motion[at.Mixture.A].Length, 0.3f);

    private bool MayFollow(ControllerState state, int current) =>
        state.From.Length == 0 || current >= 0 && Array.IndexOf(state.From, layer.States[current].Name) >= 0;

    private static bool Hold(Condition[] conditions, ReadOnlySpan<float> parameters)
    {
        foreach (var condition in conditions)
            if (!condition.Holds(parameters))
                return false;
        return true;
    }

    private static bool UseTriggers(Condition[] conditions, ref ulong used)
    {
        var any = false;
        foreach (var condition in conditions)
            if (condition.IsTrigger)
            {
                used |= 1ul << condition.Parameter;
                any = true;
            }
        return any;
    }

    private static void CollectEvents(PackedClip clip, float before, float after, List<string> events)
    {
        if (clip.Events.Length == 0 || after <= before)
            return;
        var round = MathF.Floor(before);
        for (; round <= after && (clip.Loops || round < 1); round++)
            foreach (var e in clip.Events)
            {
                // Rounding must not skip an event at the very end of a clip that plays once.
                var time = round + Math.Min(e.Time / clip.Length, 0.9999f);
                if (time >= before && time < after)
                    events.Add(e.Method);
            }
    }
}
