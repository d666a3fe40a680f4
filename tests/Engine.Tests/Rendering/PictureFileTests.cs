/*
 * Cuts a picture file short; noise hardly compresses, so 4000 bytes end within the pixels, and
 * loading must give an empty picture of full size.
 */
namespace Engine.Tests;

public sealed class PictureFileTests : ContentFixture
{
    [Fact]
    public void A_cut_picture_is_named_and_stays_empty()
    {
        var picture = new Texture(64, 64);
        var noise = new Random(1);
        noise.NextBytes(picture.Pixels);
        Write("cut.png", "");
        File.WriteAllBytes(Path.Combine(Folder, "cut.png"), PictureFile.Encode(picture)[..4000]);
        Assert.Equal(new byte[64 * 64 * 4], Engine.Content.Load<Texture>("cut")!.Pixels);
        Assert.Contains("cut.png", Assert.Single(Errors));
    }
}
