using System.Globalization;

namespace Solvane.ClientCore.Services;

/// <summary>
/// Values that can differ between players, to try something out. No service hands them out in this build, so everyone gets the game's own,
/// or what the settings file says instead.
/// </summary>
public static class ABTestManager
{
    public static bool GetBool(string variable) => Find(variable) is true;

    public static long GetLong(string variable) => Find(variable) is { } value and not bool
        ? Convert.ToInt64(value, CultureInfo.InvariantCulture)
        : 0;

    private static object? Find(string variable) =>
        DeploymentSettings.Current.TestedValues.GetValueOrDefault(variable)
        ?? SharedPlayerUtils.GetServiceNoErrors<IRemoteConfigService>()?.GetDefaults().GetValueOrDefault(variable);
}
