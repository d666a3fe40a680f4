namespace Game;

/// <summary>Turns its object to the player: a sign that he can read from everywhere, a statue that watches him.</summary>
[ForAuthors("Followers")]
public sealed class LookPlayer : Component
{
    protected override void OnFrame()
    {
        if (FpsActorController.instance)
            Transform.LookAt(FpsActorController.instance.Transform.Position);
    }
}
