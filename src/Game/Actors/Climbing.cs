namespace Game;

/// <summary>Lets a soldier climb over obstacles and use ladders.</summary>
internal sealed class Climbing(Actor soldier)
{
    private const float CLIMB_STEP_HEIGHT = 0.6f, CLIMB_FLATNESS = 0.8f, LADDER_SPEED = 3, GRIP = 0.9f;

    public Ladder? ladder;
    public float ladderHeight;
    private float smoothLadderClimbInput;
    /// <summary>The horizontal direction in which the soldier climbs over an obstacle.</summary>
    public Vector3 climbObstacleFlatDelta;
    private Vector3 climbObstacleStartPosition;
    private float climbObstacleDeltaHeight;
    public TimedAction climbObstacleCooldownAction = new(0.8f), climbObstacleAnimationAction = new(0.9f), justExitedLadderAction = new(0.5f);
    private TimedAction climbObstacleAction = new(0.6f), climbObstacleAnimationCooldown = new(0.7f);

    public void Forget()
    {
        ladder = null;
        CancelClimbObstacle();
        climbObstacleCooldownAction.Start();
    }

    public bool IsClimbingObstacle() => !climbObstacleAction.TrueDone();
    public void CancelClimbObstacle() => climbObstacleAction.Stop();

    /// <summary>Makes the soldier climb if the ground ahead is too high to step onto and flat enough to stand on.</summary>
    /// <param name="ground">The height of the ground below the soldier's next step.</param>
    public void MeetObstacle(Vector3 place, Vector3 next, float ground, Vector3 normal)
    {
        if (!soldier.moving || ground <= next.Y + CLIMB_STEP_HEIGHT || normal.Y <= CLIMB_FLATNESS || !climbObstacleCooldownAction.TrueDone() || Clock.FrameTime >= 0.1f)
            return;
        climbObstacleFlatDelta = (next - place).ToGround().Normalized();
        climbObstacleStartPosition = place - climbObstacleFlatDelta * 0.2f;
        climbObstacleDeltaHeight = ground - place.Y;
        StartObstacleClimbingAction();
    }

    private void StartObstacleClimbingAction()
    {
        climbObstacleAction.Start();
        climbObstacleCooldownAction.Start();
        PlayClimbObstacleAnimation();
    }

    private void PlayClimbObstacleAnimation()
    {
        if (!climbObstacleAnimationCooldown.TrueDone())
            return;
        climbObstacleAnimationCooldown.Start();
        climbObstacleAnimationAction.Start();
        soldier.animator.SetTrigger("climb obstacle");
    }

    /// <summary>The soldier's position while he climbs onto the obstacle: first he moves up, then ahead.</summary>
    public Vector3 PlaceOnObstacle()
    {
        var ratio = climbObstacleAction.Ratio();
        var place = climbObstacleStartPosition + climbObstacleFlatDelta * (ratio * ratio);
        return place with { Y = climbObstacleStartPosition.Y + climbObstacleDeltaHeight * (1 - (1 - ratio) * (1 - ratio)) };
    }

    public void GetOn(Ladder target, float height)
    {
        if (soldier.dead)
            return;
        soldier.LeaveSeat(forcedByFallingOver: false);
        if (soldier.fallenOver)
            soldier.InstantGetUp();
        (ladder, ladderHeight) = (target, height);
        soldier.Wake();
        soldier.controller.StartLadder(target);
        soldier.CutParachutes();
    }

    public void Climb()
    {
        if (!ladder)
            return;
        var (input, before) = (soldier.controller.LadderInput(), ladderHeight);
        ladderHeight = Math.Clamp(ladderHeight + input * LADDER_SPEED * Clock.FrameTime, 0, ladder.height);
        if ((int)(before / GRIP) != (int)(ladderHeight / GRIP))
            soldier.Hear("sounds/body/climb");      // the sound of a hand and a foot on the next rung
        smoothLadderClimbInput = Maths.MoveTowards(smoothLadderClimbInput, input, 3 * Clock.FrameTime);
        soldier.animator.SetFloat("ladder y", smoothLadderClimbInput);
        soldier.parachuting.ResetCountdown();
    }

    private float ExitMargin => soldier.aiControlled ? 0.5f : 1;
    public bool CanExitAtBottom() => ladder && ladderHeight < ExitMargin;
    public bool CanExitAtTop() => ladder && ladderHeight > ladder.height - ExitMargin;

    /// <summary>Lets the soldier step off at an end of the ladder, or fall if he is in between.</summary>
    public void GetOff()
    {
        if (!ladder)
            return;
        var (atBottom, atTop) = (CanExitAtBottom(), CanExitAtTop());
        var exit = atBottom ? ladder.GetBottomExitPosition() : atTop ? ladder.GetTopExitPosition()
            : ladder.GetPositionAtHeight(ladderHeight) - ladder.Transform.Forward;
        if (atBottom || atTop)
            justExitedLadderAction.Start();
        soldier.controller.EndLadder(exit, Maths.Look(ladder.Transform.Forward.ToGround()));
        soldier.fallStartHeight = exit.Y;
        ladder = null;
        soldier.sitting.cannotEnterVehicleAction.Start();
        smoothLadderClimbInput = 0;
        soldier.animator.SetFloat("ladder y", 0);
        soldier.FillEmptyHands();
    }
}
