namespace Engine;

/// <summary>
/// Which clock drives the animation. Physics has the same effect as Normal, because poses are computed once a frame, after all physics steps.
/// </summary>
public enum AnimatorUpdateMode { Normal, Physics, Unscaled }

/// <summary>
/// How much of the animation may stop while no camera sees the body. This exists for scripts, but has hardly any effect: the skin of an
/// unseen body is never deformed anyway, and everything else must go on, since hit boxes are attached to the bones and a battle must not
/// depend on who watches it.
/// </summary>
public enum AnimatorCullingMode { AlwaysAnimate, CullUpdateTransforms, CullCompletely }

/// <summary>
/// Animates its child objects as the bones of a body, controlled by an <see cref="AnimatorController"/>. The game sets parameters, by which
/// the controller chooses and blends clips. Objects are matched to bones by name; bones without an object are ignored.
/// </summary>
public sealed partial class Animator : Component
{
    private AnimatorController? controller;
    private LayerPlayer[] layers = [];
    private float[] parameters = [];

    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            isBound = false;
            if (Started)
                Rebind();
        }
    }

    public float Speed { get; set; } = 1;
    public AnimatorUpdateMode UpdateMode { get; set; }
    public AnimatorCullingMode CullingMode { get; set; }
    public bool FireEvents { get; set; } = true;
    /// <summary>
    /// Whether the clips also move the object itself, as fast as the body walks in them (root motion). Otherwise they only move its bones.
    /// </summary>
    public bool ApplyRootMotion { get; set; }

    public int LayerCount => Layers.Length;
    public int ParameterCount => controller?.Parameters.Length ?? 0;
    public bool IsHuman => controller?.Rig.IsHuman ?? false;
    public bool IsInitialized => isBound;

    /// <summary>The speed at which the body walks in the clips that play now, in metres a second along the axes of the world.</summary>
    public Vector3 Velocity { get; private set; }
    /// <summary>The speed at which the clips turn the body, in radians a second around each axis.</summary>
    public Vector3 AngularVelocity { get; private set; }
    public Vector3 DeltaPosition { get; private set; }
    public Quaternion DeltaRotation { get; private set; } = Quaternion.Identity;

    /// <summary>Whether the controller has a parameter of this name, of any kind.</summary>
    public bool Has(string parameter) => controller is not null && controller.FindParameter(parameter) >= 0;

    public bool Has(string parameter, ParameterKind kind) =>
        controller is not null && controller.FindParameter(parameter) is var i and >= 0 && controller.Parameters[i].Kind == kind;

    /// <summary>The value of a parameter; 0 if the controller has none of this name.</summary>
    public float GetFloat(string parameter) => Find(parameter) is var i and >= 0 ? parameters[i] : 0;
    public int GetInteger(string parameter) => (int)GetFloat(parameter);
    public bool GetBool(string parameter) => GetFloat(parameter) != 0;

    /// <summary>Sets a parameter. Nothing happens if the controller has none of this name, so that the same code serves many bodies.</summary>
    public void SetFloat(string parameter, float value)
    {
        if (Find(parameter) is var i and >= 0)
            parameters[i] = value;
    }

    /// <summary>Moves a parameter gradually towards a value: after <paramref name="dampTime"/> seconds it is most of the way there.</summary>
    public void SetFloat(string parameter, float value, float dampTime, float seconds)
    {
        if (Find(parameter) is var i and >= 0)
            parameters[i] += (value - parameters[i]) * (dampTime <= 0 ? 1 : 1 - MathF.Exp(-2 * seconds / dampTime));
    }

    public void SetInteger(string parameter, int value) => SetFloat(parameter, value);
    public void SetBool(string parameter, bool value) => SetFloat(parameter, value ? 1 : 0);
    /// <summary>Sets a trigger: a parameter that starts a state and is then reset.</summary>
    public void SetTrigger(string parameter) => SetFloat(parameter, 1);
    public void ResetTrigger(string parameter) => SetFloat(parameter, 0);

    public int GetLayerIndex(string name) => controller?.FindLayer(name) ?? -1;
    public string GetLayerName(int layer) => IsLayer(layer) ? layers[layer].Layer.Name : "";
    public float GetLayerWeight(int layer) => IsLayer(layer) ? layers[layer].Weight : 0;

    public void SetLayerWeight(int layer, float weight)
    {
        if (IsLayer(layer))
            layers[layer].Weight = Math.Clamp(weight, 0, 1);
    }

    public bool HasState(int layer, string state) => IsLayer(layer) && layers[layer].Layer.Find(state) >= 0;

    /// <summary>Name of the state that plays or is being faded in; empty before the first frame.</summary>
    public string GetState(int layer = 0) => IsLayer(layer) && layers[layer].Current is var current and >= 0 ? layers[layer].Layer.States[current].Name : "";

    /// <summary>How many seconds the clips of a state take from beginning to end, with the current parameters.</summary>
    public float GetStateLength(string state, int layer = 0) =>
        IsLayer(layer) && layers[layer].Layer.Find(state) is var index and >= 0 && layers[layer].Layer.States[index].Motion is { } motion ? 1 / motion.At(parameters).Rate : 0;

    public bool IsInTransition(int layer = 0) => IsLayer(layer) && layers[layer].IsFading;

    /// <summary>How many clips are currently blended in the layer.</summary>
    public int GetClipCount(int layer = 0)
    {
        var count = 0;
        if (IsLayer(layer))
            foreach (var playing in layers[layer].All)
                count += (playing.Mixture.WeightA > 0 ? 1 : 0) + (playing.Mixture.WeightB > 0 ? 1 : 0) + (playing.Mixture.WeightC > 0 ? 1 : 0);
        return count;
    }

    /// <summary>Starts a state immediately.</summary>
    /// <param name="layer">−1 for the first layer that has it.</param>
    /// <param name="time">Where to begin: 0 is the start of the clip, 1 its end.</param>
    public void Play(string state, int layer = -1, float time = 0) => CrossFade(state, 0, layer, time);

    /// <summary>Starts a state while the previous one fades out.</summary>
    /// <param name="fade">Seconds that the change takes.</param>
    public void CrossFade(string state, float fade, int layer = -1, float time = 0)
    {
        for (var i = Math.Max(layer, 0); i < (layer < 0 ? Layers.Length : Math.Min(layer + 1, Layers.Length)); i++)
            if (layers[i].Layer.Find(state) is var index and >= 0)
            {
                layers[i].Go(index, fade, time);
                return;
            }
        Log.Warning($"{this}: the controller has no state \"{state}\"");
    }

    /// <summary>Advances the animation by some seconds at once, in addition to what happens in each frame.</summary>
    public void Advance(float seconds)
    {
        Prepare(seconds);
        Move();
        Finish();
    }

    /// <summary>Looks up the bones again and restarts the animation, with all parameters at their initial values.</summary>
    public void Rebind()
    {
        isBound = false;
        Bind();
    }

    protected override void OnEnabled() => Animators.Add(this);
    protected override void OnDisabled() => Animators.Remove(this);

    private LayerPlayer[] Layers
    {
        get
        {
            if (!isBound)
                Bind();
            return layers;
        }
    }

    private bool IsLayer(int layer) => (uint)layer < (uint)Layers.Length;

    private int Find(string parameter)
    {
        if (!isBound)
            Bind();
        return controller?.FindParameter(parameter) ?? -1;
    }
}
