namespace Engine;

/// <summary>The bones that people share, whatever else a body has. Models name their nodes like these.</summary>
public enum HumanBone
{
    Hips, Spine, Chest, Neck, Head,
    LeftShoulder, LeftUpperArm, LeftLowerArm, LeftHand,
    RightShoulder, RightUpperArm, RightLowerArm, RightHand,
    LeftUpperLeg, LeftLowerLeg, LeftFoot,
    RightUpperLeg, RightLowerLeg, RightFoot,
}

/// <summary>What can be told to reach for a place.</summary>
public enum LimbGoal { LeftFoot, RightFoot, LeftHand, RightHand }
