namespace Game;

/// <summary>
/// A short film: the camera glides from one place to another while somebody speaks. Any key ends it; then the menu opens, or the campaign goes
/// on.
/// </summary>
public sealed class Cinematic : Component
{
    public Transform? camera, from, to;
    /// <summary>Seconds that the film takes.</summary>
    public float length = 30;
    private float time;

    protected override void OnFrame()
    {
        time += Clock.FrameTime;
        if (time >= length || time > 1 && Input.AnyKeyDown)
        {
            Enabled = false;
            GameManager.OnGameEnded();
            return;
        }
        var part = Maths.SmoothStep(0, 1, time / length);
        camera!.SetPlace(Vector3.Lerp(from!.Position, to!.Position, part), Quaternion.Slerp(from.Rotation, to.Rotation, part));
    }
}
