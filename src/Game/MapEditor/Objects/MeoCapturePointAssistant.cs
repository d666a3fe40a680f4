/*
 * Colours a capture point's flag by its owner and fits four circles to its ranges, each time the
 * point calls Show.
 */
namespace Game;

/// <summary>Shows the owner and the range of a capture point in the editor.</summary>
public sealed class MeoCapturePointAssistant : MeoAssistant
{
    public CircleRenderer? ceilingCircle, captureCircle, floorCircle, protectionCircle;
    public Renderer? flagRenderer;

    public void Show(MeoCapturePoint point)
    {
        if (flagRenderer)
            flagRenderer.Tint = ColorScheme.SignColor((int)point.owner);
        protectionCircle!.radius = point.protectRange;
        captureCircle!.radius = ceilingCircle!.radius = floorCircle!.radius = point.captureRange;
        // The capture circle's own height counts as zero: a ceiling of 20 and a floor of 5 put the
        // other circles 20 above and 5 below it.
        var middle = captureCircle.Transform.LocalPosition;
        ceilingCircle.Transform.LocalPosition = middle + Vector3.UnitY * point.captureCeiling;
        floorCircle.Transform.LocalPosition = middle - Vector3.UnitY * point.captureFloor;
    }
}
