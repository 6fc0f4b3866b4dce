namespace Solvane.GameModel.Tasks;

/// <summary>Keeps a small fact about the player on the server.</summary>
public sealed class PlayerPreferenceSetTask(string preferenceSubtype, string preferenceValue) : AnsweredTask
{
    private readonly string about = $"{WireWords.PreferenceSubtype}={preferenceSubtype}&";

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

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Preference(WireWords.Set)
            .Add(WireWords.PreferenceSubtype, preferenceSubtype)
            .Add(WireWords.PreferenceValue, preferenceValue)
            .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // A newer value may count here already, which this one must not take back until the next answer.
        if (!Orders.IsUnderWay(one => one.Command == request.NetCommand.Command && one.Params.StartsWith(about, StringComparison.Ordinal)))
            Player.GetCurrentPlayer()?.UpdatePreference(preferenceSubtype, preferenceValue);
    }

    private static bool Refuse(string reason)
    {
        LogUtils.LogError(reason);
        return false;
    }
}
