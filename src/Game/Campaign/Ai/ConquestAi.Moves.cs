namespace Game;

/// <summary>Chooses which battalions take part in an action, and their way there.</summary>
public partial class ConquestAi
{
    private const int CONSIDER_AHEAD_ACTIONS = 6;

    /// <summary>Plans the marches of an action. Battalions come first from where the next best actions need them least.</summary>
    private ConquestMoveSequence GenerateActionMoves(ConquestAction action, List<ConquestAction> sortedActions)
    {
        Log.Trace("Carrying out action: " + action);
        var demand = conquest.levels.ToDictionary(level => level, _ => 0);
        foreach (var next in sortedActions.Take(CONSIDER_AHEAD_ACTIONS).TakeWhile(next => next.decision.score > 0))
            foreach (var source in next.possibleSources)
                demand[source] += next.decision.max;
        var sources = new List<ConquestMove.Source>();
        var remaining = action.decision.max;
        foreach (var level in action.possibleSources.OrderBy(level => demand[level]))
        {
            var picks = Math.Min(remaining, level.UntappedSoldierCount());
            sources.Add(new ConquestMove.Source(level, picks));
            remaining -= picks;
            if (remaining == 0)
                break;
        }
        return action.decision.max - remaining >= action.decision.min
            ? FinalizeActionMoves(action, sources)
            : throw new InvalidOperationException("Action could not be carried out, not enough untapped soldiers found.");
    }

    /// <summary>
    /// Plans the marches of an action: each battalion comes to a neighbour of the destination by itself, and the
    /// last move brings them in together.
    /// </summary>
    private ConquestMoveSequence FinalizeActionMoves(ConquestAction action, List<ConquestMove.Source> sources)
    {
        var next = new Dictionary<LevelClickable, LevelClickable?>();
        worldState.RunDjikstra(level => level == action.destination, (level, parent, _) => next[level] = parent, worldState.myTeam);
        var sequence = new ConquestMoveSequence();
        var last = new ConquestMove(action.destination);
        foreach (var source in sources)
        {
            var level = source.level;
            while (level != action.destination && next[level] is var parent && parent != action.destination)
            {
                var march = new ConquestMove(parent!);
                march.AddSource(level, source.count);
                sequence.EnqueueMove(march);
                level = parent!;
            }
            last.AddSource(level, source.count);
        }
        sequence.EnqueueMove(last);
        return sequence;
    }
}
