namespace Engine;

/// <summary>The bones that every human body must have. Models must use these names for them; they may have other bones, too.</summary>
public enum HumanBone
{
    Hips, Spine, Chest, Neck, Head,
    LeftShoulder, LeftUpperArm, LeftLowerArm, LeftHand,
    RightShoulder, RightUpperArm, RightLowerArm, RightHand,
    LeftUpperLeg, LeftLowerLeg, LeftFoot,
    RightUpperLeg, RightLowerLeg, RightFoot,
}

/// <summary>The hands and feet. An animator can make each of them reach for a point.</summary>
public enum LimbGoal { LeftFoot, RightFoot, LeftHand, RightHand }
