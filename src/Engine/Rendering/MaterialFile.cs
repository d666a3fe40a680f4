/*
 * Builds materials from XML attributes and keeps them by name, so that a second request for a name
 * gives the same object. Get looks among the known ones, then for a file, whose attributes Read
 * passes to Set one by one; without a file, MakeUsual supplies the palette material. An XML,
 * format or file error is logged and ends the reading, but the material as set so far is still
 * returned and kept.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Finds materials by name: content/materials/NAME.xml holds one element whose attributes are the shader, a queue, keywords and the named
/// values, e.g. <c>&lt;material shader="lit" _Color="#c0b090" _MainTex="textures/palette.png"/&gt;</c>.
/// </summary>
public static class MaterialFile
{
    private static readonly Dictionary<string, Material> known = [];

    /// <summary>For all that says nothing else: the palette texture on plain lit facets.</summary>
    public static Material Usual => Get("palette");

    /// <summary>The shared material of that name. An unknown name gives the usual look, after one line in the log.</summary>
    public static Material Get(string name)
    {
        if (name.Length == 0)
            name = "palette";
        if (known.TryGetValue(name, out var material))
            return material;
        // The substitute is stored under the unknown name too, which is why the warning comes only
        // once until Reset.
        return known[name] = Content.Find($"materials/{name}.xml") is { } file ? Read(file, name) : MakeUsual(name);
    }

    private static Material MakeUsual(string name)
    {
        // The name "palette" must not get to the use of Usual below, which would ask for it again
        // without end.
        if (name != "palette")
        {
            Log.Warning($"materials/{name}.xml: no such material, \"palette\" takes its place");
            return Usual;
        }
        var material = new Material("lit", name);
        if (Content.Find("textures/palette.png") is not null)
            material.MainTexture = Content.Load<Texture>("textures/palette.png");
        return material;
    }

    private static Material Read(string file, string name)
    {
        var material = new Material("lit", name);
        try
        {
            foreach (var attribute in XDocument.Load(file).Root!.Attributes())
                Set(material, attribute.Name.LocalName, attribute.Value);
        }
        catch (Exception failure) when (failure is System.Xml.XmlException or FormatException or IOException)
        {
            Log.Error($"{file}: {failure.Message}");
        }
        return material;
    }

    private static void Set(Material material, string name, string text)
    {
        // The first test that fits decides, so a text that parses as a colour never gets to the
        // texture or number branches. The exception for an unknown shader is caught in Read, and
        // the attributes after it are not set.
        if (name == "shader")
            material.Shader = ShaderSource.Find(text) is not null ? text : throw new FormatException($"there is no shader \"{text}\"");
        else if (name == "queue")
            material.RenderQueue = int.Parse(text, CultureInfo.InvariantCulture);
        else if (name == "keywords")
            foreach (var keyword in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                material.SetKeyword(keyword, true);
        else if (Color.TryParse(text, out var color))
            material.SetColor(name, color);
        else if (text.Contains('/'))
            material.SetTexture(name, Content.Load<Texture>(text));
        else
            material.SetVector(name, Numbers(text));
    }

    private static Vector4 Numbers(string text)
    {
        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        // A single "0.5" fills all four components, while "2 3" gives (2, 3, 0, 0). Numbers after
        // the fourth are ignored.
        return numbers.Length == 1 ? new Vector4(numbers[0]) : new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3));
    }

    [ResetsStatics]
    private static void Reset() => known.Clear();
}
