/*
 * Fills the lighting part of one picture's shader constants from the scene's settings. Fill works
 * in a fixed order, because later steps read what earlier ones have written: the air needs the
 * sun's height, and a camera under water also needs the sun's colour and the ambient light. The
 * caller must have set the eye position before. Lamps come last, ranked in a static list that is
 * shared by all calls and emptied after each.
 */
namespace Engine;

/// <summary>
/// Converts the scene's sunlight, lamps, fog and sky into constants for the shaders. Colours in the scene are sRGB, those for shaders linear.
/// </summary>
internal static class FrameLight
{
    private const float sunStrength = 2.15f, ambientStrength = 1.02f, lampStrength = 3;
    private static readonly (Light Light, float Weight)[] lamps = new (Light, float)[FrameConstants.MaxLamps];

    public static void Fill(ref FrameConstants constants, Picture picture)
    {
        var sun = RenderSettings.Sun;
        // A sun that shares no layer with the camera counts as no sun. The constants then get a
        // direction straight up, no shadow strength and black light.
        if (sun != null && (sun.CullingMask & picture.Camera.CullingMask) == 0)
            sun = null;
        constants.Sun = sun != null ? new Vector4(-sun.Transform.Forward, sun.ShadowStrength) : new Vector4(0, 1, 0, 0);
        constants.SunColor = sun != null ? Linear(sun.Color) * sun.Intensity * sunStrength : default;
        picture.Shadows.Place(picture.Camera, picture.View, sun, ref constants);
        FillAmbient(ref constants);
        FillAir(ref constants);
        FillLamps(ref constants, picture);
    }

