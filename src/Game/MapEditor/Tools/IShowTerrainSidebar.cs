namespace Game;

/// <summary>Beside this tool its brushes are shown.</summary>
public interface IShowTerrainSidebar;
