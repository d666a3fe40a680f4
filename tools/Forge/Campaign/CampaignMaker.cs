using Forge.Models;

namespace Forge.Campaign;

/// <summary>Makes the command room: the room itself, what stands in it, and all that lies on the table.</summary>
public sealed class CampaignMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models", Land.Source];

    public override void Make(string folder)
    {
        var land = new Land(Path.GetDirectoryName(folder)!);
        Piece[] all = [LandModels.Table(land), LandModels.WallMap(land), LandModels.Pin, .. Room.All, .. Furniture.All, .. Places.All, .. Tokens.All];
        Parallel.ForEach(all, piece => ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece));
    }
}
