/*
 * Checks small components of the levels one at a time, each on an object made for the test:
 * bounds, switches, forces, tints, timers and moving textures. Most tests set the fields, let a
 * known time pass and compare with a value that follows from rate and time. The pure calculations
 * are called directly, without any frame.
 */
namespace Game.Tests;

public sealed class LevelThingsTests : LevelScene
{
    [Fact]
    public void A_level_is_as_large_as_its_box_however_that_is_turned()
    {
        // As long as there are no bounds, every place counts as inside.
        Assert.True(LevelBounds.IsInside(new Vector3(9999, 0, 0)));
        var box = new SceneObject("bounds");
        box.Transform.Position = new Vector3(10, 0, 0);
        box.Transform.LocalScale = new Vector3(20, 4, 20);
        // The turn must be ignored. The box reaches from 0 to 20 along x and from -10 to 10 along
        // z; turned by 45 degrees it would no longer hold the corner tested below.
        box.Transform.LocalAngles = new Vector3(0, 45, 0);
        box.Add<LevelBounds>();
        Assert.True(LevelBounds.IsInside(new Vector3(19.9f, 1.9f, 9.9f)));
        Assert.False(LevelBounds.IsInside(new Vector3(20.1f, 0, 0)));
    }

    [Fact]
    public void A_kicked_thing_switches_on_first_and_off_last()
    {
        SceneObject both = new("both"), door = new("door");
        door.SetActive(false);
        // "both" is in both lists and has to end switched off, which happens only if the switching
        // off comes second.
        new SceneObject("switch").Add(new KickActivator { objectsToActivate = [door, both], objectsToDeactivate = [both] }).Trigger();
        Assert.True(door.IsActive && !both.IsActive);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(500)]
    public void A_constant_push_moves_heavy_and_light_alike(float mass)
    {
        var body = Body(mass);
        // The value works as an acceleration: 2 a second gives a speed of 2 after one second.
        // Divided by a mass of 500 it would be 0.004.
        body.Object.Add(new ConstantForce { force = new Vector3(2, 0, 0) });
        Play(1);
        Assert.Equal(2, body.Velocity.X, 0.1f);
    }

    [Fact]
    public void A_hull_brakes_less_along_than_across()
    {
        var body = Body(100);
        body.Transform.LocalAngles = new Vector3(0, 90, 0);     // its bow points along x
        body.Object.Add<DirectionalDragForce>();
        Play(1 / 60f);
        body.Velocity = new Vector3(10, 0, 10);
        Play(1);
        // Speed fades by a rate of 0.1 a second along the hull and 0.5 across, whatever the mass:
        // 10 becomes about 9.05 and 6.07.
        Assert.Equal(10 * MathF.Exp(-0.1f), body.Velocity.X, 0.1f);
        Assert.Equal(10 * MathF.Exp(-0.5f), body.Velocity.Z, 0.1f);
    }

    [Fact]
    public void Smoke_takes_the_light_of_the_level_but_is_never_black()
    {
        (GameManager.instance.sceneAmbientColor, GameManager.instance.sceneSunlightColor) = (new Color(0.5f, 0.01f, 0), new Color(0.25f, 0, 0, 0));
        // Ambient and sunlight are added, 0.5 + 0.25 = 0.75 for red, and each colour channel is
        // raised to at least 0.05. The alpha of the lights plays no part.
        var tint = new ParticlesAmbientColor();
        var lit = tint.BlendColor(Color.White, 1);
        Assert.True(Vector4.Distance(new Vector4(0.75f, 0.05f, 0.05f, 1), lit.ToVector()) < 0.001f, lit.ToString());
        // Without weight the colour comes back as it was, not even raised to the lower limit.
        tint.weight = 0;
        Assert.Equal(Color.White, tint.BlendColor(Color.White, 1));
    }

    [Fact]
    public void An_effect_leaves_its_last_colour()
    {
        var thing = new SceneObject("thing").Add(new ModelRenderer { SharedMaterials = [new Material()] });
        // The second tween is shorter and works on another colour of the same material, so neither
        // its target nor its end may disturb the main colour.
        var effect = thing.Object.Add(new SpecialEffect
        {
            colorTweens = [new() { renderer = thing, targetColor = Color.Black, duration = 1 }, new() { renderer = thing, colorName = "_Shine", targetColor = Color.Black, duration = 0.2f }],
        });
        Play(0.1f);
        Assert.Equal(Color.White, thing.Material!.Color);
        // Until this call the effect does nothing. Half of the one second then gives half the way
        // from white to black, and the end value stays.
        effect.PlaySpecialEffect();
        Play(0.5f);
        Assert.Equal(0.5f, thing.Material.Color.R, 0.05f);
        Play(1);
        Assert.Equal(Color.Black, thing.Material.Color);
    }

    [Fact]
    public void What_has_no_time_left_ends_in_its_first_frame()
    {
        var brief = new SceneObject("brief");
        brief.Add(new Lifetime { lifetime = 0 });
        Loop.Frame(1 / 60.0);
        Assert.False(brief.IsAlive);
    }

    [Fact]
    public void A_picture_runs_on_and_one_without_a_material_rests()
    {
        var belt = new SceneObject("belt").Add(new ModelRenderer { SharedMaterials = [new Material()] });
        belt.Object.Add(new UvAutoScroll { speed = new Vector2(0, 0.5f), targetMaterial = new MaterialTarget { targetRenderer = belt } });
        var idle = new SceneObject("idle").Add<UvAutoScroll>();
        Play(1);
        // W holds the vertical shift of the picture: 0.5 a second for one second.
        Assert.Equal(0.5f, belt.Material!.GetTiling("_MainTex").W, 0.02f);
        // With nothing to move, the component switches itself off.
        Assert.False(idle.Enabled);
    }

    /// <summary>
    /// Shape numbers run on and wrap round: 4 of 3 is form 1, which has 0.75 left while form 2 has
    /// 0.25. After the last form comes form 0. With a single form, current and next are the same,
    /// and the fading share counts.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 0.25f, 0f, 0.75f, 0.25f)]
    [InlineData(3, 2, 0.25f, 0.25f, 0f, 0.75f)]
    [InlineData(1, 2, 0.25f, 0.75f, null, null)]
    public void One_form_fades_into_the_next(int count, int shape, float part, float? first, float? second, float? third)
    {
        var cycle = new CycleBlendShapes { nBlendShapes = count };
        float?[] expected = [first, second, third];
        for (var i = 0; i < count; i++)
            Assert.Equal(expected[i], cycle.WeightOf(i, shape, part));
    }

    private static Rigidbody Body(float mass)
    {
        var body = new SceneObject("body");
        // High above the ground and without gravity, so that nothing but the tested force acts on
        // it.
        body.Transform.Position = new Vector3(0, 50, 0);
        body.Add<BoxCollider>();
        return body.Add(new Rigidbody { Mass = mass, UseGravity = false });
    }
}
