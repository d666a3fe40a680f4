namespace Game;

/// <summary>Writes a few question and exclamation marks into the text beside it, others each time: a place that nobody may know yet.</summary>
public sealed class RoadmapMapText : Component
{
    protected override void OnEnabled()
    {
        var text = Get<Text>();
        if (text)
            text.Value = new string('?', Dice.Show.Range(1, 7)) + new string('!', Dice.Show.Range(1, 7));
    }
}
