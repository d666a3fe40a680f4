namespace Game;

/// <summary>How far the gun can rise and sink in each direction. Over some parts of the vehicle, such as the engine, it may have less room.</summary>
public sealed partial class MountedStabilizedTurret
{
    /// <summary>Makes the range of the gun's pitch smaller around one bearing. All values are degrees.</summary>
    public sealed class ClampYNotch
    {
        /// <summary>Which limit changes. AffectMin: the gun rises less. AffectMax: it sinks less.</summary>
        public enum Type { AffectMin, AffectMax }

        public Type type;
        public float bearingAngle;
        /// <summary>The angle to either side up to which the notch has its full height, and the angle over which it then falls to nothing.</summary>
        public float notchWidth, notchSlopeWidth;
        public float notchHeight;

        public float HeightAt(float bearing)
        {
            var beyond = MathF.Abs(Maths.WrapAngle(bearingAngle - bearing)) - notchWidth;
            return notchSlopeWidth == 0 ? 0 : notchHeight * Math.Clamp(1 - beyond / notchSlopeWidth, 0, 1);
        }
    }

    public ClampYNotch[] clampNotch = [];

    public void GetNotchedClampYValues(float bearing, out float min, out float max)
    {
        (min, max) = (clampY.min, clampY.max);
        foreach (var notch in clampNotch)
            if (notch.type == ClampYNotch.Type.AffectMax)
                max -= notch.HeightAt(bearing);
            else
                min += notch.HeightAt(bearing);
    }

    public override bool CanAimAt(Vector3 position)
    {
        if (!clampX.enabled && !clampY.enabled)
            return true;
        var angles = Maths.Look(BearingFrame.ToLocalPoint(position)).ToAngles();
        if (clampX.enabled && !clampX.IsInRange(angles.Y))
            return false;
        if (!clampY.enabled)
            return true;
        GetNotchedClampYValues(angles.Y, out var min, out var max);
        return Maths.WrapAngle(angles.X) is var pitch && min <= pitch && pitch <= max;
    }
}
