namespace Game;

/// <summary>A mark in a cockpit that shows where the gun points between its limits.</summary>
[ForAuthors("Vehicles")]
public sealed class MountedStabilizedTurretUIAimIndicator : Component
{
    public MountedStabilizedTurret? turret;
    private RectTransform rectTransform = null!;

    protected override void OnCreated() => rectTransform = Get<RectTransform>()!;

    protected override void OnFrame()
    {
        try
        {
            var place = new Vector2(
                GetClampedAnchorValue(turret!.bearingTransform.LocalAngles.Y, turret.clampX),
                1 - GetClampedAnchorValue(turret.pitchTransform.LocalAngles.X, turret.clampY));
            (rectTransform.AnchorMin, rectTransform.AnchorMax) = (place, place);
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }

    /// <summary>Where an angle lies between its limits, from 0 to 1.</summary>
    internal static float GetClampedAnchorValue(float angle, TurretWeapon.Clamp clamp)
    {
        angle = Maths.WrapAngle(angle);
        if (!clamp.enabled)
            return angle / 360 + 0.5f;
        return clamp.min == clamp.max ? 0 : Math.Clamp((angle - clamp.min) / (clamp.max - clamp.min), 0, 1);
    }
}
