/*
 * Draws a small scene in each test and judges it by a few pixels: places, shadows, joined and
 * changing meshes, layers, lamps and materials. The eye stands at the origin with a field of view
 * of 60 degrees and a picture of 160 by 90. A point at depth z therefore appears at 0.5 + x /
 * (2.053 * z) from the left and 0.5 + y / (1.155 * z) from below, and the probed places follow
 * from this. Most boxes are probed on their near face, half their depth closer than their centre.
 */
namespace Engine.Tests;

public sealed class PictureTests : PictureTest
{
    [Fact]
    public void Things_stand_where_they_belong()
    {
        AddSun();
        AddBox(new Vector3(-2, 1, 8), Vector3.One * 2, "#e02020");
        AddBox(new Vector3(2, -1, 8), Vector3.One * 2, "#2020e0");
        var at = Look();
        Assert.True(at(0.36f, 0.61f) is { R: > 0.6f, B: < 0.4f }, "red is left and up");
        Assert.True(at(0.64f, 0.39f) is { B: > 0.6f, R: < 0.4f }, "blue is right and down");
        // The corner between the two is empty; a picture that was mirrored or upside down would
        // have a box here.
        Assert.Equal(Color.Black, at(0.64f, 0.61f));
    }

    [Fact]
    public void What_stands_in_the_sun_throws_a_shadow()
    {
        AddSun(pitch: 45, yaw: -90);    // from the right
        AddBox(new Vector3(0, -2, 8), new Vector3(20, 1, 20), "#c0c0c0");
        var wall = AddBox(new Vector3(0, -0.5f, 6), new Vector3(0.3f, 2, 4), "#c0c0c0");
        var at = Look();
        // The ground's top is at y = -1.5, and both rays meet it 5.2 m ahead, 0.75 m left and
        // right of the middle. The wall is 2 m high and the sun stands at 45 degrees, so the
        // shadow reaches 2 m to the left. Both values are taken now, because the next Look changes
        // the pixels.
        var (shadow, sun) = (Light(at(0.43f, 0.25f)), Light(at(0.57f, 0.25f)));
        Assert.True(shadow < sun * 0.75f, $"{shadow} is not much darker than {sun}");
        wall.Shadows = ShadowMode.Off;
        at = Look();
        Assert.Equal(sun, Light(at(0.43f, 0.25f)), 0.05);
        wall.Shadows = ShadowMode.Only;
        at = Look();
        Assert.Equal(shadow, Light(at(0.43f, 0.25f)), 0.05);
        // The ray passes where the wall would be, above the ground, so black proves that only its
        // shadow is drawn.
        Assert.Equal(Color.Black, at(0.5f, 0.55f));
    }

    [Fact]
    public void Flat_ground_has_no_stripes_in_the_distance()
    {
        Quality.Level = 1;
        AddSun(pitch: 30, yaw: 40);
        AddBox(new Vector3(0, -2, 100), new Vector3(400, 1, 400), "#a0a0a0");
        var large = new RenderTexture(320, 360);
        Eye.Target = large;
        Loop.Frame(1 / 60.0);
        large.ReadBack();
        // These rows show the ground from about 3 m to 58 m away, below the horizon at row 180.
        // Shadow errors would appear as jumps between neighbouring rows.
        for (var y = 20; y < 172; y++)
            Assert.Equal(Light(large[160, y]), Light(large[160, y + 1]), 0.015);
    }

    [Fact]
    public void One_of_many_that_were_joined_moves_again()
    {
        AddSun();
        var boxes = new[] { -2, 0, 2 }.Select(x => AddBox(new Vector3(x, 0, 8), Vector3.One, "#ffffff")).ToArray();
        JoinedRenderer.Join(boxes, new SceneObject("scenery"));
        Assert.NotEqual(Color.Black, Look()(0.5f, 0.5f));
        // A joined box that moves has to leave the common mesh: its old place must become empty,
        // and it must appear at the new one, while its neighbours stay.
        boxes[1].Transform.Position += new Vector3(0, 2, 0);
        var at = Look();
        Assert.Equal(Color.Black, at(0.5f, 0.5f));
        foreach (var box in boxes)
        {
            var seen = Eye.WorldToViewport(box.Transform.Position);
            Assert.NotEqual(Color.Black, at(seen.X, seen.Y));
        }
    }

