/*
 * Checks the two reference pages that are written for script authors, and that what the pages
 * promise holds in the game. The page tests look for sample lines of each shape and for markup
 * that must not be left over. The other two make documented components and run them: one sees that
 * a static instance is forgotten with its object, the other that the printed example works when it
 * is copied into a file.
 */
using System.Reflection;

namespace Game.Tests;

public sealed class ReferenceTests : ScriptedGame
{
    [Fact]
    public void Authors_find_every_published_name_and_what_it_does()
    {
        var page = ScriptReference.Write();
        // The line breaks around the heading matter: without them a longer name that begins with
        // the same letters would do as well.
        foreach (var type in Registrar.Types.Where(type => !type.IsHidden))
            Assert.Contains($"\n## {type.Name}\n", page);
        // One sample for each shape: a dot for static functions, an operator between types, a
        // colon for methods of an instance, and a field with its help text.
        Assert.Contains("- `Vector3.Dot(lhs, rhs): number`", page);
        Assert.Contains("- `Vector3 + Vector3: Vector3`", page);
        Assert.Contains("- `:Translate(translation: Vector3, relativeTo: Transform)`", page);
        Assert.Contains("- `velocity: Vector3` Speed in metres per second.\n", page);
        Assert.DoesNotContain("<c>", page);
        Assert.DoesNotContain("<param", page);
    }

    [Fact]
    public void Authors_find_the_components_that_are_for_them_and_no_others()
    {
        var page = ComponentReference.Write();
        // Compared as one block, so the three fields must follow each other in this order with
        // nothing in between.
        Assert.Contains("""

            **`UvVehicleTrackScroll`** Makes the tracks of a vehicle run as fast as it drives.
            - `speedAxis: 3 numbers` The vehicle's own axis along which its speed is measured.
            - `offsetPerSpeed: 2 numbers` How far the texture moves for each metre that the vehicle drives, in widths and heights of the texture.
            - `targetMaterial: { targetRenderer: Renderer, materialSlot: number }`

            """, page);
        Assert.Contains("\n**`Weapon`** ", page);
        Assert.Contains("\n- `configuration` ", page);
        // The two spaces show that the field lies within configuration, listed just before as a
        // field of the component.
        Assert.Contains("\n  - `cooldown: number` Seconds from one shot to the next.\n", page);
        Assert.Contains("\n- all fields of `Vehicle`\n", page);
        Assert.DoesNotContain("`WeaponManager`", page);     // a pack must not put another in its place
        Assert.DoesNotContain("<see", page);
    }

    /// <summary>A pack may bring them, and what it brings ends with it.</summary>
    [Fact]
    public void No_component_for_authors_is_remembered_after_its_end()
    {
        foreach (var kind in ComponentKind.Names.Select(name => ComponentKind.Find(name)!).Where(kind => kind.Help is not null))
        {
            // Components without a static field called instance have nothing that could outlast
            // them.
            if (kind.Type.GetField("instance", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic) is not { } place)
                continue;
            var thing = new SceneObject(kind.Name);
            thing.Add<NavWorld>();
            thing.Add(kind.Make());
            Play(0.1f);
            // Shows that the component did enter itself; otherwise the check for null below would
            // prove nothing.
            Assert.NotNull(place.GetValue(null));
            thing.Destroy();
            // Destroying is given some frames to take effect before the field is read.
            Play(0.1f);
            Assert.True(place.GetValue(null) is null, kind.Name);
        }
    }

    [Fact]
    public void The_first_component_of_a_beginner_works()
    {
        var folder = Directory.CreateTempSubdirectory("components").FullName;
        // The very text from the reference is used, so a change there is tested without a change
        // here.
        File.WriteAllText(Path.Combine(folder, "pumpkin.xml"), ComponentReference.EXAMPLE);
        Content.AddFolder(folder);
        var pumpkin = Content.Load<Template>("pumpkin")!.Make()!;
        Play(1);
        // After one second the thing must be neither below 0.2 nor above 1 in height.
        Assert.InRange(pumpkin.Transform.Position.Y, 0.2f, 1);
        Directory.Delete(folder, recursive: true);
    }
}
