namespace Game;

/// <summary>Paints the ground.</summary>
public sealed class TerrainAlphaTool : AbstractTool, IShowTerrainSidebar
{
    public override bool IsSelectionChangeAllowed() => false;
}
