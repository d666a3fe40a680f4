namespace Engine;

/// <summary>
/// Remembers how templates, materials and other lasting things were before the first script of a match touched them, and puts them back
/// when the scene ends: nothing that a script does outlives its match.
/// </summary>
public static class Originals
{
    private static readonly Dictionary<object, Action> remembered = [];

    /// <summary>Remembers the values of an object before a script gets hold of it. Costs nothing for objects that end with their scene.</summary>
    public static void Remember(object? it)
    {
        if (it is EngineObject part)
        {
            if (IsIn(Template.Shelf, part))
                RememberTree((part is Component own ? own.Transform : ((SceneObject)part).Transform).Root.Object);
        }
        else if (it is ILasting lasting && !remembered.ContainsKey(it))
            remembered.Add(it, lasting.Remember());
    }

    /// <summary>
    /// Whether a value must be remembered before a script changes it. That is so for the first change in a match to an object that lives on
    /// from scene to scene. Only the values that scripts have changed are put back on such an object, since the game itself changes the
    /// others.
    /// </summary>
    public static bool MustRemember(object? it, string value) => it is EngineObject part && IsIn(Scenes.Kept, part) && !remembered.ContainsKey((part, value));

    public static void Remember(EngineObject it, string value, Action back) => remembered.Add((it, value), () =>
    {
        if (it)
            back();
    });

    /// <summary>
    /// Whether an object is there for later matches too, which need it whole and in its place: it belongs to a template, or lives on from
    /// scene to scene.
    /// </summary>
    public static bool OutlivesMatch(EngineObject? it) => IsIn(Template.Shelf, it) || IsIn(Scenes.Kept, it);

    /// <summary>Whether an object or component is in a scene. A component that a script has made by itself is in none.</summary>
    private static bool IsIn(Scene scene, EngineObject? it) => (it is Component part ? part.Object : it) is SceneObject owner && ReferenceEquals(owner.Scene, scene);

    /// <summary>Called when the scene has ended: puts back all that its scripts have changed.</summary>
    internal static void PutBack()
    {
        // Writing values back may itself remember others, so this goes on until none are left.
        while (remembered.Count > 0)
        {
            var all = remembered.ToArray();
            remembered.Clear();
            foreach (var (it, back) in all)
                try
                {
                    back();
                }
                catch (Exception failure)
                {
                    Log.Failure($"{it}: what a script has changed stays", failure);
                }
        }
    }

    internal static Action FieldsOf(object it)
    {
        var fields = it.GetType().GetFields();
        var values = Array.ConvertAll(fields, field => field.GetValue(it));
        return () =>
        {
            for (var i = 0; i < fields.Length; i++)
                fields[i].SetValue(it, values[i]);
        };
    }

    private static void RememberTree(SceneObject template)
    {
        if (remembered.ContainsKey(template))
            return;
        var copy = Copying.Tree(template, null, Template.Shelf, template.Name, null, isUsedAgain: false);
        remembered.Add(template, () =>
        {
            if (template)
                Copying.Back(copy, template);
            copy.DestroyNow();
        });
    }

    [ResetsStatics]
    private static void Reset() => remembered.Clear();
}
