using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Vehicles;

/// <summary>
/// Burnt vehicles: the dented hull, as "hull", and the parts that fly off as "loose-…", each solid by itself. Land vehicles stand on their
/// rims, which need a collider now that no wheel carries them.
/// </summary>
public static class Wrecks
{
    private const float dents = 0.07f, rims = 0.5f;

    /// <summary>Where the tail of each aircraft breaks off, and how thick it is there.</summary>
    private static readonly Dictionary<string, (Vector3 Place, Vector2 Size)> tails = new()
    {
        ["helicopter-attack"] = (new(0, 1.7f, -2.6f), new(0.7f, 0.9f)), ["helicopter-transport"] = (new(0, 1.75f, -2.8f), new(1, 1.1f)),
        ["plane-attack"] = (new(0, 1.55f, -0.8f), new(0.8f, 1.1f)), ["plane-bomber"] = (new(0, 1.95f, -1.5f), new(1.1f, 1.4f)),
    };

    public static IEnumerable<Piece> All => Cars.All.Append(Walker.Model()).Select(car => Of(car, standsOnRims: true)).Concat(Boats.All.Select(boat => Of(boat, standsOnRims: false)))
        .Concat(Aircraft.All.Where(aircraft => tails.ContainsKey(aircraft.Name)).Select(Fallen));

    /// <summary>An aircraft that fell: without its gear, and with the tail broken off beside it.</summary>
    private static Piece Fallen(Piece aircraft)
    {
        var (place, size) = tails[aircraft.Name];
        var whole = aircraft.Whole(piece => !ComesOff(piece) && !piece.Name.StartsWith("gear-", StringComparison.Ordinal));
        bool IsTail(Face face) => face.Center.Z < place.Z - 0.1f;
        var (hull, tail) = (whole.Copy().Remove(IsTail), whole.Remove(face => !IsTail(face)));
        foreach (var half in new[] { hull, tail })
            half.Add(Box(size.X, size.Y, 0.1f, Palette.Coal).Move(place));
        Burn(tail.Move(-place));
        // The tail lies on its thick end and on its fins.
        var fins = tail.Copy().Remove(face => face.Center.Z > tail.Bounds.Min.Z * 0.6f);
        var wreck = new Piece(aircraft.Name + "-wreck").With(new Piece("hull", Burn(hull)),
            new Piece("loose-tail", tail).At(place).WithBox(new(0, 0, -0.3f), new(size, 0.6f)).WithBox(fins));
        foreach (var part in aircraft.All.Where(ComesOff))
            wreck.With(Loose(part.Name, Burn(part.Whole(_ => true)), aircraft.PlaceOf(part)));
        return wreck;
    }

    private static Piece Loose(string name, Solid shape, Vector3 place) => new Piece("loose-" + name, shape).At(place).WithBox(shape);

    private static Piece Of(Piece vehicle, bool standsOnRims)
    {
        var hull = Burn(vehicle.Whole(piece => !ComesOff(piece)));
        var wreck = new Piece(vehicle.Name + "-wreck").With(new Piece("hull", hull));
        if (standsOnRims)
            wreck.WithBox(new Vector3(0, rims / 2, 0), hull.Bounds.Size with { Y = rims - 0.1f });
        foreach (var part in vehicle.All.Where(ComesOff))
            wreck.With(Loose(part.Name, Burn(part.Whole(_ => true)), vehicle.PlaceOf(part)));
        return wreck;
    }

    private static bool ComesOff(Piece piece) => piece.Name is "turret" or "engine" or "rim-front-left" or "rim-back-right" or "rotor" or "tail-rotor" or "propeller" or "propeller-left" or "propeller-right";

    private static Solid Burn(Solid solid)
    {
        solid.Roughen(dents, 5);
        foreach (var face in solid.Faces)
        {
            face.Material = "palette";
            var at = face.Center * 3;
            face.Color = (MathF.Sin(at.X * 1.7f + at.Y) + MathF.Cos(at.Z * 1.3f - at.Y * 2)) switch
            {
                > 1.7f => Palette.Rust,
                > 1.1f => Palette.LeatherDark,
                > 0 => Palette.Coal,
                _ => Palette.Black,
            };
        }
        return solid;
    }
}
