/*
 * Holds three fixed sets of bot skill numbers and the one in force, which the sight and aiming
 * code reads through PARAMETERS. Skill builds a set by taking one column from a table of easy,
 * normal and hard values, LoadParameters copies a finished set into PARAMETERS, and Reset puts the
 * normal one back. AiParameters is a struct, so PARAMETERS is a copy: changing a field in it
 * leaves the presets as they are. The field is static, so bots share one difficulty.
 */
namespace Game;

/// <summary>How good bots are on each level of difficulty.</summary>
public sealed partial class AiActorController
{
    /// <summary>What makes bots good or bad. Times are in seconds and distances in metres; the rest are factors.</summary>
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
    }

    /// <summary>
    /// Static fields are filled in the order they are written, so these must stay above PARAMETERS,
    /// which copies PARAMETERS_NORMAL. Placed below it, they would leave it a set of zeros.
    /// </summary>
    public static readonly AiParameters PARAMETERS_EASY = Skill(0), PARAMETERS_NORMAL = Skill(1), PARAMETERS_HARD = Skill(2);

    /// <summary>The values for the difficulty that is played now.</summary>
    public static AiParameters PARAMETERS = PARAMETERS_NORMAL;

    private static AiParameters Skill(int level)
    {
        // Picks the column: at level 1, Of(0.6f, 0.4f, 0.2f) gives 0.4. Any level but 0 and 1 gets
        // the hard value.
        float Of(float easy, float normal, float hard) => level switch { 0 => easy, 1 => normal, _ => hard };
        return new()
        {
            REACTION_TIME = Of(0.6f, 0.4f, 0.2f),
            LEAD_SWAY_MAGNITUDE = Of(0.3f, 0.15f, 0.07f),
            LEAD_NOISE_MAGNITUDE = Of(0.1f, 0.08f, 0.03f),
            ACQUIRE_TARGET_OFFSET_PER_METER = Of(0.12f, 0.06f, 0.03f),
            ACQUIRE_TARGET_DEPTH_EXTRA_OFFSET_PER_METER = Of(0.6f, 0.5f, 0.3f),
            ACQUIRE_TARGET_DURATION_BASE = Of(2, 1.5f, 1),
            ACQUIRE_TARGET_DURATION_PER_METER = Of(0.015f, 0.01f, 0.01f),
            AIM_BASE_SWAY = Of(0.01f, 0.004f, 0.001f),
            HALT_LONG_RANGE_ENGAGEMENT_RANGE = Of(50, 80, 120),
            AIM_SWING_PARACHUTING = Of(10, 8, 5),
            VISIBILITY_MULTIPLIER = Of(1, 2, 2.5f),
            FOCUS_DISTANCE_GAIN_INFANTRY = Of(40, 80, 130),
            FOCUS_DISTANCE_GAIN_VEHICLES = Of(150, 300, 600),
            FOCUS_DISTANCE_GAIN_HUGE_VEHICLES = Of(1000, 2000, 4000),
            AI_FIRE_RECTANGLE_BOUND = Of(2.5f, 1.5f, 1),
            TAKING_FIRE_REACTION_TIME = Of(0.5f, 0.25f, 0.15f),
            MISSILE_LAUNCH_COUNTERMEASURE_TIME_MIN = Of(1.5f, 1, 0.7f),
            MISSILE_LAUNCH_COUNTERMEASURE_TIME_MAX = Of(8, 3, 1.5f),
            RECOIL_MULTIPLIER = Of(1.2f, 0.8f, 0.4f),
            LEAVE_BURNING_VEHICLE_TIME_MULTIPLIER = Of(2, 1.1f, 0.7f),
            ALERT_SQUAD_TIME = Of(3, 2, 2),
        };
    }

    /// <summary>Sets how good bots are from now on: 0 easy, 1 normal, anything else hard.</summary>
    public static void LoadParameters(int index) =>
        PARAMETERS = index switch { 0 => PARAMETERS_EASY, 1 => PARAMETERS_NORMAL, _ => PARAMETERS_HARD };

    /// <summary>
    /// Undoes LoadParameters, so a difficulty other than normal has to be loaded again after this.
    /// </summary>
    [ResetsStatics]
    private static void Reset() => PARAMETERS = PARAMETERS_NORMAL;
}
