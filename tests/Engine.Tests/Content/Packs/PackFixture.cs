/*
 * Gives pack tests a temporary Home and ways to fill it: a folder of files, such a folder opened
 * as a pack, or a zip archive ending in .tvc. Files come as pairs of name and text, and random
 * names keep the packs of one test apart. Home is set by a field initializer, so it exists before
 * the constructor passes it to UserFiles.
 */
using System.IO.Compression;

namespace Engine.Tests;

/// <summary>A game with some content, and folders from which packs are opened.</summary>
public abstract class PackFixture : ContentFixture
{
    protected readonly string Home = Directory.CreateTempSubdirectory("packs").FullName;

    protected PackFixture() => UserFiles.Open(Home);

    /// <summary>Writes a folder of a pack; each file as its name and its text.</summary>
    protected string Lay(string name, params (string Name, string Text)[] files)
    {
        var folder = Path.Combine(Home, name);
        Directory.CreateDirectory(folder);
        foreach (var (file, text) in files)
        {
            // A name such as "lua/rules.lua" needs its folder first, since WriteAllText makes
            // none.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
            File.WriteAllText(Path.Combine(folder, file), text);
        }
        return folder;
    }

    protected ContentPack Open(params (string Name, string Text)[] files) => ContentPack.Open(Lay(Path.GetRandomFileName(), files));

    protected string Archive(params (string Name, string Text)[] entries)
    {
        var file = Path.Combine(Home, Path.GetRandomFileName() + ".tvc");
        using var archive = ZipFile.Open(file, ZipArchiveMode.Create);
        // Each writer is closed before the next entry begins, because an archive in Create mode
        // allows one open entry at a time.
        foreach (var (name, text) in entries)
            using (var writer = new StreamWriter(archive.CreateEntry(name, CompressionLevel.NoCompression).Open()))
                writer.Write(text);
        return file;
    }
}
