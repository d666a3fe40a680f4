namespace Game;

/// <summary>
/// Renders the preview pictures of the things in the palette, one every two frames, in a light that is the same by day and by night.
/// </summary>
public sealed class AssetPreviewTextureRenderer : Component
{
    public const int PREVIEW_TEXTURE_DIMENSIONS = 128, PREVIEW_RENDER_LAYER = 30;
    private const float DISTANCE = 500, MARGIN = 1.1f, YAW = 30, PITCH = -25;

    public Camera? previewCamera;

    private Routine? runner;

    public void ProcessJobs(AssetBrowserUI browser)
    {
        if (runner is null or { IsDone: true })
            runner = Run(Render(browser));
    }

    private IEnumerator<Wait> Render(AssetBrowserUI browser)
    {
        while (browser.GetNextRenderJob() is { } job)
        {
            // At the end of a frame no other camera draws any more, so only this camera sees the thing.
            yield return Wait.EndOfFrame;
            try
            {
                Take(job);
            }
            catch (Exception failure)
            {
                Log.Error($"An exception occured while rendering asset preview textures\n{failure}");
            }
            yield return Wait.Frame;
        }
    }

    private void Take(RenderPrefabPreviewTextureJob job)
    {
        var thing = job.Instantiate();
        if (!thing)
            return;
        thing.Transform.SetPlace(Transform.Position, Maths.FromAngles(PITCH, 0, 0) * Maths.FromAngles(0, YAW, 0));
        thing.SetLayerOfTree(PREVIEW_RENDER_LAYER);
        if (thing.GetInChildren<ModelRenderer>())
        {
            var bounds = Utils.GetBounds(thing);
            previewCamera!.Transform.Position = bounds.Center - Vector3.UnitZ * DISTANCE;
            previewCamera.OrthographicSize = MARGIN * Math.Max(bounds.Extents.X, bounds.Extents.Y);
            job.SetPreview(Draw());
        }
        thing.DestroyNow();
    }

    private RenderTexture Draw()
    {
        var picture = new RenderTexture(PREVIEW_TEXTURE_DIMENSIONS, PREVIEW_TEXTURE_DIMENSIONS) { Name = "preview" };
        previewCamera!.Target = picture;
        previewCamera.Render();
        return picture;
    }
}
