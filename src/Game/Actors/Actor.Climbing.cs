/*
 * Computes where a soldier is while he climbs. An obstacle climb stores a start and two deltas and
 * starts its timers; PlaceOnObstacle turns the elapsed share into a position. On a ladder his
 * state is the ladder plus a height on it: GetOnLadderAtHeight sets both, ClimbLadder moves the
 * height by the controller's input, and ExitLadder picks a place to step off and clears the
 * ladder.
 */
namespace Game;

/// <summary>Getting over obstacles and up ladders.</summary>
public partial class Actor
{
    private const float CLIMB_STEP_HEIGHT = 0.6f, CLIMB_FLATNESS = 0.8f, LADDER_SPEED = 3;

    /// <summary>None when he is not on one.</summary>
    [State] public Ladder? ladder;
    /// <summary>Metres from its foot.</summary>
    [State] public float ladderHeight;
    private float smoothLadderClimbInput;
    private Vector3 climbObstacleStartPosition, climbObstacleFlatDelta;
    private float climbObstacleDeltaHeight;
    private TimedAction climbObstacleAction = new(0.6f), climbObstacleCooldownAction = new(0.8f);
    private TimedAction climbObstacleAnimationAction = new(0.9f), climbObstacleAnimationCooldown = new(0.7f), justExitedLadderAction = new(0.5f);

    public bool IsClimbingObstacle() => !climbObstacleAction.TrueDone();
    public void CancelClimbObstacle() => climbObstacleAction.Stop();

    private void ClimbObstacle(Vector3 place, Vector3 way, float height)
    {
        // Starting a fifth of the way back makes the climb end at place plus 0.8 of way, since
        // PlaceOnObstacle adds the whole of way by ratio 1.
        climbObstacleStartPosition = place - way * 0.2f;
        (climbObstacleFlatDelta, climbObstacleDeltaHeight) = (way, height);
        StartObstacleClimbingAction();
    }

    public void StartObstacleClimbingAction()
    {
        climbObstacleAction.Start();
        climbObstacleCooldownAction.Start();
        PlayClimbObstacleAnimation();
    }

    public void PlayClimbObstacleAnimation()
    {
        // A call during the cooldown does nothing, so the trigger isn't set again in the middle of
        // the movement.
        if (!climbObstacleAnimationCooldown.TrueDone())
            return;
        climbObstacleAnimationCooldown.Start();
        climbObstacleAnimationAction.Start();
        animator.SetTrigger("climb obstacle");
    }

    /// <summary>First up, then ahead.</summary>
    private Vector3 PlaceOnObstacle()
    {
        // At ratio 0.5 he has covered 0.25 of the way ahead but 0.75 of the height.
        var ratio = climbObstacleAction.Ratio();
        var place = climbObstacleStartPosition + climbObstacleFlatDelta * (ratio * ratio);
        return place with { Y = climbObstacleStartPosition.Y + climbObstacleDeltaHeight * (1 - (1 - ratio) * (1 - ratio)) };
    }

    public bool IsOnLadder() => ladder;
    public void GetOnLadder(Ladder target) => GetOnLadderAtHeight(target, target.GetProjectedHeightAtPosition(Position()));

    public void GetOnLadderAtHeight(Ladder target, float height)
    {
        (ladder, ladderHeight) = (target, height);
        WantsPhysicsSteps = true;
        controller.StartLadder(target);
        CutParachutes();
    }

    private void ClimbLadder()
    {
        if (!ladder)
            return;
        var (input, before) = (controller.LadderInput(), ladderHeight);
        // On a ladder of 5 metres, input 1 at 4.99 in a frame of 0.02 seconds would give 5.05; the
        // clamp keeps him at 5.
        ladderHeight = Math.Clamp(ladderHeight + input * LADDER_SPEED * Clock.FrameTime, 0, ladder.height);
        HearGrip(before);
        // Smoothed for the animation alone: from 0 to 1 takes a third of a second, while the
        // height follows the raw input.
        smoothLadderClimbInput = Maths.MoveTowards(smoothLadderClimbInput, input, 3 * Clock.FrameTime);
        animator.SetFloat("ladder y", smoothLadderClimbInput);
        ResetParachuteCountdown();
    }

    private float LadderExitMargin => aiControlled ? 0.5f : 1;
    public bool CanExitLadderAtBottom() => ladder && ladderHeight < LadderExitMargin;
    public bool CanExitLadderAtTop() => ladder && ladderHeight > ladder.height - LadderExitMargin;

    /// <summary>Steps off at an end, or lets himself fall from between.</summary>
    public void ExitLadder()
    {
        if (!ladder)
            return;
        // On a ladder shorter than two margins both can be true, and the bottom then wins.
        var (atBottom, atTop) = (CanExitLadderAtBottom(), CanExitLadderAtTop());
        var exit = atBottom ? ladder.GetBottomExitPosition() : atTop ? ladder.GetTopExitPosition()
            : ladder.GetPositionAtHeight(ladderHeight) - ladder.Transform.Forward;
        if (atBottom || atTop)
            justExitedLadderAction.Start();
        controller.EndLadder(exit, Maths.Look(ladder.Transform.Forward.ToGround()));
        // A fall from here is measured from the exit, not from where he last stood.
        fallStartHeight = exit.Y;
        ladder = null;
        sitting.cannotEnterVehicleAction.Start();
        smoothLadderClimbInput = 0;
        animator.SetFloat("ladder y", 0);
    }

    private void LeaveSeatAndLadder()
    {
        if (seat)
            LeaveSeat(forcedByFallingOver: true);
        ExitLadder();
    }
}
