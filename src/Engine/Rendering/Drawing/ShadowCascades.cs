using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// The sun's shadow maps: up to three, each for a longer part of the camera's view than the one before. They keep their size when the
/// camera turns and move by whole pixels only, so that edges don't shimmer.
/// </summary>
internal sealed class ShadowCascades
{
    public const int Most = 3;
    /// <summary>The share of a shadow map's range after which it blends into the next map. The same number stands in light.glsl.</summary>
    private const float blendsFrom = 0.86f;
    /// <summary>
    /// How many pixels of the screen an object of one metre covers at a distance of one metre, at the usual field of view.
    /// </summary>
    private const float pixelsAtOneMetre = 900;
    private readonly CardObject?[] frames = new CardObject[Most];
    private readonly ShadowFall[] falls = [new(), new(), new()];
    private CardObject? texture;
    private int size;

    public int Count { get; private set; }
    public View[] Views { get; } = new View[Most];

    /// <summary>Places the shadow maps around what the camera sees. Without a sun there are none.</summary>
    public void Place(Camera camera, in View view, Light? sun, ref FrameConstants constants)
    {
        Count = sun != null && sun.Intensity > 0 && sun.ShadowStrength > 0 && !camera.IsOrthographic ? Quality.Cascades : 0;
        constants.CascadeEnds = default;
        if (Count == 0)
            return;
        var corner = camera.ViewportToRay(Vector2.One).Direction;
        var cosine = Vector3.Dot(corner, camera.Transform.Forward);
        var towards = -sun!.Transform.Forward;
        var toLight = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Maths.Look(towards)));
        var furthest = MathF.Min(Quality.ShadowDistance, camera.Far);
        for (var i = 0; i < Count; i++)
        {
            var end = furthest * MathF.Pow(0.26f, Count - 1 - i);
            // The smallest ball around all that is seen up to this distance.
            var (ahead, radius) = cosine > 0.7071f ? (end / (2 * cosine), end / (2 * cosine)) : (end * cosine, end * MathF.Sqrt(1 - cosine * cosine));
            var pixel = radius * 2 / Quality.ShadowSize;
            var middle = Vector3.Transform(view.Eye + camera.Transform.Forward * ahead, toLight);
            middle = new Vector3(MathF.Round(middle.X / pixel) * pixel, MathF.Round(middle.Y / pixel) * pixel, middle.Z);
            var matrix = toLight * Matrix4x4.CreateTranslation(-middle) * Projections.Parallel(radius, radius, -radius - 60, radius);
            falls[i].Set(view, -towards, i == 0 ? 0 : constants.CascadeEnds[i - 1] * blendsFrom);
            // The shadow of a thing that is only a few pixels wide is lost among others long before the thing itself.
            Views[i] = new View(matrix, view.Eye, view.Layers, view.SmallestSize * 2.5f)
            {
                Nearness = view.Nearness, Fall = falls[i],
                // Things need no finer level of detail here than on a screen whose pixels are as wide as those of the shadow map.
                Coarseness = pixel * pixelsAtOneMetre, SmallestRadius = pixel * 0.7f,
            };
            Views[i].OpenNearSide();
            constants.CascadeEnds[i] = end;
        }
        constants.CascadeEnds.W = Count;
        (constants.Cascade0, constants.Cascade1, constants.Cascade2) = (Views[0].ViewProjection, Views[1].ViewProjection, Views[2].ViewProjection);
    }

    public void Begin(int cascade)
    {
        if (texture is null || texture.IsLost || size != Quality.ShadowSize)
            Make();
        var gl = Card.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frames[cascade]!.Id);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void Bind()
    {
        if (texture is null || texture.IsLost)
            Make();
        Card.Bind(Unit.Shadows, TextureTarget.Texture2DArray, texture!.Id);
    }

    private void Make()
    {
        var gl = Card.Gl;
        size = Quality.ShadowSize;
        texture = Targets.MakeDepthLayers(size, Most);
        for (var i = 0; i < Most; i++)
        {
            frames[i] = new CardObject(CardThing.Framebuffer);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, frames[i]!.Id);
            gl.FramebufferTextureLayer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, texture.Id, 0, i);
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
            Targets.Check("shadow");
        }
    }
}
