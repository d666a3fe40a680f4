namespace Engine;

/// <summary>Which clock moves the body. Physics keeps to the game's clock too: poses are made once a frame, after all steps.</summary>
public enum AnimatorUpdateMode { Normal, Physics, Unscaled }

/// <summary>
/// How much may rest while no camera sees the body. The game sets it, but little follows: the skin of an unseen body is never shaped
/// anyway, and states, events and bones must go on, because hit boxes hang on them and a battle must not depend on who watches it.
/// </summary>
public enum AnimatorCullingMode { AlwaysAnimate, CullUpdateTransforms, CullCompletely }

/// <summary>
/// Moves the objects below its own like the bones of a body, after the rules of a <see cref="AnimatorController"/>. The game writes
/// parameters; the controller chooses and mixes the clips. Objects are found by the names of the bones, missing ones are left out.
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
    /// <summary>Moves the object as fast as the clips walk.</summary>
    public bool ApplyRootMotion { get; set; }

    public int LayerCount => Layers.Length;
    public int ParameterCount => controller?.Parameters.Length ?? 0;
    public bool IsHuman => controller?.Rig.IsHuman ?? false;
    public bool IsInitialized => isBound;

    /// <summary>The mixed speed of what is played, in the world.</summary>
    public Vector3 Velocity { get; private set; }
    /// <summary>Radians a second about each axis.</summary>
    public Vector3 AngularVelocity { get; private set; }
    public Vector3 DeltaPosition { get; private set; }
    public Quaternion DeltaRotation { get; private set; } = Quaternion.Identity;

    /// <summary>Whether the controller has such a parameter, of any kind.</summary>
    public bool Has(string parameter) => controller is not null && controller.FindParameter(parameter) >= 0;

    public bool Has(string parameter, ParameterKind kind) =>
        controller is not null && controller.FindParameter(parameter) is var i and >= 0 && controller.Parameters[i].Kind == kind;

    /// <summary>0 for names that the controller does not know.</summary>
    public float GetFloat(string parameter) => Find(parameter) is var i and >= 0 ? parameters[i] : 0;
    public int GetInteger(string parameter) => (int)GetFloat(parameter);
    public bool GetBool(string parameter) => GetFloat(parameter) != 0;

    /// <summary>Names that the controller does not know are passed over, so that one kind of code serves many bodies.</summary>
    public void SetFloat(string parameter, float value)
    {
        if (Find(parameter) is var i and >= 0)
            parameters[i] = value;
    }

    /// <summary>Nears the value softly: after <paramref name="dampTime"/> seconds most of the way is done.</summary>
    public void SetFloat(string parameter, float value, float dampTime, float seconds)
    {
        if (Find(parameter) is var i and >= 0)
            parameters[i] += (value - parameters[i]) * (dampTime <= 0 ? 1 : 1 - MathF.Exp(-2 * seconds / dampTime));
    }

    public void SetInteger(string parameter, int value) => SetFloat(parameter, value);
    public void SetBool(string parameter, bool value) => SetFloat(parameter, value ? 1 : 0);
    /// <summary>Stays set until a state begins by it.</summary>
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

    /// <summary>The state that plays or is being faded in; empty before the first frame.</summary>
    public string GetState(int layer = 0) => IsLayer(layer) && layers[layer].Current is var current and >= 0 ? layers[layer].Layer.States[current].Name : "";

    /// <summary>Seconds that one round of a state takes now.</summary>
    public float GetStateLength(string state, int layer = 0) =>
        IsLayer(layer) && layers[layer].Layer.Find(state) is var index and >= 0 && layers[layer].Layer.States[index].Motion is { } motion ? 1 / motion.At(parameters).Rate : 0;

    public bool IsInTransition(int layer = 0) => IsLayer(layer) && layers[layer].IsFading;

    /// <summary>How many clips are mixed in the layer now.</summary>
    public int GetClipCount(int layer = 0)
    {
        var count = 0;
        if (IsLayer(layer))
            foreach (var playing in layers[layer].All)
                count += (playing.Mixture.WeightA > 0 ? 1 : 0) + (playing.Mixture.WeightB > 0 ? 1 : 0) + (playing.Mixture.WeightC > 0 ? 1 : 0);
        return count;
    }

    /// <summary>Begins a state at once.</summary>
    /// <param name="layer">−1 for the first layer that has it.</param>
    /// <param name="time">Where to begin, in rounds.</param>
    public void Play(string state, int layer = -1, float time = 0) => CrossFade(state, 0, layer, time);

    /// <param name="fade">Seconds.</param>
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

    /// <summary>Moves on by so many seconds now, besides what the frames do.</summary>
    public void Advance(float seconds)
    {
        Prepare(seconds);
        Move();
        Finish();
    }

    /// <summary>Looks for the bones again and starts from the beginning, with all parameters as at first.</summary>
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
