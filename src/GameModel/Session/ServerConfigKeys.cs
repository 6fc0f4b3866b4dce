/*
 * Declares the settings that the server may tune as typed static fields, each holding its section,
 * key text and default in one place. All collects these fields by reflection, and two things run
 * through it: ServerConfig.Check, which lets each key test a configuration, and Defaults, which
 * lets each key write its default into a new one. A new setting is therefore picked up by both as
 * soon as it is a public field here whose value is a ConfigKey. The fields are set once and are
 * the same for all sessions; the tuned values live in a configuration such as
 * ServerConfig.Current.
 */
namespace Solvane.GameModel.Session;

/// <summary>Every value that the server may tune. Client and local server know them from here.</summary>
public static class ServerConfigKeys
{
    /// <summary>
    /// The type argument fixes the kind of value that a setting has. Those used here are int, long,
    /// double, bool, string, int[] and string?[], and ConfigReader has a getter for each of them; a
    /// setting of another type would need a getter there first.
    /// </summary>
    public static readonly ConfigKey<int> AllianceCreateCoreLevel = new("game", "alliance_create_core_level", 1);
    public static readonly ConfigKey<int> AllianceCreateCost = new("game", "alliance_create_cost", 1000);
    /// <summary>
    /// RallyStartCostCurrency has the same default, "currency8", but is a key of its own. Tuning or
    /// editing one leaves the other as it is, so a change meant for both has to be made twice.
    /// </summary>
    public static readonly ConfigKey<string> AllianceCurrency = new("game", "alliance_currency", "currency8");
    public static readonly ConfigKey<int> AllianceIcons = new("game", "alliance_icons", 6);
    public static readonly ConfigKey<int> AllianceInviteTimeout = new("game", "alliance_invite_timeout", 259200);
    /// <summary>
    /// A negative default has to be handled before a count is compared with it: a plain "count
    /// &gt;= limit" would already hold for 0 against -1. The same goes for the other keys here
    /// whose default is -1.
    /// </summary>
    public static readonly ConfigKey<int> BlockedPlayerLimit = new("game", "blocked_player_limit", -1);
    public static readonly ConfigKey<int> CacheLimit = new("game", "cache_limit", -1);
    public static readonly ConfigKey<int> CityNukeCooldown = new("game", "city_nuke_cooldown", 240);
    public static readonly ConfigKey<int> CityRegenCooldown = new("game", "city_regen_cooldown", 20);
    public static readonly ConfigKey<int> CityRegenRate = new("game", "city_regen_rate", 50);
    /// <summary>
    /// The nullable type argument says that there may be no value at all, so whoever reads the
    /// setting has to deal with null. Keys declared with plain string have a text as default
    /// instead.
    /// </summary>
    public static readonly ConfigKey<string?> CityRelocateReward = new("game", "city_relocate_reward", null);
    public static readonly ConfigKey<int> ConversationLimit = new("game", "conversation_limit", 15);
    public static readonly ConfigKey<int> CrossRealmLevel = new("game", "cross_realm_level", 8);
    public static readonly ConfigKey<int> CrossRealmPower = new("game", "cross_realm_power", -1);
    public static readonly ConfigKey<int> DailyVipPointsCap = new("game", "daily_vip_points_cap", 500);
    public static readonly ConfigKey<int> DailyVipPointsIncr = new("game", "daily_vip_points_incr", 10);
    public static readonly ConfigKey<int> DailyVipPointsStart = new("game", "daily_vip_points_start", 100);
    public static readonly ConfigKey<double> DestroyItemRefundCost = new("game", "destroy_item_refund_cost", 0.25);
    /// <summary>
    /// The last two arguments are both int, so the compiler does not notice when they are swapped,
    /// and here they differ: -1 comes first, then 1. The underscore at the end belongs to the key
    /// text.
    /// </summary>
    public static readonly ConfigKeyFamily<int> DonationsPerHelper = new("game", "donations_per_helper_", -1, 1);
    public static readonly ConfigKeyFamily<int> DonationsPerRequest = new("game", "donations_per_req_", -1, 1);
    public static readonly ConfigKey<bool> GenerateToPlayer = new("game", "generate_to_player", false);
    public static readonly ConfigKey<int> GridTileSize = new("game", "grid_tile_size", 50);
    public static readonly ConfigKey<string?> HelpCurrency = new("game", "help_currency", null);
    public static readonly ConfigKey<int> HelpCurrencyQuantity = new("game", "help_quantity_quantity", 100);
    public static readonly ConfigKey<int> HeroIcons = new("game", "hero_icons", -1);
    public static readonly ConfigKey<int> HeroReviveMultiplier = new("game", "hero_revive_multiplier", 25);
    public static readonly ConfigKey<int> HighSpinCost = new("game", "high_spin_cost", 50000);
    public static readonly ConfigKey<int> InviteLimit = new("game", "invite_limit", 50);
    public static readonly ConfigKey<string?> MailListReward = new("game", "mail_list_reward", null);
    public static readonly ConfigKey<double> MarchSpeed = new("game", "march_speed", 0.9);
    /// <summary>
    /// The defaults of the four speeds by kind of march come from SharedMarchDefines, so that a
    /// number changed there changes here too and is not kept twice. They are whole numbers, unlike
    /// MarchSpeed, which is a double.
    /// </summary>
    public static readonly ConfigKey<int> MarchSpeedCollect = new("game", "march_speed_collect", SharedMarchDefines.MarchCollectSpeed);
    public static readonly ConfigKey<int> MarchSpeedDelivery = new("game", "march_speed_delivery", SharedMarchDefines.MarchDeliverySpeed);
    public static readonly ConfigKey<int> MarchSpeedRally = new("game", "march_speed_rally", SharedMarchDefines.MarchRallySpeed);
    public static readonly ConfigKey<int> MarchSpeedScout = new("game", "march_speed_scout", SharedMarchDefines.MarchScoutSpeed);
    public static readonly ConfigKey<long> MinMarchTime = new("game", "min_march_time", 0);
    /// <summary>
    /// The default is written as 0 but becomes 0.0, since the type argument is double and fractions
    /// are allowed. Making it an int because of how the default looks would change which values the
    /// setting can hold.
    /// </summary>
    public static readonly ConfigKey<double> MinimumRallyContrib = new("game", "minimum_rally_contrib", 0);
    public static readonly ConfigKey<int> MinimumRallyMembers = new("game", "minimum_rally_members", 0);
    public static readonly ConfigKey<int> MissionRefresh = new("game", "mission_refresh", 21600);
    public static readonly ConfigKey<string> MothershipLeaderTitle = new("game", "mothership_leader_title", "realm_leader");
    public static readonly ConfigKey<string?> MothershipSubtype = new("game", "mothership_subtype", null);
    public static readonly ConfigKey<int> NapAllianceLimit = new("game", "nap_alliance_limit", -1);
    public static readonly ConfigKey<string> PremiumCurrency = new("game", "premium_currency", "currency1");
    public static readonly ConfigKey<int> PrimaryEntryTime = new("game", "primary_entry_time", 3600);
    public static readonly ConfigKey<double> PrimaryMarchModifier = new("game", "primary_march_modifier", 1.25);
    public static readonly ConfigKey<string> PrimaryRealm = new("game", "primary_realm", "primary");
    public static readonly ConfigKey<long> PrimaryUid = new("game", "primary_uid", 1);
    public static readonly ConfigKey<bool> PurchaseNotifications = new("game", "purchase_notifications", false);
    public static readonly ConfigKey<int> RallyGoLevel = new("game", "rally_go_level", 8);
    /// <summary>
    /// Without a setting there is no array, not an empty one, so a reader has to test for null
    /// before it takes the length or loops.
    /// </summary>
    public static readonly ConfigKey<int[]?> RallySeconds = new("game", "rally_seconds", null);
    public static readonly ConfigKey<string> RallyStartCostCurrency = new("game", "rally_start_cost_currency", "currency8");
    public static readonly ConfigKey<long> RallyStartCostQuantity = new("game", "rally_start_cost_quantity", 2500);
    public static readonly ConfigKey<int> RandomTeleportShield = new("game", "random_teleport_shield", 43200);
    public static readonly ConfigKey<int> ResearchObjectiveReward = new("game", "research_objective_reward", 15);
    public static readonly ConfigKey<string?[]?> SpendCurrencySubtypes = new("game", "spend_currency_subtypes", null);
    public static readonly ConfigKey<int> SpinCost = new("game", "spin_cost", 5000);
    public static readonly ConfigKey<int> StructureObjectiveReward = new("game", "structure_objective_reward", 25);
    public static readonly ConfigKey<int> TerritoryNodeRegenCooldown = new("game", "territory_node_regen_cooldown", 20);
    public static readonly ConfigKey<int> TerritoryNodeRegenRate = new("game", "territory_node_regen_rate", 50);
    /// <summary>
    /// Default and key happen to be the same text but mean different things: the first is the
    /// value, the second the name under which it is looked up. Renaming one must not drag the other
    /// along.
    /// </summary>
    public static readonly ConfigKey<string> ThirdpartyReward = new("game", "thirdparty_reward", "thirdparty_reward");
    public static readonly ConfigKey<int> TitleLock = new("game", "title_lock", 3600);
    public static readonly ConfigKey<bool> UnitUpkeep = new("game", "unit_upkeep", true);
    public static readonly ConfigKey<int> UnitUpkeepDivide = new("game", "unit_upkeep_divide", 1000);
    public static readonly ConfigKey<bool> UseInitialTimeForHelps = new("game", "use_initial_time_for_helps", false);

