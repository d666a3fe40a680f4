namespace Game;

/// <summary>A rocket that follows the line of its launcher's muzzle.</summary>
public class WireGuidedMissile : Rocket;
