namespace Game;

/// <summary>Writes a random number of question and exclamation marks into the text beside it, for a place that is still a secret.</summary>
public sealed class RoadmapMapText : Component
{
    protected override void OnEnabled()
    {
        var text = Get<Text>();
        if (text)
            text.Value = new string('?', Dice.Show.Range(1, 7)) + new string('!', Dice.Show.Range(1, 7));
    }
}