    [Theory]
    [InlineData("hidden", false)]
    [InlineData("destroyed", false)]
    [InlineData("hidden and shown", true)]
    [InlineData("coloured", true)]
    [InlineData("shaped only later", true)]
    public void Of_many_that_were_joined_each_is_seen_as_it_is_now(string how, bool isSeen)
    {
        AddSun();
        var boxes = new[] { -2, 0, 2 }.Select(x => AddBox(new Vector3(x, 0, 8), Vector3.One, "#ffffff")).ToArray();
        // Without a mesh there is nothing of this box to join, so it has to be drawn once it gets
        // one. In the other cases the later ??= changes nothing.
        if (how == "shaped only later")
            boxes[1].Mesh = null;
        JoinedRenderer.Join(boxes, new SceneObject("scenery"));
        Look();
        boxes[1].Mesh ??= Shapes.Box;
        // The copy is made before the box is changed, and must be seen by itself whatever then
        // happens to the box it came from.
        var (box, copy) = (boxes[1], boxes[1].Object.Copy(position: new Vector3(0, 2, 8)));
        if (how == "destroyed")
            box.Object.Destroy();
        else if (how == "coloured")
            box.Tint = new Color(1, 0, 0);
        else if (how != "shaped only later")
            box.Object.SetActive(false);
        if (how == "hidden and shown")
        {
            // The frame between makes sure that the hidden state was really drawn before the box
            // comes back.
            Look();
            box.Object.SetActive(true);
        }
        var at = Look();
        Assert.Equal(isSeen, at(0.5f, 0.5f) != Color.Black);
        // Only the coloured box may be red; the white ones have as much green, and an empty place
        // has no red.
        Assert.Equal(how == "coloured", at(0.5f, 0.5f) is { R: > 0.2f, G: < 0.1f });
        foreach (var place in new[] { boxes[0].Transform.Position, boxes[2].Transform.Position, copy.Transform.Position })
            Assert.NotEqual(Color.Black, at(Eye.WorldToViewport(place).X, Eye.WorldToViewport(place).Y));
    }

    [Fact]
    public void A_thing_that_is_switched_off_has_bounds_and_comes_back()
    {
        AddSun();
        var box = AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#ffffff");
        box.Object.SetActive(false);
        Assert.Equal(Color.Black, Look()(0.5f, 0.5f));
        // Asked while the box is off: centre (0, 0, 5) less half the size of 2.
        Assert.Equal(new Vector3(-1, -1, 4), box.Bounds.Min);
        box.Object.SetActive(true);
        Assert.NotEqual(Color.Black, Look()(0.5f, 0.5f));
        box.Destroy();
        Assert.Equal(Color.Black, Look()(0.5f, 0.5f));
    }

    [Theory]
    [InlineData(500)]       // too far away for anyone to follow it
    [InlineData(-20)]       // behind the player's back
    public void A_small_thing_that_is_carried_away_leaves_nothing_behind(float where)
    {
        AddSun();
        var carrier = new SceneObject("carrier").Transform;
        carrier.Position = new Vector3(0, 0, 5);
        var pouch = new ModelNode("pouch", -1, Vector3.Zero, Quaternion.Identity, new Vector3(0.4f), Shapes.Box, IsSkinned: false, [""]);
        new SceneObject("pouch", carrier.Object).Add(new ModelRenderer { Model = new Model { Nodes = [pouch] } });
        Assert.True(Light(Look()(0.5f, 0.5f)) > 0.1f);

        carrier.Position = new Vector3(0, 0, where);
        Assert.Equal(where, carrier.Position.Z);      // the carrier's new place is known, but nobody has asked for that of the pouch
        Assert.True(Light(Look()(0.5f, 0.5f)) < 0.02f, "it is seen where it was");
        // Again 5 m in front of the pouch, as at the start, so it must look as it did then.
        Eye.Transform.Position = new Vector3(0, 0, where - 5);
        Assert.True(Light(Look()(0.5f, 0.5f)) > 0.1f, "it is not seen where it is");
    }

