namespace Engine;

/// <summary>Extension methods for fields that may be null because a template does not set them.</summary>
public static class OptionalParts
{
    /// <summary>Does the same as <see cref="SceneObject.SetActive"/>, and nothing if there is no such part.</summary>
    public static void Switch(this SceneObject? part, bool isOn)
    {
        if (part)
            part.SetActive(isOn);
    }
}