    /// <summary>
    /// Undoes the sRGB curve for each colour channel, straight near black and a power above that,
    /// and leaves alpha as it is. A channel of 0.5 becomes about 0.214.
    /// </summary>
    public static Vector4 Linear(Color c)
    {
        return new Vector4(One(c.R), One(c.G), One(c.B), c.A);

        static float One(float v) => v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f);
    }

    private static void FillAmbient(ref FrameConstants constants)
    {
        var strength = ambientStrength * RenderSettings.AmbientIntensity;
        var above = Linear(RenderSettings.AmbientSky) * strength;
        constants.LightAbove = above;
        constants.LightAround = RenderSettings.AmbientMode == AmbientMode.ThreeColors ? Linear(RenderSettings.AmbientEquator) * strength : above;
        constants.LightBelow = RenderSettings.AmbientMode switch
        {
            AmbientMode.ThreeColors => Linear(RenderSettings.AmbientGround) * strength,
            AmbientMode.Sky => above * 0.6f,
            _ => above,
        };
    }

    /// <summary>
    /// How much of the fog's density is drawn. The full density decides how far soldiers see; drawn in full, it would make everything beyond the
    /// middle distance too pale.
    /// </summary>
    private const float drawnHaze = 0.56f;

    private static void FillAir(ref FrameConstants constants)
    {
        var fog = Linear(RenderSettings.FogColor);
        constants.Fog = fog with { W = RenderSettings.Fog ? RenderSettings.FogDensity * drawnHaze : 0 };
        var sky = RenderSettings.Sky;
        var exposure = sky.GetFloat("_Exposure") / 1.3f;
        var thickness = Math.Clamp(sky.GetFloat("_AtmosphereThickness"), 0, 5);
        // Thick air scatters away the blue: the top of the sky turns from deep blue over pale to rust.
        var blue = Vector4.Lerp(new Vector4(0.05f, 0.15f, 0.42f, 0), new Vector4(0.10f, 0.26f, 0.56f, 0), Math.Min(thickness, 1));
        // Rust begins to mix in above a thickness of 1 and replaces the blue entirely from 4 on;
        // 2.5 is halfway.
        blue = Vector4.Lerp(blue, new Vector4(0.40f, 0.24f, 0.14f, 0), Math.Clamp((thickness - 1) / 3, 0, 1));
        var height = constants.Sun.Y;
        // A tint of 0.5 is about 0.214 in linear light, so the division lets a middle grey leave
        // the blue unchanged. The sky has full strength once the sun's height passes about 0.41
        // and never falls below 0.15 of it. Without a sun the height is 1, which also gives full
        // strength.
        var top = blue * Linear(sky.GetColor("_SkyTint")) * (exposure / 0.214f) * Math.Clamp(0.35f + height * 1.6f, 0.15f, 1);
        var brightness = Vector4.Dot(top, new Vector4(0.3f, 0.5f, 0.2f, 0));
        constants.SkyTop = top with { W = sky.GetFloat("_SunSize") * 0.7f };
        constants.SkyGround = Linear(sky.GetColor("_GroundColor")) * exposure * Math.Clamp(brightness * 6, 0, 1);
        // Must follow the line above, which writes W as well. The value is 0 from a brightness of
        // about 0.056 upwards and rises to 1 as the sky turns black.
        constants.SkyGround.W = Math.Clamp(1 - brightness * 18, 0, 1);
        constants.FogShape = new Vector4(RenderSettings.FogHeight, Math.Max(RenderSettings.FogFalloff, 1e-5f), RenderSettings.FogStart, 1);
        // Comes after the fog and the sky, because Dive overwrites both.
        if (WaterSurface.Above(new Vector3(constants.Eye.X, constants.Eye.Y, constants.Eye.Z)) is { IsAlive: true } water)
            Dive(ref constants, water.Look);
        constants.Wind = new Vector4(RenderSettings.Wind, RenderSettings.WindTurbulence);
    }

    /// <summary>Sets the fog for a camera under water: thick, and with the colour of the water.</summary>
    private static void Dive(ref FrameConstants constants, Material water)
    {
        // A sun below the horizon adds nothing; without the limit it would take light away.
        var light = constants.LightAbove + constants.SunColor * Math.Max(constants.Sun.Y, 0) * 0.5f;
        constants.Fog = Linear(Color.Lerp(water.GetColor("_DeepColor"), water.GetColor("_ShallowColor"), 0.3f)) * light;
        // The limit keeps the density at 4.5 or less, even for a clearness of zero. The scene's
        // own fog switch has no effect here.
        constants.Fog.W = 0.45f / Math.Max(water.GetFloat("_Clearness"), 0.1f);
        constants.FogShape = new Vector4(0, 1e-5f, 0, 0.2f);
        constants.SkyTop = constants.Fog with { W = 0 };
        constants.SkyGround = (constants.Fog * 0.5f) with { W = 0 };
    }

    /// <summary>Chooses the lamps that matter most for this picture. If there are too many, the weakest are left out.</summary>
    private static void FillLamps(ref FrameConstants constants, Picture picture)
    {
        ref readonly var view = ref picture.View;
        // Must come before Find below: it creates the texture that Find uploads to, and forgets
        // lamps that no longer exist.
        picture.LampWalls.Bind();
        var count = 0;
        foreach (var light in Light.Active)
        {
            if (light.Type == LightType.Sun || light.Intensity <= 0 || light.Range <= 0)
                continue;
            var at = light.Transform.Position;
            if (!view.Sees(new Vector4(at, light.Range)))
                continue;
            var weight = light.Intensity * light.Range / (1 + Vector3.Distance(at, view.Eye));
            // Keeps the list sorted from strong to weak by insertion. The search starts at the
            // weak end, and a lamp of equal weight stays behind those already there.
            var place = count;
            while (place > 0 && lamps[place - 1].Weight < weight)
                place--;
            if (place == lamps.Length)
                continue;
            // In a full list of 32, a lamp for place 30 moves the old 30 to 31, and the old 31
            // drops out.
            count = Math.Min(count + 1, lamps.Length);
            Array.Copy(lamps, place, lamps, place + 1, count - 1 - place);
            lamps[place] = (light, weight);
        }
        constants.Screen.Z = count;
        for (var i = 0; i < count; i++)
        {
            var light = lamps[i].Light;
            // These are cosines of angles from the lamp's axis. A spot of 60 degrees gets an inner
            // edge at 24 degrees and an outer one at 30. Other lamps get −2, which is below any
            // cosine, so no direction lies outside.
            var inner = MathF.Cos(light.SpotAngle * 0.4f * Maths.DegreesToRadians);
            var outer = light.Type == LightType.Spot ? MathF.Cos(light.SpotAngle * 0.5f * Maths.DegreesToRadians) : -2;
            constants.Lamps[i] = new FrameConstants.Lamp
            {
                Place = new Vector4(light.Transform.Position, light.Range),
                Color = (Linear(light.Color) * light.Intensity * lampStrength) with { W = inner },
                Direction = new Vector4(light.Transform.Forward, outer),
            };
            constants.LampLayers[i] = light.CullingMask;
            // Find may cast rays from a budget for the whole frame, so the strongest lamps, which
            // come first, are measured first.
            constants.LampWalls[i] = picture.LampWalls.Find(light);
        }
        // The static list would otherwise keep lamps of an old level in memory.
        Array.Clear(lamps);
    }
}
