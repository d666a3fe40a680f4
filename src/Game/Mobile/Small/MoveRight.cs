namespace Game;

/// <summary>Comes from the left.</summary>
public sealed class MoveRight : SlideIn
{
    public int Right = 200;

    protected override float From => -Right;
}
