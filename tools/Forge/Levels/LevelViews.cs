using Game;

namespace Forge.Levels;

/// <summary>Draws small views of each level's land, for the pages that choose a level.</summary>
public sealed class LevelViews : Maker
{
    private static readonly Daylight noon = new(36, 318, "#ffeecb", 1.12f, "#83a0d2", "#928f8a", "#7d7053", "#a6c1d9", "#3f74b4");
    private static readonly Daylight evening = new(9, 250, "#ffa45c", 1.1f, "#6f74a0", "#8a6f66", "#4a3d36", "#dfa07c", "#5a6aa0");

    /// <summary>This maker needs the finished levels and models.</summary>
    public override int Round => 1;

    public override string[] AlsoReads => [.. new LevelMaker().AlsoReads, "tools/Forge/Models", "tools/Forge/Pictures", "tools/Forge/Scenery", "tools/Forge/Landmarks"];

    public override void Make(string folder)
    {
        var coast = new LevelView(folder, "coast");
        Write("map-coast", coast, new(104, 60, -166), 332, 7, noon);
        Write("map-sundown", coast, new(-226, 50, -176), 72, 2, evening);
        Write("map-woods", new LevelView(folder, "valley"), new(-147, 51, -8), 38, 5, noon with { Height = 34, From = 52, Sun = "#ffe7bf" });
        Write("map-ridge", new LevelView(folder, "ridge", mist: 152), new(-120, 218, -300), 30, 8, evening with { Height = 14, From = 110 });

        void Write(string name, LevelView level, Vector3 eye, float yaw, float pitch, Daylight light) =>
            PictureFile.Write(level.Draw(960, 540, eye, Maths.FromAngles(pitch, yaw, 0), light), Path.Combine(folder, $"textures/screens/{name}.png"));
    }
}

/// <summary>
/// The light of a view: height and direction of the sun, its colour and strength, and what the sky adds from above, from the sides and from
/// below.
/// </summary>
internal sealed record Daylight(float Height, float From, string Sun, float Strength, string Above, string Around, string Below, string Haze, string Sky);
