using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Draws the pictures of all cameras, each in the same steps: find what is seen, shadows, opaque objects, decals, the sky, transparent objects.
/// Cameras with the same target draw into the same framebuffers, which are post-processed when the last of them is done.
/// </summary>
internal static class Painter
{
    private static readonly List<Camera> due = [];
    private static readonly List<Material> imageEffects = [];
    private static readonly Picture picture = new();
    private static readonly Dictionary<(int Width, int Height, bool IsWithinPicture), PictureBuffers> canvases = [];
    private static readonly Drawer[] drawers = [new WaterDrawer(), new TreeDrawer(), new MeshDrawer(), new DetailDrawer(), new GroundDrawer(), new LineDrawer(), new ParticleDrawer(), new BoardDrawer(),
        new OutlineDrawer()];
    private static CardObject? emptyArray;
    private static bool isStarted;
    private static int failedGeneration = -1;

    /// <summary>Makes the renderer draw in each frame from now on. The first camera calls this.</summary>
    public static void Start()
    {
        if (isStarted)
            return;
        isStarted = true;
        Loop.On(Stage.Draw, () => Guard(DrawFrame));
    }

    /// <summary>
    /// Calls a method that draws, unless drawing has failed before on this graphics card: it would fail again in every frame. The log says so once,
    /// and the game goes on without a picture until there is another graphics card.
    /// </summary>
    private static void Guard(Action draw)
    {
        if (!Card.IsThere() || failedGeneration == Card.Generation)
            return;
        try
        {
            draw();
        }
        catch (Exception failure)
        {
            failedGeneration = Card.Generation;
            Log.Failure("Drawing ends here", failure);
        }
    }

    /// <summary>Draws a camera's picture once, now, even if the camera is switched off.</summary>
    public static void Draw(Camera camera) => Guard(() =>
    {
        if (camera.HasFailed)
            return;
        BeginCard();
        var canvas = CanvasOf(camera.Target);
        Paint(camera, canvas, isFirst: true);
        ReadOnlySpan<Material> own = EffectOf(camera) is { } effect ? [effect] : [];
        canvas.Finish.Run(canvas, camera.Target, ShowsThrough(camera), camera.Get<PostEffects>(), own);
        EndCard();
    });

    /// <summary>Draws a triangle over the whole target, for shaders that need no mesh.</summary>
    public static void DrawTriangle() => DrawStrip(3);

