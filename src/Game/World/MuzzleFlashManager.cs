namespace Game;

/// <summary>The one light that all muzzle flashes share.</summary>
public static class MuzzleFlashManager
{
    public static void RegisterMuzzleFlash(Vector3 position, Actor? source, bool isMountedWeapon) { }
    public static void RegisterLightFlash(Vector3 position, float distance, bool isPlayerSource, float range) { }
    /// <summary>Takes over the player's choice of how bright flashes are.</summary>
    public static void UpdateIntensity() { }
}
