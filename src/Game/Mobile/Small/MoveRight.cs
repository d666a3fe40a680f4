namespace Game;

/// <summary>Slides its panel in from the left.</summary>
public sealed class MoveRight : SlideIn
{
    public int Right = 200;

    protected override float From => -Right;
}
