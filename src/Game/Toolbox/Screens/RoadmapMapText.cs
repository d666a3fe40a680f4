namespace Game;

/// <summary>Writes scribbles in place of names, for places on the plan that nobody may know yet.</summary>
public sealed class RoadmapMapText : Component
{
    protected override void OnEnabled()
    {
        var text = Get<Text>();
        if (text)
            text.Value = new string('?', Dice.Show.Range(1, 7)) + new string('!', Dice.Show.Range(1, 7));
    }
}
