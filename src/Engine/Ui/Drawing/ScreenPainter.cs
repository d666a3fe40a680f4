/*
 * Draws canvases with one shader program and one index buffer, made on first use and again when
 * the GL object is a different one. Both entry points pick canvases from the sorted list, call
 * Begin, set the matrix, hand each canvas to its Picture and call End. Prepare and BindIndices
 * serve the code that issues the draw calls, and Prepare needs the program that Begin puts in use,
 * because it sets a uniform.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws canvases: those of the screen over the finished frame, those in the world into the picture of each camera.</summary>
internal static class ScreenPainter
{
    /// <summary>
    /// The locations follow the order of the fields in ScreenVertex. The half size and the shape
    /// are equal at all four corners of a quad, so they are passed flat.
    /// </summary>
    private const string vertexShader = """
        #version 330
        layout(location=0) in vec2 place; layout(location=1) in vec2 uv; layout(location=2) in vec2 local;
        layout(location=3) in vec2 halfSize; layout(location=4) in vec4 shape; layout(location=5) in vec4 color;
        uniform mat4 toScreen;
        out vec2 atPlace, atUv, atLocal; flat out vec2 atHalf; flat out vec4 atShape; out vec4 atColor;
        void main() {
            atPlace = place; atUv = uv; atLocal = local; atHalf = halfSize; atShape = shape; atColor = color;
            gl_Position = toScreen * vec4(place, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// The distance d to the edge of a rounded box is negative inside. With half size (50, 20) and
    /// radius 10, the point (50, 0) gives q = (10, -10) and d = 10 + 0 - 10 = 0, so a hard edge
    /// covers it by half. Both textures are sampled before the branches on the kind, because the
    /// derivatives that sampling needs are undefined where neighbouring pixels branch differently.
    /// The limits for shape.w lie midway between the constants of ScreenMesh.
    /// </summary>
    private const string fragmentShader = """
        #version 330
        in vec2 atPlace, atUv, atLocal; flat in vec2 atHalf; flat in vec4 atShape; in vec4 atColor;
        uniform sampler2D glyphs, picture; uniform vec4 clip; uniform float power;
        out vec4 result;
        float coverage() {
            vec2 q = abs(atLocal) - atHalf + atShape.x;
            float d = length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - atShape.x;
            if (atShape.y > 0.0) d = abs(d + atShape.y * 0.5) - atShape.y * 0.5;
            if (atShape.z > 0.0) return 1.0 - smoothstep(-atShape.z, atShape.z, d);
            return clamp(0.5 - d / max(fwidth(atLocal.x), fwidth(atLocal.y)), 0.0, 1.0);
        }
        void main() {
            vec4 color = atColor, texel = texture(picture, atUv);
            float covered = coverage(), glyph = texture(glyphs, atUv).r;
            if (atShape.w > 2.5) color *= texel;
            else if (atShape.w > 1.5) color.a *= glyph;
            else if (atShape.w > 0.5) color.a *= covered;
            if (atPlace.x < clip.x || atPlace.y < clip.y || atPlace.x > clip.z || atPlace.y > clip.w) discard;
            result = vec4(pow(color.rgb, vec3(power)), color.a);
        }
        """;

    /// <summary>The texture units for the glyphs and the pictures of canvases, two that the rest of the renderer doesn't use.</summary>
    private const TextureUnit glyphs = TextureUnit.Texture10, picture = TextureUnit.Texture11;

    [ProcessWide] private static GL? card;
    [ProcessWide] private static uint program, indices;
    [ProcessWide] private static int toScreen, clip, power, quads;

    /// <summary>Draws the canvases that stand in the world, as one camera sees them: like transparent surfaces, in linear light.</summary>
    /// <param name="layers">A mask with a bit for each layer that the camera sees.</param>
    public static void DrawInWorld(in Matrix4x4 viewProjection, int layers)
    {
        if (Window.Gl is not { } gl)
            return;
        var sorted = Screens.Sorted;
        var begun = false;
        foreach (var canvas in sorted)
        {
            if (canvas.Mode != CanvasMode.World || !canvas.IsRootCanvas || !canvas.IsShown || (layers >> canvas.Object.Layer & 1) == 0)
                continue;
            // Begin waits for the first canvas that passes the test, so a camera that sees none
            // leaves the GL state untouched.
            if (!begun)
                Begin(gl, 2.2f);
            begun = true;
            // Vectors are rows here, so the left matrix applies first: canvas to world, then world
            // to clip space.
            SetPlacement(gl, canvas.Transform.ToWorld * viewProjection);
            Draw(gl, canvas);
        }
        if (begun)
            End(gl);
    }

    public static void Draw()
    {
        if (Window.Gl is not { } gl)
            return;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Window.Width, (uint)Window.Height);
        gl.Disable(EnableCap.DepthTest);
        // When a camera has drawn to the window its picture must stay beneath the canvases;
        // otherwise the last frame's pixels would show through.
        if (!IsSeenByCamera())
        {
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        Begin(gl, 1);
        SetPlacement(gl, Matrix4x4.CreateOrthographicOffCenter(0, Window.Width, 0, Window.Height, -1, 1));
        foreach (var canvas in Screens.Sorted)
            if (canvas.RootCanvas.Mode == CanvasMode.Screen && canvas.IsShown)
                Draw(gl, canvas);
        End(gl);
    }

    /// <summary>Whether any camera draws to the window. In menus none does, so canvases in the world need not be drawn there.</summary>
    private static bool IsSeenByCamera()
    {
        for (var i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i].Target is null)
                return true;
        return false;
    }

    public static void Draw(GL gl, Canvas canvas)
    {
        canvas.Picture.Update(gl);
        canvas.Picture.Draw(gl);
    }

    /// <summary>Sets clipping and texture for a batch of triangles that ends at this vertex.</summary>
    public static void Prepare(GL gl, in ScreenBatch batch, int end)
    {
        // Four vertices make a quad. A batch that ends at vertex 20000 needs 5000 quads, more than
        // the initial 4096, so the buffer is remade for 10000 and need not grow again soon.
        if (end / 4 > quads)
            MakeIndices(gl, end / 4 * 2);
        gl.Uniform4(clip, batch.Clip.X, batch.Clip.Y, batch.Clip.Right, batch.Clip.Top);
        // Solid rectangles, shapes and glyphs ignore the picture's texel, so whatever is still
        // bound to that unit does no harm.
        if (batch.Texture is null)
            return;
        gl.ActiveTexture(picture);
        gl.BindTexture(TextureTarget.Texture2D, batch.Texture.Handle);
        // GlyphAtlas binds its sheet to whichever unit is active, so leaving the picture unit
        // active would let a newly drawn glyph replace the picture there.
        gl.ActiveTexture(glyphs);
    }

    /// <summary>
    /// The binding is stored in the current vertex array object, so bind that object before calling
    /// this.
    /// </summary>
    public static void BindIndices(GL gl) => gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);

    private static void Begin(GL gl, float colorPower)
    {
        if (!ReferenceEquals(gl, card))
            Make(gl);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        // Canvases blend in list order and leave no depth behind, so they can't hide what is drawn
        // after them.
        gl.DepthMask(false);
        gl.UseProgram(program);
        gl.Uniform1(power, colorPower);
        gl.ActiveTexture(glyphs);
        gl.BindTexture(TextureTarget.Texture2D, GlyphAtlas.Handle(gl));
    }

    private static void End(GL gl)
    {
        gl.BindVertexArray(0);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    /// <summary>
    /// The matrix isn't transposed: its rows, read by GLSL as columns, turn the row-vector
    /// convention of System.Numerics into the shader's matrix * vector.
    /// </summary>
    private static unsafe void SetPlacement(GL gl, Matrix4x4 placement) => gl.UniformMatrix4(toScreen, 1, false, (float*)&placement);

    private static void Make(GL gl)
    {
        card = gl;
        program = gl.CreateProgram();
        foreach (var (kind, source) in new[] { (ShaderType.VertexShader, vertexShader), (ShaderType.FragmentShader, fragmentShader) })
        {
            var shader = gl.CreateShader(kind);
            gl.ShaderSource(shader, source);
            gl.CompileShader(shader);
            gl.AttachShader(program, shader);
            gl.DeleteShader(shader);
        }
        gl.LinkProgram(program);
        // A shader that failed to compile also makes the link fail, so this one check catches
        // both.
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException("The shader of screens: " + gl.GetProgramInfoLog(program));
        gl.UseProgram(program);
        // Uniforms go to the program in use, hence UseProgram first. A sampler takes the unit's
        // number, here 10, not the enum value.
        gl.Uniform1(gl.GetUniformLocation(program, "glyphs"), glyphs - TextureUnit.Texture0);
        gl.Uniform1(gl.GetUniformLocation(program, "picture"), picture - TextureUnit.Texture0);
        toScreen = gl.GetUniformLocation(program, "toScreen");
        clip = gl.GetUniformLocation(program, "clip");
        power = gl.GetUniformLocation(program, "power");
        indices = gl.GenBuffer();
        MakeIndices(gl, 4096);
    }

    /// <summary>Makes the index buffer that all canvases share: two triangles for each four vertices.</summary>
    private static void MakeIndices(GL gl, int count)
    {
        quads = count;
        var list = new uint[count * 6];
        for (uint quad = 0; quad < count; quad++)
        {
            // The triangles share the diagonal from bottom left to top right. Quad 2, for example,
            // gets 8, 9, 10 and 8, 10, 11.
            ReadOnlySpan<uint> corners = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++)
                list[quad * 6 + i] = quad * 4 + corners[i];
        }
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, list, BufferUsageARB.StaticDraw);
    }
}
