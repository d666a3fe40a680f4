/*
 * Moves the walker along the straight line from nodeStartPosition to the destination node, easing
 * his speed near nodes and turning him towards a look-at point. UpdateMovement sets the position,
 * the rotation and the sequence value against which pending modifiers are checked right
 * afterwards. On arrival it calls TryNextNode, which goes on or waits for a meeting. Passed
 * modifiers override the gaze through modifierData: a body target steers the rotation here, a head
 * target is only blended for the caller to read.
 */
namespace Game;

/// <summary>Moves a walker from node to node along his path, and decides where he looks.</summary>
public sealed partial class ScriptedPathSeeker
{
    /// <summary>
    /// The extrapolation times are multiplied by a speed to give a distance: at 4 m/s, a change of
    /// speed takes up to 2 m.
    /// </summary>
    private const float MIN_SPEED = 0.5f, CHANGE_SPEED_EXTRAPOLATION_TIME = 0.5f, SLOW_DOWN_EXTRAPOLATION_TIME = 1, SLOW_DOWN_SPEED_MULTIPLIER = 0.4f;
    private const float AIM_LEAD_EXTRAPOLATION_TIME = 2, MIN_AIM_LEAD_DISTANCE = 2, LOOK_TOWARDS_TARGET_DAMP = 0.005f, ARRIVED = 1e-4f;

    public Vector3 lookAtPoint;
    private TimedAction interpolateHeadWeightAction = new(0.3f), interpolateHeadPositionAction = new(0.3f);

    public void OverrideLookAtPoint(Vector3 point, LookAtModifier.Target target)
    {
        if (target == LookAtModifier.Target.Body)
        {
            (modifierData.overrideLookAtPoint, modifierData.hasOverrideLookAtPoint) = (point, true);
            return;
        }
        // With a point already set, the head glides from the old point to the new one at full
        // weight; otherwise only the weight rises.
        if (modifierData.hasHeadLookAtPoint)
        {
            modifierData.prevHeadLookAtPoint = modifierData.headLookAtPoint;
            interpolateHeadPositionAction.Start();
        }
        else
        {
            interpolateHeadWeightAction.Start();
        }
        (modifierData.headLookAtPoint, modifierData.hasHeadLookAtPoint) = (point, true);
    }

    public void CancelOverrideLookAtPoint(LookAtModifier.Target target)
    {
        if (target == LookAtModifier.Target.Body)
        {
            modifierData.hasOverrideLookAtPoint = false;
            return;
        }
        // headLookAtPoint keeps its value, so the head has a fixed point to turn away from while
        // the weight falls.
        modifierData.hasHeadLookAtPoint = false;
        interpolateHeadWeightAction.Start();
    }

    public Vector3 GetInterpolatedHeadLookAtPoint() => interpolateHeadPositionAction.TrueDone() ? modifierData.headLookAtPoint
        : Vector3.Lerp(modifierData.prevHeadLookAtPoint, modifierData.headLookAtPoint, interpolateHeadPositionAction.Ratio());

    /// <summary>How far the head turns to the point that the walker looks at, from 0 to 1.</summary>
    public float GetInterpolatedHeadIKWeight()
    {
        var turned = interpolateHeadWeightAction.TrueDone() ? 1 : interpolateHeadWeightAction.Ratio();
        // One timer serves both directions: a ratio of 0.25 gives 0.25 while turning to the point
        // and 0.75 while turning away.
        return modifierData.hasHeadLookAtPoint ? turned : 1 - turned;
    }

    private void UpdateMovement(float dt, float defaultSpeed)
    {
        var target = path!.GetNodeWorldPosition(destinationNodeIndex);
        var left = Vector3.Distance(position, target);
        // Happens when nodes coincide or he starts on the node; returning here also keeps left and
        // edge from being zero in the divisions below.
        if (left < ARRIVED)
        {
            currentSeekerSequenceValue = destinationNodeIndex;
            TryNextNode();
            return;
        }
        var (edge, walked) = (Vector3.Distance(nodeStartPosition, target), Vector3.Distance(nodeStartPosition, position));
        var previous = MathF.Max(GetNodeSpeed(destinationNodeIndex - 2, defaultSpeed, isPrevious: true), MIN_SPEED);
        var current = MathF.Max(GetNodeSpeed(destinationNodeIndex - 1, defaultSpeed, isPrevious: false), MIN_SPEED);
        // From 4 to 2 m/s on a 10 m edge, the change takes min(5, 2) = 2 m, so after 1 m he walks
        // at 3 m/s.
        var speed = Maths.Lerp(previous, current, Share(walked, MathF.Min(edge / 2, previous * CHANGE_SPEED_EXTRAPOLATION_TIME)));
        if (path.pathNodes[destinationNodeIndex - 1].slowDownForNextTurn)
        {
            var before = MathF.Min(edge / 2, (previous + current) / 2 * SLOW_DOWN_EXTRAPOLATION_TIME);
            // Falls to 0.4 of the speed at the node, which is where GetNodeSpeed lets the next
            // edge begin, so the speed doesn't jump.
            speed *= 1 - (1 - SLOW_DOWN_SPEED_MULTIPLIER) * Share(before - left, before);
        }
        // The floor is applied again because slowing down can push the speed below it: 0.5 * 0.4 =
        // 0.2.
        var step = MathF.Max(speed, MIN_SPEED) * dt;
        var place = step < left ? position + (target - position) / left * step : target;
        lookAtPoint = modifierData.hasOverrideLookAtPoint ? modifierData.overrideLookAtPoint : LookAhead(target, place, left, walked, current);
        if (Vector3.Distance(lookAtPoint, position) > ARRIVED)
            rotation = SMath.DampSlerp(rotation, Maths.Look(lookAtPoint - position), LOOK_TOWARDS_TARGET_DAMP, dt);
        // Set only after the rotation: on the last stretch the look-at point may be place itself,
        // and only the old position gives a direction to it.
        position = place;
        currentSeekerSequenceValue = destinationNodeIndex - 1 + walked / edge;
        if (step >= left)
            TryNextNode();
    }

    /// <summary>
    /// The point to look at: the next corner of the path or, shortly before the walker reaches it, a point on the stretch after that corner.
    /// </summary>
    private Vector3 LookAhead(Vector3 target, Vector3 place, float left, float walked, float speed)
    {
        var lead = MathF.Max(speed * AIM_LEAD_EXTRAPOLATION_TIME, MIN_AIM_LEAD_DISTANCE);
        if (left > lead)
            return target;
        if (destinationNodeIndex >= path!.GetNodeCount() - 1)
            return place;
        var beyond = path.GetNodeWorldPosition(destinationNodeIndex + 1) - target;
        // With a lead of 8 m and 5 m left, he looks 3 m past the corner. The limit of 2 * walked
        // lets this grow from zero on short edges.
        return target + beyond.Normalized() * MathF.Min(MathF.Min(lead - left, 2 * walked), beyond.Length());
    }

    private float GetNodeSpeed(int index, float defaultSpeed, bool isPrevious)
    {
        if (index < 0 || index >= path!.GetNodeCount() - 1)
            return defaultSpeed;
        var node = path.pathNodes[index];
        return isPrevious && node.slowDownForNextTurn ? node.speed * SLOW_DOWN_SPEED_MULTIPLIER : node.speed;
    }

    /// <summary>
    /// A negative part gives 0, so slowing down has no effect until the walker is near enough.
    /// </summary>
    private static float Share(float part, float whole) => whole <= 0 ? 0 : Math.Clamp(part / whole, 0, 1);
}
