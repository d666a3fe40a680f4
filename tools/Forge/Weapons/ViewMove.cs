/*
 * Collects keyed views of a held weapon and bakes them into an animation clip. Key, Event and
 * AsDifference can be chained in any order, but must come before Bake, which reads what they left.
 * Bake samples the keys at even times, writes tracks for the gun and its moving parts, and lets
 * Reach work out the arms from each sampled view, so the hands follow the weapon without keys of
 * their own.
 */
using Forge.Models;
using Forge.Soldiers;

namespace Forge.Weapons;

/// <summary>A movement of a weapon before the player's eye, with the arms that follow it.</summary>
public sealed class ViewMove(string name, float length, bool loops = false)
{
    private const float framesPerSecond = 30;
    private readonly Course<View> keys = new(length, loops);
    private readonly List<ClipEvent> events = [];
    private bool isDifference;

    public ViewMove Key(float time, View view)
    {
        keys.Add(time, view);
        return this;
    }

    public ViewMove Event(float time, string method)
    {
        events.Add(new ClipEvent(time, method));
        return this;
    }

    /// <summary>Keeps only the changes since the first moment, so that the clip can be laid over others.</summary>
    public ViewMove AsDifference()
    {
        isDifference = true;
        return this;
    }

    /// <param name="extra">Name of the part that <see cref="View.Extra"/> moves.</param>
    public AnimationClip Bake(Piece gun, string extra)
    {
        // There is at least one step, so even a very short clip has a first and a last sample. A
        // length of 0.5 gives 15 steps and 16 times, the last of them at the very end.
        var frames = Math.Max((int)MathF.Round(length * framesPerSecond), 1);
        var times = Enumerable.Range(0, frames + 1).Select(i => i * length / frames).ToArray();
        var views = times.Select(keys.At).ToArray();
        var tracks = new List<BoneTrack>();
        Add("gun", view => view.Gun, view => Maths.FromAngles(view.GunTurn));
        // A part that this weapon lacks gets no track. The places in a view are offsets, so the
        // part's position at rest is added to them.
        foreach (var (part, place, turn) in new (string, Func<View, Vector3>, Func<View, Vector3>)[]
        {
            ("magazine", view => view.Magazine, view => view.MagazineTurn), ("bolt", view => view.Bolt, view => view.BoltTurn),
            (extra, view => view.Extra, view => view.ExtraTurn), ("trigger", _ => default, view => new(view.Trigger, 0, 0)),
        })
            if (gun.Pieces.Find(piece => piece.Name == part) is { } node)
                Add(part, view => node.Position + place(view), view => Maths.FromAngles(turn(view)));
        var arms = views.Select(Reach).ToArray();
        // Reach returns its turns by index, so their order must match Arms.Bones. Arm bones only
        // turn, hence no places.
        for (var bone = 0; bone < Arms.Bones.Length; bone++)
            Track(Arms.Bones[bone], null, [.. arms.Select(turns => turns[bone])]);
        return new AnimationClip { Name = name, Length = length, Loops = loops, Tracks = [.. tracks], Events = [.. events] };

        void Add(string node, Func<View, Vector3> place, Func<View, Quaternion> turn) => Track(node, [.. views.Select(place)], [.. views.Select(turn)]);

        void Track(string node, Vector3[]? places, Quaternion[] turns)
        {
            if (isDifference)
            {
                // The first key becomes the rest pose and later keys keep their change from it:
                // with rest at 0.10, places 0.12 and 0.15 become 0.10 and 0.13. Both results are
                // complete before they are assigned, as the lambdas still read the old first key.
                var (place, turn) = RestOf(node, gun);
                places = places?.Select(at => place + at - places[0]).ToArray();
                turns = [.. turns.Select(at => Quaternion.Normalize(turn * Quaternion.Inverse(turns[0]) * at))];
            }
            // A part that does not move needs one key only; the gun keeps all of its keys, for they tell how long the clip is.
            var moves = node == "gun" || places?.Any(place => place != places[0]) == true || turns.Any(turn => turn != turns[0]);
            tracks.Add(new BoneTrack { Bone = node, RotationTimes = moves ? times : [0], Rotations = moves ? turns : turns[..1],
                PositionTimes = places is null ? [] : moves ? times : [0], Positions = places is null ? [] : moves ? places : places[..1] });
        }
    }

    private static (Vector3, Quaternion) RestOf(string node, Piece gun)
    {
        // A node found in neither the weapon nor the arms rests at the origin, unturned.
        var found = gun.Pieces.Find(piece => piece.Name == node) ?? Arms.CreateNodes().FirstOrDefault(arm => arm.Name == node);
        return found is null ? (default, Quaternion.Identity) : (found.Position, found.Rotation);
    }

    /// <summary>Turns of the six arm bones, seen from their parents.</summary>
    private static Quaternion[] Reach(View view)
    {
        var gun = Maths.FromAngles(view.GunTurn);
        // Solved backwards from the gun: this turn times WeaponInHand gives the gun's turn again.
        var right = Quaternion.Normalize(gun * Quaternion.Inverse(Skeleton.WeaponInHand));
        // The goal is for the hand bone, so the turned offset of the grip within the hand is taken
        // off.
        var rightGoal = view.Gun + Vector3.Transform(view.Right, gun) - Vector3.Transform(Skeleton.GripInHand, right);
        var above = Skeleton.Frame(new Vector3(0.35f, -0.25f, 0.9f), new Vector3(0.9f, 0.1f, -0.35f));
        var left = Quaternion.Normalize(gun * Quaternion.Slerp(Skeleton.LeftHandUnder, above, view.LeftRoll));
        var held = view.Gun + Vector3.Transform(view.Support, gun) - Vector3.Transform(Skeleton.HoldInLeftHand, left);
        var (rightUpper, rightLower) = Solver.Bend(Arms.RightShoulder, rightGoal, new Vector3(0.7f, -1, -0.1f), Arms.Upper, Arms.Lower, 1);
        // LeftFree blends the goal from the held point at 0 to the free place at 1, so a half-way
        // value lies between the two.
        var (leftUpper, leftLower) = Solver.Bend(Arms.LeftShoulder, Vector3.Lerp(held, view.Left, view.LeftFree), new Vector3(-0.8f, -1, 0),
            Arms.Upper, Arms.Lower, 1);
        // A freed hand falls in line with the forearm. This has to wait for the bend, which gives
        // the forearm's turn.
        left = Quaternion.Slerp(left, leftLower, view.LeftFree);
        // The bends and hand turns are in the eye's space; each lower arm and hand is made
        // relative to the bone before it, while the upper arms stay as they are.
        return [leftUpper, Against(leftUpper, leftLower), Against(leftLower, left), rightUpper, Against(rightUpper, rightLower), Against(rightLower, right)];

        static Quaternion Against(Quaternion parent, Quaternion turn) => Quaternion.Normalize(Quaternion.Inverse(parent) * turn);
    }
}
