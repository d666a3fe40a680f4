using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>A value that a material can set for a shader, and its default.</summary>
internal sealed record ShaderValue(string Name, bool IsTexture, Vector4 Default);

/// <summary>
/// The source text of a shader. One file contains both stages, told apart by VERTEX. Materials set its uniforms whose names begin with "_"; these
/// are read from the text, so they are known even without a graphics card.
/// </summary>
internal sealed partial class ShaderSource
{
    [ProcessWide]
    private static readonly Dictionary<string, ShaderSource?> known = [];
    private const string ending = ".glsl";
    private readonly string text;

    private ShaderSource(string name, string ownText)
    {
        Name = name;
        text = Include().Replace(ownText, static match => ReadFile(match.Groups[1].Value)!);
        Queue = Queues().Match(text) is { Success: true } queue ? int.Parse(queue.Groups[1].Value, CultureInfo.InvariantCulture) : Material.Opaque;
        Values = [.. Declaration().Matches(text).Select(Read).DistinctBy(value => value.Name)];
        ChangesPictures = Values.Length > 0 && ownText.Contains("#include \"fullscreen\"", StringComparison.Ordinal);
    }

    /// <summary>All shader files, including those that are only included in others.</summary>
    public static IEnumerable<ShaderSource> All => Assembly.GetExecutingAssembly().GetManifestResourceNames().Where(static name => name.EndsWith(ending, StringComparison.Ordinal))
        .Select(static name => Find(name[..^ending.Length])!).OrderBy(static source => source.Name, StringComparer.Ordinal);

    public string Name { get; }
    public ShaderValue[] Values { get; }

    public ShaderValue? FindValue(string name)
    {
        foreach (var value in Values)
            if (value.Name == name)
                return value;
        return null;
    }

    /// <summary>When objects with this shader are drawn: lower numbers come first. A material can set another number.</summary>
    public int Queue { get; }

    /// <summary>Whether materials can use this shader to draw meshes.</summary>
    public bool DrawsMeshes => text.Contains("= instance();", StringComparison.Ordinal);

    /// <summary>Whether this is an effect for finished pictures that has values for a material to set.</summary>
    public bool ChangesPictures { get; }

    /// <summary>Whether the shader has code for a feature of this name.</summary>
    public bool Knows(string feature) => text.Contains($"#ifdef {feature}\n", StringComparison.Ordinal);

    /// <summary>The shader with this name; null if there is none.</summary>
    public static ShaderSource? Find(string name)
    {
        lock (known)
        {
            if (!known.TryGetValue(name, out var source))
                known[name] = source = ReadFile(name) is { } text ? new ShaderSource(name, text) : null;
            return source;
        }
    }

    public string Stage(bool vertex, string features)
    {
        var text = "#version 330 core\n";
        if (vertex)
            text += "#define VERTEX\n#define between out\n";
        else
            text += "#define between in\n";
        foreach (var feature in features.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            text += $"#define {feature}\n";
        return text + "#line 1\n" + this.text;
    }

    private static string? ReadFile(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(name + ending);
        if (stream is null)
            return null;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private static ShaderValue Read(Match match)
    {
        var numbers = Number().Matches(match.Groups[3].Value).Select(n => float.Parse(n.Value, CultureInfo.InvariantCulture)).ToArray();
        var value = numbers.Length switch
        {
            0 => Vector4.Zero,
            1 => new Vector4(numbers[0]),
            _ => new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)),
        };
        return new ShaderValue(match.Groups[2].Value, match.Groups[1].Value == "sampler2D", value);
    }

    [GeneratedRegex("""^#include "(\w+)"$""", RegexOptions.Multiline)]
    private static partial Regex Include();

    [GeneratedRegex(@"^#pragma queue (\d+)", RegexOptions.Multiline)]
    private static partial Regex Queues();

    [GeneratedRegex(@"^uniform (vec4|sampler2D) (_\w+)(?: = (?:vec4)?([^;]+))?;", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"-?\d+(\.\d+)?")]
    private static partial Regex Number();
}
