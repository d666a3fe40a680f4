using System.Globalization;

namespace Engine;

/// <summary>
/// Reads materials/NAME.xml: one element whose attributes are the shader, a queue, keywords and the named values, for instance
/// <c>&lt;material shader="lit" _Color="#c0b090" _MainTex="textures/palette.png"/&gt;</c>.
/// </summary>
internal static class MaterialReader
{
    public static Material Read(string file)
    {
        var material = new Material("lit", Path.GetFileNameWithoutExtension(file));
        foreach (var attribute in TemplateReader.Open(file).Attributes())
            Set(material, attribute.Name.LocalName, attribute.Value);
        return material;
    }

    private static void Set(Material material, string name, string text)
    {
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
        return numbers.Length == 1 ? new Vector4(numbers[0]) : new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3));
    }
}
