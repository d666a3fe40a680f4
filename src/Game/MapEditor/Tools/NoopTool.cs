namespace Game;

/// <summary>The tool that only selects things and changes nothing.</summary>
public sealed class NoopTool : AbstractTool, IShowPropertiesSidebarUI;
