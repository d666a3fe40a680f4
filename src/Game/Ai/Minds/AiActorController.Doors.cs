namespace Game;

/// <summary>What his body, squads, modes and scripts ask of a bot, by the names that everybody knows. Behind each stands the part that answers.</summary>
public sealed partial class AiActorController
{
    public bool HasCover() => hiding.HasCover();
    public bool InCover() => hiding.InCover();
    public bool IsInTemporaryCover() => hiding.IsInTemporaryCover();
    public override bool FindCover() => hiding.FindCover();
    public override bool FindCoverAtPoint(Vector3 point) => hiding.FindCoverAtPoint(point);
    public override bool FindCoverAwayFrom(Vector3 point) => hiding.FindCoverAwayFrom(point);
    public override bool FindCoverTowards(Vector3 direction) => hiding.FindCoverTowards(direction);
    public override bool EnterCover(CoverPoint coverPoint) => hiding.EnterCover(coverPoint);
    public override void LeaveCover() => hiding.LeaveCover();
}
