/*
 * Passes if at least one capture point is owned by blue, so a map without points fails.
 */
namespace Game;

public sealed class BlueCapturePoint : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(Array.Exists(Points, point => point.owner == SpawnPoint.Team.Blue), "A capture point must belong to the blue team", null, out result);
}
