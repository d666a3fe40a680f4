namespace Game;

/// <summary>Fills the text on the same object with a random number of question and exclamation marks, for a place that is still a secret.</summary>
public sealed class RoadmapMapText : Component
{
    protected override void OnEnabled()
    {
        var text = Get<Text>();
        if (text)
            text.Value = new string('?', Dice.Show.Range(1, 7)) + new string('!', Dice.Show.Range(1, 7));
    }
}
