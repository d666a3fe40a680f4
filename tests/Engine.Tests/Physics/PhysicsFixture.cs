/*
 * Resets the engine's static state around each test and offers helpers that build scene objects
 * and run frames. The other helpers for objects rest on Put, which makes one object with one
 * component; PutBox, PutCrate and PutTerrain add their own settings to it. Nothing moves until a
 * test calls Play. Log entries from Warning upwards gather in Complaints, where a test can count
 * them.
 */
namespace Engine.Tests;

/// <summary>A fresh world for each test, and short ways to put things into it.</summary>
public abstract class PhysicsFixture : IDisposable
{
    protected readonly List<string> Complaints = [];

    protected PhysicsFixture()
    {
        Statics.ResetAll();
        Log.Written += (level, text) =>
        {
            if (level >= LogLevel.Warning)
                Complaints.Add(text);
        };
    }

    public virtual void Dispose() => Statics.ResetAll();

    /// <summary>
    /// The position is in world space even under a parent. setUp runs last, when the component is
    /// already on its object and in its place.
    /// </summary>
    protected static T Put<T>(Vector3 position, Action<T>? setUp = null, SceneObject? parent = null, int layer = 0) where T : Component, new()
    {
        var made = new SceneObject(typeof(T).Name, parent) { Layer = layer };
        made.Transform.Position = position;
        var component = made.Add<T>();
        setUp?.Invoke(component);
        return component;
    }

    protected static BoxCollider PutBox(Vector3 position, Vector3 size, SceneObject? parent = null, int layer = 0) => Put<BoxCollider>(position, b => b.Size = size, parent, layer);

    protected static Rigidbody PutCrate(Vector3 position, Vector3? size = null) => PutBox(position, size ?? Vector3.One).Object.Add<Rigidbody>();

    protected static void Play(float seconds, float fps = 60)
    {
        // Rounding keeps Play(1 / 60f) at exactly one frame, even if the product comes out a hair
        // beside 1.
        for (var i = 0; i < MathF.Round(seconds * fps); i++)
            Loop.Frame(1 / fps);
    }

    protected static Terrain PutTerrain(int resolution, Vector3 size, Func<float, float, float> height, Vector3 corner = default)
    {
        var data = new TerrainData(resolution) { Size = size };
        var heights = new float[resolution, resolution];
        // The function gets world x and z and returns metres above the corner, which are stored as
        // a share of size.Y: 5 m of 10 become 0.5. There is one sample more than there are cells,
        // so resolution must be at least 2.
        for (var z = 0; z < resolution; z++)
            for (var x = 0; x < resolution; x++)
                heights[z, x] = height(corner.X + x * size.X / (resolution - 1), corner.Z + z * size.Z / (resolution - 1)) / size.Y;
        data.SetHeights(0, 0, heights);
        var terrain = Put<Terrain>(corner, t => t.Data = data);
        terrain.Object.Add<TerrainCollider>();
        return terrain;
    }

    /// <summary>Bumpy ground: a closed box and a hilly plate in one mesh.</summary>
    protected static Mesh MakeMesh()
    {
        // One open sheet of 7 x 7 points and 72 triangles, 6 m wide and centred on the origin.
        var positions = new List<Vector3>();
        for (var z = 0; z <= 6; z++)
            for (var x = 0; x <= 6; x++)
                positions.Add(new Vector3(x - 3, MathF.Sin(x * 1.3f) * MathF.Cos(z) * 0.7f, z - 3));
        var triangles = new List<int>();
        for (var z = 0; z < 6; z++)
        {
            for (var x = 0; x < 6; x++)
            {
                // For x = 2 and z = 1 the corner is 9 and its neighbours are 10, 16 and 17. This
                // winding makes the upper side the front.
                var corner = z * 7 + x;
                triangles.AddRange([corner, corner + 7, corner + 8, corner, corner + 8, corner + 1]);
            }
        }
        var mesh = new Mesh { Positions = [.. positions], Triangles = [.. triangles], Uvs = [.. positions.Select(p => new Vector2(p.X, p.Z))] };
        mesh.Changed();
        return mesh;
    }
}