    /// <summary>Draws a strip of triangles without any data: the shader places the corners by their number.</summary>
    public static void DrawStrip(int corners, int instances = 1)
    {
        if (emptyArray is null || emptyArray.IsLost)
            emptyArray = new CardObject(CardThing.VertexArray);
        Card.Gl.Disable(EnableCap.CullFace);
        Card.Gl.BindVertexArray(emptyArray.Id);
        Card.Gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, (uint)corners, (uint)instances);
        Card.DrawCalls++;
    }

    /// <summary>
    /// Draws what the screen shows once more, into a texture of any size. Returns false if the graphics card has no room for it; the screen itself
    /// is drawn as before then.
    /// </summary>
    public static bool DrawScreen(RenderTexture target)
    {
        if (!Card.IsThere() || failedGeneration == Card.Generation)
            return true;
        try
        {
            DrawAll(target);
            return true;
        }
        catch (Exception failure)
        {
            EndCard();
            Log.Warning($"No picture of {target.Width} x {target.Height}: {failure.Message}");
            return false;
        }
        finally
        {
            canvases.Remove((target.Width, target.Height, false));      // it may take up much of the card's memory
        }
    }

    private static void DrawFrame()
    {
        Card.DrawCalls = 0;
        DrawAll(null);
    }

    /// <summary>Lets all cameras draw, and turns what they have drawn into the finished images.</summary>
    /// <param name="copy">A texture to draw into instead of the screen; cameras with targets of their own are left out then.</param>
    private static void DrawAll(RenderTexture? copy)
    {
        BeginCard();
        // The list is a copy, since cameras may be switched on and off while one of them draws.
        due.Clear();
        foreach (var camera in Camera.Active)
            if ((copy is null || camera.Target is null) && !camera.HasFailed)
                due.Add(camera);
        PostEffects? effects = null;
        var showsThrough = false;
        for (var i = 0; i < due.Count; i++)
        {
            var camera = due[i];
            var isFirst = i == 0 || due[i - 1].Target != camera.Target;
            var target = copy ?? camera.Target;
            var canvas = CanvasOf(target);
            Paint(camera, canvas, isFirst, isCopy: copy is not null);
            if (isFirst)
            {
                (effects, showsThrough) = (null, ShowsThrough(camera));
                imageEffects.Clear();
            }
            if (camera.Get<PostEffects>() is { IsActiveAndEnabled: true } own)
                effects = own;
            if (EffectOf(camera) is { } effect)
                imageEffects.Add(effect);
            if (i + 1 == due.Count || due[i + 1].Target != camera.Target)
                canvas.Finish.Run(canvas, target, showsThrough, effects, CollectionsMarshal.AsSpan(imageEffects));
        }
        EndCard();
    }

    private static Material? EffectOf(Camera camera) => camera.ImageEffect is { } effect && ShaderProgram.CanChangePicture(effect) ? effect : null;

    /// <summary>Whether the target's old contents stay visible behind what the first camera draws.</summary>
    private static bool ShowsThrough(Camera first) => first.Clear is ClearMode.DepthOnly or ClearMode.Nothing;

    private static void BeginCard()
    {
        if (Clock.Frame % 32 == 0 && Card.Gl.GetError() == GLEnum.ContextLost)
        {
            Log.Error("The graphics card has lost everything; it gets it once more");
            Window.RenewCard();
            if (!Card.IsThere())
                throw new InvalidOperationException("there is no graphics card any more");
        }
        Card.DeleteUnused();
        ShaderProgram.ForgetUse();
    }

    /// <summary>Leaves the graphics card in the state that the drawing of canvases expects.</summary>
    internal static void EndCard()
    {
        var gl = Card.Gl;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Window.Width, (uint)Window.Height);
        gl.BindVertexArray(0);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.UseProgram(0);
        ShaderProgram.ForgetUse();
    }

    /// <summary>
    /// The framebuffers for drawing into a target, shared by all targets of its size. A camera that is asked to draw while another one draws gets
    /// framebuffers of its own, so as not to paint over the first.
    /// </summary>
    private static PictureBuffers CanvasOf(RenderTexture? target)
    {
        var size = (target?.Width ?? Window.Width, target?.Height ?? Window.Height, Camera.Current != null);
        if (!canvases.TryGetValue(size, out var canvas))
        {
            // Many old sizes are left behind when a window was dragged.
            if (canvases.Count > 6)
                canvases.Clear();
            canvases[size] = canvas = new PictureBuffers();
        }
        canvas.Prepare(size.Item1, size.Item2);
        return canvas;
    }

    /// <summary>
    /// Draws one camera's picture. A camera that fails is left out from then on, whatever the cause was. Only a copy of the screen may simply be
    /// too large.
    /// </summary>
    private static void Paint(Camera camera, PictureBuffers canvas, bool isFirst, bool isCopy = false)
    {
        camera.BeginPicture();
        try
        {
            PaintWhole(camera, canvas, isFirst);
        }
        catch (Exception failure) when (!isCopy)
        {
            camera.GiveUp();
            Log.Failure($"{camera} draws no more", failure);
        }
        finally
        {
            camera.EndPicture();
        }
    }

    private static void PaintWhole(Camera camera, PictureBuffers canvas, bool isFirst)
    {
        var gl = Card.Gl;
        picture.Begin(camera, canvas);
        foreach (var drawer in drawers)
            drawer.Prepare(picture);
        picture.SendInstances();

        gl.Enable(EnableCap.DepthTest);
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Lequal);
        Card.SetBlending(BlendMode.None);
        DrawShadows();

        picture.LookFromCamera();
        picture.BindCanvas();
        Clear(camera, isFirst);
        picture.Shadows.Bind();
        foreach (var drawer in drawers)
            drawer.DrawSolid(picture);
        Card.SetBlending(BlendMode.Alpha);
        gl.DepthMask(false);
        foreach (var drawer in drawers)
            drawer.DrawMarks(picture);
        Card.SetBlending(BlendMode.None);
        if (camera.Clear == ClearMode.Sky && RenderSettings.HasSky)
            SkyDrawer.Draw(camera);

        picture.Canvas.Copy(withDepth: true);
        picture.BindCanvas();
        if (Quality.ContactShade && !camera.IsOrthographic && camera.Clear != ClearMode.DepthOnly)
            picture.Canvas.ContactShade.Draw(picture);
        foreach (var drawer in drawers)
            drawer.DrawClear(picture);
        gl.DepthMask(true);
        Card.SetBlending(BlendMode.None);
    }

    private static void DrawShadows()
    {
        var gl = Card.Gl;
        gl.Enable(EnableCap.DepthClamp);
        gl.Enable(EnableCap.PolygonOffsetFill);
        var bias = RenderSettings.Sun is { IsAlive: true } sun ? sun.ShadowBias / Light.UsualShadowBias : 1;
        gl.PolygonOffset(1.5f * bias, 2 * bias);
        for (var i = 0; i < picture.Shadows.Count; i++)
        {
            picture.LookFromSun(i);
            picture.Shadows.Begin(i);
            foreach (var drawer in drawers)
                drawer.DrawShadows(picture, i);
        }
        gl.Disable(EnableCap.PolygonOffsetFill);
        gl.Disable(EnableCap.DepthClamp);
    }

    private static void Clear(Camera camera, bool isFirst)
    {
        var gl = Card.Gl;
        var mode = camera.Clear;
        if (mode == ClearMode.Nothing && !isFirst)
            return;
        var color = mode == ClearMode.Color || mode == ClearMode.Sky && !RenderSettings.HasSky ? FrameLight.Linear(camera.BackgroundColor) : Vector4.Zero;
        gl.ClearColor(color.X, color.Y, color.Z, color.W);
        var area = camera.Viewport;
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor((int)MathF.Round(area.X * picture.Canvas.Width), (int)MathF.Round(area.Y * picture.Canvas.Height), (uint)MathF.Round(area.Width * picture.Canvas.Width), (uint)MathF.Round(area.Height * picture.Canvas.Height));
        gl.Clear(mode == ClearMode.DepthOnly && !isFirst ? ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        gl.Disable(EnableCap.ScissorTest);
    }

    [ResetsStatics]
    private static void Reset()
    {
        isStarted = false;
        failedGeneration = -1;
        due.Clear();
    }
}
