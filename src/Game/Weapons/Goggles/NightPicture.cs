namespace Game;

/// <summary>Makes every camera see as if through night-vision goggles, while a pair of them is switched on.</summary>
public sealed class NightPicture : Component
{
    private const float SPEED = 5;

    private float strength;

    protected override void OnCreated() => Scenes.SceneLoaded += TakeOff;
    protected override void OnDestroyed() => Scenes.SceneLoaded -= TakeOff;

    /// <summary>Takes the goggles off in each new scene: otherwise the menu would be green after a match by night.</summary>
    private static void TakeOff(Scene scene, LoadMode mode)
    {
        if (mode != LoadMode.Additive)
            NightVision.TakeOff();
    }

    protected override void OnLateFrame()
    {
        strength = Maths.MoveTowards(strength, NightVision.isEnabled ? 1 : 0, SPEED * Clock.UnscaledFrameTime);
        // Also when the goggles are off: a camera that comes on again may have been off since before.
        for (var i = 0; i < Camera.All.Count; i++)
            if ((strength > 0 ? PostEffects.OfView(Camera.All[i]) : Camera.All[i].Get<PostEffects>()) is { IsAlive: true } effects)
                effects.NightVision = strength;
    }
}
