using System.Globalization;
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Engine;

/// <summary>Sets one field of a record or component; false when there is no such field.</summary>
public delegate bool SetField<T>(ref T target, string field, FieldValue value);

/// <summary>
/// One value in a template: an attribute, an element or an item of a list. The generated code reads it as the type that the field has.
/// Lists in attributes are separated by commas, numbers of a vector by blanks.
/// </summary>
public readonly struct FieldValue
{
    private readonly TemplateReader reader;
    private readonly Component owner;
    private readonly XObject source;
    private readonly string? part;

    internal FieldValue(TemplateReader reader, Component owner, XObject source, string? part = null) =>
        (this.reader, this.owner, this.source, this.part) = (reader, owner, source, part);

    /// <summary>Whether the template says that the field should hold nothing.</summary>
    public bool IsNone => Text() is "" or "none";

    public string Text()
    {
        if (part is not null)
            return part;
        if (source is XAttribute attribute)
            return attribute.Value;
        var element = (XElement)source;
        if (element.HasElements)
            throw Wrong("a plain value belongs here");
        return element.Attribute("value")?.Value ?? element.Value.Trim();
    }

    /// <summary>The name of content that is looked up later. In a pack it gets the pack's prefix.</summary>
    public string ContentName() => Content.ForLater(Text());

    public bool Bool() => Text() switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => throw Wrong("true or false belongs here"),
    };

    /// <summary>Reads a number. Masks may be written as 0x1001 or as "layers 0 12".</summary>
    public T Number<T>() where T : INumberBase<T>
    {
        var text = Text();
        if (text.StartsWith("0x", StringComparison.Ordinal) && ulong.TryParse(text.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return T.CreateTruncating(bits);
        if (text.StartsWith("layers ", StringComparison.Ordinal))
            return T.CreateTruncating(Layers(text[7..]));
        return T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong("a number belongs here");
    }

    public T Enum<T>() where T : struct, Enum
    {
        var text = Text();
        if (text.Length > 0 && char.IsLetter(text[0]) && System.Enum.TryParse<T>(text, ignoreCase: true, out var value))
            return value;
        throw Wrong($"one of {string.Join(", ", System.Enum.GetNames<T>())} belongs here");
    }

    public Vector2 Vector2() => Numbers(2) is var n ? new Vector2(n[0], n[1]) : default;
    /// <summary>Three numbers, or one that stands for all three.</summary>
    public Vector3 Vector3() => Numbers(3, 1) is { Length: 3 } n ? new Vector3(n[0], n[1], n[2]) : new Vector3(Numbers(1)[0]);
    public Vector4 Vector4() => Numbers(4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default;
    /// <summary>A rotation, written as pitch, yaw and roll in degrees.</summary>
    public Quaternion Quaternion() => Maths.FromAngles(Vector3());
    /// <summary>A rectangle, written as left, bottom, width and height.</summary>
    public Rect Rect() => Numbers(4) is var n ? new Rect(n[0], n[1], n[2], n[3]) : default;
    /// <summary>A box, written as its lowest corner, then its highest.</summary>
    public Bounds Bounds() => Numbers(6) is var n ? new Bounds(new Vector3(n[0], n[1], n[2]), new Vector3(n[3], n[4], n[5])) : default;

    public Color Color()
    {
        if (Engine.Color.TryParse(Text(), out var color) || Styles.TryColor(Text(), out color))
            return color;
        var n = Numbers(3, 4);
        return new Color(n[0], n[1], n[2], n.Length == 4 ? n[3] : 1);
    }

    /// <summary>A curve, written as points such as "0:1, 50:0.8", see <see cref="Engine.Curve.TryParse"/>.</summary>
    public Curve Curve() => Engine.Curve.TryParse(Text(), out var curve) ? curve : throw Wrong("points such as \"0:1, 50:0.8\" belong here");

    /// <summary>An object or component: the nearest node of that name in this file, otherwise the template at that path.</summary>
    public T? Reference<T>() where T : EngineObject => IsNone ? null : reader.Find<T>(owner, Text(), source);

    /// <summary>A template that is read when it is first needed. One that a pack names is read at once, like everything that packs bring.</summary>
    public LateTemplate? LateTemplate() =>
        IsNone ? null : Content.PackBeingRead is null && Content.Has<Template>(Text()) ? new LateTemplate(Text()) : new LateTemplate(Reference<SceneObject>());

    /// <summary>An object that is read from a file of its own. A missing file is reported, and the rest of the template is read on without it.</summary>
    public T? Asset<T>() where T : class
    {
        if (IsNone)
            return null;
        if (Content.FindNamed<T>(Text(), out var named))
            return named ?? throw Wrong($"there is no {typeof(T).Name} of that name");
        if (!Content.Reads<T>())
            throw Wrong($"no file holds a {typeof(T).Name}; an element with its fields belongs here");
        if (Content.Has<T>(Text()))
            return reader.Load<T>(Text());
        reader.Report($"{Text()}: no such file in the content folders{Content.SuggestFile(Text())}", source);
        return null;
    }

    public T Record<T>(T current, SetField<T> set) where T : struct => Fill(current, set);

    public T? Record<T>(T? current, Func<T> make, SetField<T> set) where T : class =>
        source is XAttribute ? Asset<T>() : Fill(current ?? make(), set);

    public List<T> List<T>(Func<FieldValue, T> read)
    {
        var (list, reader, owner) = (new List<T>(), this.reader, this.owner);
        if (source is XElement { HasElements: true } element)
            foreach (var item in element.Elements())
                reader.Attempt(() => list.Add(read(new FieldValue(reader, owner, Item(item)))));
        else if (!IsNone)
            foreach (var item in Text().TrimEnd(' ', ',').Split(',', StringSplitOptions.TrimEntries))
                list.Add(read(new FieldValue(reader, owner, source, item)));
        return list;
    }

    public T[] Array<T>(Func<FieldValue, T> read) => [.. List(read)];

    /// <summary>A list of items, each with an attribute "key".</summary>
    public Dictionary<TKey, T> Dictionary<TKey, T>(Func<FieldValue, TKey> readKey, Func<FieldValue, T> read) where TKey : notnull
    {
        var items = new Dictionary<TKey, T>();
        foreach (var item in (source as XElement ?? throw Wrong("items belong here")).Elements())
        {
            var key = Item(item).Attribute("key") ?? throw new ContentException("the item has no key", item);
            if (!items.TryAdd(readKey(new FieldValue(reader, owner, key)), read(new FieldValue(reader, owner, item))))
                throw new ContentException($"the key {key.Value} comes twice", item);
        }
        return items;
    }

    private T Fill<T>(T target, SetField<T> set)
    {
        if (source is not XElement element || part is not null)
            throw Wrong("an element with fields belongs here");
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var (reader, owner) = (this.reader, this.owner);
        foreach (var field in TemplateReader.FieldsOf(element))
            reader.Attempt(() =>
            {
                if (!TemplateReader.Set(field.Name, field.Source, () => set(ref target, field.Name, new FieldValue(reader, owner, field.Source))) && field.Name != "key")
                    throw new ContentException($"{typeof(T).Name} has no field \"{field.Name}\"{Spelling.NearestField(field.Name, typeof(T))}", field.Source);
            });
        return target;
    }

    private static XElement Item(XElement element) =>
        element.Name == "item" ? element : throw new ContentException($"<{element.Name}> stands where an <item> belongs", element);

    private float[] Numbers(int count, int orElse = 0)
    {
        var parts = Text().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw Wrong($"{count} numbers belong here");
        return numbers.Length == count || numbers.Length == orElse ? numbers : throw Wrong($"{count} numbers belong here");
    }

    private uint Layers(string list)
    {
        uint mask = 0;
        foreach (var layer in list.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            mask |= int.TryParse(layer, out var number) && number is >= 0 and < 32 ? 1u << number : throw Wrong("layers are numbers from 0 to 31");
        return mask;
    }

    private ContentException Wrong(string reason)
    {
        var name = source is XAttribute attribute ? attribute.Name : ((XElement)source).Name;
        var text = part ?? (source is XAttribute { Value: var value } ? value : ((XElement)source).Value.Trim());
        return new ContentException($"{name}=\"{text}\": {reason}", source);
    }
}
