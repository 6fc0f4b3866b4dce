namespace Solvane.ClientCore.WorldMap;

/// <summary>The terrains of realms in the client's content.</summary>
public static class TerrainFiles
{
    // The server names the kinds of realms, and no name may lead out of the folder.
    public static byte[]? Read(string name) =>
        StoredFile.IsPlainName(name) ? FileUtils.ReadFile(Path.Combine(Application.ContentFolder, "data", name)) : null;
}