    /// <summary>
    /// These settings are in the section "client". The getters of ServerConfig that take no section
    /// look in "game" and would not find them there; the section has to be given, as these keys do.
    /// </summary>
    public static readonly ConfigKey<bool> AutoStateLogging = new("client", "auto_state_logging", false);
    public static readonly ConfigKey<int> ChallengeRefreshMax = new("client", "challenge_refresh_max", 900);
    public static readonly ConfigKey<bool> CommandGroups = new("client", "command_groups", false);
    public static readonly ConfigKey<int> CommandMaxRequests = new("client", "command_max_requests", 1);
    public static readonly ConfigKey<int> CommandNetworkErrorMax = new("client", "command_network_error_max", 5);
    public static readonly ConfigKey<long> CommandResponseTimeout = new("client", "command_response_timeout", -1);
    public static readonly ConfigKey<bool> ConnectionIndicatorDisabled = new("client", "connection_indicator_disabled", false);
    public static readonly ConfigKey<bool> DisableErrorLogging = new("client", "disable_error_logging", false);
    public static readonly ConfigKey<bool> DisablePurchaseLogging = new("client", "disable_purchase_logging", false);
    public static readonly ConfigKeyFamily<bool> DisableTutorial = new("client", "disable_tutorial_", false, false);
    public static readonly ConfigKey<bool> KelmLoggingEnabled = new("client", "kelm_logging_enabled", true);
    /// <summary>
    /// On by default, so a server that wants it off has to send false; leaving the setting out is
    /// not enough. For keys with the default false it is the other way round.
    /// </summary>
    public static readonly ConfigKey<bool> LoadScenesAsync = new("client", "load_scenes_async", true);
    public static readonly ConfigKey<bool> MarchValidation = new("client", "march_validation", true);
    public static readonly ConfigKey<bool> MultipleDnsLogging = new("client", "multiple_dns_logging", true);
    public static readonly ConfigKey<bool> SolvaneForceOldSalePanel = new("client", "solvane_force_old_sale_panel", false);
    public static readonly ConfigKey<bool> OrderMoments = new("client", "order_moments", false);
    public static readonly ConfigKey<bool> RestrictAdsLowMemory = new("client", "restrict_ads_low_memory", true);
    /// <summary>
    /// Both the array and its entries are nullable, so a reader has to expect null for the whole
    /// list and for a single language in it.
    /// </summary>
    public static readonly ConfigKey<string?[]?> SupportedLanguages = new("client", "supported_languages", null);
    public static readonly ConfigKey<bool> SyncUpgradeLevels = new("client", "sync_upgrade_levels", true);
    public static readonly ConfigKey<bool> ValidateMd5 = new("client", "validate_md5", true);
    public static readonly ConfigKey<bool> VerboseAssetBundleLogging = new("client", "verbose_asset_bundle_logging", false);
    public static readonly ConfigKey<bool> VersionIntParsing = new("client", "version_int_parsing", false);

