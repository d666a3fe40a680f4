/*
 * Checks particles, trails, outlines, image effects and screenshots, partly by counting and partly
 * by looking at pixels. Time passes only in frames of 1/60 s: Run steps the loop, and Look of the
 * base class draws one more frame before it reads the picture. Simulate moves a particle system on
 * without the loop. The numbers expected follow from rate, lifetime and speed, so a change to one
 * of these needs new limits.
 */
namespace Engine.Tests;

public sealed class EffectTests : PictureTest
{
    private static ParticleSystem AddFire() => new SceneObject("fire").Add(new ParticleSystem
    {
        Rate = 60, Duration = 1, Lifetime = new Vector2(0.5f, 0.5f), Speed = Vector2.Zero, Size = new Vector2(1, 1), Brightness = 3, Glow = 1, Source = ParticleSource.Point,
    });

    /// <summary>
    /// Rounds to whole frames, so that an inexact product such as 0.4f * 60 cannot add or lose one;
    /// 0.75 s are 45 frames, and 1 / 60f is exactly one.
    /// </summary>
    private static void Run(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++)
            Loop.Frame(1 / 60.0);
    }

    [Fact]
    public void Particles_live_their_time()
    {
        // 60 particles a second that live 0.5 s make about 30 at a time. Emission stops after 1 s
        // and the last particle dies near 1.5 s, so the three looks at 0.75, 1.15 and 1.75 s find
        // it burning, dying out and gone.
        var fire = AddFire();
        Run(0.75f);
        Assert.InRange(fire.ParticleCount, 28, 31);
        Assert.True(fire.IsEmitting);
        Run(0.4f);
        Assert.False(fire.IsEmitting);
        Assert.True(fire.IsStillAlive());
        Run(0.6f);
        Assert.False(fire.IsStillAlive());
        Assert.Equal(0, fire.ParticleCount);
    }

    [Fact]
    public void The_same_seed_gives_the_same_particles()
    {
        Vector3 Play()
        {
            // Turbulence and the uneven burst of 3 to 9 draw on chance too, so the seed must
            // govern them as well. The sums are compared exactly.
            var smoke = new SceneObject("smoke").Add(new ParticleSystem { UseAutoRandomSeed = false, RandomSeed = 7, Burst = new Vector2(3, 9), Turbulence = 1 });
            smoke.Simulate(0.4f);
            var sum = Vector3.Zero;
            foreach (var particle in smoke.Flight.All)
                sum += particle.Position;
            return sum;
        }
        Assert.Equal(Play(), Play());
    }

    /// <summary>The eye goes round a cloud: no puff may be lost or stay before a nearer one.</summary>
    [Fact]
    public void The_farthest_puff_is_drawn_first()
    {
        var smoke = new SceneObject("smoke").Add(new ParticleSystem { Burst = new Vector2(40, 40), Source = ParticleSource.Ball, Radius = 3 });
        smoke.Simulate(0.2f);
        // Chance serves as the name of a puff here. The sorted list is compared again after each
        // sort, which shows that none was lost or doubled.
        var births = smoke.Flight.All.ToArray().Select(puff => puff.Chance).Order().ToList();
        // Each sort starts from the order the last one left: a small step of the eye, then the far
        // side, where the order nearly turns round, and last a place inside the cloud.
        foreach (var eye in new[] { new Vector3(0, 1, -9), new Vector3(0.5f, 1, -9), new Vector3(2, 0, 9), Vector3.Zero })
        {
            smoke.Flight.Sort(eye);
            var puffs = smoke.Flight.All.ToArray();
            Assert.Equal(puffs.OrderByDescending(puff => Vector3.DistanceSquared(puff.Position, eye)).Select(puff => puff.Chance), puffs.Select(puff => puff.Chance));
            Assert.Equal(births, puffs.Select(puff => puff.Chance).Order());
        }
    }

    /// <summary>However far a rocket flies from one frame to the next, its smoke is a line and no row of balls.</summary>
    [Fact]
    public void Smoke_is_spread_along_the_way()
    {
        // Ten steps of 4 m at 1.95 a metre make 78 puffs. A step yields 7.8, so the remainder has
        // to be carried into the next frame, or the gaps between frames would differ from 1 / 1.95
        // = 0.513 m.
        var smoke = new SceneObject("smoke").Add(new ParticleSystem { Loops = true, Rate = 0, RateOverDistance = 1.95f, Lifetime = new Vector2(9), Speed = Vector2.Zero, Source = ParticleSource.Point });
        for (var i = 0; i < 10; i++)
        {
            smoke.Transform.Position += new Vector3(0, 0, 4);
            Run(1 / 60f);
        }
        var places = smoke.Flight.All.ToArray().Select(particle => particle.Position.Z).Order().ToList();
        Assert.InRange(places.Count, 77, 78);
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(1 / 1.95f, pair.Second - pair.First, 0.01f));
    }

    /// <summary>The pieces of this trail begin two metres apart, and are half a metre wide.</summary>
    [Fact]
    public void A_trail_has_no_gaps()
    {
        var trail = new SceneObject("trail").Add(new ParticleSystem
        {
            Loops = true, RateOverDistance = 0.5f, IsTrail = true, Lifetime = new Vector2(9), Speed = Vector2.Zero, Source = ParticleSource.Point, Size = new Vector2(0.5f), Colors = [new()],
            Brightness = 1, Glow = 1,
        });
        trail.Transform.Position = new Vector3(-20, 0, 8);
        Run(1 / 60f);
        // The trail runs from x = -20 to 28, while the picture shows only about 8 m to either side
        // at this depth, so it must cross the whole width.
        for (var i = 0; i < 16; i++)
        {
            trail.Transform.Position += new Vector3(3, 0, 0);
            Run(1 / 60f);
        }
        var seen = Look();
        var along = Enumerable.Range(1, 30).Select(i => seen(i / 31f, 0.5f).R).ToList();
        // The darkest of 30 places must reach 70 % of the brightest. The second check is needed
        // because an all black picture would pass the first.
        Assert.InRange(along.Min(), 0.7f * along.Max(), 1);
        Assert.True(along.Max() > 0.3f);
    }

    [Fact]
    public void Fire_is_seen_and_hidden_by_a_wall()
    {
        var fire = AddFire();
        fire.Transform.Position = new Vector3(0, 0, 5);
        Run(0.2f);
        Assert.True(Look()(0.5f, 0.5f).R > 0.3f);
        // The wall is black and stands between eye and fire, so any red left in the middle would
        // be fire shining through.
        AddBox(new Vector3(0, 0, 3), new Vector3(2, 2, 0.1f), "#000000");
        Assert.True(Look()(0.5f, 0.5f).R < 0.1f);
    }

    [Fact]
    public void A_trail_ends_where_the_object_was_a_moment_ago()
    {
        var shot = new SceneObject("shot").Add(new TrailRenderer { Time = 0.25f, StartWidth = 0.4f, EndWidth = 0.4f, EndColor = Color.White });
        // At 0.2 m a frame the shot makes 12 m a second, so 0.25 s of trail are 3 m, from x = 0 to
        // 3 at the end. At this depth 0.6 is x = 1.2, on the trail, and 0.3 is x = -2.5, which it
        // left long ago.
        for (var i = 0; i <= 30; i++)
        {
            shot.Transform.Position = new Vector3(-3 + i * 0.2f, 0, 6);
            Run(1 / 60f);
        }
        var at = Look();
        Assert.True(at(0.6f, 0.5f).R > 0.5f, "on the way of the last moments");
        Assert.Equal(Color.Black, at(0.3f, 0.5f));
        // Clear comes before the jump back; otherwise the strip from the old place to the new
        // would cross the middle.
        shot.Clear();
        shot.Transform.Position = new Vector3(-3, 0, 6);
        Assert.Equal(Color.Black, Look()(0.5f, 0.5f));
    }

    [Fact]
    public void An_outline_runs_around_the_thing_and_not_through_it()
    {
        var box = AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#000000");
        box.Object.Add<Outline>();
        (Outline.Thickness, Outline.Fill) = (4, 0);
        var at = Look();
        // Counts bright pixels along the middle row, which crosses the outline twice: two edges of
        // about 4 pixels each.
        var edge = Enumerable.Range(0, Width).Count(x => at(x / (Width - 1f), 0.5f).R > 0.5f);
        Assert.InRange(edge, 4, 10);
        Assert.True(at(0.5f, 0.5f).R < 0.05f);
    }

    /// <summary>Also when another camera draws over it, as the one of the player's hands does.</summary>
    [Theory]
    [InlineData(false, false, 0.6f, 0)]
    [InlineData(true, false, 0.6f, 0)]
    [InlineData(true, true, 0.24f, 0.6f)]
    public void An_image_effect_changes_the_finished_picture(bool hasSecond, bool secondHasOne, float blue, float red)
    {
        // The effect covers what is below by 60 %. Blue over black gives 0.6; red laid over that
        // gives 0.6 red and leaves 0.6 * 0.4 = 0.24 blue.
        Eye.ImageEffect = Over(new Color(0, 0, 1));
        if (hasSecond)
            new SceneObject("hands").Add(new Camera { Clear = ClearMode.DepthOnly, Depth = 1, Target = Target, ImageEffect = secondHasOne ? Over(new Color(1, 0, 0)) : null });
        var middle = Look()(0.5f, 0.5f);
        Assert.Equal(blue, middle.B, 0.01);
        Assert.Equal(red, middle.R, 0.01);

        static Material Over(Color color)
        {
            var effect = new Material("preview");
            effect.SetTexture("_PreviewTex", Texture.Plain("plain", color));
            return effect;
        }
    }

    [Fact]
    public void A_picture_made_within_a_picture_leaves_it_as_it_was()
    {
        AddSun();
        AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#e02020");
        var alone = Look()(0.5f, 0.5f);
        // Switched off, so that it draws only when Render is called, here in the midst of the
        // eye's own drawing. Its white background would show at once if it reached the wrong
        // target.
        var mirror = new SceneObject("mirror").Add(new Camera { Clear = ClearMode.Color, BackgroundColor = Color.White, Target = new RenderTexture(Width, Height), Enabled = false });
        mirror.Transform.Position = new Vector3(0, 50, 0);
        var seen = new List<Camera?>();
        void See()
        {
            mirror.Render();
            seen.Add(Camera.Current);
        }
        Eye.BeforeCull += See;
        Eye.AfterDraw += See;
        Assert.Equal(alone, Look()(0.5f, 0.5f));
        // One entry from each event: after the inner picture the current camera must be the eye
        // again, and none once the frame is over.
        Assert.Equal([Eye, Eye], seen);
        Assert.Null(Camera.Current);
    }

    [Fact]
    public void A_screenshot_is_larger_than_the_window_and_shows_the_same()
    {
        Eye.Target = null;
        AddSun();
        AddBox(new Vector3(2, 0, 5), Vector3.One * 2, "#e02020");
        Loop.Frame(1 / 60.0);
        var picture = Screenshot.Take(3);
        Assert.Equal((Width * 3, Height * 3), (picture.Width, picture.Height));
        // The box's near face spans x = 1 to 3 at a depth of 4 m, where 0.7 of the width is x =
        // 1.6. A third of the width lies left of the middle, where nothing stands.
        Assert.True(picture[(int)(Width * 3 * 0.7f), Height * 3 / 2].R > 0.5f);
        Assert.Equal(0, picture[Width, Height * 3 / 2].R);
    }

    [Fact]
    public void A_screenshot_that_is_too_large_for_the_card_does_not_end_the_picture()
    {
        AddSun();
        Eye.Target = null;
        // The refusal comes back as false and not as an exception, and the next frame must draw as
        // usual.
        Assert.False(Painter.DrawScreen(new RenderTexture(1_000_000, 1)));
        Eye.Target = Target;
        AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#e02020");
        Assert.True(Look()(0.5f, 0.5f).R > 0.3f);
    }
}
