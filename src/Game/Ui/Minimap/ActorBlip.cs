namespace Game;

/// <summary>A soldier on the map. The player sees his own side and those enemies that somebody has marked.</summary>
public sealed class ActorBlip : MinimapBlip
{
    private const float PLAYER_SCALE = 1.9f;

    public SceneObject? sightConePrefab;
    public Actor? actor;
    public RawImage? sightCone;
    public bool useSightCone;

    public void SetActor(Actor followed, bool useSight)
    {
        if (followed.GetType() == typeof(ForcedAiTarget))
        {
            Enabled = image!.Enabled = false;
            return;
        }
        actor = followed;
        useSightCone = updateTransformWhenInvisible = useSight;
        if (!useSight || !sightConePrefab)
            return;
        sightCone = sightConePrefab.Copy(Object).Get<RawImage>();
        Transform.LocalScale = new Vector3(PLAYER_SCALE);
    }

    /// <summary>Lays the player's own mark over all others: he must find himself at a glance.</summary>
    protected override void OnStarted()
    {
        if (useSightCone)
            Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
    }

    public override Vector3 GetWorldPosition() => actor!.Position();

    public override float GetYAngle()
    {
        if (actor!.aiControlled)
            return YawOf(actor.controller.FacingDirection());
        var camera = FpsActorController.ActiveCamera;
        return camera ? YawOf(camera.Transform.Forward) : 0;
    }

    public override bool IsVisible()
    {
        if (actor!.dead || actor.IsSeated())
            return false;
        return GameManager.IsSpectating() || actor.team == GameManager.PlayerTeam() || actor.cachedIsHighlighted;
    }

    protected override void OnLateFrame()
    {
        if (!actor)
        {
            Object.Destroy();       // a script has removed the soldier
            return;
        }
        if (!MinimapUi.MovesMarks)
            return;
        if (IsVisible())
            image!.Color = Paint(actor.team, actor.controller.IsOnPlayerSquad());       // squads form and dissolve during the match
        if (sightCone)
            sightCone.Enabled = actor.IsSeated() || IsVisible();
        base.OnLateFrame();
    }

    private static float YawOf(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * Maths.RadiansToDegrees;
}