    public static readonly ConfigKey<int> CapturableHealthPerc = new("combat", "capturable_health_perc", 25);
    public static readonly ConfigKey<int[]?> HostileIntents = new("combat", "hostile_intents", null);
    public static readonly ConfigKey<long> HostileShieldCooldown = new("combat", "hostile_shield_cooldown", 600);
    public static readonly ConfigKey<long> MarchContestMinUnits = new("combat", "march_contest_min_units", 0);
    /// <summary>
    /// Currency and quantity are two independent keys. A configuration that sets only the currency
    /// still leaves the quantity at -1, so both have to be sent together to describe a cost.
    /// </summary>
    public static readonly ConfigKey<string?> MarchCostCurrency = new("combat", "march_cost_currency", null);
    public static readonly ConfigKey<long> MarchCostQuantity = new("combat", "march_cost_quantity", -1);
    public static readonly ConfigKey<string> CombatMode = new("combat", "mode", "regular");
    public static readonly ConfigKey<int> PercNpcForReward = new("combat", "perc_npc_for_reward", 0);
    public static readonly ConfigKey<int> RaidTax = new("combat", "raid_tax", 0);
    public static readonly ConfigKey<bool> SplitRallyRewards = new("combat", "split_rally_rewards", false);
    public static readonly ConfigKey<bool> SplitChallengeContrib = new("combat", "split_challenge_contrib", false);
    public static readonly ConfigKey<bool> MergeIntents = new("combat", "merge_intents", false);
    public static readonly ConfigKey<bool> NpcDeadToHospital = new("combat", "npc_dead_to_hospital", false);
    public static readonly ConfigKey<bool> GatheringDeadToHospital = new("combat", "gathering_dead_to_hospital", false);
    public static readonly ConfigKey<bool> ContestingDeadToHospital = new("combat", "contesting_dead_to_hospital", false);
    public static readonly ConfigKey<bool> SecuringDeadToHospital = new("combat", "securing_dead_to_hospital", false);

