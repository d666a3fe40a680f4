using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// What all bots do at once on all cores, between their decisions and their steps: each only reads where the others are and writes down
/// what concerns himself.
/// </summary>
public sealed partial class ActorManager
{
    private const int MINDS_IN_PIECE = 16;

    private readonly List<AiActorController> looking = [];
    private Action<int>? lookPiece, setOutPiece;

    /// <summary>Lets him look with the others: he has decided for this frame.</summary>
    internal static void LookWithOthers(AiActorController mind) => instance.looking.Add(mind);

    private void LookTogether() => Workers.ForEach((looking.Count + MINDS_IN_PIECE - 1) / MINDS_IN_PIECE, lookPiece ??= LookPiece);

    private void SetOutTogether()
    {
        Workers.ForEach((looking.Count + MINDS_IN_PIECE - 1) / MINDS_IN_PIECE, setOutPiece ??= SetOutPiece);
        looking.Clear();
    }

    private Span<AiActorController> Piece(int piece) =>
        CollectionsMarshal.AsSpan(looking)[(piece * MINDS_IN_PIECE)..Math.Min((piece + 1) * MINDS_IN_PIECE, looking.Count)];

    private void LookPiece(int piece)
    {
        foreach (var mind in Piece(piece))
        {
            mind.UpdateFacing();
            mind.actor.ForeseeGround(mind.NextVelocity);
        }
    }

    /// <summary>
    /// Prepares a piece of the crowd: whoever will take a step or turn now has only himself to move then. Nobody may look at the bodies
    /// meanwhile.
    /// </summary>
    private void SetOutPiece(int piece)
    {
        foreach (var mind in Piece(piece))
            if (mind.actor.IsOnFoot && (mind.NextVelocity != Vector3.Zero || mind.actor.IsAboutToTurn))
                mind.actor.Transform.ForgetBelow();
    }
}
