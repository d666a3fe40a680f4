/*
 * Covers what hangs on a soldier's body or acts on it: deadly places, skins, accessories and team
 * colours. The tests set a scene up, let game time pass with Play where something has to happen
 * over time, and then read health or the renderers. A soldier has two skinned renderers, one for
 * the animated body and one for the ragdoll, so changes of clothes are often checked on the
 * ragdoll's as well. Options, names and team skins are shared by the whole game and must be set
 * before the soldiers who are to start with them.
 */
namespace Game.Tests;

/// <summary>Small things on soldiers and around them.</summary>
public sealed class BodyPartTests : Yard
{
    [Fact]
    public void Death_strikes_a_body_every_two_seconds()
    {
        var embers = Block(new Vector3(0, 0.5f, 0), new Vector3(3, 1, 3));
        embers.Get<BoxCollider>()!.IsTrigger = true;
        embers.Add<DeathCollider>();
        var victim = new SceneObject("victim") { Layer = Hitbox.RAGDOLL_LAYER };
        victim.Transform.Position = new Vector3(0, 0.5f, 0);
        victim.Add<SphereCollider>();
        victim.Add(new Rigidbody { IsKinematic = true });
        var target = victim.Add<PracticeTarget>();
        // The hitbox passes what strikes it on to its parent, which is how the target comes to
        // count hits that its collider receives.
        victim.Add(new Hitbox { parent = target });
        Play(5);
        // Strikes at about 0, 2 and 4 seconds make three within five, at 500 each.
        Assert.Equal((3, 1500), (target.hits, target.damageTaken));
    }

    /// <summary>Standing soldiers do not collide with anything by themselves, and yet the deadly place must find them.</summary>
    [Fact]
    public void Death_strikes_who_stands_in_it()
    {
        var abyss = Block(new Vector3(0, 1, 0), new Vector3(4, 2, 4));
        abyss.Get<BoxCollider>()!.IsTrigger = true;
        abyss.Add<DeathCollider>();
        // The block reaches 2 to each side of the middle, so the soldier at 6 stands clear of it.
        var (inside, beside) = (Soldier(), Soldier(6));
        Play(0.2f);
        Assert.Equal((true, false), (inside.dead, beside.dead));
    }

    [Fact]
    public void Embers_that_went_out_protect_nobody_from_others()
    {
        var victim = Soldier();
        // A strike costs 500 and would kill a usual soldier at once; with 2000 the two strikes can
        // be told apart.
        victim.health = victim.maxHealth = 2000;
        foreach (var left in new[] { 1500, 1000 })
        {
            var embers = Block(new Vector3(0, 0.5f, 0), new Vector3(3, 1, 3));
            embers.Get<BoxCollider>()!.IsTrigger = true;
            embers.Add<DeathCollider>();
            // Half a second is shorter than the pause between strikes, so each block strikes once.
            // The second one must do so although the pause of the first began less than three
            // seconds ago, as pauses belong to the place and not to the victim.
            Play(0.5f);
            embers.Destroy();
            Play(2);
            Assert.Equal(left, victim.health);
        }
    }

    /// <summary>A twin without life would stand where the player took over a comrade, and a radio hang in the air where a spy was skewered.</summary>
    [Theory]
    [InlineData("is hidden", 0)]
    [InlineData("is hidden", 1)]
    [InlineData("is hidden", 2.6f)]
    [InlineData("is taken away", 0)]
    [InlineData("is taken away", 2.6f)]      // while he gets up
    public void Nothing_is_left_to_see_of_a_soldier_who(string end, float afterFall)
    {
        var soldier = Soldier();
        soldier.AddAccessory(new() { mesh = Shapes.Box, materials = [Material.Usual] });
        Play(0.5f);
        // One skin is the body and the other the accessory. The number must stay two after the
        // fall, so the standing pair has to vanish when the lying pair appears.
        Assert.Equal(2, Seen().Count());
        if (afterFall > 0)
            soldier.FallOver();
        Play(afterFall);
        Assert.Equal(2, Seen().Count());
        if (end == "is hidden")
            soldier.Hide();
        else
            soldier.KillSilently();
        Play(1);
        Assert.Empty(Seen());

        IEnumerable<SkinnedRenderer> Seen() => soldier.Object.GetAllInChildren<SkinnedRenderer>().Where(skin => skin.IsActiveAndEnabled);
    }

