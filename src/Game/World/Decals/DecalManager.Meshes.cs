namespace Game;

/// <summary>Keeps all decals of the same kind, such as bullet holes or blood, in a single mesh.</summary>
public sealed partial class DecalManager
{
    private const int DECALS_OF_TYPE = 100;

    /// <summary>The mesh data for all decals of one kind, with four corners for each.</summary>
    public sealed class MeshData
    {
        public Mesh mesh = new();
        public Vector3[] verts = [], normals = [];
        public Vector2[] uvs = [];
        public bool meshNeedsUpdating;

        public void UpdateMesh()
        {
            if (!meshNeedsUpdating)
                return;
            meshNeedsUpdating = false;
            (mesh.Positions, mesh.Normals, mesh.Uvs) = (verts, normals, uvs);
            mesh.Changed();
            mesh.Bounds = Bounds.Around(Vector3.Zero, new Vector3(MESH_BOUNDS));      // always in sight, and never worked out again
        }
    }

    public void InitMeshes()
    {
        maxVerts = DECALS_OF_TYPE * 4;
        var triangles = new int[DECALS_OF_TYPE * 6];
        for (var i = 0; i < DECALS_OF_TYPE; i++)
            ((ReadOnlySpan<int>)[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3]).CopyTo(triangles.AsSpan(i * 6));
        var types = Enum.GetNames<DecalType>();
        vertexIndex = new int[types.Length];
        decalMeshData = new MeshData[types.Length];
        for (var i = 0; i < types.Length; i++)
        {
            decalMeshData[i] = MakeEmpty(types[i] + " mesh", triangles);
            if (i < decalDrawers.Length && decalDrawers[i].Get<ModelRenderer>() is { IsAlive: true } drawer)
                drawer.Mesh = decalMeshData[i].mesh;
        }
    }

    /// <summary>Makes the mesh for one kind of decal. Decals that are not used yet lie at the origin, too small to be seen.</summary>
    private MeshData MakeEmpty(string name, int[] triangles)
    {
        var data = new MeshData { verts = new Vector3[maxVerts], normals = new Vector3[maxVerts], uvs = new Vector2[maxVerts], meshNeedsUpdating = true };
        for (var i = 0; i < maxVerts; i++)
        {
            data.uvs[i] = new Vector2(i >> 1 & 1, i + 1 >> 1 & 1);
            data.verts[i] = new Vector3(data.uvs[i] * 0.0001f, 0);
            data.normals[i] = Vector3.UnitY;
        }
        (data.mesh.Name, data.mesh.Triangles) = (name, triangles);
        data.UpdateMesh();
        return data;
    }
}
