namespace Game;

/// <summary>A space mouse: an input device with a knob that can be pushed, pulled and turned in all directions.</summary>
public interface ISpaceMouse
{
    Vector3 Translation { get; }
    /// <summary>The knob's rotation in world space, for a player whose view has the rotation <paramref name="frame"/>.</summary>
    Quaternion RotationIn(Quaternion frame);
    float Yaw { get; }
    float Pitch { get; }
    float TranslationSensitivity { get; set; }
    float RotationSensitivity { get; set; }
}

/// <summary>Gives access to the player's space mouse. No system supports such devices yet, so the knob always seems to be at rest.</summary>
public static class SpaceMouse
{
    public static ISpaceMouse Device { get; set; } = new Missing();

    [ResetsStatics]
    private static void Reset() => Device = new Missing();

    private sealed class Missing : ISpaceMouse
    {
        public Vector3 Translation => default;
        public Quaternion RotationIn(Quaternion frame) => Quaternion.Identity;
        public float Yaw => 0;
        public float Pitch => 0;
        public float TranslationSensitivity { get; set; }
        public float RotationSensitivity { get; set; }
    }
}
