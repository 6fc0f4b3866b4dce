using System.IO.Compression;
using System.Text.Json;

// dotnet run --project tools/Bundles -- [dynamic] [FOLDER ...]
// Run from the root. Packs the pictures, sounds and texts of each folder into a bundle with the folder's name, which the local server
// offers, and lists all bundles that lie there. Clients fetch those that are named below AssetBundleManager in the scene "Login Scene";
// for windows and the world each in three qualities: NAME, NAME_md and NAME_hd. A file Itinerary.json in the folder may give the
// pictures other names, or take them from another bundle, which clients then fetch with this one if the scene says
// loadDependencies="true". Dynamic bundles are for clients of all versions, the others for those of the newest. The pictures themselves
// come from tools/Pictures, with --into and --scale:
//   world, world_md, world_hd               world_terrain          at scale 1, 1.6 and 2.4
//   portraits, portraits_md, portraits_hd   Hero*_Full             at scale 1, 1.5 and 2
(AssetBundleType packed, string[] folders) = args is ["dynamic", .. var others]
    ? (AssetBundleType.Dynamic, others)
    : (AssetBundleType.Static, args);
foreach (AssetBundleType type in new[] { AssetBundleType.Static, AssetBundleType.Dynamic })
{
    var place = new URLInfo("content/bundles", "dev", type,
        AssetBundleUtils.GetBundleVersions(type), AssetBundleUtils.GetTextureFormatPostfixList());
    place.PreGenerate();
    string target = place.CurrentBaseUrl!;
    if (!Directory.Exists(target))
    {
        Console.Error.WriteLine($"There is no folder {target} here.");
        return 1;
    }

    foreach (string folder in type == packed ? folders : [])
    {
        byte[] bundle = BundleArchive.Pack(
            Directory.GetFiles(folder).Order(StringComparer.Ordinal).Select(file => (Path.GetFileName(file), File.ReadAllBytes(file))));
        File.WriteAllBytes(target + Path.GetFileName(Path.GetFullPath(folder)), bundle);
    }

    var manifest = new BundleManifest();
    FileInfo[] bundles = [.. new DirectoryInfo(target).GetFiles()
        .Where(file => file.Name != place.GetCurrentManifestName() && file.Name != BundleFiles.SizeManifest)];
    foreach (FileInfo file in bundles)
        manifest.Add(file.Name, BundleArchive.HashOf(File.ReadAllBytes(file.FullName)), FindDependencies(file));
    File.WriteAllBytes(target + place.GetCurrentManifestName(),
        BundleArchive.Pack([(BundleFiles.ManifestAsset + ".json", manifest.ToBytes())]));
    if (bundles.Length > 0)
        File.WriteAllText(target + BundleFiles.SizeManifest,
            JsonSerializer.Serialize(new { entries = bundles.Select(file => new { name = file.Name, size = file.Length }) }));
    Console.WriteLine($"{target}: {bundles.Length} bundles");
}

return 0;

static string[] FindDependencies(FileInfo bundle)
{
    using ZipArchive archive = ZipFile.OpenRead(bundle.FullName);
    if (archive.GetEntry(AssetBundleItinerary.ItineraryName + ".json") is not { } itinerary)
        return [];
    using var text = new StreamReader(itinerary.Open());
    return [.. AssetBundleItinerary.Read(text.ReadToEnd())?.Values.Select(place => place.ResourceHolderName)
        .OfType<string>().Distinct() ?? []];
}
