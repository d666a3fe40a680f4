/*
 * Turns the counts of one detail into two things: the highest count of each block, which MostIn
 * reads, and a texture with one byte per cell, which Bind puts in place. A change of the details
 * only sets a flag. The next MostIn counts again and drops the texture, which makes the following
 * Bind upload a new one; so after a change MostIn has to come before Bind.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>How many of one detail grow where: a picture for the shader, and the most of each block of cells to choose by.</summary>
internal sealed class DetailCopy
{
    public const int Block = 8;
    private const int most = 24;
    private readonly TerrainData data;
    private readonly int detail;
    private byte[] highest = [];
    private CardObject? texture;
    private bool isOld = true;

    public DetailCopy(TerrainData data, int detail)
    {
        (this.data, this.detail) = (data, detail);
        // The |= keeps an earlier mark when a later change concerns another part of the terrain.
        data.Changed += change => isOld |= change.Part == TerrainPart.Details;
    }

    public int Blocks => data.DetailResolution / Block;

    /// <summary>The most that grow in one cell of a block.</summary>
    public int MostIn(int blockX, int blockZ)
    {
        if (isOld || highest.Length == 0)
            Count();
        return highest[blockZ * Blocks + blockX];
    }

    public void Bind()
    {
        if (texture is null || texture.IsLost)
            Send();
        Card.Bind(Unit.Counts, TextureTarget.Texture2D, texture!.Id);
    }

    private void Count()
    {
        isOld = false;
        texture = null;
        highest = new byte[Blocks * Blocks];
        var counts = data.DetailCounts(detail);
        var size = data.DetailResolution;
        // Cells beyond the last full block are left out: a resolution of 20 gives 2 blocks and
        // stops at cell 16.
        for (var z = 0; z < Blocks * Block; z++)
            for (var x = 0; x < Blocks * Block; x++)
            {
                // With 4 blocks along a side, cell x = 17, z = 9 belongs to block 2, 1 and so to
                // entry 1 * 4 + 2 = 6.
                ref var high = ref highest[z / Block * Blocks + x / Block];
                high = (byte)Math.Max(high, Math.Min((int)counts[z * size + x], most));
            }
    }

    private void Send()
    {
        var size = data.DetailResolution;
        var counts = data.DetailCounts(detail);
        var bytes = new byte[counts.Length];
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] = (byte)Math.Min((int)counts[i], most);
        texture = new CardObject(CardThing.Texture);
        var gl = Card.Gl;
        Card.Bind(Unit.Upload, TextureTarget.Texture2D, texture.Id);
        // Rows are packed without padding, which the usual alignment of 4 would expect whenever
        // the size is no multiple of 4.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.R8, (uint)size, (uint)size, 0, PixelFormat.Red, PixelType.UnsignedByte, bytes);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
    }
}
