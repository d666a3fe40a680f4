namespace Game;

/// <summary>Who can stand on a node of the paths.</summary>
public enum WPathfindingNodeType { Infantry, Car, Boat }
