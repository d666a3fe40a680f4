namespace Game;

/// <summary>Makes models of weapons and vehicles for previews in the menu. They look like the originals, but do nothing.</summary>
internal static class PreviewModel
{
    /// <summary>The soldiers' pose for empty hands and small things.</summary>
    private const int HANGING_ARMS = 3;

    public static SceneObject CopyVehicle(SceneObject template, SceneObject place, int team)
    {
        MaterialTarget[] painted = [];
        var copy = Copy(template, place, copy =>
        {
            var vehicle = copy.Get<Vehicle>();
            painted = vehicle ? vehicle.teamColorMaterials : [];
        });
        foreach (var target in painted)
            Guard(() => Paint(target.Get()!, ColorScheme.PaintColor(team)));
        return copy;
    }

    /// <summary>Gives a soldier in a preview a weapon to hold; null empties his hands.</summary>
    public static void Arm(Animator soldier, Transform hand, WeaponManager.WeaponEntry? entry)
    {
        Clear(hand);
        soldier.SetInteger("pose", HANGING_ARMS);
        if (entry?.prefab is not { IsAlive: true } prefab)
            return;
        Copy(prefab, hand.Object, copy =>
        {
            var weapon = copy.Get<Weapon>()!;
            weapon.CullFpsObjects();
            if (weapon.thirdPersonTransform is { IsAlive: true } seen)
                weapon.PutInHand(seen);
            soldier.SetInteger("pose", weapon.configuration.pose);
        });
    }

    public static void Clear(Transform place)
    {
        for (var i = place.Children.Count - 1; i >= 0; i--)
            place.Children[i].Object.DestroyNow();
    }

    /// <summary>
    /// Makes a copy that never comes to life: all that would register it, start its engine or use up random numbers
    /// of the battle is removed first.
    /// </summary>
    /// <param name="prepare">Gets the copy while it is still whole.</param>
    public static SceneObject Copy(SceneObject template, SceneObject place, Action<SceneObject> prepare)
    {
        var workshop = new SceneObject("Workshop", place);
        workshop.SetActive(false);
        var copy = template.Copy(workshop);
        copy.Transform.ResetLocal();
        prepare(copy);
        copy.SetLayerOfTree(GamePreview.PREVIEW_LAYER);
        StripTree(copy.Transform);
        copy.Transform.SetParent(place.Transform, keepPlace: false);
        workshop.DestroyNow();
        return copy;
    }

    /// <summary>
    /// Removes everything that is never visible, and also screens, because they would keep references to components that have been removed.
    /// </summary>
    private static void StripTree(Transform part)
    {
        for (var i = part.Object.Components.Count - 1; i >= 0; i--)
            if (part.Object.Components[i] is var component and not (Transform or Renderer))
                Guard(component.DestroyNow);
        for (var i = part.Children.Count - 1; i >= 0; i--)
            if (part.Children[i] is var child && (!child.Object.ActiveSelf || child.Object.Get<RectTransform>()))
                Guard(child.Object.DestroyNow);
            else
                StripTree(child);
    }

    /// <summary>Paints a part, and lets it glow with a fifth of its colour so that it is seen in the shade.</summary>
    private static void Paint(Material material, Color color)
    {
        material.SetKeyword("_EMISSION", true);
        material.Color = color;
        material.SetColor("_EmissionColor", Color.Lerp(color, Color.Black, 0.8f));
    }

    /// <summary>
    /// Runs one step of making a preview, and logs an error if it fails, as parts of content packs may do. The other steps go on.
    /// </summary>
    private static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Log.Failure("Preview", failure);
        }
    }
}
