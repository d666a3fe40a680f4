/*
 * Turns the counters of the battle into signs on the screen, and counts the points that each side
 * holds. OnFrame calls CountFlags first, then compares ownedFlags and starts or stops the signs of
 * bleeding. The icon that flashes and shows tickets is picked by remainingBattalions, so that must
 * be lowered before UpdateInfantryPanels runs.
 */
namespace Game;

/// <summary>The HUD of this mode: battalions, tickets and points.</summary>
public sealed partial class BattleMode
{
    /// <summary>
    /// The HUD icons of each side's battalions, in reverse order: the first icon stands for the last battalion to take the field.
    /// </summary>
    public BattleInfantryPanel[] blueInfantryPanels = [], redInfantryPanels = [];
    public Text blueFlagLabel = null!, redFlagLabel = null!, centerLabel = null!;
    /// <summary>The template of the flags that show who holds each point of the level.</summary>
    public BattleFlagPanel? flagPanel;

    protected override void OnCreated()
    {
        base.OnCreated();
        Widgets.Fill(this);
    }

    protected override void OnPointsHandedOut()
    {
        if (!flagPanel)
            return;
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            var copy = flagPanel.Object.Copy(flagPanel.Transform.Parent!.Object);
            copy.SetActive(true);
            copy.Get<BattleFlagPanel>()!.SetSpawn(point);
        }
    }

    private void CountFlags()
    {
        // Counts afresh on each call; a neutral point, with owner -1, counts for neither side.
        Array.Clear(ownedFlags);
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point.owner is 0 or 1)
                ownedFlags[point.owner]++;
        (blueFlagLabel.Value, redFlagLabel.Value) = (ownedFlags[0].ToString(), ownedFlags[1].ToString());
    }

    private BattleInfantryPanel[] PanelsOf(int team) => team == 0 ? blueInfantryPanels : redInfantryPanels;
    /// <summary>
    /// With 3 battalions left this is icon 2, with 1 left icon 0, with none null. The array needs
    /// at least as many icons as battalions left.
    /// </summary>
    private BattleInfantryPanel? ActivePanel(int team) => remainingBattalions[team] == 0 ? null : PanelsOf(team)[remainingBattalions[team] - 1];

    private void StartBleeding(int team)
    {
        centerLabel.Value = team == 0 ? "<" : ">";
        if (ActivePanel(team) is { IsAlive: true } panel)
            panel.StartFlashing();
    }

    private void StopBleeding(int team)
    {
        // If the other team bleeds next, StartBleeding replaces this dash within the same OnFrame.
        centerLabel.Value = "-";
        if (ActivePanel(team) is { IsAlive: true } panel)
            panel.StopFlashing();
    }

    private void UpdateTicketLabel(int team)
    {
        if (ActivePanel(team) is { IsAlive: true } panel)
            panel.SetTicketCount(tickets[team]);
    }

    private void UpdateInfantryPanels(int team)
    {
        var panels = PanelsOf(team);
        // With 2 of 3 battalions left, active is 1: icon 2 dies, icon 1 lights up and icon 0 stays
        // faint. With none left it is -1, so all icons die.
        var active = remainingBattalions[team] - 1;
        for (var i = 0; i < panels.Length; i++)
            if (i > active)
            {
                panels[i].Die();
            }
            else
            {
                panels[i].SetActive(i == active);
                panels[i].SetTicketCount(ticketsPerBattalions);
            }
    }
}
