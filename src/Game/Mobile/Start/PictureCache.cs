namespace Game;

/// <summary>
/// Pictures from the internet, stored with the player's files. The address comes from outside, so neither it nor what it returns is trusted.
/// </summary>
public static class PictureCache
{
    private const int LARGEST = 5 << 20;

    /// <summary>Gets a picture from the player's files or from the internet. Null when there is none; the log says why.</summary>
    public static async Task<Texture?> Load(string address)
    {
        var name = address[(address.LastIndexOf('/') + 1)..];
        Log.Info($"{address} cache file name={name}");
        var file = FileOf(name);
        try
        {
            if (File.Exists(file))
                return PictureFile.Read(await File.ReadAllBytesAsync(file), name);
            var bytes = await Web.Get(address, LARGEST);
            var picture = PictureFile.Read(bytes, name);        // fails on what is no picture, so that it is not kept
            SafeFile.Write(file, bytes);
            return picture;
        }
        catch (Exception failure)
        {
            Log.Warning($"{address}: no picture: {failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// The file in which a picture is stored. Whatever the address contains, this is a plain name in the player's folder.
    /// </summary>
    internal static string FileOf(string name) =>
        UserFiles.PathOf("cache_new_game_" + string.Concat(name.Select(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_' ? letter : '_')));
}
