namespace Game;

public partial class Actor
{
    /// <summary>None when he is not climbing.</summary>
    public Ladder? ladder;
    public float ladderHeight;
    public bool parachuteDeployed, canDeployParachute = true;
    public bool immersedInWater, feetAreInWater;
    public float waterDepth, waterHeight;

    public void ForceStance(Stance newStance) => stance = wantedStance = newStance;
    public void GetOnLadder(Ladder target) { }
    public bool IsOnLadder() => ladder;
    public void ExitLadder() { }
    public bool CanDeployParachute() => false;
    public void DeployParachute() { }
    public void CutParachutes() { }
    public bool IsSwimming() => false;
    public bool WasRecentlyInWater() => false;
}
