namespace Solvane.Packages.ContentBundles;

/// <summary>Which variant of its bundles a device takes.</summary>
public enum AssetQuality : byte
{
    None = 0,

    /// <summary>The bundles are not fetched at all.</summary>
    Worst = 1,
    Low = 2,
    Medium = 3,
    High = 4,
}
