namespace Game;

/// <summary>A short film: the camera glides from one place to another while texts come and go. Any key ends it; then the menu opens.</summary>
public sealed class Cinematic : Component
{
    public Transform? camera, from, to;
    /// <summary>Shown one after the other.</summary>
    public SceneObject[] texts = [];
    public float textTime = 5;
    private float time;

    protected override void OnStarted()
    {
        foreach (var text in texts)
            text.SetActive(false);
    }

    protected override void OnFrame()
    {
        time += Clock.FrameTime;
        var length = texts.Length * textTime;
        if (time >= length || time > 1 && Input.AnyKeyDown)
        {
            Enabled = false;
            GameManager.ReturnToMenu();
            return;
        }
        for (var i = 0; i < texts.Length; i++)
            texts[i].SetActive(i == (int)(time / textTime));
        var part = Maths.SmoothStep(0, 1, time / length);
        camera!.SetPlace(Vector3.Lerp(from!.Position, to!.Position, part), Quaternion.Slerp(from.Rotation, to.Rotation, part));
    }
}
