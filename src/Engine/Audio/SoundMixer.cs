using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// A tree of <see cref="SoundGroup"/>s with a volume and a pitch for all of them. Snapshots are named settings of all groups, and the mixer
/// can change gradually from one to another. All mixers are described in one file, see <see cref="Load"/>.
/// </summary>
public sealed class SoundMixer
{
    private static readonly Dictionary<string, SoundMixer> all = [];
    private readonly Dictionary<string, SoundGroup> groups = [];
    private readonly Dictionary<string, Dictionary<SoundGroup, Settings>> snapshots = [];
    private readonly Dictionary<SoundGroup, Settings> from = [];
    private Dictionary<SoundGroup, Settings>? target;
    private float glideStart, glideLength;

    public SoundMixer(string name) => Name = name;

    public string Name { get; }
    /// <summary>Change of volume in decibels, for all groups; 0 leaves it as it is.</summary>
    public float Volume { get; set; }
    public float Pitch { get; set; } = 1;
    public IReadOnlyDictionary<string, SoundGroup> Groups => groups;

    /// <summary>The group of all sources that name none; null where the file of mixers marks no group as the usual one.</summary>
    internal static SoundGroup? Usual { get; private set; }

    public static SoundMixer? Find(string mixer) => all.GetValueOrDefault(mixer);

    /// <summary>Finds the group of this name in any of the mixers.</summary>
    public static SoundGroup? FindGroup(string name)
    {
        foreach (var mixer in all.Values)
            if (mixer.groups.TryGetValue(name, out var group))
                return group;
        return null;
    }

    /// <summary>Reads mixers with nested groups and snapshots from an XML file of the content.</summary>
    public static void Load(string path)
    {
        if (Content.Find(path) is not { } file)
        {
            Log.Error($"{path}: no such file in the content folders");
            return;
        }
        try
        {
            foreach (var element in XDocument.Load(file).Root!.Elements("mixer"))
            {
                var mixer = new SoundMixer((string)element.Attribute("name")!);
                foreach (var group in element.Elements("group"))
                    mixer.AddGroup(group, null);
                foreach (var snapshot in element.Elements("snapshot"))
                    mixer.AddSnapshot(snapshot);
                all[mixer.Name] = mixer;
            }
        }
        catch (Exception failure)
        {
            Log.Error($"{file}: {failure.Message}");
        }
    }

    /// <summary>Changes gradually to a snapshot, from whatever the groups are set to now. A pause of the game doesn't stop this.</summary>
    public void TransitionTo(string snapshot, float seconds)
    {
        if (!snapshots.TryGetValue(snapshot, out var wanted))
        {
            Log.Warning($"Mixer {Name} has no snapshot {snapshot}");
            return;
        }
        from.Clear();
        foreach (var group in groups.Values)
            from[group] = Settings.Of(group);
        target = wanted;
        glideStart = Clock.UnscaledTime;
        glideLength = seconds;
        if (seconds <= 0)
            Glide();
    }

    internal static void GlideAll()
    {
        foreach (var mixer in all.Values)
            mixer.Glide();
    }

    internal static float Linear(float decibels) => decibels <= -79 ? 0 : MathF.Pow(10, decibels / 20);

    private void Glide()
    {
        if (target is null)
            return;
        var t = glideLength <= 0 ? 1 : Math.Clamp((Clock.UnscaledTime - glideStart) / glideLength, 0, 1);
        foreach (var (group, end) in target)
            Settings.Between(from[group], end, t).Apply(group);
        if (t >= 1)
            target = null;
    }

    private void AddGroup(XElement element, SoundGroup? parent)
    {
        var group = new SoundGroup((string)element.Attribute("name")!, this, parent, (bool?)element.Attribute("isSteady") ?? false);
        if ((bool?)element.Attribute("isUsual") == true)
            Usual = group;
        Settings.Read(element, default(Settings) with { Pitch = 1, Treble = 1 }).Apply(group);
        groups.Add(group.Name, group);
        foreach (var child in element.Elements("group"))
            AddGroup(child, group);
    }

    /// <summary>Reads a snapshot: values for all groups of the mixer. Groups and values that it leaves out get their initial settings.</summary>
    private void AddSnapshot(XElement element)
    {
        var settings = groups.Values.ToDictionary(group => group, Settings.Of);
        foreach (var set in element.Elements("set"))
        {
            var group = groups[(string)set.Attribute("group")!];
            settings[group] = Settings.Read(set, settings[group]);
        }
        snapshots.Add((string)element.Attribute("name")!, settings);
    }

    [ResetsStatics]
    private static void Reset()
    {
        all.Clear();
        Usual = null;
    }

    private readonly record struct Settings(float Volume, float Pitch, float Treble)
    {
        public static Settings Of(SoundGroup group) => new(group.Volume, group.Pitch, group.Treble);

        public static Settings Read(XElement element, Settings otherwise) => new(
            Number(element, "volume", otherwise.Volume), Number(element, "pitch", otherwise.Pitch), Number(element, "treble", otherwise.Treble));

        public static Settings Between(Settings a, Settings b, float t) =>
            new(Maths.Lerp(a.Volume, b.Volume, t), Maths.Lerp(a.Pitch, b.Pitch, t), Maths.Lerp(a.Treble, b.Treble, t));

        public void Apply(SoundGroup group) => (group.Volume, group.Pitch, group.Treble) = (Volume, Pitch, Treble);

        private static float Number(XElement element, string name, float otherwise) =>
            element.Attribute(name) is { } value ? float.Parse(value.Value, CultureInfo.InvariantCulture) : otherwise;
    }
}
