namespace Game;

/// <summary>
/// Writes a few question and exclamation marks into the text beside it, never quite as many: it stands for a place that is still a secret.
/// </summary>
public sealed class RoadmapMapText : Component
{
    protected override void OnEnabled()
    {
        var text = Get<Text>();
        if (text)
            text.Value = new string('?', Dice.Show.Range(1, 7)) + new string('!', Dice.Show.Range(1, 7));
    }
}
