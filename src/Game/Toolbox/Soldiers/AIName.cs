namespace Game;

/// <summary>Puts a soldier's name over his head, in the colour of his side.</summary>
public sealed class AIName : Component
{
    /// <summary>The sign hangs below it.</summary>
    public Transform? nameParent;

    protected override void OnStarted()
    {
        if (!nameParent || nameParent.Object.GetInChildren<WorldText>() is not { IsAlive: true } sign || GetInParents<Actor>() is not { IsAlive: true } actor)
            return;
        (sign.Value, sign.Color) = (actor.name, actor.team == 0 ? new Color(0, 0, 1) : new Color(1, 0, 0));
    }
}
