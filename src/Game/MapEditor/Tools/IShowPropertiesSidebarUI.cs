namespace Game;

/// <summary>Beside this tool the settings of the chosen things are shown.</summary>
public interface IShowPropertiesSidebarUI;
