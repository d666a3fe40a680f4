namespace Game;

/// <summary>A mark over a soldier that turns to the player and goes out with his life.</summary>
public sealed class EnemyCavas : Component
{
    public SceneObject? image;
    private Actor? actor;

    protected override void OnCreated() => actor = GetInParents<Actor>(includeInactive: true);

    protected override void OnLateFrame()
    {
        if (!actor || !image)
            return;
        image.SetActive(actor.health > 0);
        if (FpsActorController.instance)
            Transform.LookAt(FpsActorController.instance.Transform.Position);
    }
}
