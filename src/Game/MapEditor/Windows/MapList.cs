/*
 * Rebuilds the list from the map files at each call, and passes a clicked row's file name, without
 * folder or extension, to the caller. Failed file access ends in a message instead of an
 * exception, so the calling dialog stays usable.
 */
namespace Game;

/// <summary>Fills a list with the player's maps: name and picture of each.</summary>
internal static class MapList
{
    public static void Fill(ListView list, bool includeAutosaves, string purpose, Action<string> choose)
    {
        list.Clear();
        try
        {
            // The array completes the search before any row is added, and its length decides
            // whether the "Nothing" hint is shown.
            var files = MapDescriptor.FindMapDescriptorsFast(includeAutosaves).ToArray();
            if (list.Transform.Find("Nothing") is { IsAlive: true } nothing)
                nothing.Object.SetActive(files.Length == 0);
            foreach (var file in files)
            {
                var name = Path.GetFileNameWithoutExtension(file);
                var row = list.Add(name, () => choose(name));
                if (row.GetInChildren<RawImage>(includeInactive: true) is { IsAlive: true } picture && MapIcon.Load(file) is { } icon)
                    picture.ShowPicture(icon);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            MessageUI.ShowFailure($"An error occurred while looking for map files. The map list will be empty. You can still enter a name and {purpose} the map.", failure);
        }
    }
}
