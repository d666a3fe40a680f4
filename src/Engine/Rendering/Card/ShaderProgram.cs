using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Texture units with a fixed use in all shaders; a material's own textures come after them.</summary>
internal static class Unit
{
    public const int Instances = 0, Bones = 1, Shadows = 2, SceneDepth = 3, SceneColor = 4, Heights = 5, Weights = 6, Layers = 7, Material = 8, LampWalls = 14;

    /// <summary>
    /// The unit to which textures are bound while they are filled. No shader reads from it, so nothing that is bound for drawing is lost.
    /// </summary>
    public const int Upload = 15;

    public static readonly (string Name, int Unit)[] Samplers =
    [
        ("instances", Instances), ("bones", Bones), ("shadows", Shadows), ("sceneDepth", SceneDepth), ("sceneColor", SceneColor),
        ("heights", Heights), ("weights", Weights), ("layers", Layers), ("lampWalls", LampWalls),
    ];
}

/// <summary>A shader with one set of features, compiled for the graphics card.</summary>
internal sealed class ShaderProgram
{
    private static readonly Dictionary<(string Name, string Features), ShaderProgram> known = [];
    /// <summary>Shaders, with their features, that could not be used. They are remembered so that each is reported in the log only once.</summary>
    [ProcessWide]
    private static readonly HashSet<(string Name, string Features)> refused = [];
    private static ShaderProgram? inUse;
    private readonly CardObject program = new(CardThing.Program);
    private readonly ShaderSource source;
    private readonly Dictionary<string, int> places = [];
    private readonly int[] valuePlaces;
    private readonly int firstPlace;
    private Material? lastMaterial;
    private int lastVersion;

    private ShaderProgram(ShaderSource source, string features)
    {
        this.source = source;
        var gl = Card.Gl;
        Compile(ShaderType.VertexShader, source.Stage(vertex: true, features));
        Compile(ShaderType.FragmentShader, source.Stage(vertex: false, features));
        gl.LinkProgram(program.Id);
        if (gl.GetProgram(program.Id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"shader {source.Name}: {gl.GetProgramInfoLog(program.Id)}");
        var frame = gl.GetUniformBlockIndex(program.Id, "Frame");
        if (frame != uint.MaxValue)
            gl.UniformBlockBinding(program.Id, frame, 0);
        gl.UseProgram(program.Id);
        inUse = this;
        foreach (var (name, unit) in Unit.Samplers)
            gl.Uniform1(Place(name), unit);
        firstPlace = Place("firstRow");
        valuePlaces = [.. source.Values.Select(value => Place(value.Name))];
        for (int i = 0, unit = Unit.Material; i < valuePlaces.Length; i++)
            if (source.Values[i].IsTexture)
                gl.Uniform1(valuePlaces[i], unit++);
    }

    public bool IsLost => program.IsLost;

    public static ShaderProgram Get(string name, string features = "")
    {
        if (known.TryGetValue((name, features), out var program) && !program.program.IsLost)
            return program;
        var source = ShaderSource.Find(name) ?? throw new InvalidOperationException($"there is no shader {name}");
        return known[(name, features)] = new ShaderProgram(source, features);
    }

    /// <summary>
    /// Finds the shader for a mesh. Its material may come from a mod and name any shader; if that one cannot draw meshes, the usual one
    /// does.
    /// </summary>
    public static ShaderProgram ForMesh(string name, string features)
    {
        if (known.TryGetValue((name, features), out var program) && !program.program.IsLost)
            return program;
        return CanUse(name, features, static source => source.DrawsMeshes) ? Get(name, features) : known[(name, features)] = Get("lit", features);
    }

    /// <summary>
    /// Whether the material's shader compiles and is one of those that process a finished picture. A camera skips effects for which this is
    /// false.
    /// </summary>
    public static bool CanChangePicture(Material effect) =>
        known.TryGetValue((effect.Shader, effect.Features), out var program) && !program.program.IsLost && program.source.ChangesPictures
        || CanUse(effect.Shader, effect.Features, static source => source.ChangesPictures);

    /// <summary>Whether a shader exists, passes the test <paramref name="isRight"/> and compiles. If not, the log says why, once.</summary>
    private static bool CanUse(string name, string features, Func<ShaderSource, bool> isRight)
    {
        if (ShaderSource.Find(name) is not { } source || !isRight(source))
        {
            if (refused.Add((name, "")))
                Log.Error($"No shader \"{name}\" can do this; there are {string.Join(", ", ShaderSource.All.Where(isRight).Select(static source => source.Name))}");
            return false;
        }
        if (refused.Contains((name, features)))
            return false;
        try
        {
            return Get(name, features) is not null;
        }
        catch (InvalidOperationException failure) when (name != "lit")
        {
            Log.Error(failure.Message);
            refused.Add((name, features));
            return false;
        }
    }

    /// <summary>
    /// Makes sure that the next shader is chosen anew, even if it is the same. Called when other code may have bound another one in OpenGL.
    /// </summary>
    public static void ForgetUse() => inUse = null;

    /// <summary>Forgets the material that each shader drew last, so that the materials of a mod can be unloaded.</summary>
    public static void ForgetMaterials()
    {
        foreach (var program in known.Values)
            program.lastMaterial = null;
    }

    public ShaderProgram Use()
    {
        if (inUse == this)
            return this;
        Card.Gl.UseProgram(program.Id);
        inUse = this;
        lastMaterial = null;
        return this;
    }

    /// <summary>Gives the shader the named values of a material. What the material does not have gets the shader's own default.</summary>
    public void Set(Material material)
    {
        if (ReferenceEquals(material, lastMaterial) && material.Version == lastVersion)
            return;
        (lastMaterial, lastVersion) = (material, material.Version);
        var values = material.ValuesFor(source);
        for (int i = 0, unit = Unit.Material; i < valuePlaces.Length; i++)
        {
            if (source.Values[i].IsTexture)
                Card.Bind(unit++, TextureTarget.Texture2D, (values[i].Texture ?? Texture.White).Handle);
            else
                Card.Gl.Uniform4(valuePlaces[i], values[i].Vector);
        }
    }

    /// <summary>Tells the shader at which row of the instance buffer the data for this draw call begins.</summary>
    public void SetFirstRow(int row) => Card.Gl.Uniform1(firstPlace, row);

    public void Set(string name, int value) => Card.Gl.Uniform1(Place(name), value);
    public void Set(string name, Vector4 value) => Card.Gl.Uniform4(Place(name), value);
    public void Set(string name, ReadOnlySpan<Vector4> values) =>
        Card.Gl.Uniform4(Place(name), System.Runtime.InteropServices.MemoryMarshal.Cast<Vector4, float>(values));

    private int Place(string name)
    {
        if (!places.TryGetValue(name, out var place))
            places[name] = place = Card.Gl.GetUniformLocation(program.Id, name);
        return place;
    }

    private void Compile(ShaderType type, string text)
    {
        var gl = Card.Gl;
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"shader {source.Name}, {type}: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(program.Id, shader);
        gl.DeleteShader(shader);
    }

    [ResetsStatics]
    private static void Reset() => inUse = null;
}
