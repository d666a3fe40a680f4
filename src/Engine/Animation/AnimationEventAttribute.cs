using System.Reflection;

namespace Engine;

/// <summary>
/// Allows animations to call a method, which must have no parameters, by its name. Animations come with models, even from mods, so they can
/// call nothing that isn't marked.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnimationEventAttribute : Attribute
{
    private static readonly HashSet<string> missed = [];

    /// <summary>Finds the method on a component of the object, or of the nearest object above it that has one.</summary>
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
