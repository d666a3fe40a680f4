namespace Game;

/// <summary>Base of the three handles that move, turn and scale things.</summary>
public abstract class TransformGizmo : AbstractGizmo, IShowPropertiesSidebarUI
{
    private const float SENSITIVITY_AT_DISTANCE = 0.001f, SENSITIVITY_FROM_ABOVE = 0.034f;

    private ScaleWithDistance inputSensitivity = null!;

    /// <summary>
    /// How strongly the mouse moves things. This grows with the distance, so that far things move as quickly across the screen as near
    /// ones.
    /// </summary>
    public float InputSensitivity() => MathF.Abs(inputSensitivity.Transform.LocalScale.X);

    protected override void OnCreated()
    {
        inputSensitivity = new SceneObject("Input Sensitivity", Object).Add(new ScaleWithDistance { distanceScaleFactor = SENSITIVITY_AT_DISTANCE, orthographicFactor = SENSITIVITY_FROM_ABOVE });
        base.OnCreated();
    }
}
