namespace Game;

/// <summary>Only chooses things.</summary>
public sealed class NoopTool : AbstractTool, IShowPropertiesSidebarUI;
