namespace Game;

/// <summary>One soldier's row of the scoreboard: kills, deaths, flags and vehicles.</summary>
public sealed class ScoreboardActorEntry : Component
{
    [State] public Actor? actor;
    public Text? nameText, kText, dText, fText, vText;
    [State] public int k, d, f, v;
    [State] public int sortScore;

    public void SetActor(Actor owner)
    {
        actor = owner;
        UpdateNameLabel();
    }

    public void UpdateNameLabel() => nameText!.Value = actor ? actor.name : "";

    public void AddKill() => Count(ref k, 1, kText!);
    public void SubtractKill() => Count(ref k, -1, kText!);
    public void AddDeath() => Count(ref d, 1, dText!);
    public void AddFlag() => Count(ref f, 1, fText!);
    public void AddVehicle() => Count(ref v, 1, vText!);

    private void Count(ref int counter, int more, Text shown)
    {
        counter += more;
        shown.Value = counter.ToString();
        sortScore = k + f + v;
        ScoreboardUi.Sort(this);
    }
}
