namespace Game;

/// <summary>Turns its object to the player.</summary>
public sealed class LookPlayer : Component
{
    protected override void OnFrame()
    {
        if (FpsActorController.instance)
            Transform.LookAt(FpsActorController.instance.Transform.Position);
    }
}
