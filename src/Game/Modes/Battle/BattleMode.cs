namespace Game;

/// <summary>
/// A battle between battalions, each with a number of tickets. Each death costs a ticket, and a side that holds far fewer points keeps losing more
/// of them. A side whose last battalion has no tickets left has lost.
/// </summary>
public sealed partial class BattleMode : GameModeBase
{
    public const int MAX_BATTALIONS = 3;
    private const float DRAIN_PERIOD_TIME = 4, DRAIN_NO_FLAGS_PERIOD_TIME = 0.2f, ALLOW_BLEED_START_TIME = 60;
    /// <summary>The number of tickets of each battalion, by the length of the match that the player chose.</summary>
    private static readonly int[] TICKET_COUNT = [60, 100, 200, 400];
    /// <summary>The share of a side's soldiers that may be in the field at once, by the number of battalions it has left.</summary>
    private static readonly float[] MAX_SOLDIERS_MULTIPLIER = [0.6f, 0.8f, 1];

    [State] public int[] remainingBattalions = [MAX_BATTALIONS, MAX_BATTALIONS], tickets = new int[2], ownedFlags = new int[2];
    [State] public int ticketsPerBattalions;
    /// <summary>The team that loses tickets because it holds far fewer points; −1 for none.</summary>
    [State] public int bleedTeam = -1;
    /// <summary>Whether the team that loses tickets holds no point at all: then it loses them much faster.</summary>
    [State] public bool noFlagsBleed;
    /// <summary>The time on the game clock after which a team can lose tickets for holding fewer points.</summary>
    [State] public float allowTicketBleedTime = float.MaxValue;

    public override void StartGame()
    {
        base.StartGame();
        ActorManager.CreateDefaultAiActors(ignoreBalance: false);
        ticketsPerBattalions = TICKET_COUNT[Math.Clamp(GameManager.GameParameters().gameLength, 0, TICKET_COUNT.Length - 1)];
        InitializeMode();
        Run(DrainTickets());
    }

    private void InitializeMode()
    {
        var match = GameManager.GameParameters();
        if (match.useConquestRules)
            for (var team = 0; team < 2; team++)
                remainingBattalions[team] = Math.Clamp(match.conquestBattalions[team], 1, MAX_BATTALIONS);
        NewTicketWave(0);
        NewTicketWave(1);
    }

    /// <summary>Sends the next battalion of a team into the field, with all its tickets.</summary>
    private void NewTicketWave(int team)
    {
        maxActiveSoldiersAllowed[team] = (int)MathF.Round(ActorManager.ActorsOnTeam(team).Count * MAX_SOLDIERS_MULTIPLIER[remainingBattalions[team] - 1]);
        tickets[team] = ticketsPerBattalions;
        UpdateInfantryPanels(team);
        UpdateTicketLabel(team);
    }

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        base.PlayerAcceptedLoadoutFirstTime();
        allowTicketBleedTime = Clock.Time + ALLOW_BLEED_START_TIME;
    }

    protected override void OnFrame()
    {
        CountFlags();
        var (blue, red) = (ownedFlags[0], ownedFlags[1]);
        var bleeding = blue >= 2 * red ? 1 : red >= 2 * blue ? 0 : -1;
        if (bleeding != -1)
            noFlagsBleed = ownedFlags[bleeding] == 0;
        if (bleeding == bleedTeam)
            return;
        if (bleedTeam != -1)
            StopBleeding(bleedTeam);
        bleedTeam = bleeding;
        if (bleedTeam != -1)
            StartBleeding(bleedTeam);
    }

    private IEnumerator<Wait> DrainTickets()
    {
        while (true)
        {
            yield return Wait.Seconds(noFlagsBleed ? DRAIN_NO_FLAGS_PERIOD_TIME : DRAIN_PERIOD_TIME);
            if (Clock.Time > allowTicketBleedTime && bleedTeam != -1)
                DrainTicket(bleedTeam);
        }
    }

    public override void ActorDied(Actor actor, Vector3 position, bool wasSilentKill)
    {
        base.ActorDied(actor, position, wasSilentKill);
        if (!wasSilentKill)
            DrainTicket(actor.team);
    }

    public void DrainTicket(int team)
    {
        if (GameManager.HasWinner)
            return;
        tickets[team]--;
        if (remainingBattalions[team] == 1)
            maxActiveSoldiersAllowed[team] = Math.Min(maxActiveSoldiersAllowed[team], tickets[team]);
        if (tickets[team] < 1)
            OnNoTicketsRemaining(team);
        else
            UpdateTicketLabel(team);
    }

    private void OnNoTicketsRemaining(int team)
    {
        remainingBattalions[team] = Math.Max(remainingBattalions[team] - 1, 0);
        if (remainingBattalions[team] == 0)
        {
            UpdateInfantryPanels(team);
            Win(1 - team);
            return;
        }
        OverlayUi.ShowOverlayText(GameManager.GetRichTextColorTeamName(team) + GameManager.Localized("损失了一个营", " LOST A BATTALION"), 3.5f);
        NewTicketWave(team);
        if (team == bleedTeam)
            StartBleeding(team);
    }

    /// <summary>Ends the match at once: otherwise everybody would wait for minutes until the side has lost all its tickets.</summary>
    protected override void SideIsGone(int team) => Win(1 - team);

    public override void Win(int winningTeam)
    {
        if (!Decide(winningTeam))
            return;
        BattleResult.SetWinner(winningTeam, remainingBattalions[0], remainingBattalions[1]);
        Array.Fill(maxActiveSoldiersAllowed, int.MaxValue);     // tickets no longer count
    }

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam(), remainingBattalions[0], remainingBattalions[1]);
}
