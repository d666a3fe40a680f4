/*
 * Checks the numbers and engine objects that scripts work with, by asking for them in Lua. Most of
 * the ground is covered by rules, a list of Lua conditions that one test runs through Run and
 * reports together. The other tests set something up in C#, hand it to Lua as a global or change
 * it from there, and compare both sides. Where time matters, Play moves the game on between two
 * questions; where it is not called, the effect must be there at once.
 */
namespace Game.Tests;

/// <summary>
/// xUnit makes a new instance for each test, so each test gets its own engine from the base
/// constructor. rules is static and only read.
/// </summary>
public sealed class ValueTests : ScriptedGame
{
    /// <summary>
    /// Each entry is put behind "return", so it must be one Lua expression; longer ones wrap their
    /// statements in a function called on the spot. A value compared unequal to itself asks for
    /// NaN, as with the square root of -1. Vectors count as equal at a distance of 1e-6 but not at
    /// 1e-4. Example for Bounds: centre 0 and size 2 reach from -1 to 1; setting max to 3 keeps the
    /// -1, so the centre becomes 1 and the extents 2.
    /// </summary>
    private static readonly string[] rules =
    [
        // Vectors
        "Vector3(1, 2).z == 0 and Vector4(1, 2).w == 0 and Vector3().x == 0 and Vector2().y == 0",
        "tostring(Vector3(1, 2, 3)) == '(1.00, 2.00, 3.00)' and Vector3(1, 2, 3):ToString('F1') == '(1.0, 2.0, 3.0)' and Vector3(1, 2, 3):ToString('') == '(1.00, 2.00, 3.00)'",
        "Vector3(0, 0, 0).normalized == Vector3.zero and Vector3(1e-6, 0, 0).normalized.x == 0 and Vector3(0, 3, 0).normalized.y == 1",
        "Vector3(0, 0, 0) == Vector3(0, 0, 1e-6) and Vector3(0, 0, 0) ~= Vector3(0, 0, 1e-4)",
        "Vector3.zero ~= nil and not (Vector3.zero == 0) and Vector3.zero ~= Vector2.zero",
        "Vector3(1, 2, 3) + Vector3(1, 1, 1) == Vector3(2, 3, 4) and 2 * Vector3(1, 2, 3) == Vector3(1, 2, 3) * 2 and -Vector3(1, 0, 0) == Vector3.left and Vector3(2, 4, 6) / 2 == Vector3(1, 2, 3)",
        "(function() local a = Vector3(1, 2, 3) local b = a b.x = 9 a:Normalize() return b.magnitude > 0.999 end)()",
        "(function() local a = Vector3(1, 2, 3) a:Scale(Vector3(2, 2, 2)) a:Set(a.x, 0, 0) return a == Vector3(2, 0, 0) end)()",
        "Vector2.Angle(Vector2.zero, Vector2.up) == 0 and near(Vector3.Angle(Vector3.up, Vector3.right), 90)",
        "Vector3.MoveTowards(Vector3.zero, Vector3(10, 0, 0), -1) == Vector3(-1, 0, 0) and Vector3.MoveTowards(Vector3.zero, Vector3(1, 0, 0), 5) == Vector3(1, 0, 0)",
        "Vector3.ClampMagnitude(Vector3(3, 4, 0), 1) == Vector3(0.6, 0.8, 0) and Vector3.ClampMagnitude(Vector3(3, 4, 0), 9) == Vector3(3, 4, 0)",
        "Vector3.Lerp(Vector3.zero, Vector3.one, 2) == Vector3.one and Vector3.LerpUnclamped(Vector3.zero, Vector3.one, 2) == Vector3(2, 2, 2)",
        "Vector3.Project(Vector3(1, 2, 3), Vector3.zero) == Vector3.zero and Vector3.ProjectOnPlane(Vector3(1, 2, 3), Vector3.up) == Vector3(1, 0, 3)",
        "Vector4.Project(Vector4(1, 0, 0, 0), Vector4.zero).x ~= Vector4.Project(Vector4(1, 0, 0, 0), Vector4.zero).x",
        "Vector3.Slerp(Vector3(2, 0, 0), Vector3(0, 0, 2), 0.5) == Vector3(1.41421356, 0, 1.41421356) and near(Vector3.Slerp(Vector3.right, Vector3.left, 0.5).magnitude, 1)",
        "Vector3.RotateTowards(Vector3.right, Vector3.forward, 99, 0) == Vector3.forward and near(Vector3.Angle(Vector3.right, Vector3.RotateTowards(Vector3.right, Vector3.forward, 0.1, 0)), 5.72957)",
        "(function() local n, t = Vector3(0, 2, 0), Vector3(1, 1, 0) Vector3.OrthoNormalize(n, t) return n == Vector3.up and t == Vector3.right end)()",
        "fails(\"argument 'lhs' is nil\", function() Vector3.Dot(nil, Vector3.up) end) and fails(\"argument 'rhs' is nil\", function() Vector3.Dot(Vector3.up, nil) end)",
        "fails(\"argument 'b' is nil\", function() return Vector3.up + nil end) or fails('arithmetic', function() return Vector3.up + nil end)",
        "(function() local v, at = Vector3.zero, Vector3.zero for i = 1, 200 do at = Vector3.SmoothDamp(at, Vector3(10, 0, 0), v, 0.3, 1e9, 0.016) end return near(at.x, 10) and near(v.x, 0) end)()",
        // Turns
        "Quaternion().w == 0 and Quaternion.identity.w == 1 and Quaternion(0, 0, 0, 1) ~= Quaternion(0, 0, 0, -1) and Quaternion.Angle(Quaternion(0, 0, 0, 1), Quaternion(0, 0, 0, -1)) == 0",
        "Quaternion.Euler(0, 90, 0) * Vector3.forward == Vector3.right and Quaternion.Euler(Vector3(-90, 0, 0)) * Vector3.forward == Vector3.up",
        "Quaternion.Euler(0, 90, 0) * Quaternion.Euler(-90, 0, 0) * Vector3.forward == Vector3.up",
        "near(Quaternion.Euler(10, 20, 30).eulerAngles.z, 30) and tostring(Quaternion.identity) == '(0.00000, 0.00000, 0.00000, 1.00000)'",
        "Quaternion.FromToRotation(Vector3.up, Vector3.right) * Vector3.up == Vector3.right and Quaternion.FromToRotation(Vector3.up, Vector3.down) * Vector3.up == Vector3.down",
        "Quaternion.LookRotation(Vector3.right) * Vector3.forward == Vector3.right and near(Quaternion.Angle(Quaternion.identity, Quaternion.AngleAxis(40, Vector3.up)), 40)",
        "(function() local axis = Vector3.zero local _, angle = Quaternion.AngleAxis(40, Vector3.up):ToAngleAxis(0, axis) return near(angle, 40) and axis == Vector3.up end)()",
        "near(Quaternion.Angle(Quaternion.identity, Quaternion.RotateTowards(Quaternion.identity, Quaternion.Euler(0, 90, 0), 30)), 30)",
        "(function() local t = SceneObject('thing').transform t:Rotate(Vector3.up, 30) t:Rotate(Vector3(0, 10, 0)) t:Rotate(Vector3.up, 20, Space.World) return near(t.eulerAngles.y, 60) end)()",
        // Matrices
        "Matrix4x4().m00 == 0 and Matrix4x4.identity.m11 == 1 and Matrix4x4.identity.isIdentity and Matrix4x4.Translate(Vector3(1, 2, 3)).m03 == 1",
        "Matrix4x4.TRS(Vector3(1, 2, 3), Quaternion.Euler(0, 90, 0), Vector3(2, 2, 2)):MultiplyPoint(Vector3.forward) == Vector3(3, 2, 3)",
        "(Matrix4x4.Translate(Vector3.up) * Matrix4x4.Scale(Vector3(2, 2, 2))):MultiplyPoint3x4(Vector3.one) == Vector3(2, 3, 2)",
        "(Matrix4x4.Translate(Vector3.up) * Matrix4x4.Translate(Vector3.up).inverse).isIdentity and Matrix4x4.Translate(Vector3.up) * Vector4(0, 0, 0, 1) == Vector4(0, 1, 0, 1)",
        "Matrix4x4.Translate(Vector3(1, 2, 3)):GetColumn(3) == Vector4(1, 2, 3, 1) and Matrix4x4.Translate(Vector3(1, 2, 3)):GetRow(0) == Vector4(1, 0, 0, 1)",
        "fails('Invalid column index!', function() Matrix4x4.identity:GetColumn(4) end) and fails('Invalid matrix index!', function() Matrix4x4.identity:SetRow(-1, Vector4.zero) end)",
        // Colours
        "Color(1, 0, 0).a == 1 and Color().a == 0 and Color.yellow ~= Color(1, 1, 0, 1) and Color(1, 0, 0, 1) * 2 == Color(2, 0, 0, 2) and tostring(Color.red) == 'RGBA(1.000, 0.000, 0.000, 1.000)'",
        "Color.HSVToRGB(0, 0, 0.5) == Color.gray and Color.HSVToRGB(0.5, 1, 1) == Color.cyan and Color.HSVToRGB(0.5, 1, 2, false) == Color.cyan and Color.HSVToRGB(0.5, 1, 2) == Color(0, 2, 2)",
        "(function() local _, h, s, v = Color.RGBToHSV(Color(0.5, 0, 0.25)) return near(h, 0.9166667) and s == 1 and v == 0.5 end)()",
        "near(Color(0.5, 0.5, 0.5).linear.gamma.r, 0.5) and near(Color.green.grayscale, 0.587) and Color(2, 3, 1, 9).maxColorComponent == 3",
        // Boxes, rays, planes, hits
        "(function() local b = Bounds(Vector3.zero, Vector3(2, 2, 2)) b.max = Vector3(3, 3, 3) return b.center == Vector3.one and b.extents == Vector3(2, 2, 2) end)()",
        "Bounds(Vector3.zero, Vector3.one):Intersects(Bounds(Vector3.right, Vector3.one)) and not Bounds(Vector3.zero, Vector3.one):Intersects(Bounds(Vector3(1.01, 0, 0), Vector3.one))",
        "(function() local b = Bounds(Vector3.zero, Vector3.one) b:Encapsulate(Vector3(2, 0, 0)) b:Expand(1) return b.max == Vector3(2.5, 1, 1) end)()",
        "(function() local hit, far = Bounds(Vector3.zero, Vector3(2, 2, 2)):IntersectRay(Ray(Vector3(0, 0, -5), Vector3.forward), 0) return hit and far == 4 end)()",
        "not Bounds(Vector3.zero, Vector3.one):IntersectRay(Ray(Vector3(0, 0, -5), Vector3.back)) and tostring(Bounds()) == 'Center: (0.00, 0.00, 0.00), Extents: (0.00, 0.00, 0.00)'",
        "Ray(Vector3.zero, Vector3(0, 0, 10)).direction == Vector3.forward and Ray(Vector3.zero, Vector3(1e-6, 0, 0)).direction.x == 0 and Ray(Vector3.up, Vector3.up):GetPoint(2) == Vector3(0, 3, 0)",
        "Plane(Vector3.up, Vector3(0, 2, 0)).distance == -2 and Plane(Vector3.up, Vector3(0, 2, 0)):GetSide(Vector3(0, 3, 0)) and not Plane(Vector3.up, Vector3(0, 2, 0)):GetSide(Vector3(0, 2, 0))",
        "(function() local met, far = Plane(Vector3.up, 0):Raycast(Ray(Vector3.up, Vector3.right), 0) return not met and far == 0 end)()",
        "(function() local met, far = Plane(Vector3.up, 0):Raycast(Ray(Vector3.up, Vector3.up)) return not met and far == -1 end)()",
        "RaycastHit().collider == nil and RaycastHit().transform == nil and RaycastHit().rigidbody == nil and RaycastHit().barycentricCoordinate == Vector3(1, 0, 0)",
        "(function() local h = RaycastHit() h.barycentricCoordinate = Vector3(0.2, 0.3, 0.9) return h.barycentricCoordinate == Vector3(0.5, 0.2, 0.3) end)()",
        // Numbers
        "Mathf.Round(2.5) == 2 and Mathf.RoundToInt(-3.5) == -4 and Mathf.Sign(0) == 1 and Mathf.Clamp(0.5, 0, 1) == 0.5 and Mathf.Clamp(5, 0, 3) == 3 and Mathf.Abs(-1.5) == 1.5",
        "Mathf.DeltaAngle(350, 10) == 20 and Mathf.DeltaAngle(0, 180) == 180 and Mathf.LerpAngle(350, 10, 0.5) == 360 and Mathf.MoveTowardsAngle(350, 10, 5) == 355",
        "Mathf.Max({}) == 0 and Mathf.Min({3, 1, 2}) == 1 and Mathf.Max({1.5, 2.5}) == 2.5 and Mathf.Max(1, 2) == 2 and Mathf.Min(0.5, 2) == 0.5",
        "Mathf.Approximately(1, 1.0000001) and not Mathf.Approximately(0, 1e-30) and Mathf.InverseLerp(1, 1, 5) == 0 and Mathf.Repeat(5, 3) == 2 and Mathf.PingPong(5, 3) == 1",
        "(function() local at, speed = Mathf.SmoothDamp(10, 10, -5, 1, Mathf.Infinity, 0.1) return at == 10 and speed == 0 end)()",
        "Texture() and Sprite() and RenderSettings() and RuntimeAnimatorController() and Collider() and Renderer() and Input() and Mathf().PI == Mathf.PI and fails('', function() return Texture().width + 1 end)",
        "(function() local m = Material(nil) m:SetFloat('_Mine', 3) return m:HasProperty(Animator.StringToHash('_Mine')) and m:GetFloat(Animator.StringToHash('_Mine')) == 3 and not m:HasProperty(1) end)()",
        "fails('there is no layer 32', function() SceneObject('thing').layer = 32 end)",
        "Mathf.SmoothDamp(0, 10, 0, 0, 1e9, 1) == 10 and Mathf.NextPowerOfTwo(5) == 8 and Mathf.ClosestPowerOfTwo(5) == 4 and Mathf.ClosestPowerOfTwo(7) == 8 and Mathf.IsPowerOfTwo(64)",
        "Mathf.HalfToFloat(Mathf.FloatToHalf(0.5)) == 0.5 and near(Mathf.LinearToGammaSpace(Mathf.GammaToLinearSpace(0.3)), 0.3) and near(Mathf.Gamma(-0.25, 1, 0.5), -0.5)",
        "Mathf.Sqrt(-1) ~= Mathf.Sqrt(-1) and Mathf.Log(0) == Mathf.NegativeInfinity and near(Mathf.Log(8, 2), 3) and Mathf.Lerp(1, 3, 9) == 3",
        "Mathf.Max(0, 3e9) == 3e9 and Mathf.Min(math.huge, math.huge) >= math.huge and Mathf.Clamp(5, 0, math.huge) == 5",
        // Shapes and places
        "(function() local m = Mesh() m.bounds = Bounds(Vector3.zero, Vector3.one * 9) return m.bounds.size.x == 9 end)()",
        "(function() local t = SceneObject('thing').transform t:LookAt(Vector3.right) t:LookAt(t.position) return t.forward == Vector3.right end)()",
        // Chance
        "(function() Random.InitState(7) local a, b = math.random(), math.random(9) Random.InitState(7) return math.random() == a and math.random(9) == b end)()",
        "(function() math.randomseed(7) local a = math.random(1000000) math.randomseed(7) return math.random(1000000) == a and math.random(3, 3) == 3 and math.random() < 1 end)()",
        "(function() Random.InitState(7) local a, b = Random.value, Random.Range(0, 100) Random.InitState(7) return Random.value == a and Random.Range(0, 100) == b end)()",
        "Random.Range(1, 2) == 1 and Random.Range(0.5, 0.6) >= 0.5 and Random.insideUnitCircle.magnitude <= 1 and near(Random.onUnitSphere.magnitude, 1) and near((Random.rotation * Vector3.up).magnitude, 1)",
        "Random.ColorHSV(0, 0, 1, 1, 1, 1) == Color.red and Random.ColorHSV().a == 1",
        // Parts that belong to no object yet
        "Car().topSpeed == 10 and AudioSource().volume == 1 and tostring(Animator()) == 'Animator' and GameEvents().onActorDied ~= GameEvents.onActorDied",
        // Names of keys and the like
        "KeyCode.Space == KeyCode.Space and KeyCode.Space ~= KeyCode.A and KeyCode.Space ~= 32",
    ];

