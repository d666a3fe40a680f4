namespace Game;

public sealed partial class SpiritTrack
{
    /// <summary>One section of the trail of lights that leads the player to something hidden.</summary>
    public sealed class Track
    {
        public const float VISIBILITY_AHEAD_METERS = 0.5f, VISIBILITY_START = 4, REVEAL_SPEED = 4, REVEAL_SPEED_AUTOCOMPLETE = 10, REVEAL_COMPLETE_DISTANCE = 30;

        private readonly List<Vector3> path;
        /// <summary>For each point of the path, its distance in metres from the beginning.</summary>
        private readonly float[] trackDistance;
        private readonly Material material;
        private readonly SceneObject? prefab;
        private bool prefabSpawned;

        public Track(List<Vector3> path, Renderer renderer, SceneObject? prefab)
        {
            (this.path, Renderer, this.prefab, material) = (path, renderer, prefab, renderer.SharedMaterials[0]);
            trackDistance = new float[path.Count];
            for (var i = 1; i < path.Count; i++)
                trackDistance[i] = trackDistance[i - 1] + Vector3.Distance(path[i - 1], path[i]);
        }

        public Renderer Renderer { get; }
        public IReadOnlyList<Vector3> Path => path;
        public float PathLength => trackDistance[^1];
        /// <summary>How many metres of the trail are visible. This grows until it reaches <see cref="TargetProgress"/>.</summary>
        public float Progress { get; private set; }
        public float TargetProgress { get; private set; } = VISIBILITY_START;
        /// <summary>The index of the path's point up to which the trail is visible.</summary>
        public int ProgressIndex { get; private set; }
        public Vector3 Head => path[ProgressIndex];

        internal void Update(Vector3 player)
        {
            if ((player - path[ProgressIndex]).ToGround().Length() < REVEAL_TRACK_DISTANCE)
                Reveal();
            if (TargetProgress >= PathLength && !prefabSpawned)
                SpawnPrefab();
            Progress = Maths.MoveTowards(Progress, TargetProgress, Clock.FrameTime * (TargetProgress >= PathLength ? REVEAL_SPEED_AUTOCOMPLETE : REVEAL_SPEED));
            if (trackDistance[ProgressIndex] < Progress && ProgressIndex < path.Count - 1)
                ProgressIndex++;
            material.SetFloat("_VisDistance", Progress + VISIBILITY_AHEAD_METERS);
        }

        /// <summary>Lets the trail grow a little, or to its very end when little is left.</summary>
        private void Reveal()
        {
            TargetProgress = Math.Clamp(Progress + VISIBILITY_AHEAD_METERS, 0, PathLength);
            if (TargetProgress > PathLength - REVEAL_COMPLETE_DISTANCE)
                TargetProgress = PathLength + VISIBILITY_AHEAD_METERS;
        }

        private void SpawnPrefab()
        {
            prefabSpawned = true;
            if (!prefab)
                return;
            var end = path[^1];
            if (Physics.Raycast(end + Vector3.UnitY * PREFAB_RAY_START, -Vector3.UnitY, out var ground, PREFAB_RAY_LENGTH, Masks.Ground))
                end = ground.Point;
            prefab.Copy(null, end, Quaternion.Identity);
        }
    }
}
