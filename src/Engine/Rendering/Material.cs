namespace Engine;

/// <summary>
/// How a surface looks: a shader and named values for it, such as "_Color" or "_MainTex". The shader has a default for each value that was not set.
/// Renderers that share a material are drawn together.
/// </summary>
public sealed class Material : ILasting
{
    public const int Opaque = 2000, Mark = 2500, Transparent = 3000;

    private static readonly Dictionary<string, Material> named = [];
    private readonly Dictionary<string, Vector4> vectors = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private readonly HashSet<string> keywords = [];
    private string shader;
    private int renderQueue = -1;
    private readonly Dictionary<ShaderSource, Value[]> forShaders = [];
    private string? features;
    private ShaderSource? source;

    public Material(string shader = "lit", string name = "")
    {
        this.shader = shader;
        Name = name;
    }

    public Material(Material source) : this(source.shader, source.Name) => CopyValuesFrom(source);

    /// <summary>The default material: plain lit surfaces, coloured by the palette.</summary>
    public static Material Usual => Named("palette");

    public string Name { get; set; }

    public string Shader
    {
        get => shader;
        set
        {
            shader = value;
            Touch();
            DrawBatches.Disorder();
        }
    }

    /// <summary>
    /// When surfaces with this material are drawn; lower numbers come first. Opaque surfaces have the lowest numbers, flat marks on them start at
    /// <see cref="Mark"/>, transparent surfaces at <see cref="Transparent"/>.
    /// </summary>
    public int RenderQueue
    {
        get => renderQueue >= 0 ? renderQueue : (Source?.Queue ?? Opaque);
        set
        {
            renderQueue = value;
            Touch();
            DrawBatches.Disorder();
        }
    }

    /// <summary>A number that increases with each change of the material.</summary>
    public int Version { get; private set; }

    public Color Color { get => GetColor("_Color"); set => SetColor("_Color", value); }
    public Texture? MainTexture { get => GetTexture("_MainTex"); set => SetTexture("_MainTex", value); }
    public IReadOnlyCollection<string> Keywords => keywords;
    /// <summary>Whether the surface is also visible from behind, like leaves and cloth.</summary>
    public bool IsTwoSided => keywords.Contains("TWOSIDED");

    /// <summary>
    /// The shared material from the file materials/NAME.xml. For an unknown name, the default material is returned and a warning is logged once.
    /// </summary>
    public static Material Named(string name)
    {
        if (name.Length == 0)
            name = "palette";
        return named.TryGetValue(name, out var material) ? material : named[name] = Content.ForAll(name, Find);
    }

    private static Material Find(string name)
    {
        if (name.IndexOf(':') is var pack and > 0)
            return Content.Load<Material>($"{name[..(pack + 1)]}materials/{name[(pack + 1)..]}") ?? Usual;
        if (name != "palette")
            return Content.Load<Material>("materials/" + name) ?? Usual;
        if (Content.Has<Material>("materials/palette") && Content.Load<Material>("materials/palette") is { } palette)
            return palette;
        var plain = new Material("lit", name);
        if (Content.Has<Texture>("textures/palette"))
            plain.MainTexture = Content.Load<Texture>("textures/palette");
        return plain;
    }

    internal static void Forget(string pack)
    {
        foreach (var name in named.Keys.Where(name => name.StartsWith(pack, StringComparison.Ordinal)).ToArray())
            named.Remove(name);
    }

    /// <summary>The names of all values that were set.</summary>
    public IEnumerable<string> Names => vectors.Keys.Concat(textures.Keys);

    /// <summary>Whether the shader has a value with this name, or the material has set one.</summary>
    public bool Has(string name) =>
        vectors.ContainsKey(name) || textures.ContainsKey(name) || Source?.FindValue(name) is not null;

    public Vector4 GetVector(string name)
    {
        if (vectors.TryGetValue(name, out var value))
            return value;
        return Source?.FindValue(name)?.Default ?? Vector4.Zero;
    }

