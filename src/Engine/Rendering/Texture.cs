using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// An image: four bytes a pixel, the lowest row first, so that (0, 0) is its lower left corner. It is uploaded to the graphics card when it
/// is first drawn; whoever writes into the pixels calls <see cref="Changed"/>.
/// </summary>
public class Texture : ILasting
{
    private CardObject? onCard;
    private int sentVersion = -1;
    private int version;
    private byte[]? pixels;
    private readonly Lazy<byte[]>? later;

    public Texture(int width, int height) : this(width, height, new byte[width * height * 4])
    {
    }

    /// <summary>Keeps the given pixels without copying them. There are none for textures that are drawn by the graphics card itself.</summary>
    internal Texture(int width, int height, byte[] pixels) => (Width, Height, this.pixels) = (width, height, pixels);

    /// <summary>Makes a texture whose pixels are worked out when somebody first needs them.</summary>
    internal Texture(int width, int height, Lazy<byte[]> pixels) => (Width, Height, later) = (width, height, pixels);

    public static Texture White { get; } = Plain("white", Color.White);

    public string Name { get; set; } = "";
    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public byte[] Pixels { get => pixels ??= later!.Value; private protected set => pixels = value; }

    /// <summary>Whether colours are mixed between pixels; otherwise each pixel keeps its edges.</summary>
    public bool IsSmooth { get; set; } = true;
    public bool Repeats { get; set; } = true;
    /// <summary>Whether the graphics card makes smaller copies (mipmaps), for surfaces that are far away. Images on screens need none.</summary>
    public bool HasSmallCopies { get; set; } = true;

    public static Texture Plain(string name, Color color)
    {
        var texture = new Texture(1, 1) { Name = name, HasSmallCopies = false };
        texture[0, 0] = color;
        return texture;
    }

    public Color this[int x, int y]
    {
        get
        {
            var i = (y * Width + x) * 4;
            return new Color(Pixels[i] / 255f, Pixels[i + 1] / 255f, Pixels[i + 2] / 255f, Pixels[i + 3] / 255f);
        }
        set
        {
            var i = (y * Width + x) * 4;
            var bytes = Vector4.Clamp(value.ToVector(), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            (Pixels[i], Pixels[i + 1], Pixels[i + 2], Pixels[i + 3]) = ((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)bytes.W);
        }
    }

    /// <summary>
    /// Returns a function that gives the texture its present name back. The pixels need no such function, since scripts cannot change them.
    /// </summary>
    public Action Remember()
    {
        var name = Name;
        return () => Name = name;
    }

    public void Changed() => version++;

    /// <summary>The OpenGL name of the up-to-date texture. Ask only while a window is open.</summary>
    public virtual uint Handle
    {
        get
        {
            if (onCard is null || onCard.IsLost || sentVersion != version)
                Send();
            return onCard!.Id;
        }
    }

    private void Send()
    {
        if (!Card.IsThere())
            throw new InvalidOperationException($"{Name}: no window is open");
        sentVersion = version;
        if (onCard is null || onCard.IsLost)
            onCard = new CardObject(CardThing.Texture);
        var gl = Card.Gl;
        // Whoever asks for the handle is about to bind it to the unit that is active now, so that must stay active.
        var unit = gl.GetInteger(GLEnum.ActiveTexture);
        Card.Bind(Unit.Upload, TextureTarget.Texture2D, onCard.Id);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, Pixels);
        if (HasSmallCopies)
            gl.GenerateMipmap(TextureTarget.Texture2D);
        SetSampling(TextureTarget.Texture2D, IsSmooth, Repeats, HasSmallCopies);
        gl.ActiveTexture((TextureUnit)unit);
    }

    private protected static void SetSampling(TextureTarget target, bool smooth, bool repeats, bool mipmaps)
    {
        var gl = Card.Gl;
        var small = mipmaps ? smooth ? GLEnum.LinearMipmapLinear : GLEnum.NearestMipmapLinear : smooth ? GLEnum.Linear : GLEnum.Nearest;
        gl.TexParameter(target, TextureParameterName.TextureMinFilter, (int)small);
        gl.TexParameter(target, TextureParameterName.TextureMagFilter, (int)(smooth ? GLEnum.Linear : GLEnum.Nearest));
        var wrap = (int)(repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(target, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(target, TextureParameterName.TextureWrapT, wrap);
    }
}
