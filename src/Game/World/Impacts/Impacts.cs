namespace Game;

/// <summary>The effects that shots have where they hit: dust, splinters or sparks, with the sound of each material.</summary>
public sealed class Impacts : Component
{
    /// <summary>Metres beyond which nobody sees or hears a hit.</summary>
    private const float NOTICED_DISTANCE = 250;

    public static Impacts? instance;

    /// <summary>The kinds of surfaces that can be hit. The first one stands for everything that no other one names.</summary>
    public Surface[] surfaces = [];
    private readonly Dictionary<string, Surface> known = [];
    private readonly Dictionary<SceneObject, EffectRing> effects = [];
    /// <summary>Audio sources for hits that are heard but not seen. They take turns.</summary>
    private AudioSource[] voices = [];
    private int lastVoice;

    protected override void OnCreated()
    {
        instance = this;
        voices = [.. Object.GetAllInChildren<AudioSource>()];
    }

    public static void Show(in RayHit hit)
    {
        if (instance && instance.surfaces.Length > 0 && IsNoticed(hit.Point))
            instance.Show(instance.SurfaceOf(hit), hit.Point, hit.Normal);
    }

    /// <summary>Plays an effect at a place. The effect must not move, since copies of it are used again and again.</summary>
    public static void Show(SceneObject effect, Vector3 point, Vector3 direction)
    {
        if (instance && IsNoticed(point))
            instance.RingOf(effect).Play(point, direction);
    }

    /// <summary>Plays the sound of a hit without its visible effect: vehicles drive on, and dust would stay behind them.</summary>
    public static void Hear(in RayHit hit)
    {
        if (instance && instance.surfaces.Length > 0 && instance.VoiceAt(hit.Point) is { IsAlive: true } voice && instance.SurfaceOf(hit).clips is { Length: > 0 } clips)
            voice.PlayOneShot(Dice.Show.Pick(clips));
    }

    public static void Hear(string sound, Vector3 point)
    {
        if (instance && instance.VoiceAt(point) is { IsAlive: true } voice)
            voice.PlayOneShot(SoundTakes.Of(sound).Next());
    }

    private AudioSource? VoiceAt(Vector3 point)
    {
        if (voices.Length == 0 || !IsNoticed(point, voices[0].MaxDistance))
            return null;
        lastVoice = (lastVoice + 1) % voices.Length;
        voices[lastVoice].Transform.Position = point;
        return voices[lastVoice];
    }

    /// <summary>Whether anybody can notice something at this place. Nobody can while the game runs without a window and without sound.</summary>
    private static bool IsNoticed(Vector3 point, float distance = NOTICED_DISTANCE) => (Window.Gl is not null || AudioOutput.IsOpen)
        && Vector3.DistanceSquared(GameManager.GetPlayerCameraPosition(), point) < distance * distance;

    private void Show(Surface surface, Vector3 point, Vector3 normal)
    {
        if (!surface.effect)
            return;
        var voice = RingOf(surface.effect).Play(point, normal);
        if (voice && surface.clips.Length > 0)
            voice.PlayOneShot(Dice.Show.Pick(surface.clips));
    }

    private EffectRing RingOf(SceneObject effect)
    {
        if (!effects.TryGetValue(effect, out var ring))
            effects[effect] = ring = new EffectRing(effect);
        return ring;
    }

    /// <summary>The surface that was hit; null in a scene without impacts.</summary>
    public static Surface? SurfaceAt(in RayHit hit) => instance && instance.surfaces.Length > 0 ? instance.SurfaceOf(hit) : null;

    private Surface SurfaceOf(in RayHit hit) => SurfaceOf(NameOf(hit));

    internal Surface SurfaceOf(string name)
    {
        if (!known.TryGetValue(name, out var surface))
            known[name] = surface = Find(name);
        return surface;
    }

    private Surface Find(string name) => Array.Find(surfaces, surface => Array.Exists(surface.names, name.Contains)) ?? surfaces[0];

    /// <summary>The name of what was hit: its model, or the texture that covers the ground there.</summary>
    internal static string NameOf(in RayHit hit) => hit.Collider is TerrainCollider ? GroundAt(hit) : ModelOf(hit.Object);

    private static string ModelOf(SceneObject struck)
    {
        var renderer = struck.GetInParents<ModelRenderer>(includeInactive: true);
        if (!renderer)
            renderer = struck.GetInChildren<ModelRenderer>(includeInactive: true);
        return renderer && renderer.Model is { } model ? model.Name : "";
    }

    private static string GroundAt(in RayHit hit)
    {
        if (hit.Object.Get<Terrain>() is not { IsAlive: true } terrain || terrain.Data.Layers.Count == 0)
            return "";
        var data = terrain.Data;
        var cell = hit.TextureCoordinates * (data.WeightResolution - 1);
        var weights = data.Weights.Slice(((int)cell.Y * data.WeightResolution + (int)cell.X) * data.Layers.Count, data.Layers.Count);
        var heaviest = 0;
        for (var i = 1; i < weights.Length; i++)
            if (weights[i] > weights[heaviest])
                heaviest = i;
        return data.Layers[heaviest].Texture;
    }

    /// <summary>The effects and sounds of one kind of material when shots, boots and other things meet it.</summary>
    public sealed class Surface
    {
        /// <summary>Parts of names: models and ground textures whose names contain one of them have this surface.</summary>
        public string[] names = [];
        public SceneObject? effect;
        public AudioClip[] clips = [];
        /// <summary>Recordings of boots on this surface.</summary>
        [ContentName] public string steps = "";
        /// <summary>Whether the surface is hard: things that fall on it ring, and tyres that slide on it squeal.</summary>
        public bool isHard;
    }
}
