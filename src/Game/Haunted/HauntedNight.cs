namespace Game;

/// <summary>A night that is not right: it takes the place of the level's own day and night for the whole match.</summary>
public sealed class HauntedNight : Component
{
    /// <summary>The mist lies in the valleys: above the lowest point of the battle it thins out by this share with each metre.</summary>
    public float mistFalloff = 0.02f;
    /// <summary>Banks of it drift over the ground around whoever looks.</summary>
    public Transform? mist;

    protected override void OnCreated()
    {
        if (Scenes.Find<HauntedNight>() != this)
        {
            Object.Destroy();       // the mode has brought one already
            return;
        }
        if (TimeOfDay.instance)
            TimeOfDay.instance.Object.SetActive(false);
        TimeOfDay.instance = null;      // from now on nobody changes this night
        RenderSettings.AmbientMode = AmbientMode.ThreeColors;
        TimeOfDay.ApplyAtmosphere(GameManager.instance.halloweenAtmosphere);
        RenderSettings.FogStart = 4;
        RenderSettings.FogFalloff = mistFalloff;
        RenderSettings.FogHeight = Scenes.FindAll<SpawnPoint>().Select(point => point.Transform.Position.Y).DefaultIfEmpty().Min();
    }

    protected override void OnLateFrame()
    {
        var camera = GameManager.GetMainCamera();
        if (mist && camera && Physics.Raycast(camera.Transform.Position, -Vector3.UnitY, out var ground, 60, Masks.Ground))
            mist.Position = ground.Point;
    }
}
