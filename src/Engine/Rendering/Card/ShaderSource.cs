using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>A value that a material can give to a shader, with the one that holds without it.</summary>
internal sealed record ShaderValue(string Name, bool IsTexture, Vector4 Default);

/// <summary>
/// The text of a shader: one file with both stages, told apart by VERTEX. Its uniforms that begin with "_" are the named values of
/// materials, so that those are known without a graphics card too.
/// </summary>
internal sealed partial class ShaderSource
{
    [ProcessWide]
    private static readonly Dictionary<string, ShaderSource?> known = [];
    private readonly string text;

    private ShaderSource(string name, string text)
    {
        Name = name;
        this.text = text;
        Queue = Queues().Match(text) is { Success: true } queue ? int.Parse(queue.Groups[1].Value, CultureInfo.InvariantCulture) : Material.Opaque;
        Values = [.. Declaration().Matches(text).Select(Read).DistinctBy(value => value.Name)];
    }

    public string Name { get; }
    public ShaderValue[] Values { get; }

    public ShaderValue? FindValue(string name)
    {
        foreach (var value in Values)
            if (value.Name == name)
                return value;
        return null;
    }

    /// <summary>Place in the order of drawing, unless the material says another.</summary>
    public int Queue { get; }

    /// <summary>Does the text ask for a feature of this name?</summary>
    public bool Knows(string feature) => text.Contains($"#ifdef {feature}\n", StringComparison.Ordinal);

    /// <summary>Null when there is no such shader.</summary>
    public static ShaderSource? Find(string name)
    {
        lock (known)
        {
            if (!known.TryGetValue(name, out var source))
                known[name] = source = ReadFile(name) is { } text ? new ShaderSource(name, Include().Replace(text, match => ReadFile(match.Groups[1].Value)!)) : null;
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
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"{name}.glsl");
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
