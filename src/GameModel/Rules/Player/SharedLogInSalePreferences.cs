using System.Globalization;

namespace Solvane.GameModel.Rules;

/// <summary>What the server keeps about the sales that a player was offered when signing in.</summary>
public sealed class SharedLogInSalePreferences
{
    public const string loginSalePrefSubtype = "log_in_sale";

    /// <summary>The number that is stored; 0 before the first sale.</summary>
    public long Value { get; private set; }

    /// <summary>Something sensible was stored.</summary>
    public bool IsLoaded { get; private set; }

    public static bool IsSupported() => MoldManager.Get()?.HasMold<PreferenceMold>(loginSalePrefSubtype) == true;

    public void Load(Player? player)
    {
        Reset();
        if (!IsSupported() || player?.GetPreference(loginSalePrefSubtype) is not { } stored)
            return;
        IsLoaded = long.TryParse(stored.Value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value);
        Value = value;
        if (!IsLoaded)
            LogUtils.LogWarning($"Unable to parse value in {loginSalePrefSubtype} preference");
    }

    public void Reset() => (Value, IsLoaded) = (0, false);
}