    /// <summary>Something else covered his clothes, for instance gold.</summary>
    [Fact]
    public void A_soldier_who_was_covered_has_his_clothes_again_in_his_next_life()
    {
        var soldier = Soldier();
        var worn = soldier.skinnedRenderer.SharedMaterials;
        Assert.NotEmpty(worn);
        var gold = new Material();
        soldier.Cover(gold);
        // Covering him twice matters: the second time he already wears gold, and that must not be
        // remembered as his clothes.
        soldier.Cover(gold);
        Assert.All(soldier.skinnedRendererRagdoll.SharedMaterials, material => Assert.Same(gold, material));
        soldier.SpawnAt(Vector3.Zero, Quaternion.Identity);
        Assert.Equal(worn, soldier.skinnedRenderer.SharedMaterials);
    }

    [Fact]
    public void A_team_changes_its_clothes_and_newcomers_wear_them_too()
    {
        var (first, enemy) = (Soldier(), Soldier(team: 1));
        var own = enemy.skinnedRenderer.SharedMaterials;
        Material cloth = new(), badge = new();
        var mesh = Shapes.Box;
        // The last argument is the index of the material that gives way to the team's own, so
        // badge at index 1 is replaced and cloth stays.
        ActorManager.SetGlobalTeamSkin(0, new ActorSkin { characterSkin = new(mesh, [cloth, badge], teamMaterial: 1) });
        // The first was made before the skin was set and the other is made only here, so both ways
        // of getting it are covered.
        foreach (var dressed in new[] { first, Soldier(3) })
        {
            Assert.Equal(mesh, dressed.skinnedRenderer.Mesh);
            Assert.Equal([cloth, ColorScheme.GetActorMaterial(0)!], dressed.skinnedRendererRagdoll.SharedMaterials);
        }
        Assert.Equal(own, enemy.skinnedRenderer.SharedMaterials);
        first.SetModelSkin(ActorManager.instance.defaultActorSkin);
        Assert.Null(first.skinnedRenderer.Mesh);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Soldiers_are_made_of_boxes_in_the_colour_of_their_side(int team)
    {
        // Set before the soldier is made, so that he is dressed by it from the start.
        Options.toggles[OptionToggle.Id.BoxMen] = true;
        var soldier = Soldier(team: team);
        Play(0.05f);
        foreach (var body in new[] { soldier.skinnedRenderer, soldier.skinnedRendererRagdoll })
            Assert.Equal((true, ColorScheme.GetActorMaterial(team)), (body.Mesh is { Bones.Length: > 0 }, body.SharedMaterials.Single()));
    }

    [Theory]
    [InlineData("MARLOW", 1)]
    [InlineData("Nash", 0)]
    public void One_of_them_never_fights_without_his_music(string name, int worn)
    {
        // With a single name to choose from, chance has no say in what he is called.
        ActorManager.instance.actorNameSet.names = [name];
        var soldier = Soldier();
        Play(0.05f);
        Assert.Equal(worn, soldier.animator.Object.GetAllInChildren<SkinnedRenderer>().Count(skin => skin.Object.Name == "Accessory"));
    }

    [Theory]
    [InlineData(0, false, false, 0)]
    [InlineData(1, false, false, 1)]
    [InlineData(1, true, false, 2)]
    [InlineData(1, true, true, 3)]
    [InlineData(0, true, true, 0)]
    [InlineData(-1, false, false, -1)]
    public void Colours_of_the_sick(int team, bool isSick, bool isVerySick, int place)
    {
        (GameManager.instance.isZombieMode, GameManager.instance.isDifficultZombieMode) = (isSick, isVerySick);
        // Sickness changes only team 1, which moves from material 1 to 2, or to 3 when it is
        // severe. Team 0 keeps its own, and a negative team has no material at all.
        Assert.Equal(place < 0 ? null : ActorManager.instance.teamActorMaterial[place], ColorScheme.GetActorMaterial(team));
    }

    [Fact]
    public void A_skin_takes_the_bones_of_another_body_or_none_at_all()
    {
        var (tailor, wearer) = (Soldier().skinnedRenderer, Soldier(3).skinnedRenderer);
        Assert.Equal(wearer.Bones, Cloak(wearer.Transform).Bones);
        Assert.Equal(tailor.Bones, Cloak(new SceneObject("nobody").Transform).Bones);
        // Comes from the second cloak alone: below "nobody" there are no bones to match, so it
        // keeps the tailor's and the failure is logged once.
        Assert.Single(logged, line => line.StartsWith("Error: Could not match bone"));

        SkinnedRenderer Cloak(Transform parent)
        {
            var cloak = new SceneObject("cloak", parent.Object);
            var skin = cloak.Add(new SkinnedRenderer { Model = tailor.Model, Bones = tailor.Bones });
            // Added last, because it needs the skin and the parent in place. No time is played
            // afterwards, so the bones must have been exchanged by the time this returns.
            cloak.Add<ChangeSkinnedBoneHeirarchy>();
            return skin;
        }
    }
}
