namespace Solvane.Packages.ContentBundles;

/// <summary>Which of the device's qualities a bundle comes in.</summary>
public enum BundleUse
{
    World,
    Windows,

    /// <summary>There is one variant for all devices.</summary>
    Anything,
}

/// <summary>A bundle that the game wants.</summary>
public sealed record BundleNameInfo
{
    /// <summary>Without the ending of a quality.</summary>
    [Wired] public string BundleName { get; set; } = "";

    /// <summary>Also fetch the bundles that it needs.</summary>
    [Wired] public bool LoadDependencies { get; set; }

    /// <summary>Decides about its quality.</summary>
    [Wired] public BundleUse Use { get; set; }
}
