namespace Solvane.GameModel.Notifications;

/// <summary>What the server pushes: the name of each kind of event, what it is read into, and who applies it.</summary>
/// <param name="Type">As the server names it.</param>
/// <param name="Read">Makes the event from its data.</param>
/// <param name="CreateProcessor">Null when others act on the event.</param>
internal sealed record PushedEvent(
    string Type, Func<NetworkEventData, AbstractNetworkEvent> Read, Func<INetEventProcessor>? CreateProcessor)
{
    public static IReadOnlyList<PushedEvent> All { get; } =
    [
        new("alliance_activity_log", data => new NetworkAllianceActivityLogEvent(data), () => new AllianceActivityLogEventProcessor()),
        new("alliance_application", data => new NetworkAllianceApplicationEvent(data), () => new AllianceApplicationEventProcessor()),
        new("alliance_application_decline", data => new NetworkAllianceApplicationEvent(data),
            () => new AllianceApplicationDeclineEventProcessor()),
        new("alliance_application_withdraw", data => new NetworkAllianceApplicationEvent(data),
            () => new AllianceApplicationWithdrawEventProcessor()),
        new("alliance_cache_xp", data => new NetworkAllianceCacheExpEvent(data), () => new AllianceCacheExpEventProcessor()),
        new("alliance_help", data => new NetworkAllianceHelpEvent(data), () => new AllianceHelpEventProcessor()),
        new("alliance_help_remove", data => new NetworkAllianceHelpRemoveEvent(data), () => new AllianceHelpRemoveEventProcessor()),
        new("alliance_nap_alliance", data => new NetworkAllianceNapAllianceEvent(data), () => new AllianceNapEventProcessor()),
        new("alliance_trial_progress", data => new NetworkAllianceTrialProgressEvent(data),
            () => new AllianceTrialProgressEventProcessor()),
        new("player_add_saved_units", data => new NetworkPlayerAddSavedUnitsEvent(data), () => new PlayerAddSavedUnitsProcessor()),
        new("player_buff", data => new NetworkPlayerBuffEvent(data), () => new PlayerBuffEventProcessor()),
        new("player_cache", data => new NetworkPlayerCacheEvent(data), () => new PlayerCacheEventProcessor()),
        new("player_challenge_contrib", data => new NetworkPlayerChallengeContribEvent(data),
            () => new PlayerChallengeContribEventProcessor()),
        new("player_help", data => new NetworkPlayerHelpEvent(data), () => new PlayerHelpEventProcessor()),
        new("player_message", data => new NetworkMessageEvent(data), () => new PlayerMessageEventProcessor()),
        new("player_prisoner_teleport", data => new NetworkPlayerPrisonerTeleportEvent(data),
            () => new PlayerPrisonerTeleportEventProcessor()),
        new("player_production", data => new NetworkPlayerProductionEvent(data), () => new PlayerProductionEventProcessor()),
        new("player_purchase", data => new NetworkPlayerPurchaseEvent(data), () => new PlayerPurchaseEventProcessor()),
        new("player_rally_remove", data => new NetworkPlayerRallyRemoveEvent(data), () => new PlayerRallyRemoveEventProcessor()),
        new("player_regenerate_supply_shop", data => new NetworkPlayerRegenerateSupplyShopEvent(data),
            () => new PlayerRegenerateSupplyShopEventProcessor()),
        new("player_return_home", data => new NetworkPlayerReturnHomeEvent(data), () => new PlayerReturnHomeEventProcessor()),
        new("player_reward", data => new NetworkPlayerRewardEvent(data), () => new PlayerRewardEventProcessor()),
        new("player_sale", data => new NetworkPlayerSaleEvent(data), () => new PlayerSaleEventProcessor()),
        new("player_stationed_unit", data => new NetworkStationedUnitsEvent(data), null),
        new("player_teleport", data => new NetworkPlayerTeleportEvent(data), () => new PlayerTeleportEventProcessor()),
        new("player_third_party", data => new NetworkPlayerThirdPartyEvent(data), null),
    ];
}
