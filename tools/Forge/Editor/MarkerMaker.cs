using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Editor;

/// <summary>Things that only the author of a map sees: where soldiers appear, where a camera, a light or a sound is.</summary>
public sealed class MarkerMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        foreach (var (name, shape) in new[] { ("soldier", Soldier()), ("camera", FilmCamera()), ("light", Bulb()), ("sound", Speaker()), ("missing", Missing()), ("box", Box(1, 1, 1, Palette.White)) })
            ModelWriter.Write(Path.Combine(folder, $"models/editor/{name}.glb"), new Piece(name, shape));
    }

    /// <summary>A place for soldiers: a shape of a man's height, and an arrow for where he looks.</summary>
    private static Solid Soldier() => new(
        Lathe(Palette.Yellow, 8, (0, 0), (0.3f, 0.02f), (0.22f, 0.9f), (0.32f, 1.3f), (0.12f, 1.45f), (0, 1.46f)), Ball(0.17f, Palette.Yellow).Move(0, 1.65f, 0),
        Plate(0.06f, Palette.Coal, 0, (0.4f, -0.25f), (0.75f, 0), (0.4f, 0.25f)).Turn(0, 0, 90).Move(0, 0.1f, 0));

    /// <summary>A camera for films. All of it lies behind the place that it films from, or it would be in its own picture.</summary>
    private static Solid FilmCamera() => new Solid(
        Box(0.9f, 1.1f, 1.8f, Palette.Slate, 0.06f), LatheAhead(Palette.Coal, 10, (0, 0.9f), (0.28f, 0.9f), (0.42f, 1.5f), (0, 1.5f)),
        Lathe(Palette.Yellow, 10, (0, -0.12f), (0.42f, -0.12f), (0.42f, 0.12f), (0, 0.12f)).Turn(0, 0, 90).Move(0, 0.95f, -0.4f),
        Lathe(Palette.Yellow, 10, (0, -0.12f), (0.42f, -0.12f), (0.42f, 0.12f), (0, 0.12f)).Turn(0, 0, 90).Move(0, 0.95f, 0.45f)).Move(0, 0, -1.5f);

    private static Solid Bulb() => new(Ball(0.32f, Palette.Lamp, 2).Move(0, 0.1f, 0), Lathe(Palette.Steel, 8, (0, -0.45f), (0.13f, -0.42f), (0.17f, -0.16f), (0, -0.15f)));

    private static Solid Speaker() => new(
        Box(0.6f, 0.9f, 0.45f, Palette.Slate, 0.04f), LatheAhead(Palette.Yellow, 10, (0, 0.22f), (0.22f, 0.22f), (0.22f, 0.27f), (0, 0.24f)).Move(0, -0.16f, 0),
        LatheAhead(Palette.Yellow, 10, (0, 0.22f), (0.1f, 0.22f), (0.1f, 0.27f), (0, 0.24f)).Move(0, 0.25f, 0));

    /// <summary>Stands for a thing that the map lacks: a red box with black bands, for nothing in a landscape looks like that.</summary>
    private static Solid Missing() => new(Box(1.5f, 1.5f, 1.5f, Palette.RedLight, 0.05f).Move(0, 0.75f, 0),
        Box(1.56f, 0.25f, 1.56f, Palette.Black).Move(0, 0.4f, 0), Box(1.56f, 0.25f, 1.56f, Palette.Black).Move(0, 1.1f, 0));
}
