namespace Game;

/// <summary>Shapes the ground.</summary>
public sealed class TerrainHeightTool : AbstractTool, IShowTerrainSidebar
{
    public override bool IsSelectionChangeAllowed() => false;
}
