namespace Game;

/// <summary>
/// The water of a level: a sea with small waves at the height of its object, and lakes and pools above it. Everybody asks here what is
/// under water, and how deep.
/// </summary>
public sealed class WaterLevel : Component
{
    public const float WAVE_NOISE_AMPLITUDE = 0.3f, WAVE_NOISE_FREQUENCY = 0.3f, WAVE_NOISE_SCROLL_SPEED = 0.5f;
    private static readonly Vector3 topOfVolume = new(0, 0.5f, 0);

    public static WaterLevel? instance;

    /// <summary>Height of the sea. Scripts may let it rise and fall.</summary>
    [State] public float height;
    /// <summary>The plane that stands for the surface of the sea when rays are cast. It does not follow when the sea rises or falls.</summary>
    [State] public System.Numerics.Plane plane;

    [State] public List<WaterVolume> waterVolumes = [];
    /// <summary>
    /// Matrices that convert places from the world into each lake or pool, and back, as these lay when they were registered.
    /// </summary>
    [State] public List<Matrix4x4> waterVolumeWorldtoLocalMatrix = [], waterVolumeLocalToWorldMatrix = [];
    [State] public List<System.Numerics.Plane> waterVolumePlanes = [];

    /// <summary>Height of the sea. In a level without one it is far below everything.</summary>
    public static float GetHeight() => instance ? instance.height : float.MinValue;

    public static bool IsInWater(Vector3 position) => IsInWater(position, out _);

    /// <summary>Whether a place is under water, in the sea or in a lake or pool.</summary>
    /// <param name="depth">Metres below the surface, negative above it.</param>
    public static bool IsInWater(Vector3 position, out float depth)
    {
        depth = 0;
        if (!instance)
            return false;
        if (instance.waterVolumes.Count == 0 && position.Y > instance.height + WAVE_NOISE_AMPLITUDE / 2)
        {
            depth = instance.height - position.Y;       // most callers ask for a place on dry land, which no wave reaches
            return false;
        }
        position.Y += (Noise.At(position.X * WAVE_NOISE_FREQUENCY + Clock.Time * WAVE_NOISE_SCROLL_SPEED % 10000, position.Z * WAVE_NOISE_FREQUENCY) - 0.5f) * WAVE_NOISE_AMPLITUDE;
        depth = instance.height - position.Y;
        return depth >= 0 || instance.IsInVolume(position, ref depth);
    }

    /// <summary>
    /// Height in the world of the water's surface above a place that is under water. Leaves out the small waves that rock floating things, since they
    /// are not drawn.
    /// </summary>
    public static float SurfaceAt(Vector3 position)
    {
        var depth = 0f;
        return instance && instance.IsInVolume(position, ref depth) ? position.Y + depth : GetHeight();
    }

    /// <summary>Finds where a ray from above the sea meets water. Returns false if it meets none.</summary>
    public static bool Raycast(Ray ray, out RayHit hitInfo)
    {
        hitInfo = default;
        if (!instance || ray.Origin.Y < instance.height || ray.Direction.Y > 0)
            return false;
        var isHit = Meets(ray, instance.plane, out var distance);
        if (isHit)
            hitInfo = new RayHit { Distance = distance, Point = ray.At(distance), Normal = Vector3.UnitY };
        if (VolumeRaycast(ray, out var ofVolume) && ofVolume.Distance < hitInfo.Distance)
            hitInfo = ofVolume;
        return isHit;
    }

    public static bool Raycast(Ray ray, out Vector3 point, float maxDistance)
    {
        var isHit = Raycast(ray, out var hit) && hit.Distance <= maxDistance;
        point = hit.Point;
        return isHit;
    }

    /// <summary>Finds where a ray first meets the surface of a lake or pool. Returns false if it meets none.</summary>
    public static bool VolumeRaycast(Ray ray, out RayHit hitInfo)
    {
        hitInfo = new RayHit { Distance = float.MaxValue };
        if (!instance)
            return false;
        for (var i = 0; i < instance.waterVolumes.Count; i++)
        {
            if (!instance.waterVolumes[i].IsActiveAndEnabled || !Meets(ray, instance.waterVolumePlanes[i], out var distance) || distance >= hitInfo.Distance)
                continue;
            var local = Vector3.Transform(ray.At(distance), instance.waterVolumeWorldtoLocalMatrix[i]);
            if (MathF.Abs(local.X) < 0.5f && MathF.Abs(local.Z) < 0.5f)
                hitInfo = new RayHit { Distance = distance, Point = ray.At(distance), Normal = Vector3.UnitY };
        }
        return hitInfo.Distance < float.MaxValue;
    }

    public static void RegisterWaterVolume(WaterVolume volume)
    {
        if (!instance)
            return;
        if (instance.waterVolumes.Contains(volume))
            throw new ArgumentException($"{volume} is registered already", nameof(volume));
        var place = volume.Transform.ToWorld;
        var up = Vector3.TransformNormal(Vector3.UnitY, place).Normalized();
        if (up == Vector3.Zero)
            up = Vector3.UnitY;
        instance.waterVolumes.Add(volume);
        instance.waterVolumeLocalToWorldMatrix.Add(place);
        instance.waterVolumeWorldtoLocalMatrix.Add(volume.Transform.ToLocal);
        instance.waterVolumePlanes.Add(Through(Vector3.Transform(topOfVolume, place), up));
    }

    /// <summary>Registers the lakes and pools of a level before its components have started, so that pathfinding knows them.</summary>
    public static void ForceFindWaterVolumesForPathfinding()
    {
        instance = Scenes.Find<WaterLevel>();
        if (!instance)
            return;
        instance.InitializeWaterVolumeContainers();
        foreach (var volume in Scenes.FindAll<WaterVolume>())
            RegisterWaterVolume(volume);
    }

    /// <summary>Moves the sea to another height, together with the visible surface and the sounds on the same object.</summary>
    public void Rise(float to)
    {
        height = to;
        Transform.Position = Transform.Position with { Y = to };
    }

    public void InitializeWaterVolumeContainers()
    {
        waterVolumes.Clear();
        waterVolumeWorldtoLocalMatrix.Clear();
        waterVolumeLocalToWorldMatrix.Clear();
        waterVolumePlanes.Clear();
    }

    protected override void OnCreated()
    {
        instance = this;
        InitializeWaterVolumeContainers();
        height = Transform.Position.Y;
        plane = Through(Transform.Position, Vector3.UnitY);
    }

    private bool IsInVolume(Vector3 position, ref float depth)
    {
        for (var i = 0; i < waterVolumes.Count; i++)
        {
            var local = Vector3.Abs(Vector3.Transform(position, waterVolumeWorldtoLocalMatrix[i]));
            if (local.X >= 0.5f || local.Y >= 0.5f || local.Z >= 0.5f || !waterVolumes[i].IsActiveAndEnabled)
                continue;
            depth = waterVolumes[i].Transform.ToWorldPoint(topOfVolume).Y - position.Y;
            return true;
        }
        return false;
    }

    private static System.Numerics.Plane Through(Vector3 point, Vector3 normal) => new(normal, -Vector3.Dot(normal, point));

    private static bool Meets(Ray ray, System.Numerics.Plane plane, out float distance)
    {
        var approach = Vector3.Dot(ray.Direction, plane.Normal);
        distance = approach == 0 ? 0 : (-Vector3.Dot(ray.Origin, plane.Normal) - plane.D) / approach;
        return distance > 0;
    }
}
