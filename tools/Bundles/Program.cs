using System.Text.Json;

// dotnet run --project tools/Bundles -- [FOLDER ...]
// Run from the root. Packs the pictures, sounds and texts of each folder into a bundle with the folder's name, which the local server offers,
// and lists all bundles that lie there. Clients fetch those that are named below AssetBundleManager in the scene "Login Scene"; for windows
// and the world each in three qualities: NAME, NAME_md and NAME_hd.
foreach (AssetBundleType type in new[] { AssetBundleType.Static, AssetBundleType.Dynamic })
{
    var place = new URLInfo("content/bundles", "dev", type, AssetBundleUtils.GetBundleVersions(type), AssetBundleUtils.GetTextureFormatPostfixList());
    place.PreGenerate();
    string target = place.CurrentBaseUrl!;
    if (!Directory.Exists(target))
    {
        Console.Error.WriteLine($"There is no folder {target} here.");
        return 1;
    }

    foreach (string folder in type == AssetBundleType.Static ? args : [])
    {
        byte[] bundle = BundleArchive.Pack(Directory.GetFiles(folder).Order(StringComparer.Ordinal).Select(file => (Path.GetFileName(file), File.ReadAllBytes(file))));
        File.WriteAllBytes(target + Path.GetFileName(Path.GetFullPath(folder)), bundle);
    }

    var manifest = new BundleManifest();
    FileInfo[] bundles = [.. new DirectoryInfo(target).GetFiles().Where(file => file.Name != place.GetCurrentManifestName() && file.Name != BundleFiles.SizeManifest)];
    foreach (FileInfo file in bundles)
        manifest.Add(file.Name, BundleArchive.HashOf(File.ReadAllBytes(file.FullName)));
    File.WriteAllBytes(target + place.GetCurrentManifestName(), BundleArchive.Pack([(BundleFiles.ManifestAsset + ".json", manifest.ToBytes())]));
    if (bundles.Length > 0)
        File.WriteAllText(target + BundleFiles.SizeManifest, JsonSerializer.Serialize(new { entries = bundles.Select(file => new { name = file.Name, size = file.Length }) }));
    Console.WriteLine($"{target}: {bundles.Length} bundles");
}

return 0;
