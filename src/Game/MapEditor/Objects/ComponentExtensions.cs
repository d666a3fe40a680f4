namespace Game;

/// <summary>Gets a component, or adds it where it is missing.</summary>
public static class ComponentExtensions
{
    public static T GetOrCreateComponent<T>(this Component self) where T : Component, new() => self.Object.GetOrCreateComponent<T>();

    public static T GetOrCreateComponent<T>(this SceneObject self) where T : Component, new()
    {
        var own = self.Get<T>();
        return own ? own : self.Add<T>();
    }
}
