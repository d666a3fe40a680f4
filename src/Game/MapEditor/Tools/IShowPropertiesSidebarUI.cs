namespace Game;

/// <summary>Marks a tool beside which the settings of the chosen things are shown.</summary>
public interface IShowPropertiesSidebarUI;
