using Forge.Models;

namespace Forge.Vehicles;

/// <summary>
/// What fire leaves of a vehicle: its hull, dented and burnt, as "hull", and the parts that fly off as "loose-…", each solid by itself. What
/// drove stands on its rims, which need a collider now that no wheel carries them.
/// </summary>
public static class Wrecks
{
    private const float dents = 0.07f, rims = 0.5f;

    public static IEnumerable<Piece> All => Cars.All.Select(car => Of(car, standsOnRims: true)).Concat(Boats.All.Select(boat => Of(boat, standsOnRims: false)));

    private static Piece Of(Piece vehicle, bool standsOnRims)
    {
        var hull = Burn(vehicle.Whole(piece => !ComesOff(piece)));
        var wreck = new Piece(vehicle.Name + "-wreck").With(new Piece("hull", hull));
        if (standsOnRims)
            wreck.WithBox(new Vector3(0, rims / 2, 0), hull.Bounds.Size with { Y = rims - 0.1f });
        foreach (var part in vehicle.All.Where(ComesOff))
        {
            var shape = Burn(part.Whole(_ => true));
            wreck.With(new Piece("loose-" + part.Name, shape).At(vehicle.PlaceOf(part)).WithBox(shape));
        }
        return wreck;
    }

    private static bool ComesOff(Piece piece) => piece.Name is "turret" or "engine" or "rim-front-left" or "rim-back-right";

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
