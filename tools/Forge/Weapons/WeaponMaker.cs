using Forge.Models;
using Forge.Soldiers;

namespace Forge.Weapons;

/// <summary>
/// Makes the weapons with the arms that work them and the rules for their animations, and the arms of each side by themselves.
/// </summary>
public sealed class WeaponMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models", "tools/Forge/Soldiers"];

    public override void Make(string folder)
    {
        Parallel.ForEach(Armoury.All, gun =>
        {
            var held = gun.Build();
            Write(gun.Name, Uniform.All[0], [held], new Handling(gun, held).Clips);
            WriteRules(gun);
        });
        ModelWriter.Write(Path.Combine(folder, "models/telescope.glb"), Telescope.Build());
        ModelWriter.Write(Path.Combine(folder, "models/telescope-wide.glb"), Telescope.BuildWide());
        ModelWriter.Write(Path.Combine(folder, "models/laser.glb"), new Piece("laser").With(
            new Piece("beam", Models.Shapes.Box(0.0035f, 0.0035f, 1, Palette.RedLight).Move(0, 0, 0.5f).Material("laser")), new Piece("dot", Models.Shapes.Ball(0.014f, Palette.RedLight, 0).Material("laser"))));
        // A tube that lies about a barrel and glows with its heat. It is a metre long, backwards from the muzzle.
        ModelWriter.Write(Path.Combine(folder, "models/hot-barrel.glb"), new Piece("hot-barrel", Models.Shapes.LatheAhead(Palette.Gun, 8, (0.0137f, -1), (0.0137f, 0))));
        Write("arms-blue", Uniform.All[0], [], []);
        Write("arms-red", Uniform.All[3], [], []);

        // Weapons of a kind share the written rules; only their clips differ.
        void WriteRules(Gun gun)
        {
            var kind = gun.Loading switch
            {
                Loading.Shells => "shotgun", Loading.None => "grenade", Loading.Charge => "charge", Loading.Blade => "blade", _ => gun.IsPumped ? "marksman" : "rifle",
            };
            if (gun.Name == kind)
                return;
            Directory.CreateDirectory(Path.Combine(folder, "animators"));
            File.WriteAllText(Path.Combine(folder, $"animators/{gun.Name}.xml"), $"<animator from=\"animators/{kind}\" model=\"models/{gun.Name}.glb\"/>\n");
        }

        void Write(string name, Uniform uniform, Piece[] pieces, IEnumerable<AnimationClip> clips)
        {
            // All have one name, so that a template may replace one weapon by another.
            var model = new Piece("weapon").With(pieces).Shade(0.12f, 0.6f)
                .With(Arms.CreateNodes()).With(new Piece("arms", Arms.Build(uniform)) { IsSkinned = true });
            ModelWriter.Write(Path.Combine(folder, $"models/{name}.glb"), model, Arms.BindPose, clips);
        }
    }
}
