using Forge.Models;

namespace Forge.Soldiers;

/// <summary>Makes the soldiers' bodies, and all their movements in one file that every body shares.</summary>
public sealed class SoldierMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        Parallel.ForEach(Uniform.All, uniform =>
        {
            var pieces = new List<Piece>();
            for (var detail = 0; detail < 3; detail++)
                pieces.Add(new Piece(detail == 0 ? "body" : $"body-lod{detail}", new Body(uniform, detail).Build()) { IsSkinned = true });
            var model = new Piece("soldier").With([Skeleton.AddColliders(Skeleton.CreateNodes()), .. pieces]).Shade(0.35f, 0.6f);
            ModelWriter.Write(Path.Combine(folder, $"models/{uniform.Name}.glb"), model, Skeleton.BindPose);
        });
        Parallel.ForEach(Uniform.All.GroupBy(uniform => uniform.Coat ? "soldier-red" : "soldier-blue"), side =>
        {
            var bodies = Enumerable.Range(0, 3).Select(detail => new Piece(detail == 0 ? "body" : $"body-lod{detail}", Wardrobe.Merge([.. side.Select(uniform => Shaded(uniform, detail))])) { IsSkinned = true });
            ModelWriter.Write(Path.Combine(folder, $"models/{side.Key}.glb"), new Piece("soldier").With([Skeleton.AddColliders(Skeleton.CreateNodes()), .. bodies]), Skeleton.BindPose);
        });
        foreach (var uniform in new[] { Uniform.All[0], Uniform.All[3] })
        {
            // The kicking leg has the eye as its origin, like everything that the player sees of himself.
            var side = uniform.Coat ? "red" : "blue";
            ModelWriter.Write(Path.Combine(folder, $"models/portrait-{side}.glb"), new Portrait(uniform).Build(), Skeleton.BindPose);
            var bones = Skeleton.CreateNodes();
            var leg = new Piece("kick-leg")
                .With(new Piece("below the eye") { Position = -Actions.Eye }.With(bones),
                    new Piece("leg", new Body(uniform, 0).BuildKickLeg()) { IsSkinned = true });
            ModelWriter.Write(Path.Combine(folder, $"models/kick-leg-{side}.glb"), leg, Skeleton.BindPose, [Actions.Kick().Bake()]);
        }
        ModelWriter.Write(Path.Combine(folder, "models/soldier-moves.glb"), Skeleton.CreateNodes(),
            clips: Moves.All.AsParallel().AsOrdered().Select(move => move.Bake()));
    }

    /// <summary>Builds and shades each body by itself: the clothes of one must throw no shade on those of another.</summary>
    private static Solid Shaded(Uniform uniform, int detail)
    {
        var body = new Body(uniform, detail).Build();
        new Piece("body", body).Shade(0.35f, 0.6f);
        return body;
    }
}
