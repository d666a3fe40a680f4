namespace Game;

/// <summary>Puts a soldier's name over his head, in the colour of his side. Whatever hides him from the player hides his name.</summary>
public sealed class AIName : Component
{
    /// <summary>Metres up to which it can be read.</summary>
    public float range = 25;
    /// <summary>The sign hangs below it.</summary>
    public Transform? nameParent;
    private Actor? actor;
    private WorldText? sign;

    protected override void OnStarted()
    {
        actor = GetInParents<Actor>();
        sign = nameParent ? nameParent.Object.GetInChildren<WorldText>(includeInactive: true) : null;
        if (sign && actor)
            sign.Color = ColorScheme.SignColor(actor.team);
    }

    protected override void OnLateFrame()
    {
        if (!sign || !actor)
            return;
        var isSeen = ActorManager.ActorCanSeePlayer(actor) && Vector3.DistanceSquared(GameManager.GetPlayerCameraPosition(), Transform.Position) < range * range;
        nameParent!.Object.SetActive(isSeen);
        if (isSeen && sign.Value != actor.name)     // missions give their men other names after they were made
            sign.Value = actor.name;
    }
}
