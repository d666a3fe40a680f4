/*
 * Keeps the heights, layer weights and layer pictures of one terrain as textures, and hands them
 * to a shader through Set. A change of the data only marks a rectangle, or the layers, as old. The
 * upload waits for the next Set, so several changes in between merge into one. Send then uploads
 * the marked parts and clears their marks. When the height texture is lost, everything is marked
 * again.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The copy of a terrain's data on the graphics card. Only what has changed since the last frame is uploaded again.</summary>
internal sealed unsafe class GroundCopy
{
    private const int layerSize = 512;
    private readonly TerrainData data;
    /// <summary>
    /// Filled by SendLayers and passed to the shader on each Set, with one entry per layer.
    /// </summary>
    private readonly Vector4[] tiles = new Vector4[TerrainData.MostLayers], tints = new Vector4[TerrainData.MostLayers];
    private CardObject? heights, weights, layers, bumps;
    /// <summary>
    /// What is still to be uploaded of each grid. Remember widens these rectangles, and the upload
    /// empties them.
    /// </summary>
    private Old oldHeights, oldWeights;
    private bool layersAreOld = true;

    public GroundCopy(TerrainData data)
    {
        this.data = data;
        AllIsOld();
        IsBumped = data.Layers.Any(HasBumps);
        data.Changed += Remember;
    }

    public TerrainData Data => data;

    /// <summary>Whether any layer of the ground has a normal map.</summary>
    public bool IsBumped { get; private set; }

    /// <summary>Brings the copy up to date, and gives its textures and values to a shader that includes ground.glsl.</summary>
    public void Set(ShaderProgram shader, Vector3 corner, float reach)
    {
        // Has to come first: it creates the textures that are bound below.
        Send();
        Card.Bind(Unit.Heights, TextureTarget.Texture2D, heights!.Id);
        Card.Bind(Unit.Weights, TextureTarget.Texture2DArray, weights!.Id);
        Card.Bind(Unit.Layers, TextureTarget.Texture2DArray, layers!.Id);
        // Samples stand at the corners of cells, so 513 samples along a side make 512 cells.
        var count = data.HeightResolution - 1;
        if (bumps is not null)
        {
            Card.Bind(Unit.Material, TextureTarget.Texture2DArray, bumps.Id);
            shader.Set("bumps", Unit.Material);
        }
        shader.Set("corner", new Vector4(corner, data.Size.Y));
        shader.Set("cells", new Vector4(data.Size.X / count, data.Size.Z / count, count, reach));
        shader.Set("layerTiles", tiles);
        shader.Set("layerTints", tints);
        // A terrain without layers still counts as one, which uses the tint and the full weights
        // that SendLayers and WeightsOf provide for that case.
        shader.Set("layerCount", Math.Clamp(data.Layers.Count, 1, TerrainData.MostLayers));
    }

    private void Remember(TerrainChange change)
    {
        if (change.Part == TerrainPart.Heights)
            oldHeights = oldHeights.With(change, data.HeightResolution);
        else if (change.Part == TerrainPart.Weights)
            oldWeights = oldWeights.With(change, data.WeightResolution);
        // The weights hold one value per layer for each cell, so a change of the layers shifts
        // them all and makes the whole weight texture old as well.
        if (change.Part != TerrainPart.Layers)
            return;
        (oldWeights, layersAreOld) = (Old.All(data.WeightResolution), true);
        IsBumped = data.Layers.Any(HasBumps);
    }

    private static bool HasBumps(TerrainLayer layer) => layer.NormalMap.Length > 0;

    private void AllIsOld() => (oldHeights, oldWeights, layersAreOld) = (Old.All(data.HeightResolution), Old.All(data.WeightResolution), true);

    private void Send()
    {
        // The other textures are checked for loss where they are sent. Marking everything as old
        // here makes sure that those places are reached.
        if (heights is null || heights.IsLost)
        {
            AllIsOld();
            heights = null;
        }
        if (oldHeights.Width > 0)
            SendHeights();
        if (oldWeights.Width > 0)
            SendWeights();
        if (layersAreOld)
            SendLayers();
    }

    private void SendHeights()
    {
        var gl = Card.Gl;
        var size = data.HeightResolution;
        // A whole upload also allocates the texture, which is how it takes on a new size. A
        // partial one needs a texture that already exists.
        var isWhole = heights is null || oldHeights == Old.All(size);
        heights ??= new CardObject(CardThing.Texture);
        Card.Bind(Unit.Upload, TextureTarget.Texture2D, heights.Id);
        fixed (float* samples = data.Heights.Samples)
        {
            if (isWhole)
            {
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.R32f, (uint)size, (uint)size, 0, PixelFormat.Red, PixelType.Float, samples);
                SetSampling(TextureTarget.Texture2D, GLEnum.Linear, GLEnum.ClampToEdge);
            }
            else
            {
                // The rectangle may be narrower than the grid, so the card must be told how long a
                // full row is in memory to step from one row to the next. The value is set back to
                // 0 afterwards, as it would affect later uploads too.
                gl.PixelStore(PixelStoreParameter.UnpackRowLength, size);
                // The pointer starts at the first changed sample: with X = 3, Z = 10 and 513
                // samples in a row, that is 10 * 513 + 3 = 5133.
                gl.TexSubImage2D(TextureTarget.Texture2D, 0, oldHeights.X, oldHeights.Z, (uint)oldHeights.Width, (uint)oldHeights.Depth,
                    PixelFormat.Red, PixelType.Float, samples + oldHeights.Z * size + oldHeights.X);
                gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
            }
        }
        oldHeights = Old.Nothing;
    }

    private void SendWeights()
    {
        var size = data.WeightResolution;
        var count = Math.Clamp(data.Layers.Count, 0, TerrainData.MostLayers);
        // Each pixel holds the weights of four layers, so 5 layers need 2 slices. Without layers
        // one slice remains.
        var slices = Math.Max((count + 3) / 4, 1);
        var isWhole = weights is null || weights.IsLost || oldWeights == Old.All(size);
        // A copy of the rectangle, which stays valid when the mark is cleared below.
        var part = isWhole ? Old.All(size) : oldWeights;
        var bytes = WeightsOf(part, count, slices);
        oldWeights = Old.Nothing;
        if (isWhole)
        {
            weights = weights is null || weights.IsLost ? new CardObject(CardThing.Texture) : weights;
            SendArray(weights, size, slices, bytes, GLEnum.Linear, GLEnum.ClampToEdge);
            return;
        }
        Card.Bind(Unit.Upload, TextureTarget.Texture2DArray, weights!.Id);
        Card.Gl.TexSubImage3D<byte>(TextureTarget.Texture2DArray, 0, part.X, part.Z, 0, (uint)part.Width, (uint)part.Depth, (uint)slices,
            PixelFormat.Rgba, PixelType.UnsignedByte, bytes);
    }

    private byte[] WeightsOf(Old part, int count, int slices)
    {
        var cells = part.Width * part.Depth;
        var bytes = new byte[cells * 4 * slices];
        // Without layers there are no weights to read, so the one plain layer gets full weight
        // everywhere.
        if (count == 0)
            bytes.AsSpan().Fill(255);
        // Each row writes to its own bytes, so the rows can be filled at the same time without
        // locks.
        Workers.ForEach(part.Depth, z =>
        {
            var source = data.Weights;
            for (var x = 0; x < part.Width; x++)
            {
                // The step from cell to cell uses the full number of layers, even if only the
                // first MostLayers of them are taken.
                var from = source.Slice(((part.Z + z) * data.WeightResolution + part.X + x) * data.Layers.Count, count);
                var cell = z * part.Width + x;
                // Layer 5 goes to slice 1, channel 1: with 100 cells in the part, cell 7 is
                // written at ((1 * 100) + 7) * 4 + 1 = 429. Adding 0.5 rounds the weight to the
                // nearest byte.
                for (var layer = 0; layer < count; layer++)
                    bytes[((layer >> 2) * cells + cell) * 4 + (layer & 3)] = (byte)(from[layer] * 255 + 0.5f);
            }
        });
        return bytes;
    }

    private void SendLayers()
    {
        layersAreOld = false;
        var count = Math.Clamp(data.Layers.Count, 1, TerrainData.MostLayers);
        // The colour of ground without layers. The first layer overwrites it if there is one.
        tints[0] = new Vector4(0.48f, 0.56f, 0.27f, 0);
        for (var i = 0; i < Math.Min(data.Layers.Count, count); i++)
        {
            var layer = data.Layers[i];
            // W tells the shader whether the layer has a picture of its own: 1 if it has, 0 if
            // not.
            tints[i] = layer.Tint.ToVector() with { W = Load(layer.Texture) is null ? 0 : 1 };
            // Stored as a factor, so that a tile size of 4 becomes 0.25. The lower limit prevents
            // a division by zero.
            tiles[i] = new Vector4(1 / Math.Max(layer.TileSize.X, 0.01f), 1 / Math.Max(layer.TileSize.Y, 0.01f), layer.TileOffset.X, layer.TileOffset.Y);
        }
        SendPictures(ref layers, count, static layer => layer.Texture, Color.White);
        if (IsBumped)
            SendPictures(ref bumps, count, static layer => layer.NormalMap, new Color(0.5f, 0.5f, 1));
        else
            bumps = null;
    }

    private static Texture? Load(string picture) => picture.Length > 0 ? Content.Load<Texture>(picture) : null;

    private void SendPictures(ref CardObject? array, int count, Func<TerrainLayer, string> pictureOf, Color missing)
    {
        var bytes = new byte[layerSize * layerSize * 4 * count];
        // ToArray loads the pictures here, one after another, before the workers start to read
        // them. A layer without a picture gets a plain one, so that the slices keep the order of
        // the layers.
        var pictures = data.Layers.Take(count).Select(layer => Load(pictureOf(layer)) ?? Texture.Plain("none", missing)).ToArray();
        Workers.ForEach(pictures.Length, i => Resize(pictures[i], bytes.AsSpan(i * layerSize * layerSize * 4)));
        array = array is null || array.IsLost ? new CardObject(CardThing.Texture) : array;
        SendArray(array, layerSize, count, bytes, GLEnum.LinearMipmapLinear, GLEnum.Repeat);
        // Works on the texture that SendArray has left bound, as does the setting below.
        Card.Gl.GenerateMipmap(TextureTarget.Texture2DArray);
        // Anisotropic filtering keeps stones sharp far along a street. A processor that draws in place of a graphics card would need
        // minutes for it.
        if (!Card.IsSlow)
            Card.Gl.TexParameter(TextureTarget.Texture2DArray, GLEnum.TextureMaxAnisotropy, 8f);
    }

    private static void SendArray(CardObject texture, int size, int slices, byte[] bytes, GLEnum filter, GLEnum wrap)
    {
        var gl = Card.Gl;
        Card.Bind(Unit.Upload, TextureTarget.Texture2DArray, texture.Id);
        gl.TexImage3D<byte>(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)size, (uint)size, (uint)slices, 0, PixelFormat.Rgba, PixelType.UnsignedByte, bytes);
        SetSampling(TextureTarget.Texture2DArray, filter, wrap);
    }

    /// <summary>
    /// The filter applies only to shrinking. Enlarging is always linear, since OpenGL accepts no
    /// mipmap filter there.
    /// </summary>
    private static void SetSampling(TextureTarget target, GLEnum filter, GLEnum wrap)
    {
        var gl = Card.Gl;
        gl.TexParameter(target, TextureParameterName.TextureMinFilter, (int)filter);
        gl.TexParameter(target, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(target, TextureParameterName.TextureWrapS, (int)wrap);
        gl.TexParameter(target, TextureParameterName.TextureWrapT, (int)wrap);
    }

    // All layers share one size on the graphics card. Each pixel is the average of those that it replaces.
    private static void Resize(Texture from, Span<byte> to)
    {
        for (var y = 0; y < layerSize; y++)
            for (var x = 0; x < layerSize; x++)
            {
                // A picture 1024 wide gives pixels 6 and 7 for x = 3. One 256 wide would give none
                // for x = 2, from 1 up to 1, so at least one pixel is taken.
                int x0 = x * from.Width / layerSize, x1 = Math.Max((x + 1) * from.Width / layerSize, x0 + 1);
                int y0 = y * from.Height / layerSize, y1 = Math.Max((y + 1) * from.Height / layerSize, y0 + 1);
                var sum = Vector4.Zero;
                for (var j = y0; j < y1; j++)
                    for (var i = x0; i < x1; i++)
                        sum += from[i, j].ToVector();
                // Divides by the number of pixels and scales from 0–1 to 0–255 in one step.
                sum *= 255f / ((x1 - x0) * (y1 - y0));
                var at = (y * layerSize + x) * 4;
                (to[at], to[at + 1], to[at + 2], to[at + 3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, 255);
            }
    }

    /// <summary>A rectangle of a grid whose data has changed since it was last uploaded to the graphics card.</summary>
    private readonly record struct Old(int X, int Z, int EndX, int EndZ)
    {
        /// <summary>
        /// The start lies beyond any grid and the end at 0, so the first change that With adds
        /// becomes the rectangle itself. Until then the width is negative and is reported as 0.
        /// </summary>
        public static readonly Old Nothing = new(int.MaxValue, int.MaxValue, 0, 0);

        public int Width => Math.Max(EndX - X, 0);
        public int Depth => Math.Max(EndZ - Z, 0);

        public static Old All(int size) => new(0, 0, size, size);

        /// <summary>The smallest rectangle around this one and a further change.</summary>
        /// <param name="size">Size of the grid now; it may have had another one before.</param>
        public Old With(TerrainChange change, int size) =>
            (change.Width, change.Depth) == (size, size) ? All(size)
                : new(Math.Min(X, change.X), Math.Min(Z, change.Z), Math.Max(EndX, change.X + change.Width), Math.Max(EndZ, change.Z + change.Depth));
    }
}
