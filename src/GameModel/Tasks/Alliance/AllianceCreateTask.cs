/*
 * Asks the server for a new alliance and builds the local one from its answer, since the unique id
 * is only known then. OnRequestReceived fills in the settings, makes the player the leader, places
 * the headquarters through Build, takes the price through Pay and caches the alliance. The event
 * comes last, so its listeners find all of that done.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Founds an alliance, which the player leads. Nothing is paid before the server agrees.</summary>
public sealed class AllianceCreateTask(string allianceTag, string allianceName, AllianceStatus status, int icon) : EnterAllianceTask
{
    /// <summary>
    /// The player must be able to afford the price already here, although it is only taken in Pay.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && !player.HasAlliance()
        && SharedPlayerUtils.GetService<IAllianceService>() is { } service
        && service.IsValidName(allianceName)
        && service.IsValidTag(allianceTag)
        && service.GetPlayerCoreLevel(player) >= SharedAllianceUtils.GetCreateCoreLevel()
        && SharedPlayerUtils.GetService<ICostService>() is { } costs
        && player.CurrencySet.CanSubtract(costs.GetPremiumCurrencySubtype(), service.GetAllianceCreateCost());

    /// <summary>
    /// The answer is read only for the ids and the headquarters. Name, tag, icon and status of the
    /// local alliance come from the same constructor values that are sent here.
    /// </summary>
    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Create)
        .Add(WireWords.AllianceTag, allianceTag)
        .Add(WireWords.AllianceName, allianceName)
        .Add(WireWords.AllianceIcon, icon)
        .Add(WireWords.AllianceStatus, (int)status)
        .Add(WireWords.AllianceDescription, "...")
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (request.Answer is not { } data || Player.GetCurrentPlayer() is not { } player)
            return;
        // The id may come as either kind of whole number. Without one the method stops before
        // anything is created or paid.
        if (data.Get(WireWords.Uid) is not { Kind: JsonKind.Int or JsonKind.Long } uid)
        {
            LogUtils.LogError("Unique id not provided in alliance create response.");
            return;
        }

        long time = TimerManager.GetServerTimeSeconds();
        var maximum = (int)player.GetStatValue(Alliance.MaximumMembers);
        if (Alliance.Create((long)uid, allianceTag, allianceName, player.Language ?? "", player.Power, maximum, time) is not { } alliance)
            return;
        // The channel is optional; without it the alliance keeps what Create gave it.
        if (data.Get(WireWords.ChannelUid) is { Kind: JsonKind.Int or JsonKind.Long } channel)
            alliance.Channel = (long)channel;
        (alliance.Icon, alliance.Status) = (icon, status);
        if (player.GetHomeRealmUid() < 1)
            LogUtils.LogError("Player home realm is not set yet. Cannot create alliance.");
        alliance.RealmUid = player.GetHomeRealmUid();
        player.JoinAlliance(alliance, AllianceRank.GetLeaderRankSubtype());
        player.AdjustCounter(Counter.AlliancesJoined, 1);
        if (data.Get(WireWords.Headquarters) is { IsObject: true } place)
            Build(alliance, place);
        Pay(player);
        GameClient.Session?.GetAllianceSystemCache().AddAlliance(alliance);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.Create));
    }

    /// <summary>
    /// If no node comes of the uid and position, the alliance gets neither node nor territory, and
    /// no event is raised. Otherwise the node is in the list before listeners hear of it.
    /// </summary>
    private static void Build(Alliance alliance, JsonData place)
    {
        var (uid, x, y) = (place.Get(WireWords.Uid).GetLong(), place.Get(WireWords.X).GetInt(), place.Get(WireWords.Y).GetInt());
        if (TerritoryNode.GetNewTerritoryNode(alliance, SharedAllianceUtils.GetHQNodeSubtype(), uid, x, y) is not { } headquarters)
            return;
        alliance.nodes.Add(headquarters);
        alliance.Territory = place.Get(WireWords.Territory).GetLong(warn: false);
        SharedPlayerUtils.Raise(
            hub => hub.InvokeTerritoryNodeEvent(new TerritoryNodeEventArgs(TerritoryNodeEventType.NodeBuilt, headquarters)));
    }

    /// <summary>
    /// The price is asked for anew when the answer arrives, not remembered from Validate.
    /// </summary>
    private static void Pay(Player player)
    {
        if (SharedPlayerUtils.GetService<IAllianceService>() is { } service)
            SharedUpgradeUtils.TakePremium(player, service.GetAllianceCreateCost());
    }
}
