/*
 * Holds the protocol's words as string constants, grouped by the part they play in a message, and
 * has no logic of its own. Code that builds a request or reads a reply names the constant;
 * ServerSearch, for one, finds Maintenance in the data of an answer to tell whether the server is
 * really back. The values are the contract with the server, the C# names are not: a name can be
 * changed freely, a value only together with the other side. As constants they are compiled into
 * the code that uses them, so other assemblies must be rebuilt after a change.
 */
namespace Solvane.ClientCore.Net;

/// <summary>
/// The words that client and server say to each other, each written once: verbs, parameter keys, reply keys and event types.
/// What the link itself needs stands in <see cref="LinkWords"/>, the first halves of command paths in <see cref="CommandInterface"/>.
/// </summary>
public static class WireWords
{
    // Verbs.
    public const string Acknowledge = "acknowledge";
    public const string Activate = "activate";
    /// <summary>
    /// Verbs here can begin with one another: "activate" starts this one, and this one starts
    /// "activate_location_grant" and "activate_location_revoke". Whatever tells them apart has to
    /// compare the whole word, not its beginning.
    /// </summary>
    public const string ActivateLocation = "activate_location";
    public const string ActivateLocationGrant = "activate_location_grant";
    public const string ActivateLocationRevoke = "activate_location_revoke";
    public const string AddNapAlliance = "add_nap_alliance";
    public const string Block = "block";
    public const string Build = "build";
    public const string Buy = "buy";
    public const string Capturable = "capturable";
    public const string ChangeLeader = "change_leader";
    public const string Chat = "chat";
    public const string ChatAlert = "chat_alert";
    public const string ChatNotification = "chat_notification";
    public const string ChatPoll = "chat_poll";
    public const string CheckName = "check_name";
    public const string CheckTag = "check_tag";
    public const string Claim = "claim";
    public const string ClaimCaches = "claim_caches";
    public const string ClaimDailyTrial = "claim_daily_trial";
    public const string ClaimNewsReward = "claim_news_reward";
    public const string Collect = "collect";
    public const string CollectDaily = "collect_daily";
    /// <summary>
    /// Begins with the whole of CollectDaily, which is a verb of its own; the two cannot stand in
    /// for each other.
    /// </summary>
    public const string CollectDailyBonus = "collect_daily_bonus";
    public const string CollectNotification = "collect_notification";
    public const string CollectPeriod = "collect_period";
    public const string CollectResource = "collect_resource";
    public const string Config = "config";
    public const string Controllable = "controllable";
    public const string Create = "create";
    public const string Decline = "decline";
    public const string DeleteConversation = "delete_conversation";
    public const string Demolish = "demolish";
    public const string Demote = "demote";
    public const string DestroyItem = "destroy_item";
    public const string Discard = "discard";
    public const string Dismiss = "dismiss";
    public const string DismissCaches = "dismiss_caches";
    public const string DroneCollect = "drone_collect";
    public const string DroneStart = "drone_start";
    public const string Edit = "edit";
    public const string EditText = "edit_text";
    public const string Equip = "equip";
    public const string Execute = "execute";
    public const string Grid = "grid";
    public const string Help = "help";
    public const string HelpAll = "help_all";
    public const string HighSpin = "high_spin";
    public const string Instant = "instant";
    public const string InstantBuild = "instant_build";
    public const string InstantUpgrade = "instant_upgrade";
    public const string Invite = "invite";
    public const string Item = "item";
    public const string Join = "join";
    public const string Leave = "leave";
    /// <summary>
    /// The value cannot be worked out from the name: an underscore before each capital would give
    /// "level_up_objective", but the word on the wire is "levelup_objective".
    /// </summary>
    public const string LevelUpObjective = "levelup_objective";
    /// <summary>
    /// One letter longer than the verb above. Both are plain strings, so the compiler does not
    /// notice when one is used for the other.
    /// </summary>
    public const string LevelUpObjectives = "levelup_objectives";
    public const string Load = "load";
    public const string Lookup = "lookup";
    public const string LookupList = "lookup_list";
    public const string LookupMembers = "lookup_members";
    public const string MarkConversationRead = "mark_conversation_read";
    public const string MarkNotificationsRead = "mark_notifications_read";
    public const string Message = "message";
    public const string Place = "place";
    public const string Promote = "promote";
    public const string PromoteRank = "promote_rank";
    public const string Realms = "realms";
    public const string Recall = "recall";
    public const string Recommend = "recommend";
    public const string Release = "release";
    public const string RemoveNapAlliance = "remove_nap_alliance";
    public const string RequestHelp = "request_help";
    public const string Revive = "revive";
    public const string ReviveAlliance = "revive_alliance";
    public const string Scan = "scan";
    public const string Search = "search";
    public const string Securable = "securable";
    public const string Set = "set";
    /// <summary>
    /// The value ends in "_multi", which the name does not show. Searching the code or a log for
    /// "shelter" alone also finds "unshelter_multi".
    /// </summary>
    public const string Shelter = "shelter_multi";
    public const string SpendSkillPoints = "spend_skill_points";
    public const string Spin = "spin";
    public const string Start = "start";
    public const string Titles = "titles";
    public const string Translate = "translate";
    public const string Unblock = "unblock";
    public const string Unequip = "unequip";
    /// <summary>
    /// Has the same "_multi" ending as Shelter; the pair has to keep it on both sides.
    /// </summary>
    public const string Unshelter = "unshelter_multi";
    public const string UpdateSales = "update_sales";
    public const string Upgrade = "upgrade";
    public const string UpgradeItem = "upgrade_item";
    public const string Version = "version";
    public const string VipComplete = "vip_complete";

