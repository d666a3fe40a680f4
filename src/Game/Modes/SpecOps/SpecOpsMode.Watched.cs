/*
 * LeadWatchedSquad gives the squad at most one order every two seconds. Once the helicopter
 * exists, it alone decides where they go. Until then they head for the leader of the guards of the
 * first open objective, and a scenario whose guards have disbanded is finished for them.
 */
namespace Game;

/// <summary>Leads the squad through its mission, from task to task and home, when the player only watches.</summary>
public sealed partial class SpecOpsMode
{
    private TimedAction thinkAction = new(2);

    private void LeadWatchedSquad()
    {
        if (attackerSquad.disbanded || !thinkAction.TrueDone())
            return;
        thinkAction.Start();
        if (exfil?.helicopter is { IsAlive: true })
        {
            if (!exfil.HasLanded && !attackerSquad.leader!.HasPath() && !attackerSquad.leader.actor.IsSeated())
                attackerSquad.MoveTo(exfil.WaitingPlace);
            return;
        }
        // Takes the first open objective in list order, not the nearest.
        var task = activeObjectives.Find(static one => one.objective is { IsAlive: true, isCompleted: false, isFailed: false });
        var guards = task is SpecOpsScenario site ? site.squad : (task as SpecOpsPatrol)?.squad;
        if (guards is { disbanded: true })
            (task as SpecOpsScenario)!.Finish(attackerSquad);
        else if (guards is not null && !attackerSquad.leader!.HasPath() && !attackerSquad.AnyMemberHasSpottedTarget())
            attackerSquad.MoveTo(guards.leader!.actor.Position());
    }
}
