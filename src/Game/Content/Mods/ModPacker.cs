namespace Game;

/// <summary>Prepares a mod for sharing: its packs, which are folders, become files, and the author is told of all mistakes in them.</summary>
public static class ModPacker
{
    /// <summary>Writes a copy of a mod that can be given to others.</summary>
    /// <param name="folder">The folder of the mod. Its packs are folders called NAME.tvc.</param>
    /// <param name="into">The folder in which the packed mod gets a folder of the same name.</param>
    /// <returns>Whether all of it can be played.</returns>
    public static bool Pack(string folder, string into, Action<string> say)
    {
        var mod = new FolderModContent(Path.GetFullPath(folder));
        var target = Path.Combine(into, Path.GetFileName(Path.TrimEndingDirectorySeparator(mod.path)));
        if (FolderModContent.IsGameContent(new(Path.TrimEndingDirectorySeparator(mod.path))))
            throw new InvalidDataException($"{mod.path} is the pack itself: name the folder of the mod, in which it lies");
        if (mod.IsEmpty())
            throw new InvalidDataException($"{mod.path} holds no content: a pack is a folder whose name ends in .tvc");
        var isWhole = true;
        foreach (var file in mod.allContent)
        {
            // The file keeps its place inside the mod, since another folder may hold a file of the same name.
            var copy = Path.Combine(target, Path.GetRelativePath(mod.path, file.FullName));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            if (Directory.Exists(file.FullName))
                PackFile.Pack(file.FullName, copy);
            else
                Copy(file.FullName, copy);
            if (FolderModContent.IsGameContent(file))
                isWhole &= Describe(copy, say);
            else
                say($"{file.Name}: a map or configuration");
            // The picture and the description of a map lie beside its file.
            foreach (var ending in new[] { ".png", ".json" })
                if (File.Exists(file.FullName + ending))
                    Copy(file.FullName + ending, copy + ending);
        }
        if (mod.iconFile is { } icon)
            Copy(icon.FullName, Path.Combine(target, icon.Name));
        foreach (var file in mod.disallowedFiles)
            say($"{file.Name}: left out, it is no content");
        say($"{(isWhole ? "Packed" : "Packed with faults")}: {target}");
        return isWhole;
    }

    private static bool Describe(string file, Action<string> say)
    {
        say($"{Path.GetFileName(file)}: {new FileInfo(file).Length / 1024} KB");
        ModManager.instance.LoadSingleModContentBundle(file);
        var game = ModManager.instance;
        var things = game.weaponEntrySourceMod.Keys.Select(entry => "weapon: " + multiLangConst.GetValue(entry.name))
            .Concat(game.vehiclePrefabSourceMod.Keys.Select(prefab => "vehicle: " + multiLangConst.GetValue(prefab.Get<Vehicle>()!.name)))
            .Concat(game.actorSkins.Select(skin => "skin: " + multiLangConst.GetValue(skin.name)))
            .Concat(game.loadedMutators.Where(mutator => mutator.sourceMod is not null).Select(mutator => "mutator: " + multiLangConst.GetValue(mutator.name)));
        foreach (var line in things.Concat(game.Mistakes))
            say("  " + line);
        var isWhole = game.Mistakes.Count == 0;
        game.ClearContentModData();
        return isWhole;
    }

    private static void Copy(string from, string to) => File.Copy(from, to, overwrite: true);
}
