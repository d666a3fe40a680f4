using MoonSharp.Interpreter;

namespace Game;

/// <summary>Methods with which scripts find each other.</summary>
public sealed partial class ScriptedBehaviour
{
    /// <summary>
    /// The behaviour to which the object of a script belongs. It is also found while it is switched off or destroyed, so that what the script
    /// does at its end can still use it.
    /// </summary>
    public static ScriptedBehaviour? FindInstance(Table instance) => TolvanscriptManager.engine.Instances.GetValueOrDefault(instance);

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
