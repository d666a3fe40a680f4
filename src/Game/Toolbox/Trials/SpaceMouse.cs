namespace Game;

/// <summary>A space mouse: a knob that one pushes, pulls and turns in all directions.</summary>
public interface ISpaceMouse
{
    Vector3 Translation { get; }
    /// <summary>Rotation of the knob in the world, for a player whose view is turned by <paramref name="frame"/>.</summary>
    Quaternion RotationIn(Quaternion frame);
    float Yaw { get; }
    float Pitch { get; }
    float TranslationSensitivity { get; set; }
    float RotationSensitivity { get; set; }
}

/// <summary>The space mouse on the player's desk. It stands still, since no system offers one yet.</summary>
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
