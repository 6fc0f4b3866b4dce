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
/// <param name="BundleName">Without the ending of a quality.</param>
/// <param name="HubAssetName">The asset that lists what the bundle offers.</param>
/// <param name="LoadDependencies">Also fetch the bundles that it needs.</param>
/// <param name="Use">Decides about its quality.</param>
public sealed record BundleNameInfo(string BundleName, string HubAssetName, bool LoadDependencies = false, BundleUse Use = BundleUse.World);
