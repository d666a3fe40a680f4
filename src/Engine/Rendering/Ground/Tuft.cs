namespace Engine;

/// <summary>
/// Makes tufts of grass for three distances. The mesh for each distance also holds the corners of the next one, so that the shader can turn
/// one into the other.
/// </summary>
internal static class Tuft
{
    private const int blades = 11;

    /// <summary>The meshes of a tuft that is one metre high, the finest first.</summary>
    public static readonly PlantForm[] Forms =
        [new(Make(AddBent), null, 0, 8), new(Make(AddStraight), null, 8, 22), new(Make(AddBroad), null, 22, float.MaxValue)];

    private delegate void AddBlade(Mesh mesh, int number, in Blade blade);

    private readonly record struct Blade(Vector3 Root, Vector3 Side, Vector3 Knee, Vector3 Tip);

    /// <summary>Makes a tuft of blades that lean apart.</summary>
    private static Mesh Make(AddBlade add)
    {
        var mesh = new Mesh { Name = "tuft" };
        for (var i = 0; i < blades; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var outward = new Vector3(cos, 0, sin);
            var root = outward * (0.05f + 0.035f * i);
            var height = 0.62f + 0.38f * (i * 7 % 11) / 10f;
            add(mesh, i, new Blade(root, new Vector3(-sin, 0, cos) * 0.034f, root + outward * 0.10f + Vector3.UnitY * height * 0.55f, root + outward * 0.28f + Vector3.UnitY * height));
        }
        mesh.Changed();
        return mesh;
    }

    private static void AddBent(Mesh mesh, int number, in Blade blade)
    {
        var (left, right) = (blade.Root - blade.Side, blade.Root + blade.Side);
        Add(mesh, [left, right, blade.Knee - blade.Side * 0.8f, blade.Knee + blade.Side * 0.8f, blade.Tip],
            [left, right, Vector3.Lerp(left, blade.Tip, 0.55f), Vector3.Lerp(right, blade.Tip, 0.55f), blade.Tip], [0, 2, 1, 1, 2, 3, 2, 4, 3]);
    }

    private static void AddStraight(Mesh mesh, int number, in Blade blade) =>
        Add(mesh, Triangle(blade, 1), IsBroad(number) ? Triangle(blade, 2.2f) : [blade.Root, blade.Root, blade.Root], [0, 2, 1]);

    private static void AddBroad(Mesh mesh, int number, in Blade blade)
    {
        if (IsBroad(number))
            Add(mesh, Triangle(blade, 2.2f), Triangle(blade, 2.2f), [0, 2, 1]);
    }

    /// <summary>
    /// Whether a blade stays when the others are left out at a distance, and gets broader in their place. Five blades do, on all sides.
    /// </summary>
    private static bool IsBroad(int number) => number is 3 or 6 or 7 or 9 or 10;

    private static Vector3[] Triangle(in Blade blade, float width) => [blade.Root - blade.Side * width, blade.Root + blade.Side * width, blade.Tip];

    private static void Add(Mesh mesh, Vector3[] corners, Vector3[] later, int[] triangles)
    {
        var first = mesh.Positions.Length;
        mesh.Positions = [.. mesh.Positions, .. corners];
        mesh.Normals = [.. mesh.Normals, .. later];     // not normals but the corners of the next form; the shader takes the normal from the ground
        mesh.Triangles = [.. mesh.Triangles, .. triangles.Select(corner => first + corner)];
    }
}
