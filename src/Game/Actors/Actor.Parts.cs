namespace Game;

/// <summary>
/// Lets other code ask about, and control, the soldier's seat, swimming, parachute and ladders. The work is done by <see cref="Sitting"/>,
/// <see cref="Swimming"/>, <see cref="Parachuting"/> and <see cref="Climbing"/>.
/// </summary>
public partial class Actor
{
    internal readonly Sitting sitting;
    internal readonly Swimming swimming;
    internal readonly Parachuting parachuting;
    internal readonly Climbing climbing;

    public Actor() => (sitting, swimming, parachuting, climbing) = (new(this), new(this), new(this), new(this));

    /// <summary>The seat in which the soldier sits; null on foot.</summary>
    public Seat? seat { get; internal set; }

    public bool IsSeated() => seat;
    public bool IsDriver() => seat && seat.IsDriverSeat();
    public bool IsPassenger() => seat && !seat.IsDriverSeat();
    /// <summary>Whether the soldier steers a vehicle or fires its weapons, so that he cannot use his own.</summary>
    public bool ControllingVehicle() => seat && !seat.CanUsePersonalWeapons();
    public bool CanEnterSeat() => sitting.CanEnterSeat();
    /// <summary>Puts the soldier into the first free seat. Returns false if there is none for him.</summary>
    public bool EnterVehicle(Vehicle vehicle) => sitting.EnterVehicle(vehicle);
    public bool EnterSeat(Seat target, bool kickOutOccupant) => sitting.Enter(target, kickOutOccupant);
    public void LeaveSeat(bool forcedByFallingOver) => sitting.Leave(forcedByFallingOver);
    public bool SwitchSeat(int targetSeat, bool swapIfOccupied) => sitting.Switch(targetSeat, swapIfOccupied);

    /// <summary>Whether the water is deep enough for the soldier to swim or float, and not just to wade.</summary>
    public bool immersedInWater => swimming.immersedInWater;
    public bool feetAreInWater => swimming.feetAreInWater;
    /// <summary>The height of the water's surface, while the soldier is in it.</summary>
    public float waterHeight => swimming.waterHeight;
    public bool IsSwimming() => swimming.IsSwimming();
    public bool WasRecentlyInWater() => swimming.WasRecentlyInWater();

    /// <summary>The object that carries the parachute's canopy and turns with it.</summary>
    public Transform? parachuteParent;
    public SimpleClipPlayer? parachuteAnimation;
    public Renderer? parachuteRenderer;
    /// <summary>The sound of the wind in the canopy, which the player hears while he hangs below it.</summary>
    public AudioSource? parachuteSound;
    public bool canDeployParachute = true;
    public bool parachuteDeployed => parachuting.parachuteDeployed;
    public bool CanDeployParachute() => parachuting.CanDeploy();
    public void DeployParachute() => parachuting.Deploy();
    public void CutParachutes() => parachuting.Cut();

    /// <summary>The ladder on which the soldier is; null if he is on none.</summary>
    public Ladder? ladder => climbing.ladder;
    /// <summary>How many metres above the ladder's lower end the soldier is.</summary>
    public float ladderHeight => climbing.ladderHeight;
    public bool IsOnLadder() => ladder;
    public void GetOnLadder(Ladder target) => climbing.GetOn(target, target.GetProjectedHeightAtPosition(Position()));
    public void GetOnLadderAtHeight(Ladder target, float height) => climbing.GetOn(target, height);
    public bool CanExitLadderAtBottom() => climbing.CanExitAtBottom();
    public bool CanExitLadderAtTop() => climbing.CanExitAtTop();
    public void ExitLadder() => climbing.GetOff();
}
