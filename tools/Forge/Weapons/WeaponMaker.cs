using Forge.Models;

namespace Forge.Weapons;

/// <summary>Makes the weapons.</summary>
public sealed class WeaponMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models", "tools/Forge/Soldiers"];

    public override void Make(string folder) => Parallel.ForEach(Armoury.All, gun =>
    {
        var model = new Piece(gun.Name).With(gun.Build()).Shade(0.12f, 0.6f);
        ModelWriter.Write(Path.Combine(folder, $"models/{gun.Name}.glb"), model);
    });
}
