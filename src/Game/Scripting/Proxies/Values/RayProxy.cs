namespace Game;

/// <summary>A line that starts at a place and goes on in one direction. The direction always has length 1.</summary>
[Proxy("Ray", isMaths: true)]
public static class RayProxy
{
    extension(ref Ray self)
    {
        public Vector3 origin { get => self.Origin; set => self = self with { Origin = value }; }
        public Vector3 direction { get => self.Direction; set => self = self with { Direction = value.Normalized() }; }
        /// <summary>The place on the ray at this many metres.</summary>
        public Vector3 GetPoint(float distance) => self.At(distance);
        /// <summary>The ray as text; "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => $"Origin: {VectorRules.Text(format, self.Origin)}, Dir: {VectorRules.Text(format, self.Direction)}";
    }

    [Constructor] public static Ray New() => default;
    [Constructor] public static Ray New(Vector3 origin, Vector3 direction) => new(origin, direction.Normalized());
}