    /// <summary>Authors write their rules of thumb against these numbers, so they are asked from a script.</summary>
    [Fact]
    public void Values_behave_like_mathematics()
    {
        // Both helpers become globals of the pack that Run uses by default, so this must come
        // before the rules, which run in the same pack. near allows a difference below 0.001,
        // enough for rounding in angles and curves. fails is true if the function raises an error
        // that contains the text; the last argument of find turns patterns off, so brackets and
        // dots in a message are taken literally. Comparing with nil turns the position found into
        // true or false.
        Run("""
            function near(a, b) return math.abs(a - b) < 1e-3 end
            function fails(text, f) local ok, error = pcall(f) return not ok and error:find(text, 1, true) ~= nil end
            """);
        // CastToBool follows Lua, where everything but nil and false counts as true. A rule that
        // raises an error gives no true value, so it is listed as broken and the next one still
        // runs; a rule that does not compile ends the test inside Function. ToList runs the rules
        // once, here. Without it they would run again for each use of broken.
        var broken = rules.Where(rule => !Run("return " + rule).CastToBool()).ToList();
        // The broken rules come first and the console's errors after them, so one run shows every
        // rule that needs attention.
        Assert.True(broken.Count == 0, string.Join("\n", broken.Concat(Errors)));
    }

    [Fact]
    public void Slow_motion_is_heard()
    {
        // The mixers are loaded first because the checks below look up Effects among them.
        SoundMixer.Load("sounds/mixers.xml");
        Run("Time.timeScale = 0.5");
        // Half speed gives half the pitch and a step of 0.5 / 60, about 0.0083 s. No frame is
        // played in between, so setting timeScale must reach the mixer and the clock at once.
        Assert.Equal((0.5f, 0.5f / 60), (SoundMixer.Find("Effects")!.Pitch, Clock.StepLength));
        Run("Time.timeScale = 1");
        // Going back to 1 restores both values exactly. If each new scale were multiplied onto the
        // last pitch, 0.5 x 1 would leave it at 0.5.
        Assert.Equal((1, 1f / 60), (SoundMixer.Find("Effects")!.Pitch, Clock.StepLength));
    }

