/*
 * Checks what the hour of a match does to lights, sky, fog, colour grading and glowing materials.
 * LevelScene provides the time of day with its sun and moon, and ByNight has to come before
 * StartGame, which applies the hour. The air is read from the static RenderSettings, so tests
 * compare it with values noted earlier or with the atmosphere's own.
 */
namespace Game.Tests;

public sealed class TimeOfDayTests : LevelScene
{
    [Fact]
    public void A_match_has_its_sun_or_its_moon_and_the_air_to_it()
    {
        var day = RenderSettings.AmbientSky;
        time.StartGame();
        Assert.True(time.IsDay() && sun.IsActiveAndEnabled && !moon.IsActiveAndEnabled);
        Assert.Equal(day, RenderSettings.AmbientSky);

        // The same scene is started a second time, so the sun that the first start left on must go
        // out again.
        ByNight();
        time.StartGame();
        Assert.True(!time.IsDay() && moon.IsActiveAndEnabled && !sun.IsActiveAndEnabled);
        Assert.Equal(time.nightAtmosphere.fog, RenderSettings.FogColor);
        Assert.True(RenderSettings.AmbientSky.B > RenderSettings.AmbientSky.R * 1.5f);
        // What a match does to its sky must not stay in the shared one.
        Assert.NotSame(time.nightAtmosphere.skyboxMaterial, RenderSettings.Sky);
    }

    [Fact]
    public void A_level_without_a_moon_still_has_a_night()
    {
        // The moon is gone before the start, so StartGame has to manage without it and log
        // nothing.
        moon.Object.DestroyNow();
        ByNight();
        time.StartGame();
        Assert.Null(time.GetMoonlight());
        Assert.Equal(time.nightAtmosphere.fog, RenderSettings.FogColor);
        Assert.Empty(logged);
    }

    [Fact]
    public void Night_glasses_brighten_the_lights_that_the_match_began_with()
    {
        time.StartGame();
        var (air, density) = (RenderSettings.AmbientSky, RenderSettings.FogDensity);
        // This light comes after StartGame, so the glasses leave it at 1 while they raise the sun
        // from 1 to 2.2.
        var later = new SceneObject("flare").Add<Light>();
        time.ApplyNightvision();
        Assert.Equal((2.2f, 1f), (sun.Intensity, later.Intensity));
        // Ambient light ends at 0.9 * 2.1 = 1.89 times its value and fog at 0.8 times; the reset
        // must bring back the values noted above, not divide by rounded factors.
        Assert.Equal(air.R * 0.9f * 2.1f, RenderSettings.AmbientSky.R, 0.001f);
        Assert.Equal(density * 0.8f, RenderSettings.FogDensity, 0.0001f);
        time.ResetAtmosphere();
        Assert.Equal((1f, air, density), (sun.Intensity, RenderSettings.AmbientSky, RenderSettings.FogDensity));
    }

    [Fact]
    public void The_fog_of_a_script_that_begins_with_the_match_stays()
    {
        var probes = new SceneObject("probes");
        probes.Add(new ReflectionProber { normalProbe = new SceneObject("usual", probes).Add<ReflectionProbe>(), nightVisionProbe = new SceneObject("green", probes).Add<ReflectionProbe>() });
        time.StartGame();
        // The density is set after StartGame, as a script would do it. The prober wakes among the
        // same frames and must not apply the atmosphere again over it.
        RenderSettings.FogDensity = 0.05f;
        Play(0.1f);
        Assert.Equal(0.05f, RenderSettings.FogDensity);
    }

    [Fact]
    public void A_dark_mood_is_darker_and_paler_by_night()
    {
        var grading = new SceneObject("colours").Add(new LevelColorGrading { preset = LevelColorGrading.Preset.Dark });
        var night = grading.GetPresetData(isNight: true);
        Assert.Equal((-43f, 10f, -60f, 5f), (night.brightness, night.contrast, night.saturation, night.bloomIntensity));

        var camera = new SceneObject("camera").Add<Camera>();
        ByNight();
        time.StartGame();
        Play(1 / 30f);
        // No PostEffects was added here: the camera must have been given one, with the night's
        // brightness, within the frames just played.
        Assert.Equal(-43, camera.Get<PostEffects>()!.Grade.Brightness);
    }

    [Fact]
    public void Things_that_share_a_glow_share_its_night()
    {
        ByNight();
        var glow = new Material("lit", "sign");
        glow.SetColor("_EmissionColor", Color.White);
        var signs = new List<Renderer>();
        // Both signs use one material but ask for different factors. The first makes the darkened
        // copy, 1 * 0.5, and the second takes that copy as it is: neither 0.1 nor 0.05 comes out.
        foreach (var factor in new[] { 0.5f, 0.1f })
        {
            var sign = new SceneObject("sign");
            signs.Add(sign.Add(new ModelRenderer { SharedMaterials = [glow] }));
            sign.Add(new ChangeEmissionAtNight { targets = [new MaterialTarget { targetRenderer = signs[^1] }], multiplyEmissionColor = new Color(factor, factor, factor) });
        }
        Play(1 / 60f);
        Assert.Same(signs[0].SharedMaterial, signs[1].SharedMaterial);
        Assert.Equal(("sign night tweak", 0.5f), (signs[0].SharedMaterial!.Name, signs[0].SharedMaterial!.GetColor("_EmissionColor").R));
        // The material they began with must keep its full glow, since the change belongs to the
        // copy.
        Assert.Equal(1, glow.GetColor("_EmissionColor").R);
    }
}
