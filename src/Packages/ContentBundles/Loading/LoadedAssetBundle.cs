namespace Solvane.Packages.ContentBundles;

/// <summary>An open bundle, and how many hold it.</summary>
internal sealed class LoadedAssetBundle(Bundle bundle, int references)
{
    public Bundle Bundle { get; } = bundle;

    public int References { get; set; } = references;
}
