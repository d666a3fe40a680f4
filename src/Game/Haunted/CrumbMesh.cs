namespace Game;

/// <summary>
/// Builds one mesh of the small lights along a path. The first texture coordinate of each light is its distance from the beginning of the
/// path, the second a random number.
/// </summary>
public static class CrumbMesh
{
    private const int MAX_PATH_CRUMB_GROUPS = 1820, CRUMBS_PER_GROUP = 3, CRUMB_GROUPS_PER_METER = 1;
    private const int GROUPS_IN_A_FRAME = 40;
    private const float CRUMB_GROUP_RANDOM_OFFSET = 1, CRUMB_RANDOM_OFFSET = 0.3f, CRUMB_VERTICAL_OFFSET = -0.1f, CRUMB_SIZE_MIN = 0.03f, CRUMB_SIZE_MAX = 0.1f;
    private const float CRUMB_GROUP_VERTICAL_OFFSET = 5, CRUMB_GROUP_VERTICAL_RAY_LENGTH = 25;

    private static readonly Vector3[] corners = [new(0, -1, 1), new(-1, -1, -1), new(1, -1, -1), new(0, 1, 0)];
    private static readonly int[] faces = [0, 1, 2, 1, 0, 3, 0, 2, 3, 2, 1, 3];

    /// <summary>
    /// Builds the mesh over several frames, because the ground below each group of lights has to be found. The lights are seen when all are
    /// ready.
    /// </summary>
    public static IEnumerator<Wait> Lay(IReadOnlyList<Vector3> path, ModelRenderer lights)
    {
        var length = 0f;
        for (var i = 1; i < path.Count; i++)
            length += Vector3.Distance(path[i - 1], path[i]);
        var groupsPerMetre = MathF.Min(length * CRUMB_GROUPS_PER_METER, MAX_PATH_CRUMB_GROUPS) / length;

        var (positions, uvs) = (new List<Vector3>(), new List<Vector2>());
        var (way, groups) = (0f, 0);
        for (var i = 1; i < path.Count; i++)
            for (way += Vector3.Distance(path[i - 1], path[i]); groups < (int)(groupsPerMetre * way);)
            {
                AddGroup(path[i], way);
                if (++groups % GROUPS_IN_A_FRAME == 0)
                    yield return Wait.Frame;
            }

        var mesh = new Mesh
        {
            Name = "crumbs", Positions = [.. positions], Uvs = [.. uvs], Colors = new Color[positions.Count], Triangles = [.. Enumerable.Range(0, positions.Count)],
        };
        mesh.Colors.AsSpan().Fill(Color.White);
        mesh.Changed();
        lights.Mesh = mesh;

        void AddGroup(Vector3 place, float distance)
        {
            var above = place + Dice.Show.InsideSphere * CRUMB_GROUP_RANDOM_OFFSET + Vector3.UnitY * CRUMB_GROUP_VERTICAL_OFFSET;
            if (!Physics.Raycast(above, -Vector3.UnitY, out var ground, CRUMB_GROUP_VERTICAL_RAY_LENGTH, Masks.Ground))
                return;
            for (var i = 0; i < CRUMBS_PER_GROUP; i++)
                AddCrumb(ground.Point + Dice.Show.InsideSphere.ToGround() * CRUMB_RANDOM_OFFSET + Vector3.UnitY * CRUMB_VERTICAL_OFFSET, distance);
        }

        void AddCrumb(Vector3 place, float distance)
        {
            var turn = Maths.FromAngles(Dice.Show.Range(0f, 360f), Dice.Show.Range(0f, 360f), Dice.Show.Range(0f, 360f));
            var (size, own) = (Dice.Show.Range(CRUMB_SIZE_MIN, CRUMB_SIZE_MAX), Dice.Show.Value);
            foreach (var corner in faces)
            {
                positions.Add(lights.Transform.ToLocalPoint(place + Vector3.Transform(corners[corner], turn) * size));
                uvs.Add(new Vector2(distance, own));
            }
        }
    }
}
