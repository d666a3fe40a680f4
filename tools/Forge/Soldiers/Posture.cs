using Forge.Models;

namespace Forge.Soldiers;

/// <summary>
/// How a soldier holds himself, in an animator's terms: where the hips, feet and hands are and where the face looks. <see cref="Solver"/>
/// works the angles of the joints out. Angles are pitch, yaw and roll in degrees; positive pitch bows forward.
/// </summary>
public record struct Posture
{
    /// <summary>Place of the hip joint above the soldier's origin on the ground.</summary>
    public Vector3 Hips;
    public Vector3 HipsTurn;
    /// <summary>Bend of the chest against the hips.</summary>
    public Vector3 Chest;
    /// <summary>Where the face looks, seen from the model, not from the chest: so it stays calm while the body moves.</summary>
    public Vector3 Head;

    /// <summary>Places of the ankles; a flat foot on the ground has its ankle at <see cref="Skeleton.Ankle"/>.</summary>
    public Vector3 LeftFoot, RightFoot;
    public Vector3 LeftFootTurn, RightFootTurn;
    /// <summary>Where the knees point.</summary>
    public Vector3 LeftKnee, RightKnee;

    /// <summary>Whether weapon and hands lean with the chest (0) or keep to the horizon (1), or something between.</summary>
    public float Level;
    /// <summary>Place of the weapon's grip in the right hand, seen from the chest joint.</summary>
    public Vector3 Weapon;
    public Vector3 WeaponTurn;
    /// <summary>Where the left hand touches the weapon, seen from its grip.</summary>
    public Vector3 Support;
    /// <summary>
    /// Place of the left hand when it has let go of the weapon, and of the right one when <see cref="RightFree"/> says so; seen from the
    /// chest joint.
    /// </summary>
    public Vector3 LeftHand, RightHand;
    /// <summary>Bend of a free hand against its forearm.</summary>
    public Vector3 LeftWrist, RightWrist;
    /// <summary>Where the elbows point, as seen from the chest.</summary>
    public Vector3 LeftElbow, RightElbow;

    /// <summary>Whether a hand holds the weapon (0) or is free (1).</summary>
    public float LeftFree, RightFree;
    /// <summary>Lifts both shoulders, in metres.</summary>
    public float Shrug;

    public static Posture Mix(Posture a, Posture b, float t) => Course<Posture>.Mix(a, b, t);
}
