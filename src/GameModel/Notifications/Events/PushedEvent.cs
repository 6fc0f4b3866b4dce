/*
 * Joins the words that the server uses for pushed events to the code that reads and applies them.
 * A row of the table holds the word, a function that builds the typed event and, in most cases, a
 * function that makes its processor; neither function runs until an event is to be handled. Apply
 * goes the whole way for one event: it finds the row, wraps the values together with their type
 * and time, builds the event from that and hands it to a new processor. No state is kept here
 * between two calls.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What the server pushes: the name of each kind of event, what it is read into, and who applies it.</summary>
/// <param name="Type">As the server names it.</param>
/// <param name="Read">Makes the event from its data.</param>
/// <param name="CreateProcessor">Null when others act on the event.</param>
public sealed record PushedEvent(
    string Type, Func<NetworkEventData, AbstractNetworkEvent> Read, Func<INetEventProcessor>? CreateProcessor)
{
    /// <summary>
    /// Built once and made up of delegates, so listing a processor here does not create it. The
    /// compiler cannot tell whether the two halves of a row fit, as HandleEvent takes any
    /// AbstractNetworkEvent: a processor must stand beside the event class that it expects.
    /// AllianceApplication, AllianceApplicationDecline and AllianceApplicationWithdraw share one
    /// event class and differ only in their processor.
    /// </summary>
    public static IReadOnlyList<PushedEvent> All { get; } =
    [
        new(WireWords.AllianceActivityLog, data => new NetworkAllianceActivityLogEvent(data), () =>
            new AllianceActivityLogEventProcessor()),
        new(WireWords.AllianceApplication, data => new NetworkAllianceApplicationEvent(data), () =>
            new AllianceApplicationEventProcessor()),
        new(WireWords.AllianceApplicationDecline, data => new NetworkAllianceApplicationEvent(data),
            () => new AllianceApplicationDeclineEventProcessor()),
        new(WireWords.AllianceApplicationWithdraw, data => new NetworkAllianceApplicationEvent(data),
            () => new AllianceApplicationWithdrawEventProcessor()),
        new(WireWords.AllianceCacheXp, data => new NetworkAllianceCacheExpEvent(data), () => new AllianceCacheExpEventProcessor()),
        new(WireWords.AllianceHelp, data => new NetworkAllianceHelpEvent(data), () => new AllianceHelpEventProcessor()),
        new(WireWords.AllianceHelpRemove, data => new NetworkAllianceHelpRemoveEvent(data), () => new AllianceHelpRemoveEventProcessor()),
        new(WireWords.AllianceNapAlliance, data => new NetworkAllianceNapAllianceEvent(data), () => new AllianceNapEventProcessor()),
        new(WireWords.AllianceTrialProgress, data => new NetworkAllianceTrialProgressEvent(data),
            () => new AllianceTrialProgressEventProcessor()),
        new(WireWords.PlayerAddSavedUnits, data => new NetworkPlayerAddSavedUnitsEvent(data), () => new PlayerAddSavedUnitsProcessor()),
        new(WireWords.PlayerBuff, data => new NetworkPlayerBuffEvent(data), () => new PlayerBuffEventProcessor()),
        new(WireWords.PlayerCache, data => new NetworkPlayerCacheEvent(data), () => new PlayerCacheEventProcessor()),
        new(WireWords.PlayerChallengeContrib, data => new NetworkPlayerChallengeContribEvent(data),
            () => new PlayerChallengeContribEventProcessor()),
        new(WireWords.PlayerHelp, data => new NetworkPlayerHelpEvent(data), () => new PlayerHelpEventProcessor()),
        new(WireWords.PlayerKilledUnits, data => new NetworkPlayerKilledUnitsEvent(data), () => new PlayerKilledUnitsProcessor()),
        new(WireWords.PlayerMessage, data => new NetworkMessageEvent(data), () => new PlayerMessageEventProcessor()),
        new(WireWords.PlayerPrisonerTeleport, data => new NetworkPlayerPrisonerTeleportEvent(data),
            () => new PlayerPrisonerTeleportEventProcessor()),
        new(WireWords.PlayerProduction, data => new NetworkPlayerProductionEvent(data), () => new PlayerProductionEventProcessor()),
        new(WireWords.PlayerPurchase, data => new NetworkPlayerPurchaseEvent(data), () => new PlayerPurchaseEventProcessor()),
        new(WireWords.PlayerRallyRemove, data => new NetworkPlayerRallyRemoveEvent(data), () => new PlayerRallyRemoveEventProcessor()),
        new(WireWords.PlayerRegenerateSupplyShop, data => new NetworkPlayerRegenerateSupplyShopEvent(data),
            () => new PlayerRegenerateSupplyShopEventProcessor()),
        new(WireWords.PlayerReturnHome, data => new NetworkPlayerReturnHomeEvent(data), () => new PlayerReturnHomeEventProcessor()),
        new(WireWords.PlayerReward, data => new NetworkPlayerRewardEvent(data), () => new PlayerRewardEventProcessor()),
        new(WireWords.PlayerSale, data => new NetworkPlayerSaleEvent(data), () => new PlayerSaleEventProcessor()),
        new(WireWords.PlayerStationedUnit, data => new NetworkStationedUnitsEvent(data), null),
        new(WireWords.PlayerTeleport, data => new NetworkPlayerTeleportEvent(data), () => new PlayerTeleportEventProcessor()),
        new(WireWords.PlayerThirdParty, data => new NetworkPlayerThirdPartyEvent(data), null),
    ];

    /// <summary>Does to the current player what their client does when it hears of such an event.</summary>
    /// <param name="type">As the server names it.</param>
    /// <param name="data">What it says.</param>
    /// <param name="time">When it has happened.</param>
    public static void Apply(string type, JsonData data, long time)
    {
        // A word without a row makes First throw an InvalidOperationException before anything is
        // applied. If two rows had the same word, only the upper one would be found.
        PushedEvent pushed = All.First(one => one.Type == type);
        // The values stay under a key of their own. With a time of 1000 the object has type,
        // timestamp 1000 and data side by side, so a value inside data that is itself called type
        // cannot replace the outer one.
        var whole = new JsonData { ["type"] = type, ["timestamp"] = time, ["data"] = data };
        // Needs a row that has a processor: PlayerStationedUnit and PlayerThirdParty have none,
        // and for them this throws before the event is read. The sender is null, so a processor
        // must not count on one.
        pushed.CreateProcessor!().HandleEvent(null, pushed.Read(new NetworkEventData(MoldManager.Get()!, whole)));
    }
}
