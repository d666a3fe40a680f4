namespace Game;

/// <summary>Marks a tool beside which the brushes are shown.</summary>
public interface IShowTerrainSidebar;
