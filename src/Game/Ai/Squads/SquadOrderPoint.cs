namespace Game;

/// <summary>Something in the level that the player can send his squad to. It is shown on the overlay for such orders.</summary>
public sealed class SquadOrderPoint : Component
{
    public enum ObjectiveType { Attack, Defend, Enter, Exit, Commandeer, Custom }

    /// <summary>What the squad does at each type of point.</summary>
    private static readonly Phrase[] deeds = [new("进攻", "Attack"), new("防守", "Defend"), new("登上", "Enter"), new("离开", "Exit"), new("征用", "Commandeer")];

    public ObjectiveType type;
    public string targetText = "";
    /// <summary>The icon that marks this point on the overlay.</summary>
    [ContentName] public string picture = "";
    /// <summary>How far away the player can be to choose this point, in metres.</summary>
    public float maxIssueDistance = 100;
    /// <summary>Called in place of the usual order when the player chooses this point; null for the usual order.</summary>
    [State] public Action? OnIssue;
    [State] public bool registered;
    /// <summary>The mark on the overlay; null before it is shown.</summary>
    internal Image? image;

    protected override void OnFrame() => registered = registered || MatchEvents.Raise(new OrderPointOffered(this));

    protected override void OnDestroyed()
    {
        if (image)
            image.Object.Destroy();
    }

    public bool HasOnIssueDelegate() => OnIssue is not null;
    /// <summary>The text that the player sees for this point: what to do and the name of the place, or the point's own text.</summary>
    public override string ToString() =>
        type == ObjectiveType.Custom ? targetText : $"{deeds[(int)type]} {GameModeBase.PlaceName(targetText)}";
}
