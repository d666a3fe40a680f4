namespace Game;

/// <summary>
/// Photographs a weapon as a silhouette for the menus, and saves the picture as weapon_render.png. This takes two steps: the camera on the same
/// object takes a square picture, from which <c>pass2Camera</c> makes the final one.
/// </summary>
[ForAuthors("Weapons")]
public sealed class WeaponPhotoShoot : Component
{
    /// <summary>Whether to make the wide picture of a primary weapon.</summary>
    public bool large;
    public float sizeMultiplier = 1;
    public Camera? pass2Camera;
    /// <summary>The material that the whole weapon is painted with.</summary>
    public Material? material;
    public Renderer? pass2Quad;
    /// <summary>What is photographed when the scene holds no weapon.</summary>
    public SceneObject? fallbackTarget;

    protected override void OnStarted()
    {
        var weapon = Scenes.Find<Weapon>();
        var target = weapon ? weapon.Object : fallbackTarget;
        if (!target)
        {
            Log.Error("No weapon target");
            return;
        }
        target.Transform.Position = Vector3.Zero;
        HideArms(target);
        var square = TakeSquare(Get<Camera>()!, Paint(target));
        pass2Quad!.Material!.MainTexture = square;
        Save(pass2Camera!);
    }

    private static void HideArms(SceneObject target)
    {
        var arms = target.Transform.Find("Arms");
        var renderer = arms ? arms.Get<Renderer>() : null;
        if (renderer)
            renderer.Enabled = false;
    }

    /// <summary>Gives all parts of the weapon the same material, and returns the box that holds them and the weapon's origin.</summary>
    private Bounds Paint(SceneObject target)
    {
        var animator = target.GetInChildren<Animator>();
        if (animator)
            animator.Enabled = false;
        var extent = new Bounds(Vector3.Zero, Vector3.Zero);
        foreach (var renderer in target.GetAllInChildren<Renderer>())
        {
            if (!renderer.Enabled)
                continue;
            renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(_ => material!)];
            extent = extent.With(renderer.Bounds);
        }
        return extent;
    }

    private RenderTexture TakeSquare(Camera camera, Bounds extent)
    {
        camera.Transform.Position = extent.Center with { X = -10 };
        var half = extent.Extents.Z;
        Log.Info(half.ToString());
        camera.OrthographicSize = half + half * (5 - 5 * sizeMultiplier) + 0.1f;
        camera.Aspect = 1;
        camera.Target = new RenderTexture(2048, 2048);
        camera.Render();
        return (RenderTexture)camera.Target;
    }

    private void Save(Camera camera)
    {
        var picture = new RenderTexture(large ? 1760 : 840, 608);
        camera.OrthographicSize *= large ? 0.5f : 0.85f;
        camera.Target = picture;
        camera.Render();
        picture.ReadBack();
        Log.Info("Writing stream");
        PictureFile.Write(picture, "weapon_render.png");
        Log.Info("Done!");
    }
}
