namespace Solvane.ClientCore.Rules;

public static partial class SharedCityUtils
{
    /// <summary>The seconds for which whoever was hostile gets no new shield.</summary>
    public static long GetHostileShieldCooldown() => ServerConfigKeys.HostileShieldCooldown.Value;
}
