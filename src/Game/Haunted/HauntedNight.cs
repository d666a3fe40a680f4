namespace Game;

/// <summary>Gives the level the sky, the light and the mist of a haunted night. Day and night no longer change until the match is over.</summary>
public sealed class HauntedNight : Component
{
    /// <summary>
    /// How quickly mist thins out upwards, so that it lies in the valleys: the share that it loses with each metre above the lowest spawn point.
    /// </summary>
    public float mistFalloff = 0.02f;
    /// <summary>Banks of mist that drift over the ground around the camera.</summary>
    public Transform? mist;

    protected override void OnCreated()
    {
        if (Scenes.Find<HauntedNight>() != this)
        {
            Object.Destroy();       // there is one already, made by the mode
            return;
        }
        if (TimeOfDay.instance)
            TimeOfDay.instance.Object.SetActive(false);
        TimeOfDay.instance = null;      // so nothing changes the light any more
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
