namespace Game;

public sealed partial class AiActorController
{
    public enum FocusType { Infantry, Vehicle, HugeVehicle }

    /// <summary>How good a weapon is against an enemy, from useless to best.</summary>
    public enum EvaluatedWeaponEffectiveness { No, StandardRangePenalty, PreferredRangePenalty, Standard, Preferred }

    /// <summary>A ladder on a bot's path. He gets onto it at the waypoint with this number.</summary>
    public readonly record struct LadderPathSection(Ladder ladder, bool goUp, int enterWaypoint);

    /// <summary>How a plane shakes off another one behind it.</summary>
    public enum FastMoverDefensiveManeuver { Break, GunsDefense, SpiralUp, SpiralDown, Immelmann }

    /// <summary>Settings with which game modes and scripts change how a single bot behaves.</summary>
    public sealed class Modifier
    {
        public float meleeChargeRange = 30;
        public bool canSprint = true, ignoreFovCheck, dieOnMovementFail, alwaysChargeTarget, showKillMessage = true, canJoinPlayerSquad = true;
        public float maxDetectionDistance = 1000, vehicleTopSpeedMultiplier = 1, aquireTargetAimOffsetMultiplier = 1;
    }

    /// <summary>The kind of weapon that a bot asks for, and the distance for which he needs it.</summary>
    public sealed record LoadoutPickStrategy(WeaponManager.WeaponEntry.LoadoutType type, WeaponManager.WeaponEntry.Distance distance)
    {
        public WeaponManager.WeaponEntry.LoadoutType type { get; set; } = type;
        public WeaponManager.WeaponEntry.Distance distance { get; set; } = distance;

        public LoadoutPickStrategy() : this(WeaponManager.WeaponEntry.LoadoutType.Normal, WeaponManager.WeaponEntry.Distance.Any) { }
    }

    /// <summary>How far a bot looks for one kind of target; the range grows while nothing is found.</summary>
    public struct FocusDistance
    {
        public float max, offset, range;

        public void AutoGain(float gainSpeed) => range = MathF.Min(range + gainSpeed * Clock.FrameTime, max);
        public void UpdateTargetDistance(float distance) => range = offset + distance;
    }
}
