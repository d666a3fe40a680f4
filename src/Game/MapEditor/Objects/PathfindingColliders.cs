namespace Game;

/// <summary>The solid shape of an object in the map editor, as the search for paths uses it.</summary>
public sealed class PathfindingColliders : Component
{
    private static readonly Type[] kept = [typeof(Transform), .. SelectableObject.COLLIDER_TYPES];

    private SceneObject? container;

    public SceneObject CopyColliders(SceneObject source)
    {
        ClearColliders();
        container = Utils.Instantiate(source, Object, kept, destroyEmpty: true);
        container.Name = "Pathfinding colliders";
        container.Transform.ResetLocal();
        return container;
    }

    public void ClearColliders()
    {
        if (container)
            container.Destroy();
    }
}
