namespace Game;

/// <summary>Helper methods for trees of objects, and for writing colours as text.</summary>
public static class Utils
{
    /// <summary>The box around all visible parts of an object. If there are none, it is only the object's position.</summary>
    public static Bounds GetBounds(SceneObject go)
    {
        var bounds = Bounds.Empty;
        foreach (var renderer in go.GetAllInChildren<Renderer>())
            bounds = bounds.With(renderer.Bounds.Min).With(renderer.Bounds.Max);
        return bounds == Bounds.Empty ? new(go.Transform.Position, go.Transform.Position) : bounds;
    }

    /// <summary>The y position of the bottom of an object's bounds, in the object's local space.</summary>
    public static float GetBottomOffset(SceneObject go) => go.Transform.ToLocalPoint(GetBounds(go).Min).Y;

    public static SceneObject[] GetChildren(SceneObject go) => [.. go.Transform.Children.Select(child => child.Object)];

    /// <summary>All objects below another one in the tree. Each child is followed by its own children.</summary>
    public static IEnumerable<SceneObject> GetAllChildren(SceneObject go)
    {
        foreach (var child in GetChildren(go))
        {
            yield return child;
            foreach (var below in GetAllChildren(child))
                yield return below;
        }
    }

    public static void DestroyChildren(SceneObject go)
    {
        foreach (var child in GetChildren(go))
            child.Destroy();
    }

    public static void SetChildrenActive(SceneObject go, bool active)
    {
        foreach (var child in GetChildren(go))
            child.SetActive(active);
    }

    public static void MoveToLayer(SceneObject go, int layer) => go.SetLayerOfTree(layer);

    public static void SetStatic(SceneObject go, bool isStatic)
    {
        go.IsStatic = isStatic;
        foreach (var child in go.Transform.Children)
            SetStatic(child.Object, isStatic);
    }

    public static void CopyLocalTransform(SceneObject source, SceneObject dest) =>
        (dest.Transform.LocalPosition, dest.Transform.LocalRotation, dest.Transform.LocalScale) = (source.Transform.LocalPosition, source.Transform.LocalRotation, source.Transform.LocalScale);

    /// <summary>Copies an object, but only with components of certain types. All others are removed before they can do anything.</summary>
    /// <param name="destroyEmpty">Whether to remove branches in which no component is left.</param>
    /// <param name="prepare">Changes the copy before it becomes active.</param>
    public static SceneObject Instantiate(SceneObject source, SceneObject? parent, Type[] types, bool destroyEmpty, Action<SceneObject>? prepare = null)
    {
        var holder = new SceneObject("Holder");
        holder.SetActive(false);
        var copy = source.Copy(holder);
        foreach (var stairs in copy.GetAllInChildren<Stairways>(includeInactive: true))
            if (!stairs.IsBuilt())
                stairs.Build();
        foreach (var component in copy.GetAllInChildren<Component>(includeInactive: true))
            if (!Array.Exists(types, type => type.IsInstanceOfType(component)))
                component.DestroyNow();
        prepare?.Invoke(copy);
        if (destroyEmpty)
            DestroyEmptyChildren(copy);
        Utils.SetStatic(copy, false);
        copy.Transform.SetParent(parent ? parent.Transform : null, keepPlace: false);
        CopyLocalTransform(source, copy);
        holder.DestroyNow();
        return copy;
    }

    /// <summary>Like <see cref="Instantiate"/>, but keeps the name of the original.</summary>
    public static SceneObject CloneSceneObject(SceneObject source, SceneObject? parent, Type[] types)
    {
        var clone = Instantiate(source, parent, [typeof(Transform), .. types], destroyEmpty: false);
        clone.Name = source.Name;
        return clone;
    }

    /// <summary>Destroys all branches below an object that have no components. Returns whether the object itself is empty, too.</summary>
    public static bool DestroyEmptyChildren(SceneObject parent)
    {
        foreach (var child in GetChildren(parent))
            if (DestroyEmptyChildren(child))
                child.DestroyNow();
        return parent.Transform.Children.Count == 0 && parent.Components.Count == 1;
    }

    /// <summary>Writes a colour as text, with two hexadecimal digits each for red, green, blue and opacity.</summary>
    public static string ColorToHex(Color color)
    {
        return $"#{Byte(color.R):X02}{Byte(color.G):X02}{Byte(color.B):X02}{Byte(color.A):X02}";

        static int Byte(float channel) => (int)MathF.Round(channel * 255);
    }

    /// <summary>Reads a colour with three, six or eight hexadecimal digits. Returns white for any other text.</summary>
    public static Color HexToColor(string hex)
    {
        hex = hex.Trim('#', ' ', '\t', '\n', '\r');
        var text = hex.Length == 3 ? string.Concat(hex.Select(digit => new string(digit, 2))) : hex;
        Span<float> channels = [1, 1, 1, 1];
        if (text.Length is not (6 or 8))
            return Color.White;
        try
        {
            for (var i = 0; i < text.Length / 2; i++)
                channels[i] = Convert.ToByte(text.Substring(i * 2, 2), 16) / 255f;
        }
        catch (Exception failure) when (failure is FormatException or ArgumentException)
        {
            Log.Error(failure.Message);
            Log.Error($"Unable to parse HEX value as color: {hex}");
            channels[3] = 1;
        }
        return new Color(channels[0], channels[1], channels[2], channels[3]);
    }
}
