/*
 * Checks that weapons, shells and vehicles which are handed out a second time cannot be told from
 * new ones. Each test makes an object, uses it up, waits until it may be taken again and makes the
 * next, which must be the very same object. Compare then walks through it side by side with one
 * more copy, which is new because no used one is left. For weapons and shells, Spoil overwrites
 * the old object in between, so that a value which is not reset shows up. Each Make seeds the dice
 * alike, or chance would make the two differ.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Game.Tests;

/// <summary>
/// A battle uses weapons and shells again. Nobody may notice: neither their next owner, nor somebody who still holds on to the old ones.
/// </summary>
public sealed class UsedAgainTests : FiringRange
{
    /// <summary>
    /// Reflection does not return the private fields of base classes, so the loops below climb from
    /// type to type. DeclaredOnly keeps them from visiting inherited fields twice.
    /// </summary>
    private const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>So it is however the last owner, the player or a mod have left the weapon.</summary>
    [Fact]
    public void Weapons_of_the_fallen_begin_like_new_ones()
    {
        // The lists made from this one keep its order, so index i means the same weapon in
        // templates, fallen and objects.
        var templates = WeaponManager.instance.weapons.Select(entry => entry.prefab!.Get<Weapon>()!).Where(weapon => !weapon.IsToggleable()).ToList();
        var fallen = templates.ConvertAll(Make);
        var soldier = Soldier(team: 0);
        foreach (var weapon in fallen)
        {
            weapon.Equip(soldier);
            weapon.CullFpsObjects();
            weapon.Unholster();
        }
        Play(1);
        foreach (var weapon in fallen)
            weapon.Fire(Vector3.UnitZ, useMuzzleDirection: false);
        Play(0.1f);
        // The objects are noted before the weapons are dropped, because the test later asks
        // whether these very ones return.
        var objects = fallen.ConvertAll(weapon => weapon.Object);
        fallen.ForEach(weapon => weapon.Drop());
        Play(0.1f);
        Assert.All(objects, weapon => Assert.False(weapon.IsAlive));
        objects.ForEach(Spoil);

        // Right after the drop a copy must be another object. Only after the 16 seconds that
        // follow may the old one be handed out.
        Assert.NotSame(objects[0], Make(templates[0]).Object);      // somebody may still look whether it is there
        Play(16);
        for (var i = 0; i < templates.Count; i++)
        {
            var next = Make(templates[i]);
            Assert.Same(objects[i], next.Object);
            Compare(Make(templates[i]).Object, next.Object);        // there was but one to be used again
        }
    }

    [Theory]
    [InlineData("grenade", 4.5f)]
    [InlineData("gas-grenade", 4.5f)]
    [InlineData("flak-shell", 2)]
    public void Shells_begin_like_new_ones(string name, float flight)
    {
        new SceneObject("ground").Add(new BoxCollider { Size = new Vector3(300, 1, 300), Center = new Vector3(0, -0.5f, 0) });
        var template = Content.Load<Template>("prefabs/weapons/shots/" + name)!.Root;
        var first = Make();
        first.StartTravelling();
        var shell = first.Object;
        Play(flight);
        // A shell that has gone off is switched off as a projectile, but its object lives on for a
        // while and is gone after another 60 seconds.
        Assert.True(shell.IsAlive && !first.Enabled, "it has not gone off");
        Play(60);
        Assert.False(shell.IsAlive);
        Spoil(shell);
        Play(16);
        var next = Make();
        Assert.Same(shell, next.Object);
        Compare(Make().Object, shell);

        Projectile Make()
        {
            Dice.Seed(1);
            return ProjectilePoolManager.InstantiateProjectile(template, new Vector3(0, 20, 0), Maths.FromAngles(-20, 0, 0));
        }
    }

    /// <summary>What was burnt, torn off and switched on as a wreck is whole in the next one.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("tank")]
    [InlineData("helicopter-attack")]
    public void Vehicles_come_back_like_new_ones(string name)
    {
        new SceneObject("ground").Add(new BoxCollider { Size = new Vector3(300, 1, 300), Center = new Vector3(0, -0.5f, 0) });
        var template = Content.Load<Template>("prefabs/vehicles/" + name)!.Root;
        var first = Make();
        // The parts are listed while the vehicle is whole, since those torn off as it dies would
        // no longer be found below it.
        var all = first.GetAllInChildren<Transform>(includeInactive: true).ConvertAll(part => part.Object);
        Play(1);
        first.Get<Vehicle>()!.Die(null);
        Play(28);
        Assert.All(all, part => Assert.False(part.IsAlive));
        Play(16);
        var next = Make();
        Assert.Same(first, next);
        // Each part of the next vehicle must be one of the first one's, so nothing in it was made
        // anew. Whether any is lacking shows in Compare, which counts the children.
        Assert.Subset(all.ToHashSet(), next.GetAllInChildren<Transform>(includeInactive: true).Select(part => part.Object).ToHashSet());
        Compare(Make(), next);

        SceneObject Make()
        {
            Dice.Seed(1);
            return template.Copy(null, new Vector3(0, 1, 0), isUsedAgain: true);
        }
    }

    private static Weapon Make(Weapon template)
    {
        Dice.Seed(1);
        return template.CopyForBot().Get<Weapon>()!;
    }

    /// <summary>Changes every value in an object.</summary>
    private static void Spoil(SceneObject used)
    {
        (used.Name, used.Layer, used.Tag) = ("Spoilt", 9, "Spoilt");
        (used.Transform.LocalPosition, used.Transform.LocalAngles, used.Transform.LocalScale) = (Vector3.One, new Vector3(10, 20, 30), new Vector3(7));
        // The first component is passed over, as in Compare; the object's place is spoilt by hand
        // above.
        foreach (var component in used.Components.Skip(1))
            Spoil(component, typeof(Component));
    }

    /// <summary>
    /// Climbs from the target's own type up to, but not including, the end type, and overwrites
    /// each field for which Spoilt has another value. Fields that are null stay so. The else
    /// belongs to the inner if: the two kinds of configuration have no spoilt value of their own,
    /// so their fields are spoilt one by one instead.
    /// </summary>
    private static void Spoil(object target, Type end)
    {
        for (var type = target.GetType(); type != end && type != typeof(object); type = type.BaseType!)
            foreach (var field in type.GetFields(own))
                if (field.GetValue(target) is { } value)
                    if (Spoilt(value) is { } spoilt)
                        field.SetValue(target, spoilt);
                    else if (value is Weapon.Configuration or ExplodingProjectile.ExplosionConfiguration)
                        Spoil(value, typeof(object));
    }

    /// <summary>
    /// Gives a value that differs from the one passed in: false becomes true, 3 becomes 80, and an
    /// enum moves to the next number even if no member has it. Null means that the field is to be
    /// left alone, as with references to other objects.
    /// </summary>
    private static object? Spoilt(object value) => value switch
    {
        bool it => !it,
        int it => it + 77,
        float it => it + 7.7f,
        Vector3 it => it + Vector3.One,
        string => "spoilt",
        Enum => Enum.ToObject(value.GetType(), Convert.ToInt32(value) + 1),
        TimedAction => new TimedAction(99),
        _ => null,
    };

    /// <summary>
    /// Names, places and the order of components must agree for every object, but fields are
    /// compared only in components whose own class bears the UsedAgain attribute. The counts are
    /// checked before each loop, so that an index is valid on both sides. Children are then
    /// compared in pairs, down the whole tree.
    /// </summary>
    private static void Compare(SceneObject wanted, SceneObject found)
    {
        Assert.Equal((wanted.Name, wanted.Layer, wanted.Tag, wanted.ActiveSelf), (found.Name, found.Layer, found.Tag, found.ActiveSelf));
        Assert.Equal((wanted.Transform.LocalPosition, wanted.Transform.LocalAngles, wanted.Transform.LocalScale), (found.Transform.LocalPosition, found.Transform.LocalAngles, found.Transform.LocalScale));
        Assert.Equal(wanted.Components.Select(part => (part.GetType(), part.Enabled)), found.Components.Select(part => (part.GetType(), part.Enabled)));
        for (var i = 1; i < wanted.Components.Count; i++)
            if (wanted.Components[i].GetType().IsDefined(typeof(UsedAgainAttribute), inherit: false))
                Compare(wanted.Components[i], found.Components[i], $"{wanted.Components[i]}", typeof(Component));
        Assert.Equal(wanted.Transform.Children.Count, found.Transform.Children.Count);
        for (var i = 0; i < wanted.Transform.Children.Count; i++)
            Compare(wanted.Transform.Children[i].Object, found.Transform.Children[i].Object);
    }

    /// <summary>
    /// Compares two values field by field, and place grows into a path such as
    /// "gun.configuration.speed" for the message. A component comes in with an end type and is
    /// opened; engine objects met further down have none and are compared by their text, which
    /// keeps the walk from wandering through the scene. Collections are compared by their count
    /// alone.
    /// </summary>
    private static void Compare(object? wanted, object? found, string place, Type? end = null)
    {
        if (ReferenceEquals(wanted, found) || wanted is Delegate && found is Delegate || wanted is AudioClip && found is AudioClip)
            return;     // shots are recorded several times, and no two weapons begin with the same
        Assert.True(wanted is not null && found is not null && wanted.GetType() == found.GetType(), $"{place}: {found ?? "none"} instead of {wanted ?? "none"}");
        var type = wanted!.GetType();
        if (type.Name == "Voice")
            return;     // tuned in its first frame
        if (end is null && wanted is EngineObject or string || type.IsPrimitive || type.IsEnum)
            Assert.True($"{wanted}" == $"{found}", $"{place}: {found} instead of {wanted}");
        else if (wanted is ICollection several)
            Assert.True(several.Count == ((ICollection)found!).Count, $"{place}: {((ICollection)found!).Count} things instead of {several.Count}");
        else
            for (; type != end && type != typeof(object) && type != typeof(ValueType); type = type.BaseType!)
                foreach (var field in type.GetFields(own))
                    if (type != typeof(Renderer) || field.Name != "slot")       // its place among all that are drawn now
                        Compare(field.GetValue(wanted), field.GetValue(found), $"{place}.{field.Name}");
    }
}
