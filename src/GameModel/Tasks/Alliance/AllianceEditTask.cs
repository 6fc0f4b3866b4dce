/*
 * Changes a numeric setting locally first and then orders it from the server. OnExecute reads the
 * former value, writes the new one and keeps an action that restores the old. If the request
 * fails, that action runs and the alliance is fetched anew through AskAnew, which the task for
 * texts uses as well.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Changes a setting of the alliance that is a number.</summary>
public sealed class AllianceEditTask(AllianceSetting setting, int settingValue) : BaseTask
{
    /// <summary>
    /// Null as long as OnExecute has changed nothing, and then a failure only leads to the refresh.
    /// </summary>
    private Action? takeBack;

    public AllianceEditTask(AllianceStatus status)
        : this(AllianceSetting.Status, (int)status)
    {
    }

    /// <summary>The change is written down already. What the alliance really says, only the server knows when it has refused it.</summary>
    internal static void AskAnew()
    {
        if (Player.GetCurrentPlayer() is { } player && player.HasAlliance())
            SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid())?.ForceAllianceRefresh();
    }

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.HasAlliance()
        && Alliance.CheckPermission(player, Alliance.EditPermission)
        && Enum.IsDefined(setting)
        && SharedPlayerUtils.GetService<IAllianceService>() is { } service
        && setting switch
        {
            AllianceSetting.Status => Enum.IsDefined((AllianceStatus)settingValue),
            AllianceSetting.Icon => service.IsValidIcon(settingValue),
            AllianceSetting.Faction => service.IsValidFaction(settingValue),
            AllianceSetting.MinLevel => settingValue >= 0,
            _ => true,
        };

    protected override bool OnExecute()
    {
        if (SharedPlayerUtils.GetService<IAllianceService>() is not { } service)
            return false;
        // Having no alliance at hand doesn't count as a failure; there is just nothing to change
        // on this side.
        if (service.TryGetPlayerAlliance(Player.GetCurrentPlayer()!) is not { } alliance)
            return true;
        (int former, Action<int>? write) = setting switch
        {
            AllianceSetting.Status => ((int)alliance.Status, value => alliance.Status = (AllianceStatus)value),
            AllianceSetting.Icon => (alliance.Icon, value => alliance.Icon = value),
            AllianceSetting.Faction => (alliance.Faction, value => alliance.Faction = value),
            AllianceSetting.MinLevel => (alliance.MinCoreLevel, value => alliance.MinCoreLevel = value),
            _ => (0, (Action<int>?)null),
        };
        // The former value has been read above, before this overwrites it. When an icon goes from
        // 3 to 7, this sets 7 and takeBack later sets 3.
        Set(settingValue);
        takeBack = () => Set(former);
        return true;

        // Serves both the change and its return, so listeners hear of either. A setting without a
        // case above has nothing to write and only fires the event.
        void Set(int value)
        {
            write?.Invoke(value);
            CorePlayerEvents.FireAllianceEvent(
                new AllianceIntSettingEventArgs(alliance, AllianceEventType.SettingChanged, setting, value));
        }
    }

    /// <summary>
    /// The setting travels as its number, so renumbering the enum would change what the server is
    /// told.
    /// </summary>
    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Edit)
        .Add(WireWords.Setting, (int)setting)
        .Add(WireWords.SettingValue, settingValue)
        .Recoverable()
        .Build();

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        // Windows that have been opened meanwhile begin with what was ordered.
        takeBack?.Invoke();
        AskAnew();
    }
}
