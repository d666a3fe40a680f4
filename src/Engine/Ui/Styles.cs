using System.Xml.Linq;

namespace Engine;

/// <summary>
/// The look of all screens in one file: colours by name, icons for texts by number, and for each kind of widget named sets of values. A
/// widget that names a style gets the style's values first; those in its own template win.
/// </summary>
public static class Styles
{
    private const string file = "screens/style.xml";
    private static Sheet? sheet;

    private static Sheet Current => sheet ??= Read();

    /// <summary>The colour of this name in the styles, or white if there is none.</summary>
    public static Color Color(string name) => TryColor(name, out var color) ? color : Engine.Color.White;

    /// <summary>Reads a colour such as "accent", or "accent 0.5" for half its opacity.</summary>
    public static bool TryColor(string text, out Color color)
    {
        var blank = text.IndexOf(' ');
        if (!Current.Colors.TryGetValue(blank < 0 ? text : text[..blank], out color))
            return false;
        if (blank > 0 && float.TryParse(text.AsSpan(blank + 1), out var alpha))
            color.A *= alpha;
        return true;
    }

    /// <summary>The icon that the tag &lt;sprite index=NUMBER&gt; shows in a text.</summary>
    internal static Sprite? Icon(int number) => number < Current.Icons.Count ? Content.Load<Sprite>(Current.Icons[number]) : null;

    public static void Apply(Component widget, string name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        var kind = ComponentKind.Of(widget.GetType());
        if (kind is null || !Current.Values.TryGetValue((kind.Name, name), out var values))
        {
            Log.Error($"{file}: there is no {widget.GetType().Name} style \"{name}\"");
            return;
        }
        var reader = new TemplateReader(file, Scenes.Active);
        foreach (var field in TemplateReader.FieldsOf(values))
            if (field.Name != "name" && !kind.Set(widget, field.Name, new FieldValue(reader, widget, field.Source)))
                Log.Error($"{file}: {kind.Name} has no field \"{field.Name}\"");
    }

    private static Sheet Read()
    {
        var read = new Sheet();
        if (Content.Find(file) is not { } path)
            return read;
        foreach (var element in TemplateReader.Open(path).Elements())
        {
            var name = element.Attribute("name")?.Value ?? "";
            if (element.Name == "color")
                read.Colors[name] = Engine.Color.TryParse(element.Attribute("value")?.Value ?? "", out var color) ? color : throw new ContentException($"the colour {name} has no value", element);
            else if (element.Name == "icon")
                read.Icons.Add(element.Attribute("picture")?.Value ?? throw new ContentException("the icon has no picture", element));
            else
                read.Values[(element.Name.LocalName, name)] = element;
        }
        return read;
    }

    private sealed class Sheet
    {
        public readonly Dictionary<string, Color> Colors = [];
        public readonly List<string> Icons = [];
        public readonly Dictionary<(string Kind, string Name), XElement> Values = [];
    }

    [ResetsStatics]
    private static void Reset() => sheet = null;
}
