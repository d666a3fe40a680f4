using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Reads materials from files "materials/NAME.xml". A file has one element, whose attributes are the shader, the drawing queue, keywords and
/// the shader's values, for instance <c>&lt;material shader="lit" _Color="#c0b090" _MainTex="textures/palette.png"/&gt;</c>. A colour may
/// also be the name of one in <see cref="Styles"/>.
/// </summary>
internal static class MaterialReader
{
    public static Material Read(string file)
    {
        var material = new Material("lit", Path.GetFileNameWithoutExtension(file));
        foreach (var attribute in TemplateReader.Open(file).Attributes().OrderBy(static attribute => attribute.Name != "shader"))
            try
            {
                Set(material, attribute);
            }
            catch (ContentException mistake) when (Content.PackBeingRead is not null)
            {
                Content.Blame(file, mistake.Line, mistake.Message);     // the other attributes still count
            }
        return material;
    }

    private static void Set(Material material, XAttribute attribute)
    {
        var (name, text) = (attribute.Name.LocalName, attribute.Value);
        if (name == "shader")
            material.Shader = IsForMaterials(ShaderSource.Find(text)) ? text
                : throw Wrong($"there is no shader \"{text}\" for materials; there are {string.Join(", ", ShaderSource.All.Where(IsForMaterials).Select(static source => source.Name))}");
        else if (name == "queue")
            material.RenderQueue = int.TryParse(text, CultureInfo.InvariantCulture, out var queue) ? queue : throw Wrong($"queue=\"{text}\": a number belongs here");
        else if (name == "keywords")
            foreach (var keyword in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                material.SetKeyword(keyword, true);
        else if (Content.PackBeingRead is not null && ShaderSource.Find(material.Shader) is { } shader && shader.FindValue(name.Replace("_ST", "")) is null)
            throw Wrong($"the shader \"{shader.Name}\" has no {name}{Spelling.Nearest(name, shader.Values.Select(static value => value.Name))}");
        else if (Color.TryParse(text, out var color) || Styles.TryColor(text, out color))
            material.SetColor(name, color);
        else if (text.Contains('/'))
            material.SetTexture(name, Content.Has<Texture>(text) ? Content.Load<Texture>(text) : throw Wrong($"{text}: no such file in the content folders{Content.SuggestFile(text)}"));
        else
            material.SetVector(name, Numbers(text) ?? throw Wrong($"{name}=\"{text}\": a colour, numbers or a picture belong here"));

        ContentException Wrong(string reason) => new(reason, attribute);
    }

    /// <summary>Whether a material may use this shader: only those that draw meshes or the sky.</summary>
    private static bool IsForMaterials(ShaderSource? source) => source is { DrawsMeshes: true } or { Name: "skybox" };

    private static Vector4? Numbers(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[4];
        for (var i = 0; i < parts.Length; i++)
            if (i == numbers.Length || !float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return parts.Length == 1 ? new Vector4(numbers[0]) : new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
    }
}