    public void SetVector(string name, Vector4 value)
    {
        if (vectors.TryGetValue(name, out var old) && old == value)
            return;
        vectors[name] = value;
        // The values are changed in place: some textures run over their surface, and change their tiling in each frame.
        foreach (var (shader, values) in forShaders)
            for (var i = 0; i < values.Length; i++)
                if (shader.Values[i].Name == name)
                    values[i] = values[i] with { Vector = value };
        Version++;
    }

    public float GetFloat(string name) => GetVector(name).X;
    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value));

    public Color GetColor(string name)
    {
        var v = GetVector(name);
        return new Color(v.X, v.Y, v.Z, v.W);
    }

    public void SetColor(string name, Color value) => SetVector(name, value.ToVector());

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? value)
    {
        if (textures.TryGetValue(name, out var old) && ReferenceEquals(old, value))
            return;
        textures[name] = value;
        if (name == "_BumpMap")
            SetKeyword("BUMPED", value is not null);
        if (name == "_DetailTex")
            SetKeyword("DETAILED", value is not null);
        Touch();
    }

    /// <summary>The scale (x, y) and offset (z, w) of a texture's coordinates.</summary>
    public Vector4 GetTiling(string texture) => vectors.GetValueOrDefault(TilingOf(texture), new Vector4(1, 1, 0, 0));
    public void SetTiling(string texture, Vector4 value) => SetVector(TilingOf(texture), value);
    /// <summary>
    /// The name of the value that holds a texture's tiling. For the most common texture it is a constant, because some textures move in each frame
    /// and joining strings makes garbage.
    /// </summary>
    private static string TilingOf(string texture) => texture == "_MainTex" ? "_MainTex_ST" : texture + "_ST";

    public void SetKeyword(string keyword, bool on)
    {
        if (on ? keywords.Add(keyword) : keywords.Remove(keyword))
            Touch();
    }

    public bool HasKeyword(string keyword) => keywords.Contains(keyword);

    public void CopyValuesFrom(Material source)
    {
        shader = source.shader;
        renderQueue = source.renderQueue;
        foreach (var (name, value) in source.vectors)
            vectors[name] = value;
        foreach (var (name, value) in source.textures)
            textures[name] = value;
        keywords.UnionWith(source.keywords);
        Touch();
    }

    public Action Remember()
    {
        var before = new Material(this);
        return () =>
        {
            Name = before.Name;
            vectors.Clear();
            textures.Clear();
            keywords.Clear();
            CopyValuesFrom(before);
            DrawBatches.Disorder();
        };
    }

    /// <summary>Blends all numeric values of two materials into this one.</summary>
    public void Lerp(Material from, Material to, float t)
    {
        foreach (var name in from.vectors.Keys.Union(to.vectors.Keys).ToArray())
            SetVector(name, Vector4.Lerp(from.GetVector(name), to.GetVector(name), Math.Clamp(t, 0, 1)));
    }

    /// <summary>The material's values in the order in which the shader lists them.</summary>
    internal Value[] ValuesFor(ShaderSource source) =>
        forShaders.TryGetValue(source, out var values) ? values : forShaders[source] = [.. source.Values.Select(value => new Value(vectors.GetValueOrDefault(value.Name, value.Default), textures.GetValueOrDefault(value.Name)))];

    /// <summary>Those of the material's keywords that the shader knows, as a single text. They select a variant of its program.</summary>
    internal string Features => features ??= string.Join(' ', keywords.Where(keyword => Source?.Knows(keyword) == true).Order(StringComparer.Ordinal));

    /// <summary>The source of the shader, kept because it is needed several times in each frame.</summary>
    private ShaderSource? Source => source ??= ShaderSource.Find(shader);

    private void Touch()
    {
        source = null;
        forShaders.Clear();
        features = null;
        Version++;
    }

    [ResetsStatics]
    private static void Reset() => named.Clear();

    internal readonly record struct Value(Vector4 Vector, Texture? Texture);
}
