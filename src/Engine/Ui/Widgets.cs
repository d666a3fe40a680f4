using System.Reflection;

namespace Engine;

/// <summary>Helpers that build widgets in code and find those of a template.</summary>
public static class Widgets
{
    /// <summary>Makes a new widget as a child of another one.</summary>
    public static T Add<T>(Component parent, string name, string style = "") where T : Component, new()
    {
        var owner = new SceneObject(name, parent.Object);
        owner.Layer = parent.Object.Layer;
        RectTransform.Of(owner);
        var widget = owner.Add<T>();
        if (style.Length == 0)
            return widget;
        if (widget is Graphic graphic)
            graphic.Style = style;
        else if (widget is Control control)
            control.Style = style;
        return widget;
    }

    /// <summary>
    /// Fills each public field of a component that is still empty with the widget of the same name below it; the case of letters doesn't
    /// matter. So a screen's class needs only the fields, and its template only the names.
    /// </summary>
    public static void Fill(Component screen)
    {
        foreach (var field in screen.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!field.FieldType.IsSubclassOf(typeof(EngineObject)) || field.GetValue(screen) is EngineObject { IsAlive: true })
                continue;
            if (Find(screen.Transform, field.Name) is { IsAlive: true } named)
                field.SetValue(screen, field.FieldType == typeof(SceneObject) ? named : Find(named, field.FieldType));
        }
    }

    /// <summary>Finds the control on the widget itself or on a part of it: often a whole row has the name, not the control in it.</summary>
    private static Component? Find(SceneObject named, Type type) =>
        named.GetAllInChildren<Component>(includeInactive: true).Find(type.IsInstanceOfType);

    private static SceneObject? Find(Transform widget, string name)
    {
        foreach (var child in widget.Children)
            if (string.Equals(child.Name, name, StringComparison.OrdinalIgnoreCase))
                return child.Object;
        foreach (var child in widget.Children)
            if (Find(child, name) is { IsAlive: true } found)
                return found;
        return null;
    }
}
