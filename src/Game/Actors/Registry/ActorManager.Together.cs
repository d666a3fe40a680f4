using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// The part of the bots' update that runs on several threads, after their decisions and before they move. During this part each bot may read
/// where others are, but changes only his own data.
/// </summary>
public sealed partial class ActorManager
{
    private const int MINDS_IN_PIECE = 16;

    private readonly List<AiActorController> looking = [];
    private Action<int>? lookPiece, setOutPiece;

    /// <summary>Adds a bot, who has made his decisions for this frame, to those that are updated on several threads.</summary>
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
    /// Marks the limb positions of a group of bots as out of date before these bots move or turn. Several threads do this at once for
    /// different groups, so that less is left to do when the bots move one after another. No other thread may read these positions meanwhile.
    /// </summary>
    private void SetOutPiece(int piece)
    {
        foreach (var mind in Piece(piece))
            if (mind.actor.IsOnFoot && (mind.NextVelocity != Vector3.Zero || mind.actor.IsAboutToTurn))
                mind.actor.Transform.ForgetBelow();
    }
}
