/*
 * Shows one actor's name and counts; ScoreboardUi makes the row, calls SetActor first, and calls
 * ShowScore when that actor's score changes. The counts live in the actor's score, not here.
 */
namespace Game;

/// <summary>One soldier's row of the scoreboard: kills, deaths, flags and vehicles.</summary>
public sealed class ScoreboardActorEntry : Component
{
    [State] public Actor? actor;
    public Text? nameText, kText, dText, fText, vText;

    public int sortScore => actor!.score.Sum;

    public void SetActor(Actor owner)
    {
        actor = owner;
        UpdateNameLabel();
    }

    public void UpdateNameLabel()
    {
        if (actor)
            nameText!.Value = actor.name;
    }

    public void AddKill() => Scores.Add(actor!, kills: 1);
    public void SubtractKill() => Scores.Add(actor!, kills: -1);
    public void AddDeath() => Scores.Add(actor!, deaths: 1);
    public void AddFlag() => Scores.Add(actor!, flags: 1);
    public void AddVehicle() => Scores.Add(actor!, vehicles: 1);

    internal void ShowScore()
    {
        var score = actor!.score;
        kText!.Value = score.kills.ToString();
        dText!.Value = score.deaths.ToString();
        fText!.Value = score.flags.ToString();
        vText!.Value = score.vehicles.ToString();
        // Puts this row before the first one with a lower sum, so rows with an equal sum stay
        // ahead of it.
        ScoreboardUi.Sort(this);
    }
}
