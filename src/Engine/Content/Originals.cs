namespace Engine;

/// <summary>
/// How templates, materials and other lasting things were before the first script of a match touched them. They become so again when the
/// scene ends: nothing that a script does outlives its match.
/// </summary>
public static class Originals
{
    private static readonly Dictionary<object, Action> remembered = [];

    /// <summary>Asked before a script gets at anything, so it must cost nothing for what ends with its scene.</summary>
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

    /// <summary>What lives on from scene to scene has its own life meanwhile: of that, only the values that scripts write are put back.</summary>
    public static bool MustRemember(object? it, string value) => it is EngineObject part && IsIn(Scenes.Kept, part) && !remembered.ContainsKey((it, value));

    public static void Remember(EngineObject it, string value, Action back) => remembered.Add((it, value), () =>
    {
        if (it)
            back();
    });

    /// <summary>Whether it is there for later matches too, which need it whole and where it is: it belongs to a template, or lives on from scene to scene.</summary>
    public static bool OutlivesMatch(EngineObject? it) => IsIn(Template.Shelf, it) || IsIn(Scenes.Kept, it);

    /// <summary>A part that a script has made by itself is nowhere.</summary>
    private static bool IsIn(Scene scene, EngineObject? it) => (it is Component part ? part.Object : it) is SceneObject owner && ReferenceEquals(owner.Scene, scene);

    /// <summary>The scene has ended, and with it all that its scripts have written.</summary>
    internal static void PutBack()
    {
        // What is written back goes through the scripts' own doors, which remember what they are handed.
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
