namespace Solvane.Packages.Ads;

public static class SharedAdUtils
{
    /// <summary>Whether players are offered videos at all.</summary>
    public static bool IsSupported => SharedPlayerUtils.GetServiceNoErrors<IAdService>()?.IsSupported() == true;

    public static bool RestrictAdsOnLowMemoryDevices => ServerConfigKeys.RestrictAdsLowMemory.Value;
}
