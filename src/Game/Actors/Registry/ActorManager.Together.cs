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
    private Action<int>? lookPiece;

    /// <summary>He has decided for this frame.</summary>
    internal static void LookWithOthers(AiActorController mind) => instance.looking.Add(mind);

    private void LookTogether()
    {
        Workers.ForEach((looking.Count + MINDS_IN_PIECE - 1) / MINDS_IN_PIECE, lookPiece ??= LookPiece);
        looking.Clear();
    }

    private void LookPiece(int piece)
    {
        foreach (var mind in CollectionsMarshal.AsSpan(looking)[(piece * MINDS_IN_PIECE)..Math.Min((piece + 1) * MINDS_IN_PIECE, looking.Count)])
        {
            mind.UpdateFacing();
            mind.actor.ForeseeGround(mind.NextVelocity);
        }
    }
}
