namespace Game;

/// <summary>Slides its panel in from the right.</summary>
public sealed class MoveLeft : SlideIn
{
    public int Left = 400;

    protected override float From => Left;
}
