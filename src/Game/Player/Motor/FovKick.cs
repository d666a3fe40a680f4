/*
 * Up and Down are routines that move the camera between the field of view stored by Setup and one
 * wider by fovIncrease, one curve sample per frame.
 */
namespace Game;

/// <summary>Widens the field of view while the player runs.</summary>
public sealed class FovKick
{
    public float fovIncrease = 3, timeToIncrease = 1, timeToDecrease = 1;
    public Curve increaseCurve = Curve.Through(new(0, 0), new(1, 1));
    [State] public Camera? camera;
    [State] public float originalFov;

    public void Setup(Camera seenBy) => (camera, originalFov) = (seenBy, seenBy.FieldOfView);

    /// <summary>
    /// The starting time comes from the current view, so a routine that interrupts the other
    /// doesn't begin at an end: 1.5 of 3 degrees gives 0.5.
    /// </summary>
    private float Progress => MathF.Abs((camera!.FieldOfView - originalFov) / fovIncrease);

    public IEnumerator<Wait> Up()
    {
        for (var t = Progress; t < timeToIncrease; t += Clock.FrameTime)
        {
            camera!.FieldOfView = originalFov + fovIncrease * increaseCurve.At(t / timeToIncrease);
            yield return Wait.EndOfFrame;
        }
    }

    public IEnumerator<Wait> Down()
    {
        for (var t = Progress; t > 0; t -= Clock.FrameTime)
        {
            camera!.FieldOfView = originalFov + fovIncrease * increaseCurve.At(t / timeToDecrease);
            yield return Wait.EndOfFrame;
        }
        // The loop's last sample lies above zero, so the remainder is removed here.
        camera!.FieldOfView = originalFov;
    }
}
