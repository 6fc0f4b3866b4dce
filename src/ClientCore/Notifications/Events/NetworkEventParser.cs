/*
 * Chooses the class of a pushed event by its type. ParseEvent wraps the JSON in a NetworkEventData
 * and looks up a factory in a static table; CreateNotificationEvent deals apart with the two
 * notification types, which need the parser given to the constructor. Without that parser ordinary
 * events still work, only notifications do not.
 */
namespace Solvane.ClientCore.Notifications;

/// <summary>Makes the event of each type that the server pushes.</summary>
public sealed class NetworkEventParser(INotificationParser? notificationParser) : INetworkEventParser
{
    /// <summary>
    /// Ordinal comparison makes the keys case-sensitive: "Player_Help" would miss "player_help". An
    /// application and its decline share one event class, and are told apart by the separate
    /// processors that NetProcessorInit registers for the two types.
    /// </summary>
    private static readonly Dictionary<string, Func<NetworkEventData, AbstractNetworkEvent>> events = new(StringComparer.Ordinal)
    {
        ["alliance_activity_log"] = data => new NetworkAllianceActivityLogEvent(data),
        ["alliance_application"] = data => new NetworkAllianceApplicationEvent(data),
        ["alliance_application_decline"] = data => new NetworkAllianceApplicationEvent(data),
        ["alliance_cache_xp"] = data => new NetworkAllianceCacheExpEvent(data),
        ["alliance_help"] = data => new NetworkAllianceHelpEvent(data),
        ["alliance_help_remove"] = data => new NetworkAllianceHelpRemoveEvent(data),
        ["alliance_nap_alliance"] = data => new NetworkAllianceNapAllianceEvent(data),
        ["alliance_trial_progress"] = data => new NetworkAllianceTrialProgressEvent(data),
        ["player_message"] = data => new NetworkMessageEvent(data),
        ["player_add_saved_units"] = data => new NetworkPlayerAddSavedUnitsEvent(data),
        ["player_buff"] = data => new NetworkPlayerBuffEvent(data),
        ["player_cache"] = data => new NetworkPlayerCacheEvent(data),
        ["player_challenge_contrib"] = data => new NetworkPlayerChallengeContribEvent(data),
        ["player_help"] = data => new NetworkPlayerHelpEvent(data),
        ["player_prisoner_teleport"] = data => new NetworkPlayerPrisonerTeleportEvent(data),
        ["player_production"] = data => new NetworkPlayerProductionEvent(data),
        ["player_purchase"] = data => new NetworkPlayerPurchaseEvent(data),
        ["player_rally_remove"] = data => new NetworkPlayerRallyRemoveEvent(data),
        ["player_regenerate_supply_shop"] = data => new NetworkPlayerRegenerateSupplyShopEvent(data),
        ["player_return_home"] = data => new NetworkPlayerReturnHomeEvent(data),
        ["player_reward"] = data => new NetworkPlayerRewardEvent(data),
        ["player_sale"] = data => new NetworkPlayerSaleEvent(data),
        ["player_teleport"] = data => new NetworkPlayerTeleportEvent(data),
        ["player_third_party"] = data => new NetworkPlayerThirdPartyEvent(data),
        ["player_stationed_unit"] = data => new NetworkStationedUnitsEvent(data),
    };

    /// <summary>
    /// A realm packet is only logged as an error and then goes on like any other type.
    /// </summary>
    public AbstractNetworkEvent ParseEvent(string type, JsonData eventJson)
    {
        // Changes on the map have packets of their own.
        if (type == LinkWords.RealmPacket)
            FrameworkLogger.Error("Failed to parse realm event, see: ParseRealmEvent()");
        var data = new NetworkEventData(MoldManager.Get()!, eventJson);
        // An unknown type is no failure: it becomes a plain NetworkEvent, so the caller gets an
        // event either way.
        return events.TryGetValue(type, out var create) ? create(data) : new NetworkEvent(data);
    }

    /// <summary>
    /// The "or" belongs to the pattern and binds before "&amp;&amp;", so the null test holds for
    /// both types. Null comes back for any other type, or when there is no parser.
    /// </summary>
    public AbstractNotificationEvent? CreateNotificationEvent(string type, JsonData eventJson) =>
        type is "player_notification" or "alliance_notification" && notificationParser != null
            ? new NetworkNotificationEvent(eventJson, notificationParser)
            : null;

    public INotificationParser? GetNotificationParser() => notificationParser;
}
