using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The picture that a camera is drawing: what it sees, in which light, and the values that all shaders get.</summary>
internal sealed class Picture
{
    private CardObject? constantsBuffer;
    private FrameConstants constants;

    public Camera Camera { get; private set; } = null!;
    public View View;
    public ShadowCascades Shadows { get; } = new();
    public LampWalls LampWalls { get; } = new();
    public RecordStream Instances { get; } = new();
    public BoneStream Bones { get; } = new();
    /// <summary>
    /// The work of filling <see cref="Instances"/>, which all cores share. It begins when all drawers have said how much room they need.
    /// </summary>
    public JointWork Writing { get; } = new();
    public PictureBuffers Canvas { get; private set; } = null!;

    public void Begin(Camera camera, PictureBuffers canvas)
    {
        (Camera, Canvas) = (camera, canvas);
        var eye = camera.Transform.Position;
        View = new View(camera.CullingMatrix, eye, (uint)camera.CullingMask, camera.IsOrthographic ? 0 : Quality.SmallestSize * camera.FieldOfView / 60)
        {
            Nearness = camera.IsOrthographic ? 1 : MathF.Min(camera.FieldOfView / 60, 1),
        };
        if (camera.LayerDistances.Length == 32 && camera.LayerDistances.AsSpan().ContainsAnyExcept(0))
            View.LayerDistances = camera.LayerDistances;
        constants.Eye = new Vector4(eye, Clock.Time % 3600);
        FrameLight.Fill(ref constants, this);
        constants.Ahead = new Vector4(camera.Transform.Forward, canvas.Height * camera.Projection.M22 / 2);
        var p = camera.Projection;
        constants.DepthShape = new Vector4(p.M33, p.M43, p.M34, p.M44);
        (constants.Screen.X, constants.Screen.Y) = (canvas.Width, canvas.Height);
        Instances.Clear();
        Writing.Clear();
        Bones.Begin();
    }

    /// <summary>Whether anything inside a sphere can be in the picture or throw a shadow into it.</summary>
    public bool MaySee(Vector4 sphere)
    {
        if (View.Sees(sphere))
            return true;
        for (var i = 0; i < Shadows.Count; i++)
            if (Shadows.Views[i].Sees(sphere) && Shadows.Views[i].Fall!.IsSeen(sphere))
                return true;
        return false;
    }

    public void SendInstances()
    {
        Bones.WriteAll(Writing);
        Writing.DoAll();
        Instances.Send(Unit.Instances);
        Bones.Rows.Send(Unit.Bones);
    }

    /// <summary>Makes the following draw calls use the camera's projection.</summary>
    public void LookFromCamera()
    {
        constants.ViewProjection = Camera.ToCamera * Camera.Projection;
        constants.Send(ref constantsBuffer);
    }

    /// <summary>Makes the following draw calls use the projection of one of the shadow maps.</summary>
    public void LookFromSun(int cascade)
    {
        constants.ViewProjection = Shadows.Views[cascade].ViewProjection;
        constants.Send(ref constantsBuffer);
    }

    /// <summary>Makes the following draw calls paint into the camera's part of the framebuffers.</summary>
    public void BindCanvas()
    {
        Canvas.Bind();
        var area = Camera.Viewport;
        Card.Gl.Viewport((int)MathF.Round(area.X * Canvas.Width), (int)MathF.Round(area.Y * Canvas.Height), (uint)MathF.Round(area.Width * Canvas.Width), (uint)MathF.Round(area.Height * Canvas.Height));
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, Canvas.ColorCopy.Id);
        Card.Bind(Unit.SceneDepth, TextureTarget.Texture2D, Canvas.DepthCopy.Id);
    }
}
