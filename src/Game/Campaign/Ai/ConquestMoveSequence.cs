namespace Game;

/// <summary>
/// A list of marches that bring battalions to the goal of one of the computer opponent's actions, to be carried out one after the other.
/// </summary>
public sealed class ConquestMoveSequence
{
    private readonly Queue<ConquestMove> moves = new(8);

    public void EnqueueMove(ConquestMove move) => moves.Enqueue(move);
    public ConquestMove Dequeue() => moves.Dequeue();
    public bool IsCompleted() => moves.Count == 0;

    public override string ToString() => $"Moves remaining: {moves.Count}";
}
