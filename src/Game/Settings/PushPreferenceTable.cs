/*
 * Lays down which kinds of push message get a switch, under which heading and in which order.
 * NotificationsSettingPanel walks through Sections each time it is enabled, makes a heading for
 * each entry and a PushPreference for each of its rows, and passes the type on to that row. Extra
 * is kept apart because its type comes from another enum; the panel finds its place by comparing
 * headings. The table holds keys for LanguageContext.GetText and not finished texts: it is built
 * once, while the language may change between two openings of the panel.
 */
using static Solvane.GameModel.Data.PushPreferenceType;

namespace Solvane.Game.Settings;

/// <summary>The messages that a player can choose, in the order of the list. Other kinds have no switch.</summary>
[LanguageKeys]
public static class PushPreferenceTable
{
    /// <summary>
    /// A new row here is enough to give a kind its switch, as the panel makes one for each entry:
    /// the first section yields a heading and four switches. List a type only once, since a click
    /// redraws just the clicked row and a second one would show the old state until the next
    /// refresh. The title need not resemble the type: MarchInteractFailed is shown as
    /// "deployment_returning". One section must keep the same heading as Extra; if none had it, the
    /// extra switch would not appear, and if two had it, it would appear twice.
    /// </summary>
    public static IReadOnlyList<(string Heading, (PushPreferenceType Type, string Title)[] Rows)> Sections { get; } =
    [
        ("push_preference_heading_level_up",
        [
            (ProgressStructureLevelup, "structure_level_up"),
            (ProgressResearchLevelup, "research_level_up"),
            (ProgressHeroLevelup, "hero_level_up"),
            (ProgressVipLevelup, "vip_level_up"),
        ]),
        ("push_preference_heading_social",
        [
            (CacheReceived, "alliance_cache_received"),
            (MessageReceived, "private_message_received"),
        ]),
        ("push_preference_heading_alliance",
        [
            (SocialDemote, "alliance_demote"),
            (SocialPromote, "alliance_promote"),
            (SocialInvite, "alliance_invite"),
            (SocialKick, "alliance_kick"),
            (SocialLeader, "alliance_leader_promotion"),
            (SocialAllyUpgrade, "ally_structure_upgrade"),
            (MotdUpdated, "alliance_bulletin"),
        ]),
        ("push_preference_heading_production",
        [
            (ProgressProductionComplete, "production_complete"),
        ]),
        ("push_preference_heading_deployments",
        [
            (MarchReturn, "deployment_returned"),
            (MarchReceivedDelivery, "delivery_received"),
            (MarchReceivedAssist, "assist_received"),
            (MarchAssistDeparted, "units_recalled"),
            (MarchStationReturning, "units_returning"),
            (MarchInteractFailed, "deployment_returning"),
            (MarchInteracting, "deployment_arrived"),
            (MarchInteractAssist, "assist_sent"),
            (MarchInteractDelivery, "delivery_sent"),
            (MarchInteractContest, "contest_complete"),
            (MarchInteractTransfer, "transfer_complete"),
            (MarchInteractGather, "gathering_complete"),
            (MarchInteractAttackNpc, "alien_combat"),
            (MarchRecall, "deployment_recall"),
            (MarchIntentSecure, "push_secure_complete"),
        ]),
        ("push_preference_heading_combat",
        [
            (MarchIncomingMarch, "radar_alert"),
            (MarchAttackedMarch, "combat_report_defense"),
            (MarchInteractAttackMarch, "combat_report"),
            (MarchInteractAttackCity, "siege_report"),
            (MarchAttacked, "combat_detected"),
        ]),
        ("push_preference_rally",
        [
            (MarchRecievedJoinRally, "push_received_join_rally"),
            (MarchInteractJoinRally, "push_interact_join_rally"),
            (MarchJoinRallyReturning, "push_join_rally_returning"),
            (MarchInteractRally, "push_interact_rally"),
            (MarchRallyStart, "push_march_rally_start"),
            (MarchInteractRallyNpc, "push_interact_rally_npc"),
            (MarchInteractRallyMarch, "push_interact_rally_march"),
        ]),
        ("push_preference_heading_scouting",
        [
            (MarchInteractScout, "scout_report"),
            (MarchScouted, "enemy_scout_detected"),
        ]),
        ("push_preference_heading_outposts",
        [
            (MiscCityDemolished, "outpost_demolished"),
            (MarchInteractBuild, "construction_complete"),
        ]),
        ("push_preference_heading_hero",
        [
            (MarchHeroReturned, "hero_returned"),
            (MarchHeroReleased, "hero_released"),
            (MiscHeroRevived, "hero_revived"),
            (MiscHeroExecuted, "hero_executed"),
            (MarchInteractHunt, "push_interact_march_hunt"),
        ]),
        ("push_preference_heading_drone",
        [
            (MiscDroneReady, "drone_ready"),
            (MiscDroneReturned, "drone_returned"),
        ]),
        ("push_preference_nuke_launches",
        [
            (MiscCityNuked, "push_facility_nuked"),
            (MiscMarchedNuked, "push_deployment_nuked"),
        ]),
        ("push_preference_heading_events",
        [
            (ChallengeStarting, "event_starting"),
        ]),
        ("push_preference_heading_missions",
        [
            (MissionComplete, "push_mission_completed"),
        ]),
        ("push_preference_heading_misc",
        [
            (PeriodRewardReady, "push_ufo_title"),
            (MiscTitleGranted, "push_title_granted"),
            (MiscTitleRevoked, "push_title_revoked"),
        ]),
    ];

    /// <summary>The only kind of the second set that can be chosen; it stands at the end of the section about combat.</summary>
    public static (string Heading, PushPreferenceExtraType Type, string Title) Extra { get; } =
        ("push_preference_heading_combat", PushPreferenceExtraType.StationUnitsDead, "stationed_units_killed_title");
}
