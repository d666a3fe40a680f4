/*
 * Fails the map below two capture points; clicking this problem does nothing.
 */
namespace Game;

public sealed class AtleastTwoCapturePoints : ValidationRule
{
    public override bool Validate(out ValidationResult result) => Check(Points.Length >= 2, "The level must contain at-least two capture points", null, out result);
}
