namespace Game;

/// <summary>Makes a lifeless model of a weapon or vehicle: only what is seen stays, on the layer of the preview.</summary>
internal static class PreviewModel
{
    public static void Strip(SceneObject copy)
    {
        copy.SetLayerOfTree(GamePreview.PREVIEW_LAYER);
        StripTree(copy.Transform);
    }

    /// <summary>What is switched off is not seen and keeps all it has.</summary>
    private static void StripTree(Transform part)
    {
        if (!part.Object.IsActive)
            return;
        for (var i = part.Object.Components.Count - 1; i >= 0; i--)
            if (part.Object.Components[i] is var component and not (Transform or Renderer))
                Guard(component.DestroyNow);
        foreach (var child in part.Children)
            StripTree(child);
    }

    /// <summary>Parts of content packs may resist; the others go on.</summary>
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
