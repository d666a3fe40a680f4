namespace Game;

public sealed partial class AiActorController
{
    /// <summary>How good bots are. Seconds, metres; the rest are factors.</summary>
    public struct AiParameters
    {
        public float REACTION_TIME, LEAD_SWAY_MAGNITUDE, LEAD_NOISE_MAGNITUDE;
        public float ACQUIRE_TARGET_OFFSET_PER_METER, ACQUIRE_TARGET_DEPTH_EXTRA_OFFSET_PER_METER;
        public float ACQUIRE_TARGET_DURATION_BASE, ACQUIRE_TARGET_DURATION_PER_METER;
        public float AIM_BASE_SWAY, HALT_LONG_RANGE_ENGAGEMENT_RANGE, AIM_SWING_PARACHUTING, VISIBILITY_MULTIPLIER;
        public float FOCUS_DISTANCE_GAIN_INFANTRY, FOCUS_DISTANCE_GAIN_VEHICLES, FOCUS_DISTANCE_GAIN_HUGE_VEHICLES;
        public float AI_FIRE_RECTANGLE_BOUND, TAKING_FIRE_REACTION_TIME;
        public float MISSILE_LAUNCH_COUNTERMEASURE_TIME_MIN, MISSILE_LAUNCH_COUNTERMEASURE_TIME_MAX;
        public float RECOIL_MULTIPLIER, LEAVE_BURNING_VEHICLE_TIME_MULTIPLIER, ALERT_SQUAD_TIME;

        /// <summary>Values in the order of the fields.</summary>
        public AiParameters(params ReadOnlySpan<float> values) : this() =>
            values.CopyTo(System.Runtime.InteropServices.MemoryMarshal.Cast<AiParameters, float>(new Span<AiParameters>(ref this)));
    }

    public static readonly AiParameters PARAMETERS_EASY = new(
        0.6f, 0.3f, 0.1f, 0.12f, 0.6f, 2, 0.015f, 0.01f, 50, 10, 1, 40, 150, 1000, 2.5f, 0.5f, 1.5f, 8, 1.2f, 2, 3);
    public static readonly AiParameters PARAMETERS_NORMAL = new(
        0.4f, 0.15f, 0.08f, 0.06f, 0.5f, 1.5f, 0.01f, 0.004f, 80, 8, 2, 80, 300, 2000, 1.5f, 0.25f, 1, 3, 0.8f, 1.1f, 2);
    public static readonly AiParameters PARAMETERS_HARD = new(
        0.2f, 0.07f, 0.03f, 0.03f, 0.3f, 1, 0.01f, 0.001f, 120, 5, 2.5f, 130, 600, 4000, 1, 0.15f, 0.7f, 1.5f, 0.4f, 0.7f, 2);

    /// <summary>The ones in force.</summary>
    public static AiParameters PARAMETERS = PARAMETERS_NORMAL;

    /// <summary>Loads how good bots are: 0 easy, 1 normal, else hard.</summary>
    public static void LoadParameters(int index) =>
        PARAMETERS = index switch { 0 => PARAMETERS_EASY, 1 => PARAMETERS_NORMAL, _ => PARAMETERS_HARD };

    [ResetsStatics]
    private static void Reset() => PARAMETERS = PARAMETERS_NORMAL;
}
