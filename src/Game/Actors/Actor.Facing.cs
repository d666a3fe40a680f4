namespace Game;

/// <summary>The direction that a soldier's body faces, and how much of it follows his aim.</summary>
public partial class Actor
{
    private const float CLAMP_FACING_ANGLE = 50, CLAMP_FACING_ANGLE_CROUCH_ALERTED = 20, CLAMP_FACING_ANGLE_PRONE = 10;

    private void UpdateFacing()
    {
        var look = ladder ? ladder.Transform.Forward
            : !climbing.climbObstacleAnimationAction.TrueDone() ? climbing.climbObstacleFlatDelta.Normalized() : controller.FacingDirection();
        if (ladder)
            Transform.Rotation = ladder.Transform.Rotation;
        else if (!seat)
            TurnAfter(look);
        var aim = Transform.Position + 100 * look;
        ik.aimPoint = stance == Stance.Prone ? aim with { Y = aim.Y - 40 } : aim;
    }

    /// <summary>Turns only the soldier's head to a place.</summary>
    public void LookAside(Vector3 point, float weight) => (ik.headPoint, ik.headWeight) = (point, weight);

    /// <summary>Turns the feet when the chest, which follows the soldier's look, is turned too far from them.</summary>
    private void TurnAfter(Vector3 look)
    {
        var (heading, away, most) = Twist(look);
        if (MathF.Abs(away) > most)
            Transform.Rotation = Maths.FromAngles(0, heading + away - MathF.CopySign(most, away), 0);
    }

    internal bool IsAboutToTurn
    {
        get
        {
            var (_, away, most) = Twist(controller.FacingDirection());
            return MathF.Abs(away) > most;
        }
    }

    /// <summary>In degrees: the direction of the soldier's feet, how far his look is turned away from it, and how far that can be.</summary>
    private (float Heading, float Away, float Most) Twist(Vector3 look)
    {
        var most = stance switch
        {
            Stance.Prone => CLAMP_FACING_ANGLE_PRONE,
            Stance.Crouch when controller.IsAlert() => CLAMP_FACING_ANGLE_CROUCH_ALERTED,
            _ => CLAMP_FACING_ANGLE,
        };
        var ahead = Transform.Forward;
        var heading = MathF.Atan2(ahead.X, ahead.Z) * Maths.RadiansToDegrees;
        return (heading, Maths.WrapAngle(MathF.Atan2(look.X, look.Z) * Maths.RadiansToDegrees - heading), most);
    }

    /// <summary>
    /// Turns the chest with the soldier's look while he is alert. He keeps it still on ladders, in water, while he crawls, and in seats where
    /// he cannot use his own weapons.
    /// </summary>
    private void LookAround()
    {
        var looksAround = (!seat || seat.CanUsePersonalWeapons()) && controller.IsAlert() && !ladder && !IsSwimming();
        ik.turnBody = looksAround && !(moving && stance == Stance.Prone);
    }

    /// <summary>Keeps the soldier's animations running for this many real seconds, even if he is out of sight or the game is paused.</summary>
    public void ForceApplyAnimatorForTime(float time) => Run(ForceAnimator(time));

    private IEnumerator<Wait> ForceAnimator(float time)
    {
        var culling = animator.CullingMode;
        (animator.CullingMode, animator.UpdateMode) = (AnimatorCullingMode.AlwaysAnimate, AnimatorUpdateMode.Unscaled);
        yield return Wait.RealSeconds(time);
        (animator.CullingMode, animator.UpdateMode) = (culling, AnimatorUpdateMode.Normal);
    }
}
