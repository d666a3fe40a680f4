namespace Game;

/// <summary>A thing in the level that the player can send his squad to. It joins the overlay that shows all of them.</summary>
public sealed class SquadOrderPoint : Component
{
    public enum ObjectiveType { Attack, Defend, Enter, Exit, Commandeer, Custom }

    public ObjectiveType type;
    public string targetText = "";
    /// <summary>What stands for it on the screen.</summary>
    [ContentName] public string picture = "";
    /// <summary>Metres from which it can be chosen.</summary>
    public float maxIssueDistance = 100;
    /// <summary>Instead of the usual order.</summary>
    [State] public Action? OnIssue;
    [State] public bool registered;
    /// <summary>Its sign in the overlay.</summary>
    internal Image? image;

    protected override void OnFrame() => registered = registered || MatchEvents.Raise(new OrderPointOffered(this));

    protected override void OnDestroyed()
    {
        if (image)
            image.Object.Destroy();
    }

    public bool HasOnIssueDelegate() => OnIssue is not null;
    /// <summary>Points of the level are called here as everywhere else.</summary>
    public override string ToString() =>
        type == ObjectiveType.Custom ? targetText : $"{type} {GameModeBase.PlaceName(targetText)}";
}
