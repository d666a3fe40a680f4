using System.Reflection;

namespace Engine;

/// <summary>
/// Lets clips call a method without parameters by its name. Clips come with models, also from mods, so they reach nothing that is not
/// marked.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnimationEventAttribute : Attribute
{
    private static readonly HashSet<string> missed = [];

    /// <summary>The method on a component of the object, or else of the nearest object above that has it.</summary>
    internal static Action? Find(SceneObject start, string method)
    {
        for (Transform? at = start.Transform; at; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (Find(component.GetType(), method) is { } found)
                    return found.CreateDelegate<Action>(component);
        if (missed.Add(method))
            Log.Warning($"{start}: no component here or above takes the animation event \"{method}\"");
        return null;
    }

    private static MethodInfo? Find(Type? type, string name)
    {
        for (; type is not null && type != typeof(Component); type = type.BaseType)
            foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.Name == name && method.GetParameters().Length == 0 && method.ReturnType == typeof(void) && method.GetCustomAttribute<AnimationEventAttribute>(inherit: true) is not null)
                    return method;
        return null;
    }

    [ResetsStatics]
    private static void Reset() => missed.Clear();
}
