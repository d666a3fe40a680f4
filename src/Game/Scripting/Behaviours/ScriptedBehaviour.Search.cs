using MoonSharp.Interpreter;

namespace Game;

/// <summary>Methods with which scripts find each other.</summary>
public sealed partial class ScriptedBehaviour
{
    /// <summary>The behaviour in the scene to which the object of a script belongs.</summary>
    public static ScriptedBehaviour? FindInstance(Table instance) =>
        TolvanscriptManager.engine.Instances.TryGetValue(instance, out var found) && found is { IsAlive: true, isInitialized: true, Object.IsActive: true } ? found : null;

    public static ScriptedBehaviour? FindOfType(Table type) => Scenes.FindAll<ScriptedBehaviour>().Find(script => script.IsOf(type));
    public static List<ScriptedBehaviour> FindAllOfType(Table type) => Scenes.FindAll<ScriptedBehaviour>().FindAll(script => script.IsOf(type));

    public bool IsOf(Table type) => isInitialized && ReferenceEquals(luaClass.prototype.Table, type);

    /// <summary>Removes all scripts from an object and its children. For copies that are only displayed, such as a weapon in a menu.</summary>
    public static void DestroyAll(SceneObject owner)
    {
        foreach (var script in owner.GetAllInChildren<ScriptedBehaviour>(includeInactive: true))
            script.Destroy();
    }
}
