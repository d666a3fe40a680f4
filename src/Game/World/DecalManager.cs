/*
 * Takes requests for surface marks through static methods that hold no state and have empty
 * bodies, so calling them changes nothing.
 */
namespace Game;

/// <summary>Marks on surfaces: bullet holes, blood.</summary>
public static class DecalManager
{
    /// <summary>
    /// BloodParticle passes BloodBlue for team 0 and BloodRed for every other team number.
    /// </summary>
    public enum DecalType { Impact, BloodBlue, BloodRed }

    public static void AddDecal(Vector3 point, Vector3 normal, float size, DecalType type) { }
    public static void CreateBloodDrop(Vector3 point, Vector3 baseVelocity, int team) { }
    public static void ResetDecals() { }
    public static void SetBloodDecalColor(int team, Color color) { }
}
