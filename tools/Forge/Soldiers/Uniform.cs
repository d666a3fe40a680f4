using Forge.Models;

namespace Forge.Soldiers;

public enum HeadWear { Helmet, BrimHelmet, Beret, Cap, Hood, FurHat }

/// <summary>The clothes of a soldier: colours, head wear and gear.</summary>
public sealed record Uniform(string Name, HeadWear Head)
{
    public required Swatch Jacket, Trousers, Cover, Webbing, Boots;
    public Swatch Skin = Palette.Skin, Gloves = Palette.Leather;
    /// <summary>Whether he wears a coat with tails down to the knees.</summary>
    public bool Coat;
    /// <summary>Whether he wears a plate carrier over the jacket; else he has belts across the chest.</summary>
    public bool Vest;
    public bool Backpack, Bedroll, Radio, KneePads, Scarf, Goggles;

    private static readonly Uniform blue = new("", HeadWear.Helmet)
    {
        Jacket = Palette.Blue, Trousers = Palette.BlueDusk, Cover = Palette.BlueDeep, Webbing = Palette.Khaki, Boots = Palette.LeatherDark,
        Vest = true, KneePads = true,
    };

    private static readonly Uniform red = new("", HeadWear.BrimHelmet)
    {
        Jacket = Palette.Red, Trousers = Palette.KhakiDark, Cover = Palette.RedDeep, Webbing = Palette.Leather, Boots = Palette.Black, Coat = true,
    };

    /// <summary>
    /// All uniforms. Blue is compact and square-shouldered with a round helmet; Red wears long coats, wide brims and rolled blankets. The
    /// outlines differ as much as the colours.
    /// </summary>
    public static readonly Uniform[] All =
    [
        blue with { Name = "soldier-blue-1", Goggles = true, Backpack = true },
        blue with { Name = "soldier-blue-2", Radio = true, Backpack = true, Skin = Palette.SkinDark },
        blue with { Name = "soldier-blue-3", Head = HeadWear.Cap, Scarf = true, Skin = Palette.SkinLight },
        red with { Name = "soldier-red-1", Bedroll = true },
        red with { Name = "soldier-red-2", Head = HeadWear.FurHat, Bedroll = true, Scarf = true, Skin = Palette.SkinLight },
        red with { Name = "soldier-red-3", Head = HeadWear.Beret, Backpack = true, Skin = Palette.SkinDark },
    ];
}
