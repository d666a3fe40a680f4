using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Builds objects from the XML of a template or scene, in two passes: first the tree with all its components, then their fields, which may
/// refer to any node of the tree.
/// </summary>
/// <param name="forgiving">Whether a mistake costs only the object that holds it, as in a scene; otherwise nothing is read.</param>
internal sealed class TemplateReader(string file, Scene scene, bool forgiving = false)
{
    private readonly List<(Component Component, ComponentKind Kind, XElement Element)> unset = [];
    private readonly List<SceneObject> roots = [];

    /// <summary>
    /// The most objects in a template, and the most levels of objects below each other: more than any real thing has. Otherwise a few lines
    /// with templates of templates could fill the memory, and deep ones the stack.
    /// </summary>
    private const int mostObjects = 5000, mostLevels = 64;
    /// <summary>The most mistakes of a file that are reported. Nobody reads more at once, and a file with more isn't a template at all.</summary>
    private const int mostMistakes = 100;
    private readonly bool isOfPack = Content.PackBeingRead is not null;
    private int mistakes;

    /// <summary>How many objects were made, and how many levels of objects there are below each other.</summary>
    public (int Objects, int Levels) Size { get; private set; }

    public static XElement Open(string file)
    {
        try
        {
            using var xml = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
            return XDocument.Load(xml, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException mistake)
        {
            throw new ContentException(mistake.Message, Math.Max(1, mistake.LineNumber));
        }
    }

    /// <summary>Reads a whole scene without bringing anything to life; mistakes go to the log.</summary>
    public static void Check(string file)
    {
        var scene = new Scene("(check)");
        var reader = new TemplateReader(file, scene, forgiving: true);
        foreach (var element in Open(file).Elements())
            reader.AddRoot(element, "Object");
        reader.SetFields();
        scene.Unload();
    }

    /// <summary>
    /// Makes a root object with everything below it. Nothing of it comes to life yet, and the fields of its components are not set. Null if
    /// a mistake was forgiven.
    /// </summary>
    public SceneObject? AddRoot(XElement element, string name) => Add(element, null, name);

    /// <summary>Destroys the objects of a template that could not be read to its end.</summary>
    public void Abandon() => roots.ForEach(root => root.DestroyNow());

    public void SetFields()
    {
        foreach (var _ in FieldSteps()) { }
    }

    /// <summary>Sets the fields of all components, one component at each step.</summary>
    public IEnumerable<Component> FieldSteps()
    {
        foreach (var (component, kind, element) in unset)
        {
            try
            {
                if (component.IsAlive)
                    SetFields(component, kind, element);
            }
            catch (ContentException mistake) when (forgiving)
            {
                Forgive(mistake, component.Object);
            }
            yield return component;
        }
    }

    /// <summary>The fields that an element sets: its attributes and its child elements.</summary>
    public static IEnumerable<(string Name, XObject Source)> FieldsOf(XElement element)
    {
        foreach (var attribute in element.Attributes())
            yield return (attribute.Name.LocalName, attribute);
        foreach (var child in element.Elements())
            yield return (child.Name.LocalName, child);
    }

    /// <summary>
    /// Finds the object or component that a field names: the nearest node of that name, below the owner, then below its parents, then
    /// anywhere in the file; otherwise a template.
    /// </summary>
    public T Find<T>(Component owner, string name, XObject place) where T : EngineObject
    {
        for (Transform? at = owner.Transform; at is not null; at = at.Parent)
            if ((at.Name == name ? at : at.Find(name)) is { } node)
                return As<T>(node.Object, name, place);
        foreach (var root in roots)
            if ((root.Name == name ? root.Transform : root.Transform.Find(name)) is { } node)
                return As<T>(node.Object, name, place);
        if (!Content.Has<Template>(name))
            throw new ContentException($"there is no node and no template \"{name}\"{Content.SuggestFile(name)}", place);
        var template = Load<Template>(name) ?? throw new ContentException($"the template \"{name}\" is broken", place);
        return As<T>(Admit(template.Root, place) ?? throw new ContentException($"the template \"{name}\" is built on this one", place), name, place);
    }

    public T? Load<T>(string path) where T : class => typeof(T) == typeof(Template) ? Template.Load(path) as T : Content.Load<T>(path);

    /// <summary>
    /// Reads one field or object. In a pack, a mistake costs only that part, so that the author reads of all his mistakes at once; in a
    /// file of the game, it costs all that is being read.
    /// </summary>
    public void Attempt(Action part)
    {
        try
        {
            part();
        }
        catch (ContentException mistake) when (isOfPack && !mistake.CostsAll && ++mistakes <= mostMistakes)
        {
            Content.Blame(file, mistake.Line, mistake.Message);
        }
    }

    public void Report(string reason, XObject place) => Content.Blame(file, ((IXmlLineInfo)place).LineNumber, reason);

    private static T As<T>(SceneObject node, string name, XObject place) where T : EngineObject =>
        // A field for any component doesn't mean the transform, which every node has.
        node as T ?? node.Components.Skip(typeof(T) == typeof(Component) ? 1 : 0).OfType<T>().FirstOrDefault() ?? throw new ContentException($"\"{name}\" has no {typeof(T).Name}", place);

    /// <summary>
    /// Returns an object that a pack's template wants to use. Reports an error instead if the object contains one of the game's own services,
    /// even if it comes from a template of the game.
    /// </summary>
    private SceneObject? Admit(SceneObject? root, XObject place)
    {
        if (isOfPack && root is not null)
            foreach (var component in root.GetAllInChildren<Component>(includeInactive: true))
                if (ComponentKind.Of(component.GetType()) is { } kind)
                    Admit(kind, place);
        return root;
    }

    private ComponentKind Admit(ComponentKind kind, XObject place) =>
        isOfPack && kind.IsService ? throw new ContentException($"the game alone has a \"{kind.Name}\"", place) : kind;

    private void Count((int Objects, int Levels) more, SceneObject? parent, XObject place)
    {
        for (var above = parent is null ? null : parent.Transform; above is not null; above = above.Parent)
            more.Levels++;
        Size = (Size.Objects + more.Objects, Math.Max(Size.Levels, more.Levels));
        if (!forgiving && (Size.Objects > mostObjects || Size.Levels > mostLevels))
            throw new ContentException($"a template has at most {mostObjects} objects, {mostLevels} of them one below the other", place) { CostsAll = true };
    }

    private void SetFields(Component component, ComponentKind kind, XElement element)
    {
        foreach (var field in FieldsOf(element))
            Attempt(() =>
            {
                if (field.Name == "enabled")
                    component.Enabled = new FieldValue(this, component, field.Source).Bool();
                else if (!Set($"{kind.Name}.{field.Name}", field.Source, () => kind.Set(component, field.Name, new FieldValue(this, component, field.Source))))
                    throw new ContentException($"{kind.Name} has no field \"{field.Name}\"{Spelling.NearestField(field.Name, kind.Type)}", field.Source);
            });
        if (isOfPack && component is IProofread reader && reader.FindMistake() is { } found)
            Report(found, element);
        if (isOfPack && component is ModelRenderer { Model: null, Mesh: null } && element.Attribute("sharedMaterials") is { } paint)
            TellOfNothingToPaint(component.Object, paint);
    }

    /// <summary>
    /// Reports a colour that was given to an object without a shape. The author may have mistyped the name of a part, or named the object that
    /// holds the parts.
    /// </summary>
    private void TellOfNothingToPaint(SceneObject target, XObject place)
    {
        var parts = string.Join(", ", PartsOf(target).Distinct());
        var meant = parts.Length > 0 ? $"; its parts are {parts}" : Spelling.Nearest(target.Name, roots.SelectMany(PartsOf));
        if (meant.Length > 0)
            Report($"\"{target.Name}\" has no shape that could be coloured{meant}", place);

        static IEnumerable<string> PartsOf(SceneObject whole) =>
            whole.GetAllInChildren<ModelRenderer>(includeInactive: true).Where(static part => part.Model is not null).Select(static part => part.Name);
    }

    /// <summary>Sets a field. Returns false if there is no such field. If the field refuses the value, throws an error that says why.</summary>
    public static bool Set(string field, XObject place, Func<bool> set)
    {
        try
        {
            return set();
        }
        catch (Exception failure) when (failure is not ContentException)
        {
            throw new ContentException($"{field}: {(failure is ArgumentException ? "" : failure.GetType().Name + ": ")}{failure.Message}", place);
        }
    }

    private SceneObject? Add(XElement element, SceneObject? parent, string name)
    {
        SceneObject? made = null;
        try
        {
            if (element.Name != "object")
                throw new ContentException($"an <object> belongs here, not <{element.Name}>", element);
            made = Make(element, parent, name);
            if (parent is null)
                roots.Add(made);
            Fill(made, element);
            return made;
        }
        catch (ContentException mistake) when (forgiving)
        {
            Forgive(mistake, made);
            return null;
        }
    }

    private void Forgive(ContentException mistake, SceneObject? holder)
    {
        Log.Error($"{file}({mistake.Line}): {mistake.Message}");
        if (holder is null)
            return;
        roots.Remove(holder);
        holder.DestroyNow();
    }

    private SceneObject Make(XElement element, SceneObject? parent, string name)
    {
        if (element.Attribute("from") is not { } from)
        {
            Count((1, 1), parent, element);
            return new SceneObject(element.Attribute("name")?.Value ?? name, parent, scene, held: parent is null);
        }
        if (!Content.Has<Template>(from.Value))
            throw new ContentException($"there is no template \"{from.Value}\"{Content.SuggestFile(from.Value)}", from);
        var template = Template.Load(from.Value) ?? throw new ContentException($"the template \"{from.Value}\" is broken", from);
        var root = Admit(template.Root, from) ?? throw new ContentException($"the template \"{from.Value}\" is built on this one", from);
        Count(template.Size, parent, from);
        var copy = Copying.Tree(root, parent, scene, element.Attribute("name")?.Value ?? root.Name, plan: null, isUsedAgain: false);
        if (parent is not null)
            copy.Release();
        return copy;
    }

    /// <summary>
    /// Applies an element of the file to an object, which may have got components and children from another template already. If a child
    /// element has the name of an object that is there, at any depth, it changes that object instead of making a new one.
    /// </summary>
    private void Fill(SceneObject target, XElement element)
    {
        foreach (var attribute in element.Attributes())
            Attempt(() => SetAttribute(target, attribute));
        // After the other attributes, as the parts of the model take over the layer.
        if (element.Attribute("model") is { } model)
            AddModel(target, model);
        var children = target.Transform.Children.ToList();
        Transform[] deeper = element.Element("object") is null ? [] : [.. children.SelectMany(static child => child.Object.GetAllInChildren<Transform>(includeInactive: true).Skip(1))];
        var components = target.Components.ToList();
        foreach (var child in element.Elements())
            Attempt(() => FillWith(target, child, children, deeper, components));
    }

    /// <summary>Applies a child element to an object: another object below it, or a component.</summary>
    /// <param name="children">
    /// Children that came with the template. If the element changes one of them, that child is removed from the list, and a component in
    /// the same way from <paramref name="components"/>.
    /// </param>
    private void FillWith(SceneObject target, XElement element, List<Transform> children, Transform[] deeper, List<Component> components)
    {
        var name = element.Name.LocalName;
        if (name == "object")
        {
            var known = element.Attribute("name") is { } given ? children.Find(part => part.Name == given.Value) ?? Array.Find(deeper, part => part.Name == given.Value) : null;
            if (known is null || element.Attribute("from") is not null)
            {
                Add(element, target, "Object");
                return;
            }
            children.Remove(known);
            Fill(known.Object, element);
        }
        else if (char.IsUpper(name[0]) || ComponentKind.Find(name) is not null)
        {
            var kind = Admit(ComponentKind.Find(name) ?? throw new ContentException($"there is no component \"{name}\"{Spelling.Nearest(name, ComponentKind.Names)}", element), element);
            // An element <Weapon> on a gun that is loaded shell by shell means that gun's own kind of weapon, not a second one on the same
            // object.
            var known = components.Find(c => c.GetType() == kind.Type) ?? components.Find(kind.Type.IsInstanceOfType);
            if (known is not null)
                components.Remove(known);
            else
                known = target.Add(kind.Make());
            unset.Add((known, kind, element));
        }
        else
        {
            throw new ContentException($"<{name}> belongs into a component{Spelling.Nearest(name, ComponentKind.Names)}", element);
        }
    }

    private void AddModel(SceneObject target, XAttribute name)
    {
        if (new FieldValue(this, target.Transform, name).Asset<Model>() is not { } model)
            return;
        Count((model.Nodes.Length, 1), target, name);
        ModelParts.Add(model, target);
    }

    private void SetAttribute(SceneObject target, XAttribute attribute)
    {
        var value = new FieldValue(this, target.Transform, attribute);
        switch (attribute.Name.LocalName)
        {
            case "name" or "from" or "model": break;
            case "tag": target.Tag = value.Text(); break;
            case "layer": target.Layer = value.Number<int>() is >= 0 and < 32 and var layer ? layer : throw new ContentException("layers go from 0 to 31", attribute); break;
            case "active": target.SetActive(value.Bool()); break;
            case "static": target.IsStatic = value.Bool(); break;
            case "position": target.Transform.LocalPosition = value.Vector3(); break;
            case "rotation": target.Transform.LocalAngles = value.Vector3(); break;
            case "scale": target.Transform.LocalScale = value.Vector3(); break;
            default: throw new ContentException($"objects have no \"{attribute.Name}\"", attribute);
        }
    }
}
