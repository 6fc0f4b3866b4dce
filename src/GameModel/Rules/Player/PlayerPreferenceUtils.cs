/*
 * Keeps two JSON histories as player preferences, one for network errors and one for purchases.
 * Both public methods ask IsKept first, build their new entries and pass them to Store. Store
 * merges them with the stored text through AddToHistory and hands the result to
 * PlayerPreferenceSetTask. The stored text is an object with a single array in it, oldest entry
 * first.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Short histories for support, kept with the player on the server: what failed on the link, and what was bought.</summary>
public static class PlayerPreferenceUtils
{
    private const string ErrorHistory = "debug";
    private const string PurchaseHistory = "purchases";
    private const int MostEntries = 10;

    /// <summary>Hands the errors since the last call over to the server.</summary>
    public static void UpdateErrorMessages()
    {
        // IsKept comes first, so errors stay with the reporter while this history is switched off.
        if (!IsKept(ErrorHistory, ServerConfigKeys.DisableErrorLogging)
            || GameClient.GetManager()?.GetNetworkStateReporter()?.GetLastErrors() is not { Count: > 0 } errors)
            return;
        var added = new List<JsonData>();
        // Taking an error removes it from the reporter, so the next call does not store it again.
        while (errors.TryTake(out NetworkError? error))
        {
            added.Add(new JsonData
            {
                ["error"] = error!.Error.ToString(),
                ["time"] = error.Time,
                ["call"] = WithoutParameters(error.Command),
            });
        }
        Store(ErrorHistory, "errors", added, entry => entry.IsObject);
    }

    public static void StorePurchaseInPreferences(string purchaseSubtype)
    {
        if (!IsKept(PurchaseHistory, ServerConfigKeys.DisablePurchaseLogging))
            return;
        var purchase = new JsonData
        {
            ["purchase"] = purchaseSubtype,
            ["time"] = TimerManager.GetServerTimeSeconds(),
            ["platform"] = GameClient.GetManager()?.GetGameInformationProvider()?.GetPlatform(),
        };
        // Stored entries without a purchase name are dropped here when the next purchase is added.
        Store(PurchaseHistory, "purchases", [purchase], entry => !string.IsNullOrEmpty(entry.Get("purchase").GetString(warn: false)));
    }

    private static bool IsKept(string preference, ConfigKey<bool> disabled) =>
        Player.GetCurrentPlayer() != null && !disabled.Value && MoldManager.Get()?.HasMold<PreferenceMold>(preference) == true;

    private static void Store(string preference, string list, List<JsonData> added, Predicate<JsonData> isWhole)
    {
        Player player = Player.GetCurrentPlayer()!;
        string? value = AddToHistory(player.GetPreference(preference)?.Value, list, added, isWhole, Preference.GetMaxValue());
        if (value != null)
            PlayerPreferenceSetTask.SetNow(player, preference, value);
    }

    /// <summary>The last entries, old and new; the oldest go first when the limit is short. Null when not even one fits.</summary>
    internal static string? AddToHistory(string? oldValue, string list, List<JsonData> added, Predicate<JsonData> isWhole, int limit)
    {
        // New entries go before old ones: 3 new leave room for the last 7 old. With 12 new,
        // Math.Max gives 0 old, and all 12 are tried. Broken entries are filtered after TakeLast,
        // so they still use up places.
        IEnumerable<JsonData> old = Read(oldValue, list).TakeLast(Math.Max(0, MostEntries - added.Count)).Where(json => isWhole(json));
        // Each round writes the whole list again without its oldest entry, until the text is
        // shorter than the limit; a text of exactly that length is refused.
        for (List<JsonData> entries = [.. old, .. added]; entries.Count > 0; entries.RemoveAt(0))
        {
            string value = new JsonData { [list] = JsonData.NewArray(entries) }.ToJson();
            if (value.Length < limit)
                return value;
        }
        return null;
    }

    private static IEnumerable<JsonData> Read(string? value, string list)
    {
        // Null, empty or other text that is no JSON object counts as an empty history, without an
        // exception to log.
        if (value?.StartsWith('{') != true)
            return [];
        try
        {
            return JsonData.Parse(value).Get(list)?.Items.OfType<JsonData>() ?? [];
        }
        catch (System.Text.Json.JsonException e)
        {
            LogUtils.LogException(e);
            return [];
        }
    }

    // Parameters may hold what nobody else should read.
    private static string? WithoutParameters(string? command) => command?.Split([' ', '?', '&'], 2)[0];
}
