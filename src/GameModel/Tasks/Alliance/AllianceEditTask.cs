namespace Solvane.GameModel.Tasks;

/// <summary>Changes a setting of the alliance that is a number.</summary>
public sealed class AllianceEditTask(AllianceSetting setting, int settingValue) : BaseTask
{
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
        if (service.TryGetPlayerAlliance(Player.GetCurrentPlayer()!) is not { } alliance)
            return true;
        switch (setting)
        {
            case AllianceSetting.Status:
                alliance.Status = (AllianceStatus)settingValue;
                break;
            case AllianceSetting.Icon:
                alliance.Icon = settingValue;
                break;
            case AllianceSetting.Faction:
                alliance.Faction = settingValue;
                break;
            case AllianceSetting.MinLevel:
                alliance.MinCoreLevel = settingValue;
                break;
        }

        CorePlayerEvents.FireAllianceEvent(
            new AllianceIntSettingEventArgs(alliance, AllianceEventType.SettingChanged, setting, settingValue));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Edit)
        .Add(WireWords.Setting, (int)setting)
        .Add(WireWords.SettingValue, settingValue)
        .Recoverable()
        .Build();

    protected override void OnRequestFailed(NetCommandRequest request) => AskAnew();
}
