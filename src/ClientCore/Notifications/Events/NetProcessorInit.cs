/*
 * Connects the types of pushed events with the processors that apply them. Init walks through the
 * table once, creates a processor for each row and hands it to the given NetProcessor under the
 * row's type. NetworkEventParser has the matching table that makes the events, so a new type
 * usually needs a row in both.
 */
namespace Solvane.ClientCore.Notifications;

/// <summary>Which processor applies which type of pushed events.</summary>
public static class NetProcessorInit
{
    /// <summary>
    /// Holds factories, not processors, so each call of Init makes fresh ones and no two
    /// NetProcessors share an instance through this table. Each type here is also a key in
    /// NetworkEventParser; a word spelled differently there would reach its processor as a plain
    /// NetworkEvent.
    /// </summary>
    private static readonly (string EventType, Func<INetEventProcessor> Create)[] processors =
    [
        ("alliance_cache_xp", () => new AllianceCacheExpEventProcessor()),
        ("alliance_help", () => new AllianceHelpEventProcessor()),
        ("alliance_help_remove", () => new AllianceHelpRemoveEventProcessor()),
        ("alliance_activity_log", () => new AllianceActivityLogEventProcessor()),
        ("alliance_nap_alliance", () => new AllianceNapEventProcessor()),
        ("alliance_trial_progress", () => new AllianceTrialProgressEventProcessor()),
        ("player_help", () => new PlayerHelpEventProcessor()),
        ("player_message", () => new PlayerMessageEventProcessor()),
        ("player_cache", () => new PlayerCacheEventProcessor()),
        ("player_reward", () => new PlayerRewardEventProcessor()),
        ("player_purchase", () => new PlayerPurchaseEventProcessor()),
        ("player_sale", () => new PlayerSaleEventProcessor()),
        ("player_buff", () => new PlayerBuffEventProcessor()),
        ("player_prisoner_teleport", () => new PlayerPrisonerTeleportEventProcessor()),
        ("player_challenge_contrib", () => new PlayerChallengeContribEventProcessor()),
        ("player_add_saved_units", () => new PlayerAddSavedUnitsProcessor()),
        ("player_return_home", () => new PlayerReturnHomeEventProcessor()),
        ("player_rally_remove", () => new PlayerRallyRemoveEventProcessor()),
        ("player_production", () => new PlayerProductionEventProcessor()),
        ("player_teleport", () => new PlayerTeleportEventProcessor()),
        ("player_regenerate_supply_shop", () => new PlayerRegenerateSupplyShopEventProcessor()),
        ("alliance_application", () => new AllianceApplicationEventProcessor()),
        ("alliance_application_decline", () => new AllianceApplicationDeclineEventProcessor()),
    ];

    public static void Init(NetProcessor netProcessor)
    {
        // Registers in the order of the table.
        foreach (var (eventType, create) in processors)
            netProcessor.AddNetEventProcessors(eventType, create());
    }
}
