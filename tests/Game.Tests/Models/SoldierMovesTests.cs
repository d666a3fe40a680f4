/*
 * Steps the animated soldier frame by frame and measures the outcome in world space: how far the
 * planted foot slides while the body travels, and how far the weapon strays from the direction of
 * the look. The constructor builds a fresh soldier for each case. Tests set the controller's
 * parameters first, then run Loop.Frame and read the transforms after it. The early frames are not
 * judged, so that the pose can settle.
 */
namespace Game.Tests;

/// <summary>The soldier's real clips, played by his real controller.</summary>
public sealed class SoldierMovesTests : IDisposable
{
    private const float frame = 1f / 60;
    private readonly Animator soldier;

    public SoldierMovesTests()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        var body = new SceneObject("Soldier");
        Content.Load<Model>("models/soldier-blue-1")!.CreateObjects(body);
        soldier = body.Add(new Animator { Controller = Content.Load<AnimatorController>("animators/soldier") });
    }

    public void Dispose() => Statics.ResetAll();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 1.5f)]
    [InlineData(0, 3.2f)]
    [InlineData(0, 3.7f)]
    [InlineData(3.7f, 0)]
    [InlineData(-1.5f, -1.5f)]
    [InlineData(2, 2.5f)]
    [InlineData(0, 2.5f, "crouched")]
    [InlineData(-1, 1, "crouched")]
    [InlineData(0, 5.5f, "sprinting")]
    [InlineData(0, 7, "sprinting")]
    public void The_foot_on_the_ground_stays_where_it_is(float right, float ahead, string how = "moving")
    {
        soldier.SetBool("moving", true);
        soldier.SetBool(how, true);
        soldier.SetFloat("movement x", right);
        soldier.SetFloat("movement y", ahead);
        Transform[] feet = [soldier.GetBoneTransform(HumanBone.LeftFoot)!, soldier.GetBoneTransform(HumanBone.RightFoot)!];
        var before = new Vector3[2];
        var (slid, way) = (0f, 0f);
        for (var i = 0; i < 240; i++)
        {
            // The test itself carries the body along at the speed told to the controller; a stride
            // that does not match shows up as sliding.
            soldier.Transform.Position += new Vector3(right, 0, ahead) * frame;
            Loop.Frame(frame);
            // The sole under the ball of the foot; heel and ankle may rise while it holds on.
            var soles = feet.Select(foot => foot.ToWorldPoint(new Vector3(-0.09f, 0, 0.12f))).ToArray();
            var standing = soles[0].Y < soles[1].Y ? 0 : 1;
            // Compares a foot only with itself, and only if it was down in both frames, so a
            // change of the standing foot adds no false slide.
            if (i > 60 && soles[standing].Y < 0.025f && before[standing].Y < 0.025f)
                slid += new Vector2(soles[standing].X - before[standing].X, soles[standing].Z - before[standing].Z).Length();
            // Frames 61 to 239 count: at speed 1 that is a way of 2.98 m, which allows a slide of
            // 0.36 m.
            way += i > 60 ? new Vector2(right, ahead).Length() * frame : 0;
            before = soles;
        }
        Assert.True(slid < way * 0.12f, $"slid {slid:F2} m on a way of {way:F2} m");
    }

    [Theory]
    [InlineData("moving", 0)]
    [InlineData("crouched", 0)]
    [InlineData("prone", 40)]
    public void The_weapon_points_where_the_soldier_looks(string how, float lower)
    {
        soldier.SetBool(how, true);
        soldier.SetFloat("movement y", how == "moving" ? 3 : 0);
        if (how == "prone")
            soldier.SetLayerWeight(1, 0);
        var way = Vector3.Normalize(new Vector3(0.4f, 0.15f, 1));
        // The target for prone lies 40 lower, at a height of about -26 instead of 14, yet the
        // weapon must still point along way.
        soldier.SetLookAtPosition(way * 100 - new Vector3(0, lower, 0));
        soldier.SetLookAtWeight(1, 1, 1);
        for (var i = 0; i < 90; i++)
        {
            Loop.Frame(frame);
            // Checked in each frame after the start, so a weapon that swings past and returns
            // fails too.
            if (i > 40)
                Assert.InRange(Maths.AngleBetween(soldier.Transform.Find("Weapon")!.Forward, way), 0, 3);
        }
    }
}
