/*
 * Tests the marks that shots and blood leave, together with the light for muzzle flashes. AddDecal
 * writes a square of four corners into the mesh data of its kind, and the tests read these corners
 * back. Blood takes a longer way: CreateBloodDrop lets a drop fly, and where it lands it adds a
 * mark or, in wild matches, also a burst. The constructor builds a DecalManager with one drawer
 * for each kind and an inactive drop to copy.
 */
namespace Game.Tests;

public sealed class MarkTests : LevelScene
{
    private readonly DecalManager marks;

    public MarkTests()
    {
        var drop = new SceneObject("drop");
        // The drop to copy must sleep, or it would fall and be found among the living ones.
        drop.SetActive(false);
        drop.Add<BloodParticle>();
        var holder = new SceneObject("marks");
        marks = holder.Add(new DecalManager { decalDrawers = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("drawer", holder).Add<ModelRenderer>().Object)] });
        marks.bloodDropPrefab = drop;
        DecalManager.ResetDecals();
    }

    /// <summary>
    /// Each mark owns four corners in a row. A place that is not in use has its corners drawn
    /// together, so a diagonal of almost nothing means no mark.
    /// </summary>
    private int Count(DecalManager.DecalType type) =>
        marks.decalMeshData[(int)type].verts.Chunk(4).Count(corners => Vector3.Distance(corners[0], corners[2]) > 0.01f);

    [Fact]
    public void The_newest_mark_takes_the_place_of_the_oldest_of_its_kind()
    {
        DecalManager.AddDecal(new Vector3(5, 0, 5), Vector3.UnitY, 1, DecalManager.DecalType.BloodRed);
        // There is room for 100 marks of a kind. The last of these 101 goes back to the first
        // place, so the centre there is at 100 * 0.1 = 10, and the mark of the other kind is
        // untouched.
        for (var i = 0; i < 101; i++)
            DecalManager.AddDecal(new Vector3(i * 0.1f, 0, 0), Vector3.UnitY, 1, DecalManager.DecalType.Impact);
        Assert.Equal((100, 1), (Count(DecalManager.DecalType.Impact), Count(DecalManager.DecalType.BloodRed)));
        var corners = marks.decalMeshData[0].verts;
        Assert.Equal(10, ((corners[0] + corners[2]) / 2).X, 0.001f);
        Assert.True(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Y > 0);     // faces away from the ground
        Assert.Equal(1, Vector3.Distance(corners[0], corners[1]), 0.001f);

        DecalManager.ResetDecals();
        // The place for the next mark must start over as well, not only the corners.
        Assert.Equal((0, 0), (Count(DecalManager.DecalType.Impact), marks.vertexIndex[0]));
    }

    /// <summary>
    /// The ground ends at x = 20. A mark of size 1 at 19.9 would stand out by 0.4, so it is drawn
    /// smaller; at 20.2 there is nothing behind it and no mark is made.
    /// </summary>
    [Theory]
    [InlineData(19.9f, 0.3f)]       // a small one has room at the edge
    [InlineData(20.2f, null)]
    public void A_mark_needs_scenery_behind_it(float x, float? edge)
    {
        DecalManager.AddDecal(new Vector3(x, 0, 0), Vector3.UnitY, 1, DecalManager.DecalType.Impact);
        var corners = marks.decalMeshData[0].verts;
        Assert.Equal(edge is null ? 0 : 1, Count(DecalManager.DecalType.Impact));
        Assert.Equal(edge ?? 0, Vector3.Distance(corners[0], corners[1]), 0.001f);
    }

    /// <summary>What lies on the ground beside the thing stays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_mark_hangs_in_the_air_when_its_wall_is_gone(bool breaks)
    {
        var wall = new SceneObject("wall");
        var part = new SceneObject("part", wall);
        part.Transform.Position = new Vector3(0, 1, 5);
        part.Add(new BoxCollider { Size = new Vector3(4, 2, 0.4f) });
        // The near face of the wall lies at z = 5 - 0.2 = 4.8. The second mark, on the ground,
        // reaches only to 4.65 and does not touch it.
        DecalManager.AddDecal(new Vector3(0, 1, 4.8f), -Vector3.UnitZ, 0.5f, DecalManager.DecalType.BloodRed);
        DecalManager.AddDecal(new Vector3(0, 0, 4.4f), Vector3.UnitY, 0.5f, DecalManager.DecalType.BloodRed);
        Assert.Equal(2, Count(DecalManager.DecalType.BloodRed));
        // The collider sits on a child, so both ways of losing the wall have to clear the marks on
        // its parts too.
        if (breaks)
            wall.Add(new Destructible { disableOnDeath = [part] }).Shatter();
        else
            wall.Add(new LooseThing { isFlattened = true }).TearLoose(Vector3.UnitZ);
        Assert.Equal(1, Count(DecalManager.DecalType.BloodRed));
    }

    [Fact]
    public void Blood_falls_and_marks_the_ground_in_its_colour()
    {
        // Without this setting no drops are made at all, as the test for weak machines shows.
        Preferences.Set("QualityLv", 1);
        for (var i = 0; i < 5; i++)
            DecalManager.CreateBloodDrop(new Vector3(0, 1.5f, 0), Vector3.Zero, team: 0);
        Play(2);
        // The team of the wounded decides the colour: 0 is blue, 1 is red.
        Assert.Equal((5, 0), (Count(DecalManager.DecalType.BloodBlue), Count(DecalManager.DecalType.BloodRed)));
        Assert.Empty(Scenes.FindAll<BloodParticle>());
        // The same drops fly again, and vanish on what moves.
        var body = new SceneObject("cart");
        // The upper face of the cart is at 1.1, below the new drop and above the ground, so the
        // drop has to meet the cart first. Its Rigidbody is what tells it from scenery.
        body.Transform.Position = new Vector3(0, 0.6f, 0);
        body.Add(new BoxCollider { Size = new Vector3(30, 1, 30) });
        body.Add(new Rigidbody { IsKinematic = true });
        DecalManager.CreateBloodDrop(new Vector3(0, 2, 0), Vector3.Zero, team: 1);
        // Still five copies, so the sixth drop came from those that had landed. The name leaves
        // out the drop they were copied from.
        Assert.Equal(5, Scenes.FindAll<BloodParticle>(includeInactive: true).Count(drop => drop.Object.Name.Contains("Clone")));
        Play(2);
        Assert.Equal(0, Count(DecalManager.DecalType.BloodRed));
    }

    [Fact]
    public void In_wild_matches_it_bursts_where_it_lands()
    {
        Preferences.Set("QualityLv", 1);
        GameManager.GameParameters().bloodExplosions = true;
        ActorManager.instance.bloodExplosion = new();
        var bursts = new List<Vector3>();
        // The listener has to be there before the drop lands, because it notes each explosion only
        // as it happens.
        ActorManager.instance.OnExplosion += (_, point, _, _) => bursts.Add(point);
        DecalManager.CreateBloodDrop(new Vector3(0, 1.5f, 0), Vector3.Zero, team: 1);
        Play(4);
        // The burst sits 0.3 above the ground, happens once, and does not replace the mark.
        Assert.Equal(0.3f, Assert.Single(bursts).Y, 0.01f);
        Assert.Equal(1, Count(DecalManager.DecalType.BloodRed));
    }

    [Fact]
    public void Weak_machines_spare_the_blood()
    {
        DecalManager.CreateBloodDrop(new Vector3(0, 1.5f, 0), Vector3.Zero, team: 0);
        Assert.Empty(Scenes.FindAll<BloodParticle>());
    }

    [Fact]
    public void One_light_serves_the_flash_that_matters_most()
    {
        Window.VSync = false;
        var flash = new SceneObject("flash").Add<Light>();
        flash.Object.Add<MuzzleFlashManager>();
        Play(0.1f);
        Assert.False(flash.Enabled);
        // The second number counts against a flash. 300 is refused even while the light is free,
        // though 200 is accepted further down.
        MuzzleFlashManager.RegisterLightFlash(Vector3.UnitX, 300, isPlayerSource: false, 20);
        Assert.False(flash.Enabled);
        MuzzleFlashManager.RegisterLightFlash(Vector3.UnitX, 50, isPlayerSource: false, 20);
        // 80 loses to the 50 that is already shown, so place and range stay those of the first.
        MuzzleFlashManager.RegisterLightFlash(Vector3.UnitY, 80, isPlayerSource: false, 20);
        Assert.Equal((true, Vector3.UnitX, 20f), (flash.Enabled, flash.Transform.Position, flash.Range));
        // The player's own flash wins in spite of its higher number, and afterwards even a 1 from
        // somebody else cannot take the light away.
        MuzzleFlashManager.RegisterLightFlash(Vector3.UnitZ, 200, isPlayerSource: true, 10);
        MuzzleFlashManager.RegisterLightFlash(Vector3.UnitX, 1, isPlayerSource: false, 20);
        Assert.Equal((Vector3.UnitZ, 10f), (flash.Transform.Position, flash.Range));
        Play(0.5f);
        Assert.False(flash.Enabled);
        // Once the light has gone out, the rank of the last flash is forgotten, and one that is
        // not the player's gets it again.
        MuzzleFlashManager.RegisterLightFlash(Vector3.UnitX, 200, isPlayerSource: false, 20);
        Assert.True(flash.Enabled);
    }
}