    /// <summary>
    /// The key texts in this section are short because the section completes them: "optional" means
    /// something only together with "carriers". The field names carry the prefix instead, since
    /// they all share one class.
    /// </summary>
    public static readonly ConfigKey<bool> CarriersOptional = new("carriers", "optional", false);
    public static readonly ConfigKey<bool> CarriersAttributes = new("carriers", "attributes", false);
    public static readonly ConfigKey<bool> CarriersDynamic = new("carriers", "dynamic", false);
    public static readonly ConfigKey<bool> CarriersCityAssignment = new("carriers", "city_assignment", false);
    public static readonly ConfigKey<bool> CarriersUpgradeInUse = new("carriers", "upgrade_in_use", false);
    public static readonly ConfigKey<bool> CarriersUnique = new("carriers", "unique", false);
    public static readonly ConfigKey<bool> CarriersUniqueStats = new("carriers", "unique_stats", false);

    public static readonly ConfigKey<double> HospitalCostMultiplier = new("costs", "hospital_cost_multiplier", 0.2);
    public static readonly ConfigKey<double> HospitalTimeMultiplier = new("costs", "hospital_time_multiplier", 0);
    /// <summary>
    /// The multipliers are doubles, although this default is written as 1, so that a server can
    /// send a fraction such as the 0.2 of HospitalCostMultiplier.
    /// </summary>
    public static readonly ConfigKey<double> UnitCurrencyMultiplier = new("costs", "unit_currency_multiplier", 1);
    public static readonly ConfigKey<double> UnitTimeMultiplier = new("costs", "unit_time_multiplier", 1);

    public static readonly ConfigKey<int> ChallengeTimeToCollect = new("challenges", "time_to_collect", 604800);

    /// <summary>
    /// The value is in seconds, as the key says: 14400 / 3600 makes four hours.
    /// </summary>
    public static readonly ConfigKey<int> RealmWarAutoReturnSeconds = new("realm_wars", "auto_return_seconds", 14400);
    public static readonly ConfigKey<long> CapturableLockSeconds = new("realm_wars", "capturable_lock_seconds", 1800);
    public static readonly ConfigKeyFamily<int> RealmWarMultiplier = new("realm_wars", "", -1, -1);

    public static readonly ConfigKey<int> RandomRewardItemLimit = new("performance", "random_reward_item_limit", 100);

    /// <summary>
    /// Also in seconds: 86400 is one day.
    /// </summary>
    public static readonly ConfigKey<long> PastPassSeconds = new("battle_passes", "past_pass_seconds", 86400);

    /// <summary>
    /// GetFields without flags returns public fields only, so a private or internal key would
    /// silently be left out of both the check and the defaults. OfType drops whatever is not a
    /// ConfigKey. Reflection promises no order, so nothing may depend on the sequence, and it runs
    /// again for each enumeration.
    /// </summary>
    public static IEnumerable<ConfigKey> All => typeof(ServerConfigKeys).GetFields().Select(one => one.GetValue(null)).OfType<ConfigKey>();

    /// <summary>A whole configuration of defaults, for a server to start from.</summary>
    public static JsonData Defaults()
    {
        // Built anew for each call, so that a server can change its configuration without touching
        // the one that another call has returned.
        JsonData config = JsonData.NewObject();
        // Each key gets the whole configuration, not its section, because the keys come from
        // several sections and each knows its own.
        foreach (ConfigKey key in All)
            key.WriteDefault(config);
        return config;
    }
}