    // Keys of the version reply.
    public const string Maintenance = "maintenance";

    // Parameter keys.
    public const string AllianceDescription = "alliance_description";
    public const string AllianceIcon = "alliance_icon";
    public const string AllianceName = "alliance_name";
    /// <summary>
    /// A key of its own beside AllianceName and AllianceTag, although its value begins with the
    /// first of these.
    /// </summary>
    public const string AllianceNameTagSearch = "alliance_name_tag_search";
    public const string AllianceStatus = "alliance_status";
    public const string AllianceTag = "alliance_tag";
    public const string AllianceUid = "alliance_uid";
    public const string CacheId = "cache_id";
    public const string CarrierId = "carrier_id";
    /// <summary>
    /// The brackets are part of the key, in the manner of web forms, where a key written so may be
    /// repeated to make a list. "carrier_ids" without them is a different string. The other keys
    /// that end in brackets are to be used just as they stand, too.
    /// </summary>
    public const string CarrierIds = "carrier_ids[]";
    public const string CarrierSubtype = "carrier_subtype";
    public const string ChannelUid = "channel_uid";
    public const string ChatId = "chat_id";
    public const string CityUid = "city_uid";
    public const string CurrentLevel = "current_level";
    public const string Double = "double";
    public const string DroneMissionSubtype = "drone_mission_subtype";
    public const string EventKeys = "event_keys[]";
    public const string Fields = "fields[]";
    public const string GridX = "grid_x";
    public const string GridY = "grid_y";
    /// <summary>
    /// Plural in the name only: the value has "subtype[]" in the singular, where UnitSubtypes and
    /// LocationSubtypes have "subtypes[]". Making them alike would change the key that is sent.
    /// </summary>
    public const string HelpRequestSubtypes = "alliance_help_request_subtype[]";
    /// <summary>
    /// Ends in "_id" although the name says Uid. The reply key HelpRequestId is "help_request_id",
    /// without "alliance_", so the one cannot be used to read or write the other.
    /// </summary>
    public const string HelpRequestUid = "alliance_help_request_id";
    public const string HeroIcon = "hero_icon";
    public const string HeroName = "hero_name";
    /// <summary>
    /// "heroskill" is one word here, while HeroIcon, HeroName and HeroUid have an underscore after
    /// "hero".
    /// </summary>
    public const string HeroSkillSubtype = "heroskill_subtype";
    public const string HeroUid = "hero_uid";
    public const string Index = "index";
    /// <summary>
    /// Written as one word, "itemcosts", unlike "item_subtype" below.
    /// </summary>
    public const string ItemCostsId = "itemcosts_id";
    public const string ItemSubtype = "item_subtype";
    public const string LastId = "last_id";
    public const string Level = "level";
    public const string Limit = "limit";
    public const string LocationSubtypes = "location_subtypes[]";
    public const string LocationUid = "location_uid";
    public const string LookupUid = "lookup_uid";
    public const string MissionId = "mission_id";
    public const string NewsRewardUid = "news_reward_uid";
    public const string NotificationCategory = "notification_category";
    public const string NotificationId = "notification_id";
    public const string ObjectiveSubtype = "objective_subtype";
    public const string ObjectiveSubtypes = "objective_subtypes[]";
    public const string Page = "page";
    public const string PlayerName = "player_name";
    public const string PlayerNameSearch = "player_name_search";
    public const string Position = "position";
    public const string PreferenceSubtype = "preference_subtype";
    public const string PreferenceValue = "preference_value";
    public const string PremiumCost = "premium_cost";
    /// <summary>
    /// Differs from PremiumCost by the brackets alone, not by a plural: "premium_cost" and
    /// "premium_cost[]" are two keys.
    /// </summary>
    public const string PremiumCosts = "premium_cost[]";
    /// <summary>
    /// Another value with two words run together: "productionqueue", not "production_queue".
    /// </summary>
    public const string ProductionQueueSubtype = "productionqueue_subtype";
    public const string Push = "push";
    public const string Quantity = "quantity";
    public const string RankSubtype = "rank_subtype";
    public const string RealmUid = "realm_uid";
    public const string RequiredEvent = "required_event";
    public const string ResearchSubtype = "research_subtype";
    public const string ResourceRewardSubtype = "resource_reward_subtype";
    public const string Setting = "setting";
    public const string SettingText = "setting_text";
    public const string SettingValue = "setting_value";
    public const string SkipTime = "skip_time";
    public const string StructureSubtype = "structure_subtype";
    public const string StructureUid = "structure_uid";
    public const string SupplyShopBundleSubtype = "supply_shop_bundle_subtype";
    public const string SupplyShopTargetSubtype = "supply_shop_target_subtype";
    public const string TargetUid = "target_uid";
    public const string TitleSubtype = "title_subtype";
    public const string TrialSubtype = "trial_subtype";
    public const string UnitQuantities = "unit_quantities[]";
    public const string UnitSubtype = "unit_subtype";
    public const string UnitSubtypes = "unit_subtypes[]";
    public const string X = "x";
    public const string Y = "y";

