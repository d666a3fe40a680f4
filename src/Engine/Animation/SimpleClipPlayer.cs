namespace Engine;

/// <summary>
/// Plays a model's animation clips by name, one at a time and without a controller, for instance a kicking leg or a flag that is raised. It
/// moves the objects below its own, and begins the clip again whenever it is activated.
/// </summary>
public sealed class SimpleClipPlayer : Component
{
    private readonly Dictionary<string, PackedClip?> packed = [];
    private Rig? rig;
    private Transform?[] bones = [];
    private Vector4[] turns = [];
    private Vector3[] places = [];
    private PackedClip? playing;
    private float time;

    public Model? Model { get; set; }
    /// <summary>Name of the clip that <see cref="Play()"/> plays; empty for the model's first one.</summary>
    public string Clip { get; set; } = "";
    public bool PlayAutomatically { get; set; } = true;
    public float Speed { get; set; } = 1;

    public bool IsPlaying => playing is not null;

    /// <summary>Plays a clip from its beginning.</summary>
    /// <returns>False when the model has no such clip.</returns>
    public bool Play(string clip)
    {
        playing = Find(clip);
        time = 0;
        if (playing is not null)
            Pose();
        return playing is not null;
    }

    public bool Play() => Play(Clip);

    /// <summary>Stops the clip; everything stays where it is.</summary>
    public void Stop() => playing = null;

    protected override void OnEnabled()
    {
        if (PlayAutomatically)
            Play();
    }

    protected internal override void OnFrame()
    {
        if (playing is null)
            return;
        time += Clock.FrameTime * Speed / playing.Length;
        Pose();
        if (!playing.Loops && time >= 1)
            playing = null;
    }

    private PackedClip? Find(string name)
    {
        if (Model is null)
            return null;
        if (rig is null)
        {
            rig = new Rig(Model);
            bones = [.. rig.Names.Select(Transform.Find)];
            (turns, places) = (new Vector4[rig.Count], new Vector3[rig.Count]);
        }
        if (!packed.TryGetValue(name, out var clip))
        {
            var source = name.Length == 0 ? Model.Clips.FirstOrDefault() : Model.FindClip(name);
            if (source is null)
                Log.Warning($"{Object}: the model \"{Model.Name}\" has no clip \"{name}\"");
            packed[name] = clip = source is null ? null : new PackedClip(source, rig);
        }
        return clip;
    }

    private void Pose()
    {
        Array.Clear(turns);
        rig!.Places.CopyTo(places, 0);
        playing!.AddTo(turns, places, playing.Loops ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1), 1);
        for (var i = 0; i < bones.Length; i++)
            if (bones[i] is { IsAlive: true } bone)
                bone.SetLocalPlace(places[i], PackedClip.AsQuaternion(Vector4.Normalize(turns[i])));
    }
}
