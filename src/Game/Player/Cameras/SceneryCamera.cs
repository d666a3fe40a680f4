/*
 * Draws nothing but a plain colour from creation until StartRendering gives the camera back its
 * culling mask and the sky. The static members reach the camera through instance, and do nothing
 * or answer false while there is none.
 */
namespace Game;

/// <summary>The camera that shows a level before the player spawns. The screen stays dark until the match is ready.</summary>
public sealed class SceneryCamera : Component
{
    public static SceneryCamera? instance;

    private Camera? camera;
    private int cullingMask;

    /// <summary>
    /// Tests only whether the camera is enabled, so it can be true while the screen is still dark.
    /// </summary>
    public static bool IsRendering => instance && instance.camera && instance.camera.Enabled;

    protected override void OnCreated()
    {
        instance = this;
        camera = Get<Camera>();
        Object.Tag = "MainCamera";
        if (Get<AudioListener>() is { IsAlive: true } ears)
            ears.Enabled = false;
        if (!camera)
            return;
        cullingMask = camera.CullingMask;
        (camera.CullingMask, camera.Clear) = (0, ClearMode.Color);
    }

    public static void StartRendering()
    {
        if (!instance || !instance.camera)
            return;
        (instance.camera.CullingMask, instance.camera.Clear) = (instance.cullingMask, ClearMode.Sky);
        instance.camera.Enabled = true;
    }

    public static void StopRendering()
    {
        if (instance && instance.camera)
            instance.camera.Enabled = false;
    }
}
