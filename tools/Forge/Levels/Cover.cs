namespace Forge.Levels;

/// <summary>What the ground is covered with, in the order of the terrain's layers; grass grows on the first three.</summary>
public enum Cover { Grass, Meadow, Forest, Earth, Field, Gravel, Sand, Rock, Cliff, Asphalt, Concrete }

/// <summary>The covers of a landscape by their names.</summary>
public static class Covers
{
    public static readonly int Count = Enum.GetValues<Cover>().Length;

    public static void Paint(this Landscape land, Cover with, float x, float z, float reach, Func<float, float, float> weight) => land.Paint((int)with, x, z, reach, weight);

    /// <summary>How much of a place is covered with what feet, wheels and men have made of it.</summary>
    public static float PavedAt(this Landscape land, float x, float z)
    {
        var cell = land.CellAt(x, z);
        return land.CoverOf((int)Cover.Concrete)[cell] + land.CoverOf((int)Cover.Asphalt)[cell] + land.CoverOf((int)Cover.Gravel)[cell] + land.CoverOf((int)Cover.Earth)[cell];
    }
}
