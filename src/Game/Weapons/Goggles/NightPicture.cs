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
        var goal = NightVision.isEnabled ? 1 : 0;
        if (strength == 0 && goal == 0)
            return;
        strength = Maths.MoveTowards(strength, goal, SPEED * Clock.UnscaledFrameTime);
        for (var i = 0; i < Camera.All.Count; i++)
            if (PostEffects.OfView(Camera.All[i]) is { IsAlive: true } effects)
                effects.NightVision = strength;
    }
}
