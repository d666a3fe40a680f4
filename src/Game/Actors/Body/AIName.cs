namespace Game;

/// <summary>Puts a soldier's name over his head, in the colour of his side. Whatever hides him from the player hides his name.</summary>
public sealed class AIName : Component
{
    /// <summary>Metres up to which it can be read.</summary>
    public float range = 25;
    /// <summary>The sign hangs below it.</summary>
    public Transform? nameParent;
    private Actor? actor;

    protected override void OnStarted()
    {
        actor = GetInParents<Actor>();
        if (!nameParent || nameParent.Object.GetInChildren<WorldText>(includeInactive: true) is not { IsAlive: true } sign || !actor)
            return;
        (sign.Value, sign.Color) = (actor.name, actor.team == 0 ? new Color(0, 0, 1) : new Color(1, 0, 0));
    }

    protected override void OnLateFrame()
    {
        if (nameParent && actor)
            nameParent.Object.SetActive(ActorManager.ActorCanSeePlayer(actor) && Vector3.DistanceSquared(GameManager.GetPlayerCameraPosition(), Transform.Position) < range * range);
    }
}
