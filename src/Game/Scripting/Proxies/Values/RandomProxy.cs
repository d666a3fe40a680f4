namespace Game;

/// <summary>Random numbers, from the generator that the whole game uses.</summary>
[Proxy("Random", isMaths: true)]
public static class RandomProxy
{
    /// <summary>A number from 0 to 1, both included.</summary>
    public static float value => Dice.Game.Value;

    public static Vector2 insideUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Dice.Game.Range(0, MathF.Tau));
            return new Vector2(cos, sin) * MathF.Sqrt(Dice.Game.Value);
        }
    }

    public static Vector3 insideUnitSphere => Dice.Game.InsideSphere;
    public static Vector3 onUnitSphere => Dice.Game.OnSphere;
    public static Quaternion rotation => rotationUniform;

    /// <summary>A random rotation; all are equally likely.</summary>
    public static Quaternion rotationUniform => Quaternion.Normalize(Maths.Look(Dice.Game.OnSphere) * Maths.FromAngles(0, 0, Dice.Game.Range(0f, 360f)));

    /// <summary>If both numbers are whole, a whole number from the first one to below the second; else any number between them.</summary>
    public static int Range(int min, int max) => Dice.Game.Range(min, max);
    public static float Range(float min, float max) => Dice.Game.Range(min, max);

    /// <summary>Restarts the generator with this seed. The same seed gives the whole game the same random numbers, until the next scene.</summary>
    public static void InitState(int seed) => Dice.SeedScene(seed);

    public static Color ColorHSV(float hueMin = 0, float hueMax = 1, float saturationMin = 0, float saturationMax = 1, float valueMin = 0, float valueMax = 1, float alphaMin = 1, float alphaMax = 1)
    {
        var (hue, saturation, brightness) = (Between(hueMin, hueMax), Between(saturationMin, saturationMax), Between(valueMin, valueMax));
        return ColorProxy.HSVToRGB(hue, saturation, brightness).WithAlpha(Between(alphaMin, alphaMax));

        static float Between(float min, float max) => MathfProxy.Lerp(min, max, value);
    }
}
