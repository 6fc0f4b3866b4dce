namespace Solvane.GameModel.Tasks;

/// <summary>Keeps a small fact about the player on the server.</summary>
public sealed class PlayerPreferenceSetTask(string preferenceSubtype, string preferenceValue) : AnsweredTask
{
    /// <summary>Most of it is what the player has seen. Nobody would miss it like an order.</summary>
    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    /// <summary>The value counts at once, for what is read or added before the server has answered.</summary>
    public static void SetNow(Player player, string preference, string value)
    {
        new PlayerPreferenceSetTask(preference, value).Execute();
        player.UpdatePreference(preference, value);
    }

    public override bool Validate()
    {
        if (preferenceSubtype.Length == 0 || preferenceValue.Length == 0)
            return false;
        if (MoldManager.Get()?.HasMold<PreferenceMold>(preferenceSubtype) != true)
            return Refuse($"Preference does not exist on this server [subtype={preferenceSubtype}]");
        int max = Preference.GetMaxValue();
        if (preferenceValue.Length > max)
            return Refuse(
                $"Size of value exceeds constraint max [subtype={preferenceSubtype}, length={preferenceValue.Length}, max={max}]");
        return Player.GetCurrentPlayer() is { } player && player.GetPreference(preferenceSubtype)?.Value != preferenceValue;
    }

    protected override NetCommand CreateNetCommand() => Write(preferenceValue);

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // A newer value may count here before its own answer, and must not be taken back until then.
        if (player.GetPreference(preferenceSubtype)?.Value is not { } known || !Orders.IsUnderWay(Write(known)))
            player.UpdatePreference(preferenceSubtype, preferenceValue);
    }

    private NetCommand Write(string value) => TaskCommand.Preference(WireWords.Set)
        .Add(WireWords.PreferenceSubtype, preferenceSubtype)
        .Add(WireWords.PreferenceValue, value)
        .Build();

    private static bool Refuse(string reason)
    {
        LogUtils.LogError(reason);
        return false;
    }
}
