namespace Game;

/// <summary>The marches that bring all chosen battalions to the goal of an action, one for each step of the turn.</summary>
public sealed class ConquestMoveSequence
{
    private readonly Queue<ConquestMove> moves = new(8);

    public void EnqueueMove(ConquestMove move) => moves.Enqueue(move);
    public ConquestMove Dequeue() => moves.Dequeue();
    public bool IsCompleted() => moves.Count == 0;

    public override string ToString() => $"Moves remaining: {moves.Count}";
}
