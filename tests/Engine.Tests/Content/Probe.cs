/*
 * Supplies the components, records and enums that template tests fill from XML. Probe takes two
 * configurations from ProbeBase, one of them shared, and adds fields of many kinds, along with
 * members that templates may not set. Its callbacks append to Life, from which a test reads how
 * far an object has come.
 */
namespace Engine.Tests;

public enum ProbeMood { Calm, Angry }

[Flags]
public enum ProbeParts { None, Head = 1, Body = 2, Legs = 4 }

public struct ProbePair
{
    public Transform left, right;
    public float distance;
}

/// <summary>
/// On a type, the mark makes copies of a template share the record. On a field, as on common below,
/// it does so for that field alone, while configuration, of the same type, is copied.
/// </summary>
[SharedRecord]
public sealed class ProbeTable
{
    public int size;
}

public abstract class ProbeBase : Component
{
    [Serializable]
    public class Configuration
    {
        public int ammo = 30;
        public float reloadTime = 2;
        public List<Vector3> offsets = [];
        public Transform? grip;
        public Configuration? second;
        private int shots;
        public int Shoot() => ++shots;
    }

    public Configuration configuration = new();
    [SharedRecord] public Configuration common = new();
}

/// <summary>Has a field of each kind that templates can hold, and notes its life.</summary>
public sealed class Probe : ProbeBase
{
    private float volume;

    public int count;
    public uint mask;
    public bool flag;
    public string title = "";
    public ProbeMood mood;
    public ProbeParts parts;
    /// <summary>
    /// Starts at 3 so that limit="none" shows as a change to null.
    /// </summary>
    public float? limit = 3;
    public Vector3 offset;
    public Quaternion turn = Quaternion.Identity;
    public Color tint;
    public Curve? falloff;
    public Transform? muzzle;
    public SceneObject? prefab;
    public ProbeBase? other;
    public Template? spawn;
    public Transform[] muzzles = [];
    public List<Configuration> modes = [];
    public Dictionary<ProbeMood, int> prices = [];
    public ProbePair pair;
    public ProbeTable table = new();
    public Action? listener;

    public float Volume { get => volume; set => volume = Math.Clamp(value, 0, 1); }
    public Vector3 Velocity { get => Body.LocalPosition; set => Body.LocalPosition = value; }
    [State] public int Hits { get; set; }

    public List<string> Life { get; } = [];
    /// <summary>
    /// Life is empty until OnCreated has run, so reading or setting Velocity on a template's
    /// original throws.
    /// </summary>
    private Transform Body => Life.Count > 0 ? Transform : throw new InvalidOperationException("not created");

    protected override void OnCreated() => Life.Add("created");
    protected override void OnEnabled() => Life.Add("enabled");
    protected override void OnStarted() => Life.Add("started");
}
