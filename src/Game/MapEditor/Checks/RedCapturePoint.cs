/*
 * Passes if at least one capture point is owned by red, so a map without points fails.
 */
namespace Game;

public sealed class RedCapturePoint : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(Array.Exists(Points, point => point.owner == SpawnPoint.Team.Red), "A capture point must belong to the red team", null, out result);
}
