namespace Game;

/// <summary>Lets one ask a soldier for his row on the scoreboard. He does not know it himself: the board keeps the scores.</summary>
public static class ActorScore
{
    extension(Actor actor)
    {
        public ScoreboardActorEntry? scoreboardEntry => ScoreboardUi.EntryOf(actor);
        public bool HasScoreboardEntry() => ScoreboardUi.EntryOf(actor);
    }
}