    [Fact]
    public void A_sound_plays_to_the_end_that_it_was_given_last()
    {
        // The source loops, so the clip does not run out by itself and silence later on can be put
        // down to the scheduled end.
        engine.Set("source", new SceneObject("surf").Add(new AudioSource { Clip = Content.Load<AudioClip>("sounds/nature/sea-loop"), Loop = true }));
        // Both end times are counted from the same moment, as no frame passes between the calls:
        // first 0.2 s, then 1 s.
        Run("source:Play() source:SetScheduledEndTime(Time.time + 0.2) source:SetScheduledEndTime(Time.time + 1)");
        Play(0.5f);
        // 0.5 s is past the first end and before the second. A source that had kept the first one
        // would be silent by now.
        Holds("source.isPlaying");
        Play(0.6f);
        // 0.5 + 0.6 = 1.1 s, just past the second end, so the later call has replaced the end and
        // not removed it.
        Holds("not source.isPlaying");
    }

    [Fact]
    public void A_key_is_named_by_what_stands_on_it()
    {
        // The script asks for this key in two ways, by the character '1' and by KeyCode.Digit1,
        // and both must lead to the same key.
        Input.Push(InputEvent.Down(KeyCode.Digit1));
        Input.Push(InputEvent.Down(KeyCode.LeftShift));
        // One frame lets the game take in the pushed events. It is kept to one because GetKeyDown
        // asks about the moment of pressing, not about a key that is being held.
        Play(1 / 60f);
        // 'left shift' is written in lower case with a space, unlike the enum name LeftShift. The
        // key '2' was not pushed; asking for it shows that a name does not simply answer yes.
        Holds("Input.GetKey('1') and Input.GetKeyDown('left shift') and Input.GetKey(KeyCode.Digit1) and not Input.GetKey('2')");
    }

    /// <summary>Scripts find a vehicle's guns only through its seats.</summary>
    [Fact]
    public void A_gun_on_a_seat_shows_what_sets_it_apart_from_a_rifle()
    {
        var mount = new SceneObject("mount");
        // The object is switched off before its parts are added, so the turret and the seat join
        // an inactive object. The test plays no frame; it just reads what was set on them.
        mount.SetActive(false);
        // The 7 is set here in C# and must come back unchanged when Lua reads it through the seat.
        var gun = mount.Add(new MountedStabilizedTurret { aimChangeSpeed = 7 });
        // The same gun is in the list and is the active weapon, so the script can check that both
        // ways lead to one object.
        engine.Set("seat", mount.Add(new Seat { weapons = [gun], activeWeapon = gun }));
        // Lua counts from 1, so weapons[1] is the first gun in the list. The comparison must hold
        // although the gun reaches Lua by two different members. aimChangeSpeed is set on the
        // turret, so reading it through activeWeapon shows that the script gets at the turret's
        // own members and not just at those of the seat.
        Holds("seat.activeWeapon.aimChangeSpeed == 7 and seat.weapons[1] == seat.activeWeapon and seat.activeWeapon:IsMountedWeapon()");
    }
}
