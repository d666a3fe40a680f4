namespace Game;

/// <summary>Shows a dead player scenes of the battle if he asks for them: one soldier after the other, seen from behind.</summary>
internal sealed class AttractMode(FpsActorController player)
{
    private TimedAction attractModeShotAction = new(5);
    private Actor? attractModeTarget;
    private Vector3 attractModeOffset, attractModePosition;
    private Quaternion attractModeRotation = Quaternion.Identity;

    /// <summary>Moves the camera. Called at the end of each frame, when the soldiers have moved.</summary>
    public void Update()
    {
        if (attractModeShotAction.TrueDone())
            PickAttractShot();
        if (attractModeTarget is { IsAlive: true, dead: true })
        {
            attractModeTarget = null;
            attractModeShotAction.StartLifetime(MathF.Min(3, attractModeShotAction.Remaining()));
        }
        var wantedRotation = attractModeRotation;
        if (attractModeTarget)
        {
            var place = attractModeTarget.Position();
            wantedRotation = Maths.Look(place + new Vector3(0, 3, 0) - attractModePosition);
            attractModePosition = Vector3.Lerp(attractModePosition, place + attractModeOffset, Math.Clamp(0.5f * Clock.FrameTime, 0, 1));
        }
        attractModeRotation = Quaternion.Slerp(attractModeRotation, wantedRotation, Math.Clamp(Clock.FrameTime, 0, 1));
        player.tpCamera.Transform.SetPlace(attractModePosition, attractModeRotation);
    }

    /// <summary>Chooses the soldier whom the next scene shows: one who is fighting, if there is any.</summary>
    private void PickAttractShot()
    {
        var alive = ActorManager.AliveActorsOnTeam(Dice.Show.Range(0, 2));
        if (alive.Count == 0)
            return;
        var first = Dice.Show.Range(0, alive.Count);
        attractModeTarget = alive[first];
        for (var i = 0; i < alive.Count; i++)
            if (alive[(first + i) % alive.Count] is { IsAlive: true, aiControlled: true } soldier && soldier.controller.HasSpottedTarget())
            {
                attractModeTarget = soldier;
                break;
            }
        attractModeOffset = new Vector3(Dice.Show.Range(-2f, 2f), 5, -8);
        attractModeShotAction.StartLifetime(Dice.Show.Range(7f, 15f));
        attractModeRotation = Maths.Look(attractModeTarget.controller.FacingDirection().ToGround());
        attractModePosition = attractModeTarget.CenterPosition() + Vector3.Transform(attractModeOffset, attractModeRotation);
    }
}