    [Theory]
    [InlineData(2, 1, 0)]
    [InlineData(1, 2, 0)]
    [InlineData(1, 1, 20)]      // out of the place where it was seen first
    public void A_mesh_may_change_while_it_is_shown(int partsBefore, int parts, float aside)
    {
        AddSun();
        // Eight normals suffice for two parts; with one part the last four are spare.
        var mesh = new Mesh { Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, 8)] };
        Shape(partsBefore, 0);
        var wall = new SceneObject("wall").Add(new ModelRenderer { Mesh = mesh });
        wall.Transform.Position = new Vector3(0, 0, 5);
        Assert.NotEqual(Color.Black, Look()(0.45f, 0.5f));
        Shape(parts, aside);
        // The eye follows the mesh, so the same two places, about 0.5 m left and right of its
        // middle, meet the first and the second square.
        Eye.Transform.Position = new Vector3(aside, 0, 0);
        var at = Look();
        Assert.NotEqual(Color.Black, at(0.45f, 0.5f));
        Assert.Equal(parts > 1, at(0.55f, 0.5f) != Color.Black);
        // The bounds must follow the new corners: the first square ends at aside, the second a
        // metre further. Old bounds would let the mesh moved by 20 vanish from the picture.
        Assert.Equal(aside + (parts > 1 ? 1 : 0), wall.Bounds.Max.X);

        // Each part is a square; the first stands left of the middle, the second right of it.
        void Shape(int parts, float x)
        {
            // Four corners a square: i / 4 is the part, i % 2 goes right and i / 2 % 2 up. Corner
            // 6 of two parts is (0, 0.5), the upper left of the second square.
            mesh.Positions = [.. Enumerable.Range(0, 4 * parts).Select(i => new Vector3(x - 1 + i / 4 + i % 2, i / 2 % 2 - 0.5f, 0))];
            mesh.Triangles = [.. Enumerable.Range(0, parts).SelectMany(part => new[] { 0, 2, 1, 1, 2, 3 }.Select(corner => corner + 4 * part))];
            // Each part is given by where its triangles begin, six indices apart.
            mesh.Parts = [.. Enumerable.Range(0, parts).Select(part => 6 * part)];
            // Comes last, when positions, triangles and parts fit each other again.
            mesh.Changed();
        }
    }

    [Fact]
    public void A_camera_sees_only_the_layers_of_its_mask()
    {
        AddSun();
        var box = AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#ffffff");
        box.Object.Layer = 30;
        // The mask has one bit for each layer: first all but layer 30, then that layer alone.
        Eye.CullingMask = ~(1 << 30);
        Assert.Equal(Color.Black, Look()(0.5f, 0.5f));
        Eye.CullingMask = 1 << 30;
        Assert.NotEqual(Color.Black, Look()(0.5f, 0.5f));
        // The box is centred 5 m away, beyond the 4 m now allowed for its layer.
        Eye.LayerDistances[30] = 4;
        Assert.Equal(Color.Black, Look()(0.5f, 0.5f));
    }

    [Fact]
    public void A_later_camera_paints_over_the_first()
    {
        AddSun();
        AddBox(new Vector3(0, 0, 3), Vector3.One, "#e02020");
        AddBox(new Vector3(0, 0, 9), Vector3.One * 9, "#2020e0").Object.Layer = 18;
        Eye.CullingMask = ~(1 << 18);
        // It clears the depth but keeps the colours. Had the first camera's depth remained, the
        // red box, 2.5 m away, would hide the blue one at 4.5 m.
        new SceneObject("second").Add(new Camera { Clear = ClearMode.DepthOnly, Depth = 1, CullingMask = 1 << 18, Target = Target });
        var at = Look();
        Assert.True(at(0.5f, 0.5f) is { B: > 0.6f, R: < 0.4f }, "the farther box of the second camera covers the nearer one");
    }

    [Fact]
    public void A_studio_is_bright_at_night_and_leaves_the_night_dark()
    {
        AddBox(new Vector3(0, 0, 5), Vector3.One, "#ffffff");
        RenderSettings.AmbientIntensity = 0;
        RenderSettings.HasSun = false;
        Assert.Equal(0, Light(Look()(0.5f, 0.5f)), 0.02);
        var lamp = AddSun();
        lamp.Enabled = false;
        // The lamp is switched off and serves the studio only while this eye draws. Afterwards the
        // settings and the lamp must be as before, which the last check shows.
        Eye.Object.Add(new StudioLight { Sun = lamp });
        Assert.True(Light(Look()(0.5f, 0.5f)) > 0.4f);
        Assert.Equal((0, false, null, false), (RenderSettings.AmbientIntensity, RenderSettings.HasSun, RenderSettings.Sun, lamp.Enabled));
    }

    [Fact]
    public void A_lamp_shines_at_night()
    {
        (RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = (Color.Black, Color.Black, Color.Black);
        AddBox(new Vector3(0, -2, 8), new Vector3(40, 1, 40), "#c0c0c0");
        Assert.True(Light(Look()(0.5f, 0.2f)) < 0.02f);
        var lamp = new SceneObject("lamp").Add(new Light { Range = 6 });
        lamp.Transform.Position = new Vector3(0, 0, 6);
        var at = Look();
        // This ray meets the ground 4.3 m ahead, about 2.3 m from the lamp and well within its
        // range of 6.
        Assert.True(Light(at(0.5f, 0.2f)) > 0.3f, "under the lamp");
        Assert.True(Light(at(0.02f, 0.45f)) < 0.02f, "out of its reach");
    }

    /// <summary>Even a white wall in full sun has no glow around it, as a lamp has.</summary>
    [Fact]
    public void A_wall_in_the_sun_does_not_glow_as_a_lamp_does()
    {
        Quality.Level = 1;
        Eye.Object.Get<PostEffects>()!.BloomIntensity = 1;
        AddSun(pitch: 0);
        var wall = AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#ffffff");
        // The wall's edge is at 0.62, so this place lies about nine pixels beside it, and light
        // can come here only by bloom.
        Assert.True(Light(Look()(0.68f, 0.5f)) < 0.02f);
        wall.SharedMaterials[0].SetColor("_EmissionColor", Color.White);
        Assert.True(Light(Look()(0.68f, 0.5f)) > 0.1f);
    }

    /// <summary>Where the picture of the steel says metal, the surface mirrors the sky, and is as solid as any other.</summary>
    [Fact]
    public void Steel_shines()
    {
        Eye.BackgroundColor = Color.Clear;
        AddSun();
        var box = AddBox(new Vector3(0, 0, 5), Vector3.One, "#ffffff");
        // The alpha of this picture says how much is metal. It must not make the box transparent,
        // so the alpha drawn has to stay 1 although the background is clear.
        box.SharedMaterials[0].MainTexture = Texture.Plain("steel", new Color(0.1f, 0.1f, 0.1f, 0.75f));
        box.SharedMaterials[0].SetKeyword("METAL", true);
        var near = Look()(0.5f, 0.5f);
        // Now 20 m away, the box is still about four pixels wide and covers the middle.
        box.Transform.Position *= 4;
        var far = Look()(0.5f, 0.5f);
        Assert.True(Light(near) > Light(far) + 0.02f, $"{near} is hardly brighter than {far}");
        Assert.Equal((1, 1), (near.A, far.A));
    }

    [Fact]
    public void Lamps_that_are_kept_in_a_mesh_burn_at_night_only()
    {
        (RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = (Color.Black, Color.Black, Color.Black);
        var material = new Material();
        material.SetKeyword("LAMPLIT", true);
        // This box has the same light in its mesh but keeps its ordinary material, so it has to
        // stay dark at night too.
        AddBox(new Vector3(-2, 0, 8), Vector3.One, "#ffffff").Mesh = Lit(0.06f);
        var wall = AddBox(new Vector3(2, 0, 8), Vector3.One, "#ffffff");
        // Less than a pixel.
        var bulb = AddBox(new Vector3(0, 0, 40), Vector3.One * 0.3f, "#ffffff");
        (wall.Mesh, bulb.Mesh, wall.SharedMaterials, bulb.SharedMaterials) = (Lit(0.06f), Lit(1), [material], [material]);
        var at = Look();
        Assert.True(Light(at(0.63f, 0.5f)) < 0.02f, "dark by day");
        // Night is told by the sky: at an exposure of 0 the lamps burn. By day the black ambient
        // light leaves the wall dark.
        RenderSettings.Sky.SetFloat("_Exposure", 0);
        at = Look();
        Assert.True(at(0.63f, 0.5f) is { R: > 0.5f, B: < 0.5f }, "lit at night");
        Assert.True(Light(at(0.37f, 0.5f)) < 0.02f, "another material knows nothing of lamps");
        Assert.True(at(0.5f, 0.5f).R > 0.5f, "a bulb is seen from afar");

        // Keeps the light in the alpha of the traits, turned round: 0.06 becomes 0.94, and full
        // light becomes 0. An alpha of 1 thus means no lamp.
        static Mesh Lit(float light)
        {
            var mesh = new Mesh
            {
                Positions = Shapes.Box.Positions, Normals = [.. Shapes.Box.Positions.Select(corner => corner.Normalized())], Triangles = Shapes.Box.Triangles,
                Traits = [.. Shapes.Box.Positions.Select(_ => new Color(1, 1, 1, 1 - light))],
            };
            mesh.Changed();
            return mesh;
        }
    }

    /// <summary>
    /// Modelling programs write vertex colours whenever a model was painted. In the material "palette" they must not count as light.
    /// </summary>
    [Fact]
    public void The_paint_on_a_mesh_is_nothing_but_paint()
    {
        AddSun();
        var material = new Material();
        material.SetKeyword("LAMPLIT", true);
        // The second paint has an alpha of 0.5, which as a trait would be a lamp. As a colour it
        // may only tint: red stays equal to that of the white box, and green falls below half.
        foreach (var (x, paint) in new[] { (-2f, Color.White), (2, new Color(1, 0.2f, 0.2f, 0.5f)) })
        {
            var box = AddBox(new Vector3(x, 0, 8), Vector3.One * 2, "#ffffff");
            (box.Mesh, box.SharedMaterials) = (new Mesh { Positions = Shapes.Box.Positions, Normals = Shapes.Box.Normals, Triangles = Shapes.Box.Triangles, Colors = [.. Shapes.Box.Positions.Select(_ => paint)] }, [material]);
            box.Mesh.Changed();
        }
        var at = Look();
        var (white, red) = (at(0.37f, 0.5f), at(0.63f, 0.5f));
        Assert.True(MathF.Abs(white.R - red.R) < 0.02f && red.G < white.G / 2, $"{white} and {red}");
    }

    /// <summary>Whatever a pack asks for: the thing is drawn as usual, the effect is left out, and the picture goes on.</summary>
    [Theory]
    [InlineData("sepia")]
    [InlineData("skybox")]
    [InlineData("fullscreen")]
    [InlineData("preview")]
    public void A_shader_that_cannot_be_used_costs_itself_alone(string shader)
    {
        AddSun();
        AddBox(new Vector3(-2, 0, 8), Vector3.One * 2, "#ffffff").SharedMaterials = [new Material(shader)];
        AddBox(new Vector3(2, 0, 8), Vector3.One * 2, "#ffffff");
        // Preview is a working image effect and would tint the whole picture, so it is tried on
        // the box alone.
        Eye.ImageEffect = shader == "preview" ? null : new Material(shader);
        var at = Look();
        Assert.True(MathF.Abs(at(0.37f, 0.5f).R - at(0.63f, 0.5f).R) < 0.02f && at(0.63f, 0.5f).R > 0.2f);
    }

    [Fact]
    public void Daylight_that_is_kept_in_a_mesh_fills_rooms_with_the_suns_colour()
    {
        (RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = (Color.Black, Color.Black, Color.Black);
        // It shines from ahead, so nothing of it falls on the sides that the camera sees.
        var sun = AddSun(yaw: 180);
        var material = new Material();
        material.SetKeyword("LAMPLIT", true);
        // The blue of the traits tells outside from inside: 1 is open air and gets nothing extra
        // here, while 0.6 is a room that daylight fills.
        foreach (var (x, blue) in new[] { (-2f, 1f), (2, 0.6f) })
            AddWall(x, blue);
        var at = Look();
        Assert.True(Light(at(0.37f, 0.5f)) < 0.02f, "outside there is shade");
        var inside = at(0.63f, 0.5f);
        Assert.True(Light(inside) > 0.3f && MathF.Abs(inside.R - inside.B) < 0.02f, "a white room is white");
        // The light in the room takes its colour from the sun at each frame and not from the mesh,
        // so no new mesh is needed.
        sun.Color = new Color(1, 0.4f, 0.2f);
        inside = Look()(0.63f, 0.5f);
        Assert.True(inside.R > inside.B + 0.2f, "in the evening it is red");

        void AddWall(float x, float blue)
        {
            var wall = AddBox(new Vector3(x, 0, 8), Vector3.One, "#ffffff");
            wall.Mesh = new Mesh { Positions = Shapes.Box.Positions, Normals = Shapes.Box.Normals, Triangles = Shapes.Box.Triangles, Traits = [.. Shapes.Box.Positions.Select(_ => new Color(1, 1, blue))] };
            wall.Mesh.Changed();
            wall.SharedMaterials = [material];
        }
    }

    [Fact]
    public void A_bar_thinner_than_a_pixel_is_a_whole_line()
    {
        AddSun();
        var material = new Material();
        material.SetKeyword("LAMPLIT", true);
        // At 20 m a pixel is about 0.26 m, and the bar is 0.1 m thick. Tilted by 12 degrees, it
        // wanders across the columns, where a thin thing would drop out between pixel centres.
        var bar = AddBox(new Vector3(0, 0, 20), Vector3.One, "#ffffff");
        bar.Transform.Angles = new Vector3(0, 0, 12);
        bar.SharedMaterials = [material];
        // Only the green of the traits differs between the two bars; 0.86 marks the one that must
        // stay whole.
        bar.Mesh = Bar(new Color(1, 0.86f, 1));
        Assert.Equal(Height / 3, LitRows());
        bar.Mesh = Bar(Color.White);
        Assert.True(LitRows() < Height / 3, "any other thing of that width has gaps");

        static Mesh Bar(Color color)
        {
            var mesh = new Mesh
            {
                Positions = [.. Shapes.Box.Positions.Select(corner => corner * new Vector3(0.1f, 12, 0.1f))], Triangles = Shapes.Box.Triangles,
                Normals = [.. Shapes.Box.Positions.Select(corner => (corner with { Y = 0 }).Normalized())], Traits = [.. Shapes.Box.Positions.Select(_ => color)],
            };
            mesh.Changed();
            return mesh;
        }

        int LitRows()
        {
            var at = Look();
            // Counts the rows of the middle third with any lit pixel. The bar is about 45 rows
            // high, so it crosses all 30 of them if it has no gaps.
            return Enumerable.Range(Height / 3, Height / 3).Count(row => Enumerable.Range(0, Width).Any(column => Light(at(column / (Width - 1f), row / (Height - 1f))) > 0.05f));
        }
    }

    [Fact]
    public void After_the_card_was_lost_the_picture_is_the_same()
    {
        AddSun();
        AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#e0a020");
        var before = Look()(0.5f, 0.5f);
        // Meshes, materials and targets must all come back without being set again, and with no
        // failure logged.
        Window.RenewCard();
        Assert.Equal(before, Look()(0.5f, 0.5f));
        Assert.Equal(0, Log.FailureCount);
    }

    [Fact]
    public void A_background_may_be_transparent()
    {
        AddSun();
        AddBox(new Vector3(0, 0, 5), Vector3.One * 2, "#e0a020");
        Eye.BackgroundColor = Color.Clear;
        var at = Look();
        // The box ends at 0.38 on the left, so 0.05 shows bare background.
        Assert.Equal(0, at(0.05f, 0.5f).A);
        Assert.Equal(1, at(0.5f, 0.5f).A);
    }

    [Fact]
    public void A_picture_can_keep_its_size_on_a_stretched_thing()
    {
        AddSun(pitch: 10);
        var wall = AddBox(new Vector3(0, 0, 20), new Vector3(20, 12, 1), "#ffffff");
        // Unsmoothed and without smaller copies, the two pixels stay pure black and pure white at
        // any distance.
        var stripes = new Texture(2, 1) { IsSmooth = false, HasSmallCopies = false };
        (stripes[0, 0], stripes[1, 0]) = (Color.Black, Color.White);
        wall.SharedMaterials[0].MainTexture = stripes;
        // Stretched once over the wall, the picture would give dark, dark, light, light at the
        // four places. Measured in metres it repeats, hence the alternation.
        wall.SharedMaterials[0].SetKeyword("MEASURED", true);
        var seen = Look();
        // 40 m from left to right, of which it fills half.
        Assert.Equal([false, true, false, true], new[] { 0.31f, 0.44f, 0.56f, 0.69f }.Select(x => Light(seen(x, 0.5f)) > 0.3f));
    }
}
