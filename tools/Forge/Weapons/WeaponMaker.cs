using Forge.Models;
using Forge.Soldiers;

namespace Forge.Weapons;

/// <summary>Makes the weapons with the arms that work them, and the arms of each side alone.</summary>
public sealed class WeaponMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models", "tools/Forge/Soldiers"];

    public override void Make(string folder)
    {
        Parallel.ForEach(Armoury.All, gun =>
        {
            var held = gun.Build();
            Write(gun.Name, Uniform.All[0], [held], new Handling(gun, held).Clips);
        });
        ModelWriter.Write(Path.Combine(folder, "models/telescope.glb"), Telescope.Build());
        Write("arms-blue", Uniform.All[0], [], []);
        Write("arms-red", Uniform.All[3], [], []);

        void Write(string name, Uniform uniform, Piece[] pieces, IEnumerable<AnimationClip> clips)
        {
            var model = new Piece(name).With(pieces).Shade(0.12f, 0.6f)
                .With(Arms.CreateNodes()).With(new Piece("arms", Arms.Build(uniform)) { IsSkinned = true });
            ModelWriter.Write(Path.Combine(folder, $"models/{name}.glb"), model, Arms.BindPose, clips);
        }
    }
}
