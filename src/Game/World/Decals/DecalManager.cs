namespace Game;

/// <summary>
/// Manages decals on the scenery: bullet holes, soot and blood. Each kind is a single mesh with room for a hundred of them; a new one replaces the
/// oldest.
/// </summary>
public sealed partial class DecalManager : Component
{
    public const int SCENERY_MASK = Masks.Level;
    public const float MESH_BOUNDS = 9999, NORMAL_OFFSET = 0.03f, MAX_SCENERY_DISTANCE = 0.2f;

    public enum DecalType { Impact, BloodBlue, BloodRed }

    public static DecalManager? instance;

    public SceneObject? impactPrefab, bloodPrefab, bloodDropPrefab;
    /// <summary>An object for each kind of decal. Its renderer has the material.</summary>
    public SceneObject[] decalDrawers = [];

    /// <summary>For each kind of decal, the index of the first vertex of the next decal of this kind.</summary>
    [State] public int[] vertexIndex = [];
    [State] public MeshData[] decalMeshData = [];
    [State] public int maxVerts;

    /// <summary>Adds a decal to the scenery, such as a bullet hole, if the surface is large enough for it.</summary>
    /// <param name="size">The width of the decal in metres.</param>
    public static void AddDecal(Vector3 point, Vector3 normal, float size, DecalType type)
    {
        if (!instance || instance.decalMeshData.Length == 0)
            return;
        var way = Vector3.Cross(normal, Dice.Show.InsideSphere).Normalized();
        point += normal * NORMAL_OFFSET;
        var up = way * size / 2;
        var right = Vector3.Cross(normal, up);
        if (!CanSpawnDecal(point, up, right, normal))
        {
            // On a ledge there may still be room for a smaller mark.
            (up, right) = (up * 0.3f, right * 0.3f);
            if (!CanSpawnDecal(point, up, right, normal))
                return;
        }
        instance.PushQuad(point - up - right, point + up - right, point + up + right, point - up + right, normal, type);
    }

    /// <summary>Whether a decal fits here: there must be scenery close behind its inner part.</summary>
    public static bool CanSpawnDecal(Vector3 point, Vector3 up, Vector3 right, Vector3 normal)
    {
        return IsBacked(-up - right) && IsBacked(up - right) && IsBacked(up + right) && IsBacked(right - up);

        bool IsBacked(Vector3 corner) => FindBacking(point + corner * 0.3f, normal, out _);
    }

    private static bool FindBacking(Vector3 point, Vector3 normal, out RayHit backing) =>
        Physics.Raycast(point, -normal, out backing, MAX_SCENERY_DISTANCE + NORMAL_OFFSET, SCENERY_MASK);

    /// <summary>Removes the decals on a thing that does not stay where it is: they would hang in the air.</summary>
    private void RemoveDecals(SceneryGivesWay change)
    {
        foreach (var data in decalMeshData)
            for (var i = 0; i < data.verts.Length; i += 4)
                if (FindBacking((data.verts[i] + data.verts[i + 2]) / 2, data.normals[i], out var backing) && backing.Collider.Transform.IsBelow(change.Thing.Transform))
                {
                    data.verts.AsSpan(i, 4).Clear();
                    data.meshNeedsUpdating = true;
                }
    }

    public void PushQuad(Vector3 c1, Vector3 c2, Vector3 c3, Vector3 c4, Vector3 normal, DecalType type)
    {
        var data = decalMeshData[(int)type];
        var i = vertexIndex[(int)type];
        (data.verts[i], data.verts[i + 1], data.verts[i + 2], data.verts[i + 3]) = (c1, c2, c3, c4);
        data.normals.AsSpan(i, 4).Fill(normal);
        data.meshNeedsUpdating = true;
        vertexIndex[(int)type] = (i + 4) % maxVerts;
    }

    public static void ResetDecals()
    {
        if (instance)
            instance.InitMeshes();
    }

    public static void SetBloodDecalColor(int team, Color color)
    {
        if (instance && instance.BloodOf(team) is { } material)
            material.Color = color;
    }

    private Material? BloodOf(int team) =>
        team + 1 < decalDrawers.Length && decalDrawers[team + 1].Get<ModelRenderer>() is { IsAlive: true } drawer ? drawer.Material : null;

    protected override void OnCreated()
    {
        instance = this;
        MatchEvents.Listen<SceneryGivesWay>(Audience.Screens, RemoveDecals);
    }

    protected override void OnFrame()
    {
        if (!GameManager.instance || !GameManager.instance.ingame)
            return;
        foreach (var data in decalMeshData)
            data.UpdateMesh();
    }
}
