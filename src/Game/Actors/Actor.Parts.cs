namespace Game;

/// <summary>
/// What others ask of a soldier about seats, water, his parachute and ladders. <see cref="Sitting"/>, <see cref="Swimming"/>,
/// <see cref="Parachuting"/> and <see cref="Climbing"/> do it.
/// </summary>
public partial class Actor
{
    internal readonly Sitting sitting;
    internal readonly Swimming swimming;
    internal readonly Parachuting parachuting;
    internal readonly Climbing climbing;

    public Actor() => (sitting, swimming, parachuting, climbing) = (new(this), new(this), new(this), new(this));

    /// <summary>None on foot.</summary>
    public Seat? seat { get; internal set; }

    public bool IsSeated() => seat;
    public bool IsDriver() => seat && seat.IsDriverSeat();
    public bool IsPassenger() => seat && !seat.IsDriverSeat();
    /// <summary>His hands belong to the vehicle.</summary>
    public bool ControllingVehicle() => seat && !seat.CanUsePersonalWeapons();
    public bool CanEnterSeat() => sitting.CanEnterSeat();
    /// <summary>Takes the first free seat.</summary>
    public bool EnterVehicle(Vehicle vehicle) => sitting.EnterVehicle(vehicle);
    public bool EnterSeat(Seat target, bool kickOutOccupant) => sitting.Enter(target, kickOutOccupant);
    public void LeaveSeat(bool forcedByFallingOver) => sitting.Leave(forcedByFallingOver);
    public bool SwitchSeat(int targetSeat, bool swapIfOccupied) => sitting.Switch(targetSeat, swapIfOccupied);

    /// <summary>He swims or floats; wet feet alone let him wade.</summary>
    public bool immersedInWater => swimming.immersedInWater;
    public bool feetAreInWater => swimming.feetAreInWater;
    /// <summary>Where the surface lies, for who stands in it.</summary>
    public float waterHeight => swimming.waterHeight;
    public bool IsSwimming() => swimming.IsSwimming();
    public bool WasRecentlyInWater() => swimming.WasRecentlyInWater();

    /// <summary>Turns with the canopy, which hangs on it.</summary>
    public Transform? parachuteParent;
    public SimpleClipPlayer? parachuteAnimation;
    public Renderer? parachuteRenderer;
    /// <summary>The wind in the canopy, for him who hangs on it.</summary>
    public AudioSource? parachuteSound;
    public bool canDeployParachute = true;
    public bool parachuteDeployed => parachuting.parachuteDeployed;
    public bool CanDeployParachute() => parachuting.CanDeploy();
    public void DeployParachute() => parachuting.Deploy();
    public void CutParachutes() => parachuting.Cut();

    /// <summary>None when he is not on one.</summary>
    public Ladder? ladder => climbing.ladder;
    /// <summary>Metres from its foot.</summary>
    public float ladderHeight => climbing.ladderHeight;
    public bool IsOnLadder() => ladder;
    public void GetOnLadder(Ladder target) => climbing.GetOn(target, target.GetProjectedHeightAtPosition(Position()));
    public void GetOnLadderAtHeight(Ladder target, float height) => climbing.GetOn(target, height);
    public bool CanExitLadderAtBottom() => climbing.CanExitAtBottom();
    public bool CanExitLadderAtTop() => climbing.CanExitAtTop();
    public void ExitLadder() => climbing.GetOff();
}
