namespace Forge.Levels;

/// <summary>What the ground is covered with, in the order of the terrain's layers; grass grows on the first three.</summary>
public enum Cover { Grass, Meadow, Forest, Earth, Field, Gravel, Sand, Rock, Cliff, Asphalt, Concrete }

/// <summary>Gives the covers of a landscape by their names.</summary>
public static class Covers
{
    public static readonly int Count = Enum.GetValues<Cover>().Length;

    public static void Paint(this Landscape land, Cover with, float x, float z, float reach, Func<float, float, float> weight) => land.Paint((int)with, x, z, reach, weight);

    /// <summary>Share of a place, 0 to 1, that feet, wheels and men have changed: earth, gravel, asphalt and the like.</summary>
    public static float PavedAt(this Landscape land, float x, float z)
    {
        var cell = land.CellAt(x, z);
        return land.CoverOf((int)Cover.Concrete)[cell] + land.CoverOf((int)Cover.Asphalt)[cell] + land.CoverOf((int)Cover.Gravel)[cell] + land.CoverOf((int)Cover.Earth)[cell];
    }
}
