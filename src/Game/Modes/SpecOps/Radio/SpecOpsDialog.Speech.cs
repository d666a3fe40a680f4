using static Game.SpecOpsLines;

namespace Game;

/// <summary>Plays the messages on the radio one after the other.</summary>
public sealed partial class SpecOpsDialog
{
    /// <summary>The name under which the squad speaks: that of the first mate who is still alive.</summary>
    private string TalonName => specOps.attackerActors.Skip(1).FirstOrDefault(static actor => !actor.dead) is { IsAlive: true } mate ? mate.name : "TALON";

    private void PlayDialog(IEnumerator<Wait> dialog)
    {
        if (muteAllDialog || !ordersAction.TrueDone())
            return;
        specOps.Stop(currentDialog);
        currentDialog = specOps.Run(dialog);
    }

    /// <summary>Plays a dialog about a place or a patrol, unless the player has hidden the HUD: then it would mean nothing to him.</summary>
    private void PlayDialogOfMap(IEnumerator<Wait> dialog)
    {
        if (GameManager.instance.hudEnabled)
            PlayDialog(dialog);
    }

    private IEnumerator<Wait> Say(string actor, string text, string? name = null, float duration = SHORT, float after = 0) => Exchange(after, (actor, text, name ?? TalonName, duration));

    private static IEnumerator<Wait> Say(DialogLine[] lines, float after = 0) => Exchange(after, [.. lines.Select(static line => (line.actor, line.text.ToString(), line.overrideName, line.duration))]);

    /// <summary>Reports by radio what the squad has done, and lets headquarters praise it.</summary>
    private IEnumerator<Wait> Report(string text, string name = "") =>
        Exchange((actorGrin, text, name, SHORT), (hqNeutral, PickOne(playerIsBlue ? HQ_POSITIVE_RESPONSES : HQ_POSITIVE_RESPONSES_RED), "", SHORT));

    private static IEnumerator<Wait> Exchange(params (string Actor, string Text, string Name, float Duration)[] lines) => Exchange(0, lines);

    private static IEnumerator<Wait> Exchange(float after, params (string Actor, string Text, string Name, float Duration)[] lines)
    {
        if (after > 0)
            yield return Wait.Seconds(after);
        foreach (var (actor, text, name, duration) in lines)
        {
            IngameDialog.PrintActorText(actor, text, name);
            yield return Wait.Seconds(duration);
        }
        IngameDialog.Hide();
    }

    private static Phrase PickOne(Phrase[] lines) => Dice.Show.Pick(lines);
    private static string Name(SpawnPoint spawn) => GameModeBase.PlaceName(spawn.shortName);
    private static string? VehicleName(SpecOpsPatrol patrol) => patrol.squad.squadVehicle is { IsAlive: true } vehicle ? multiLangConst.GetValue(vehicle.name) : null;
}
