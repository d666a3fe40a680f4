namespace Game;

/// <summary>Who can use a node of a path: soldiers, cars or boats.</summary>
public enum WPathfindingNodeType { Infantry, Car, Boat }
