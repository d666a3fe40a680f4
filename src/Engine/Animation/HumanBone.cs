namespace Engine;

/// <summary>Bones that all human bodies have, whatever others they have. Models must give their nodes these names.</summary>
public enum HumanBone
{
    Hips, Spine, Chest, Neck, Head,
    LeftShoulder, LeftUpperArm, LeftLowerArm, LeftHand,
    RightShoulder, RightUpperArm, RightLowerArm, RightHand,
    LeftUpperLeg, LeftLowerLeg, LeftFoot,
    RightUpperLeg, RightLowerLeg, RightFoot,
}

/// <summary>The hands and feet. An animator can make each reach for a place.</summary>
public enum LimbGoal { LeftFoot, RightFoot, LeftHand, RightHand }
