namespace Game;

/// <summary>Glasses that see by night; worn beside the weapons.</summary>
public sealed class NightVision : ToggleableItem;
