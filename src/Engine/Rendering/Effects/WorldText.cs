/*
 * Builds a child object with a world canvas and one text when the component is created, and copies
 * the properties into it through Write. A setter may run before that: Write then does nothing, and
 * the call at the end of OnCreated catches up.
 */
namespace Engine;

/// <summary>A label in the scene: a canvas with one text, which can keep facing the camera.</summary>
[Order(LateFrame = 1000)]
public sealed class WorldText : Component
{
    private const float emsInPixels = 48;
    private Text? label;

    public string Value { get; set { field = value; Write(); } } = "";
    public Color Color { get; set { field = value; Write(); } } = Color.White;
    /// <summary>Height of a line, in metres.</summary>
    public float Size { get; set { field = value; Write(); } } = 0.5f;
    public bool FacesCamera { get; set; } = true;

    protected override void OnCreated()
    {
        var board = new SceneObject("text", Object) { Layer = Object.Layer };
        RectTransform.Of(board).SizeDelta = new Vector2(2000, 400);
        var canvas = board.Add(new Canvas { Mode = CanvasMode.World });
        label = Widgets.Add<Text>(canvas, "label");
        RectTransform.Of(label.Object).Fill();
        label.Alignment = Align.Center;
        label.Size = emsInPixels;
        Write();
    }

    protected internal override void OnLateFrame()
    {
        // Taking over the camera's rotation keeps the board parallel to the screen rather than
        // turned towards the eye.
        if (FacesCamera && label && Camera.OnScreen is var camera && camera)
            label.Transform.Parent!.Rotation = camera.Transform.Rotation;
    }

    private void Write()
    {
        if (!label)
            return;
        label.Value = Value;
        label.Color = Color;
        // At the default size, 0.5 / 48 makes 48 units of the canvas half a metre high.
        label.Transform.Parent!.LocalScale = new Vector3(Size / emsInPixels);
    }
}
