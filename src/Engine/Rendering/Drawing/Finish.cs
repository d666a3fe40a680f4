/*
 * Turns a camera's canvas into its final image by a chain of full-screen passes. Run sizes the
 * working textures through Prepare, copies the canvas and builds the glow if it is wanted, because
 * Colors reads both the copies and the glow. Optional edge smoothing and the camera's own effects
 * follow, each reading what the pass before has drawn. Bind hands two full-size textures back and
 * forth between these passes and sends the last one to the target.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Post-processing: turns what the cameras have drawn into the finished image, on the screen or in a texture, with focus, glow, colours,
/// smooth edges and a camera's own effect.
/// </summary>
internal sealed class Finish
{
    /// <summary>
    /// The first five textures hold the glow, each half as large as the one before; the two after
    /// them have full size and serve the passes of Run in turn.
    /// </summary>
    private const int halvings = 5;
    private static readonly PostEffects usual = new();
    private readonly CardObject?[] textures = new CardObject[halvings + 2], frames = new CardObject[halvings + 2];
    private int width, height;

    public void Run(PictureBuffers canvas, RenderTexture? target, bool showsThrough, PostEffects? effects, ReadOnlySpan<Material> imageEffects)
    {
        effects = effects != null ? effects : usual;
        Prepare(canvas.Width, canvas.Height);
        // MakeGlow and Colors sample these copies, so they must be up to date before either runs.
        canvas.Copy(withDepth: true);
        var gl = Card.Gl;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        var glow = Quality.Bloom && Quality.HighRange ? effects.BloomIntensity : 0;
        if (glow > 0)
            MakeGlow(canvas, effects.BloomThreshold * 1.7f);

        var output = target?.Framebuffer ?? 0;
        var smooth = Quality.Samples == 0 && Quality.SmoothEdges;
        // Counts the passes after Colors. With smoothing and one effect, steps is 2: Colors draws
        // into texture 5, smoothing reads 5 and draws into 6, and the effect reads 6 and draws
        // into the target. With neither, Colors draws straight into the target.
        var (steps, next) = ((smooth ? 1 : 0) + imageEffects.Length, 0);
        Bind();
        Colors(canvas, effects, glow);
        if (smooth)
        {
            Bind();
            var shader = ShaderProgram.Get("smooth").Use();
            shader.Set("pixel", new Vector4(1f / width, 1f / height, 0, 0));
            Painter.DrawTriangle();
        }
        foreach (var effect in imageEffects)
        {
            Bind();
            var shader = ShaderProgram.Get(effect.Shader, effect.Features).Use();
            shader.Set(effect);
            Painter.DrawTriangle();
        }
        Card.SetBlending(BlendMode.None);

        // Prepares the next step: it draws into one of two textures in turn, at last into the target, and reads what the step before has
        // drawn.
        void Bind()
        {
            var picture = next;
            next = 1 - next;
            var isLast = steps-- == 0;
            Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, textures[halvings + 1 - picture]!.Id);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, isLast ? output : frames[halvings + picture]!.Id);
            gl.Viewport(0, 0, (uint)width, (uint)height);
            // Only the last pass may blend with what the target already holds; the others must
            // overwrite what an earlier picture left in the working textures.
            Card.SetBlending(isLast && showsThrough ? BlendMode.Alpha : BlendMode.None);
        }
    }

    private void Colors(PictureBuffers canvas, PostEffects effects, float glow)
    {
        // Replaces the texture that Bind has just bound, since the first pass reads the canvas and
        // no earlier pass.
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, canvas.ColorCopy.Id);
        Card.Bind(Unit.SceneDepth, TextureTarget.Texture2D, canvas.DepthCopy.Id);
        Card.Bind(Unit.Material, TextureTarget.Texture2D, textures[0]!.Id);
        var shader = ShaderProgram.Get("finish").Use();
        var grade = effects.Grade;
        shader.Set("glow", Unit.Material);
        shader.Set("bloom", new Vector4(glow * 0.5f, effects.Exposure, effects.NightVision, Quality.HighRange ? 1 : 0));
        shader.Set("vignette", effects.VignetteColor.ToVector() with { W = effects.Vignette });
        shader.Set("grade", new Vector4(grade.Temperature, grade.Tint, grade.HueShift, grade.Saturation));
        shader.Set("tone", new Vector4(grade.Brightness, grade.Contrast, 0, 0));
        shader.Set("focus", new Vector4(effects.FocusDistance, effects.FocusRange, effects.DepthOfField ? effects.Aperture * 2 : 0, 0));
        Painter.DrawTriangle();
    }

    private void MakeGlow(PictureBuffers canvas, float threshold)
    {
        Card.SetBlending(BlendMode.None);
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, canvas.ColorCopy.Id);
        var shader = ShaderProgram.Get("bloom", "DOWN").Use();
        for (var i = 0; i < halvings; i++)
        {
            // The pixel size belongs to the texture that is read, not to the one drawn into. The
            // threshold goes to the first pass only, so light that has passed it isn't cut again.
            shader.Set("pixel", new Vector4(1f / (width >> i), 1f / (height >> i), i == 0 ? threshold : 0, 0));
            Into(i);
        }
        shader = ShaderProgram.Get("bloom").Use();
        Card.Gl.Enable(EnableCap.Blend);
        Card.Gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
        // The smallest level is still bound from the loop above, so this starts at the second
        // smallest and adds each level onto the next larger one. The sum ends up in textures[0],
        // where Colors reads it.
        for (var i = halvings - 2; i >= 0; i--)
        {
            shader.Set("pixel", new Vector4(1f / (width >> i + 2), 1f / (height >> i + 2), 0, 0.8f));
            Into(i);
        }
        Card.SetBlending(BlendMode.None);

        void Into(int i)
        {
            Card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frames[i]!.Id);
            Card.Gl.Viewport(0, 0, (uint)Math.Max(width >> i + 1, 1), (uint)Math.Max(height >> i + 1, 1));
            Painter.DrawTriangle();
            // Makes the level just drawn the source of the next call, so the levels must be drawn
            // in order.
            Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, textures[i]!.Id);
        }
    }

    private void Prepare(int newWidth, int newHeight)
    {
        if ((newWidth, newHeight) == (width, height) && frames[0] is { IsLost: false })
            return;
        (width, height) = (newWidth, newHeight);
        for (var i = 0; i < frames.Length; i++)
        {
            // A canvas of 1920 × 1080 gets glow levels from 960 × 540 down to 60 × 33.
            var part = i < halvings ? i + 1 : 0;
            textures[i] = Targets.MakeTexture(Math.Max(width >> part, 1), Math.Max(height >> part, 1), part > 0 ? InternalFormat.Rgba16f : InternalFormat.Rgba8);
            frames[i] = Targets.MakeFramebuffer(textures[i]!);
        }
    }
}
