/*
 * Runs the computer opponent's turn as a coroutine: NewTurn starts Turn, which calls NewMove until
 * it returns false and then hands over through EndAiTurn. A call to NewMove plays one march or one
 * recruitment. An action can need several marches, so currentAction and currentSequence persist
 * between calls, and a new action is chosen only when currentAction is null.
 */
namespace Game;

/// <summary>Plays the turn of the computer opponent: buys technologies, then makes one move a second until nothing is worth doing.</summary>
public sealed partial class ConquestAi(ConquestCampaign conquest)
{
    private const float TIME_BEFORE_FIRST_MOVE = 1, TIME_BETWEEN_MOVES = 1;

    private readonly ConquestCampaign conquest = conquest;
    private WorldState worldState = null!;
    private ConquestAction? currentAction;
    /// <summary>What is left of the current action's marches; null while recruiting.</summary>
    private ConquestMoveSequence? currentSequence;

    public void NewTurn()
    {
        worldState = new WorldState(conquest);
        Log.Info("AI Resources:");
        foreach (var type in Enum.GetValues<ResourceType>())
            Log.Info($"{type}: {worldState.myResources.availableResources[(int)type]}");
        conquest.Run(Turn());
    }

    private IEnumerator<Wait> Turn()
    {
        while (conquest.TryBuyNextAiTech())
            yield return Wait.Frame;
        yield return Wait.RealSeconds(TIME_BEFORE_FIRST_MOVE);
        while (NewMove())
        {
            while (ConquestCampaign.PauseAiExecution())
                yield return Wait.Seconds(0.1f);
            yield return Wait.RealSeconds(TIME_BETWEEN_MOVES);
        }
        conquest.EndAiTurn();
    }

    /// <summary>Makes the next move of the turn.</summary>
    /// <returns>False when there is nothing more to do.</returns>
    public bool NewMove()
    {
        try
        {
            // The last move changed the map, and scoring and route planning both read this
            // snapshot.
            worldState = new WorldState(conquest);
            if (worldState.myHqState is null)
                return false;
            if (currentAction is null && !ChooseAction())
                return false;
            CarryOutCurrentAction();
            return true;
        }
        catch (Exception failure)
        {
            Log.Failure("The opponent ends his turn", failure);
            // GenerateActionMoves can throw after currentAction is set; without this reset, the
            // next turn would pair that action with an older sequence.
            currentAction = null;
            return false;
        }
    }

    private bool ChooseAction()
    {
        var actions = FindAndSortActions();
        Log.Trace("Available actions: " + actions.Count);
        if (actions.Count == 0 || actions[0].decision.score <= 0)
            return false;
        currentAction = actions[0];
        // GenerateActionMoves weighs the rival demand for battalions, so the chosen action must
        // not count against its own sources.
        actions.RemoveAt(0);
        currentSequence = currentAction.IsMoveSequence() ? GenerateActionMoves(currentAction, actions) : null;
        return true;
    }

    private void CarryOutCurrentAction()
    {
        if (currentSequence is null)
            conquest.TryRecruit(currentAction!.destination);
        else
        {
            Log.Trace("Playing move sequence " + currentSequence);
            if (!currentSequence.IsCompleted())
                conquest.CarryOutAiMove(currentSequence.Dequeue());
        }
        // A battalion two steps away needs two moves: the first call keeps currentAction, the
        // second clears it. Recruiting clears it at once.
        if (currentSequence is null || currentSequence.IsCompleted())
            currentAction = null;
    }
}
