namespace Forge.Screens;

/// <summary>Marks on the player's own view: a hit, the direction of a blow, pain at the edge of sight.</summary>
public sealed class HudPictures : Maker
{
    public override void Make(string folder)
    {
        Write("hit", 96, place =>
        {
            // Four strokes around the target, which stays free.
            var across = Vector2.Abs(place);
            var (along, beside) = ((across.X + across.Y) * 0.7071f, MathF.Abs(across.X - across.Y) * 0.7071f);
            return new Color(1, 1, 1, Edge(Math.Max(beside - 0.055f, MathF.Abs(along - 0.72f) - 0.26f), 96));
        });
        Write("blow", 512, place =>
        {
            var angle = MathF.Abs(MathF.Atan2(place.X, place.Y));
            var radius = place.Length();
            // An arc that is thickest in the middle, sharp on the outside and soft on the inside.
            var reach = Math.Clamp(1 - angle / 0.5f, 0, 1);
            var inner = Math.Clamp((radius - 0.93f + 0.16f * MathF.Sqrt(reach)) / 0.1f, 0, 1);
            return new Color(1, 1, 1, inner * Edge(radius - 0.93f, 512) * MathF.Min(reach * 4, 1) * 0.85f);
        });
        Write("vignette", 256, place =>
        {
            var edge = Math.Clamp((place.Length() - 0.62f) / 0.72f, 0, 1);
            return new Color(0.62f, 0.06f, 0.04f, edge * edge * (3 - 2 * edge));
        });

        void Write(string name, int size, Func<Vector2, Color> paint) => Sign.Write(folder, "hud", name, size, paint);

        static float Edge(float distance, int size) => Math.Clamp(0.5f - distance * size / 2, 0, 1);
    }
}
