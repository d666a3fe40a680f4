using Engine.Generated;
using MoonSharp.Interpreter;

namespace Game;

/// <summary>Decides which types of the game scripts can use: those declared in this folder, and some enumerations.</summary>
public static class Registrar
{
    /// <summary>All types that scripts can use. They are created once and shared by all interpreters.</summary>
    private static readonly Lazy<Proxy[]> types = new(static () =>
    {
        Proxy[] all = [.. GetProxyTypes(), .. GetAllowedTypes()];
        Proxy.Register(all);
        return all;
    });

    public static IReadOnlyList<Proxy> Types => types.Value;

    /// <summary>Adds a global variable for each type to a script's environment.</summary>
    public static void ExposeTypes(Script script)
    {
        foreach (var type in types.Value)
            if (!type.IsHidden)
                script.Globals[type.Name] = UserData.CreateStatic(type);
        // RichTextUi stands for texts with tags; here all texts of screens can have them.
        script.Globals.Set("RichTextUi", script.Globals.Get("Text"));
    }

    private static Proxy[] GetProxyTypes() => Proxies.Make();

    private static Proxy[] GetAllowedTypes() =>
    [
        new EnumProxy<PrimitiveType>("PrimitiveType"),
        new EnumProxy<Space>("Space"),
        new EnumProxy<SendMessageOptions>("SendMessageOptions"),
        new EnumProxy<KeyCode>("KeyCode"),
        new EnumProxy<HumanBone>("HumanBodyBones"),
        new EnumProxy<LimbGoal>("AvatarIKGoal"),
        new EnumProxy<LimbHint>("AvatarIKHint"),
        new EnumProxy<ForceMode>("ForceMode"),
        new EnumProxy<AnimatorUpdateMode>("AnimatorUpdateMode"),
        new EnumProxy<AnimatorCullingMode>("AnimatorCullingMode"),
        new EnumProxy<BodyConstraints>("RigidbodyConstraints"),
        new EnumProxy<WArmorRating>("ArmorRating"),
        new EnumProxy<WTeam>("Team"),
        new EnumProxy<WRaycastTarget>("RaycastTarget"),
        new EnumProxy<WPathfindingNodeType>("PathfindingNodeType"),
        new EnumProxy<KestinInput.KeyBinds>("KeyBinds"),
        new EnumProxy<Squad.FormationType>("FormationType"),
        new EnumProxy<Order.OrderType>("OrderType"),
        new EnumProxy<VehicleSpawner.VehicleSpawnType>("VehicleSpawnType"),
        new EnumProxy<TurretSpawner.TurretSpawnType>("TurretSpawnType"),
        new EnumProxy<WeaponManager.WeaponSlot>("WeaponSlot"),
        new EnumProxy<WeaponManager.WeaponEntry.Distance>("Distance"),
        new EnumProxy<WeaponManager.WeaponEntry.LoadoutType>("LoadoutType"),
        new EnumProxy<AudioMixer>("AudioMixer"),
        new EnumProxy<EffectUi.FadeType>("FadeType"),
        new EnumProxy<Seat.Type>("SeatCameraType"),
        new EnumProxy<Weapon.Effectiveness>("Effectiveness"),
    ];
}