    // Reply keys.
    public const string Applied = "_applied";
    public const string Content = "content";
    public const string Exists = "exists";
    public const string HelpRequestId = "help_request_id";
    public const string Heroes = "heroes";
    public const string Id = "id";
    /// <summary>
    /// The leading underscore belongs to the key, as it does in Applied; a lookup of "invited"
    /// would miss it.
    /// </summary>
    public const string Invited = "_invited";
    /// <summary>
    /// The value ends in "_ts" where the name says Time, and so does that of ResetTime.
    /// </summary>
    public const string NextPeriodTime = "next_period_ts";
    public const string NextPeriodType = "next_period_type";
    /// <summary>
    /// "randomreward" is one word, in contrast to "resource_reward_subtype" among the parameter
    /// keys.
    /// </summary>
    public const string RandomRewardSubtype = "randomreward_subtype";
    public const string Remaining = "remaining";
    public const string ResetTime = "reset_ts";
    public const string Results = "results";
    public const string Rewards = "rewards";
    public const string Subtype = "subtype";
    /// <summary>
    /// Separate from Id: "uid" and "id" are two keys, and neither is a fallback for the other here.
    /// </summary>
    public const string Uid = "uid";

    // Event types.
    public const string Kick = "kick";
    /// <summary>
    /// Neither this word nor Kick is in the table of NetworkEventParser, so its ParseEvent answers
    /// both with a plain NetworkEvent, and NetProcessorInit registers no processor for them.
    /// </summary>
    public const string Shutdown = "shutdown";

    // Document types.
    public const string Alliance = "alliance";
    /// <summary>
    /// Stands for a whole word. Types of pushed events such as "player_message" begin with the same
    /// letters, so a test for this type has to be one for equality.
    /// </summary>
    public const string Player = "player";

    // Lines of the link that get no reply.
    public const string Pause = "pause";
    public const string Unpause = "unpause";
    public const string Quit = "quit";
    public const string State = "state";
    public const string Watch = "watch";
    public const string Unwatch = "unwatch";
    public const string Subscribe = "subscribe";
    public const string Unsubscribe = "unsubscribe";
}
