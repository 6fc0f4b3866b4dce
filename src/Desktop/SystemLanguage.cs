using System.Globalization;

namespace Solvane.Desktop;

/// <summary>Linux names its language in variables. One that is empty counts as missing, but .NET looks no further and finds none.</summary>
internal static class SystemLanguage
{
    private static readonly string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>Looks on where .NET has stopped.</summary>
    public static void Find()
    {
        if (CultureInfo.CurrentUICulture.Equals(CultureInfo.InvariantCulture)
            && variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static one => !string.IsNullOrEmpty(one))
                is [>= 'a' and <= 'z', >= 'a' and <= 'z', ..] named)
            CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(named[..2]);
    }
}
