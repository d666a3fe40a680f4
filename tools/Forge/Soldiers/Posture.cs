using Forge.Models;

namespace Forge.Soldiers;

/// <summary>
/// How a soldier holds himself, said as an animator would: where the hips, feet and hands are and where the face looks. The angles of
/// the joints follow from it, see <see cref="Solver"/>. Angles are pitch, yaw and roll in degrees; positive pitch bows forward.
/// </summary>
public record struct Posture
{
    /// <summary>Place of the hip joint above the soldier's origin on the ground.</summary>
    public Vector3 Hips;
    public Vector3 HipsTurn;
    /// <summary>Bend of the chest against the hips.</summary>
    public Vector3 Chest;
    /// <summary>Where the face looks, seen from the model, not from the chest: eyes stay calm while the body moves.</summary>
    public Vector3 Head;

    /// <summary>Places of the ankles; a flat foot on the ground has its ankle at <see cref="Skeleton.Ankle"/>.</summary>
    public Vector3 LeftFoot, RightFoot;
    public Vector3 LeftFootTurn, RightFootTurn;
    /// <summary>Where the knees point.</summary>
    public Vector3 LeftKnee, RightKnee;

    /// <summary>0: weapon and hands are placed along the chest and lean with it; 1: by the horizon.</summary>
    public float Level;
    /// <summary>The grip in the right hand, as seen from the chest joint.</summary>
    public Vector3 Weapon;
    public Vector3 WeaponTurn;
    /// <summary>Where the left hand touches the weapon, as seen from its grip.</summary>
    public Vector3 Support;
    /// <summary>The left hand when it lets go, and the right one when <see cref="RightFree"/> says so; as seen from the chest joint.</summary>
    public Vector3 LeftHand, RightHand;
    /// <summary>Bend of a free hand against its forearm.</summary>
    public Vector3 LeftWrist, RightWrist;
    /// <summary>Where the elbows point, as seen from the chest.</summary>
    public Vector3 LeftElbow, RightElbow;

    /// <summary>0: the hand holds the weapon; 1: it is free.</summary>
    public float LeftFree, RightFree;
    /// <summary>Lifts both shoulders, in metres.</summary>
    public float Shrug;

    public static Posture Mix(Posture a, Posture b, float t) => Course<Posture>.Mix(a, b, t);
}
