namespace Engine;

/// <summary>For parts that a template may leave out.</summary>
public static class OptionalParts
{
    /// <summary><see cref="SceneObject.SetActive"/>, if there is such a part.</summary>
    public static void Switch(this SceneObject? part, bool isOn)
    {
        if (part)
            part.SetActive(isOn);
    }
}
