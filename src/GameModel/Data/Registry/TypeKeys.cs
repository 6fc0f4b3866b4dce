/*
 * Fixes which document types each registry knows and the number that each type gets.
 * MoldManagerInit walks a list from its start and adds the creator found under each key, and
 * StaticMoldManager gives each added creator the next id, beginning at 0. MoldManager uses that id
 * as the index into its array of templates, so a key's position here decides where its templates
 * are kept. The two lists fill separate tables, and an id from one means nothing in the other.
 */
namespace Solvane.GameModel.Data;

/// <summary>The type keys in the order of their ids, ten to a line.</summary>
public static class TypeKeys
{
    /// <summary>
    /// The position is the id: "player" gets 0, "blocked_player" 1 and "structure" 21. A key put in
    /// the middle moves the ids of those behind it up by one, and GetTypesInOrder follows the ids
    /// when no schema is set. Each key needs an entry in the dictionary from MoldCreators.Server,
    /// since a missing one throws KeyNotFoundException while the table is filled. When two creators
    /// share a document class, a lookup by class finds the one listed earlier. A key that is absent
    /// gets the id -1, for which GetMold returns null without logging.
    /// </summary>
    public static readonly IReadOnlyList<string> Server =
    [
        "player", "blocked_player", "city", "currency", "device", "session", "item", "item_category", "vip_level", "realm",
        "relocate_realm", "grid_node", "location", "hero", "hero_level", "hero_skill", "hero_skill_level", "hero_skill_category",
        "research", "research_category", "research_level", "structure", "structure_level", "structure_allowance", "mission",
        "mission_category", "mission_rarity", "objective", "buff", "reward", "stat", "slot", "cost", "counter", "requirement", "data",
        "chat", "message", "channel", "conversation", "translation", "unit", "unit_type", "stationed_units", "march", "alliance",
        "alliance_permission", "alliance_invite", "alliance_rank", "alliance_cache_level", "cache", "objective_category", "objective_level",
        "random_reward", "item_costs", "production_queue", "target_unit_type", "territory", "carrier", "carrier_level", "purchase",
        "resource_reward", "alliance_help", "alliance_help_request", "tutorial", "tutorial_step", "drone", "drone_mission",
        "drone_mission_category", "challenge", "challenge_bracket", "challenge_contrib", "challenge_position_bonus", "challenge_position",
        "challenge_tier", "purchase_level", "sale", "captured_heroes", "_challenges", "news", "news_content", "news_content_bullet",
        "toplist_position", "reward_bracket", "alliance_control", "nap_alliance", "order", "unit_group", "rallied_units", "tile", "title",
        "attribute", "combat_type", "friend", "item_level", "race", "purchasable_reward", "active_period", "overwrite", "target_location",
        "target_sale", "challenge_list", "zone", "zone_triangle", "trial", "claimed_news_reward", "news_reward", "item_set",
        "item_set_bonus", "reward_code", "reward_code_claimed", "private_location", "activity_log", "active_subtype", "assigned_carrier",
        "preference", "location_exchange", "challenge_realm", "realm_war", "assigned_realm", "realm_war_history", "alliance_item",
        "supply_shop_bundle", "supply_shop", "supply_shop_item", "supply_shop_currency", "currency_costs", "supply_shop_quantity",
        "vanity_structure", "active_stat", "item_costs_override", "_battle_passes", "battle_pass", "battle_pass_tier",
        "battle_pass_contrib", "carrier_ability", "carrier_ability_effect", "battle_chapter", "battle_chapter_mission",
        "battle_chapter_mission_wave", "battle_chapter_reward", "battle_log_changed_actor", "status_effect", "carrier_rank", "carrier_tag",
        "alliance_application", "timezone_reward", "territory_node", "territory_node_level", "challenge_plan", "challenge_plan_schedule",
        "location_biome", "notification", "reinforced_units", "challenge_shop_item", "news_realm", "overwrite_realm", "battle_pass_pool",
        "battle_pass_template", "news_template", "overwrite_plan", "overwrite_schedule", "global_scheduler", "schedule",
        "schedule_target_documents", "target_battle_chapter", "profile_vanity", "titan", "titan_ability", "titan_ability_effect",
        "titan_damage_type", "titan_level", "titan_synergy", "reputation", "reputation_shop_item", "titan_chapter", "titan_chapter_mission",
    ];

    /// <summary>
    /// Counts from 0 on its own, so a key that stands in both lists has unrelated ids: "structure"
    /// is 0 here and 21 in Server, "research" 1 here and 18 there. The keys are looked up in the
    /// dictionary from MoldCreators.Client, so a new key needs a creator there too. A repeated key
    /// would keep its first id, while the second adding would still take a place and raise Count,
    /// leaving a slot that no lookup by key reaches.
    /// </summary>
    public static readonly IReadOnlyList<string> Client =
    [
        "structure", "research", "research_category", "research_tree", "research_tree_node", "translate_entry", "research_link",
        "key_value_param", "location", "location_category", "carrier_ability_effect", "ability_effect_description", "attribute",
        "hero_skill_tree", "hero_skill_tree_node", "hero_skill", "battle_chapter", "tutorial", "tutorial_prerequisite", "tutorial_step",
        "tutorial_substep", "tutorial_step_validation", "tutorial_playlist", "tutorial_dialogue_message", "carrier", "carrier_ability",
        "zone", "structure_category", "item", "buff", "currency", "cache", "challenge", "unit", "vanity_structure", "sprite_ref", "stat",
        "client_action", "battle_chapter_mission", "battle_chapter_mission_wave", "translate_entry_container", "challenge_category",
        "game_event", "stat_group", "language", "tutorial_branch", "alliance_palette", "unit_type_group", "structure_template",
        "template_ref", "location_group", "territory_node", "objective_book", "purchase", "custom_reward", "carrier_category",
        "battle_pass", "objective", "challenge_point", "challenge_point_source", "trial", "alliance_rank", "landmark", "timezone_reward",
        "purchasable_reward", "realm_position_reward_tier", "premium_shop_tab", "buff_group", "march_stat_weight", "march_boost_category",
        "march_carrier_stat_category", "march_intent_stat_weights", "march_priority_stat_weights", "battle_chapter_group", "guide",
        "guide_subgroup", "guide_content", "structure_skin", "item_category", "item_level", "display_stat", "structure_level",
        "march_boost_buff_info", "march_carrier_buff_slot", "march_intent_carrier_buff_slots", "titan_event", "stat_category",
        "tutorial_playlist_category", "item_set", "battle_campaign", "battle_chapter_mission_star", "battle_chapter_mission_display",
        "data_asset_ref", "titan", "titan_state", "item_source", "biome_override", "lighting_override", "challenge_special",
        "profile_vanity",
    ];
}
