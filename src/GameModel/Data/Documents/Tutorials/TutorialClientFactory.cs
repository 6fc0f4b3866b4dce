/*
 * Keeps two lookup tables behind one shared instance. The first leads from a subtype string to a
 * constructor for a data object and is filled here; the second leads from a data class to a
 * constructor for its ITutorialAction and starts empty. Control passes through them in two stages:
 * CreateClientMold makes the substep while data is read, and CreateTutorialAction later takes a
 * substep's Type, with the tutorial and the substep, and makes the action. SetActionConstructor
 * must have run for a class before the second stage can find it. An unknown key gives null in both
 * stages, so callers have to check.
 */
using Solvane.GameModel.Tutorials;

namespace Solvane.GameModel.Data;

/// <summary>Makes what runs a substep.</summary>
public delegate ITutorialAction CreateTutorialConstructor(ClientTutorial tutorial, ClientTutorialMoldSubstep substep);

/// <summary>Makes the tutorial substep that a list element's subtype names, and what runs it where the game knows how.</summary>
public sealed class TutorialClientFactory : IClientMoldFactory
{
    /// <summary>
    /// Each entry is a lambda, so every lookup that succeeds builds a new object and two list
    /// elements with the same subtype never share one. The keys are the strings found in data and
    /// several differ from the class names: open_dialogue makes a TutorialDialogueSubstepClient and
    /// select_campaign_tab a SelectBattleChapterTabSubstepClient. Changing a key cuts off data that
    /// uses it, while renaming a class does not. Matching is exact and case-sensitive. The indexer
    /// form means that a repeated key would silently replace the earlier entry instead of throwing,
    /// so check for the key before adding one.
    /// </summary>
    private readonly Dictionary<string, ClientMoldConstructor> constructors = new()
    {
        ["open_dialogue"] = () => new TutorialDialogueSubstepClient(),
        ["show_tooltip"] = () => new TutorialTooltipSubstepClient(),
        ["load_scene"] = () => new LoadSceneSubstepClient(),
        ["play_tutorial_animation"] = () => new PlayTutorialAnimationSubstepClient(),
        ["intro_explosion_event"] = () => new PlayTutorialExplosionSubstepClient(),
        ["load_battle"] = () => new LoadTutorialMinigameBattleSubstepClient(),
        ["press_ability_button"] = () => new PressAbilityButtonSubstepClient(),
        ["await_next_wave"] = () => new AwaitNextWaveSubstepClient(),
        ["await_minigame_end"] = () => new AwaitMinigameEndSubstepClient(),
        ["press_claim_expedition_rewards_button"] = () => new PressClaimBattleRewardsSubstepClient(),
        ["select_hud_button"] = () => new SelectHudButtonSubstepClient(),
        ["open_expedition_mission_details_panel"] = () => new OpenExpeditionMissionDetailsPanelSubstepClient(),
        ["select_mission_details_start_button"] = () => new PressExpeditionMissionDetailsStartButtonSubstepClient(),
        ["move_camera_to_structure"] = () => new MoveCameraToStructureSubstepClient(),
        ["press_action_panel_button"] = () => new PressActionPanelButtonSubstepClient(),
        ["await_structure_upgrade"] = () => new AwaitStructureUpgradeSubstepClient(),
        ["await_carrier_turn"] = () => new AwaitCarrierTurnSubstepClient(),
        ["select_attack_target"] = () => new SelectAttackTargetSubstepClient(),
        ["await_structure_clicked"] = () => new AwaitStructureClickedSubstepClient(),
        ["select_mission_details_squad_button"] = () => new PressSquadSelectButtonSubstepClient(),
        ["open_expedition_squad_select_panel"] = () => new OpenSquadSelectPanelSubstepClient(),
        ["select_carrier_icon"] = () => new SelectCarrierListIconSubstepClient(),
        ["press_add_to_squad_button"] = () => new PressAddToSquadButtonSubstepClient(),
        ["press_window_button"] = () => new PressWindowButtonSubstepClient(),
        ["upgrade_structure"] = () => new UpgradeStructureSubstepClient(),
        ["await_structure_demolish"] = () => new AwaitStructureDemolishSubstepClient(),
        ["open_carrier_details_panel"] = () => new OpenCarrierDetailsPanelSubstepClient(),
        ["press_carrier_panel_recruit_button"] = () => new PressCarrierPanelRecuitButtonSubstepClient(),
        ["select_structure"] = () => new SelectStructureSubstepClient(),
        ["open_research_panel"] = () => new OpenResearchPanelSubstepClient(),
        ["select_research_category_button"] = () => new SelectResearchCategoryButtonSubstepClient(),
        ["select_research_node"] = () => new SelectResearchNodeSubstepClient(),
        ["press_upgrade_research"] = () => new PressUpgradeResearchSubstepClient(),
        ["press_ongoing_research_button_component"] = () => new PressOngoingResearchButtonSubstepClient(),
        ["press_instant_finish_button"] = () => new PressInstantFinishButtonSubstepClient(),
        ["select_owned_carrier"] = () => new SelectOwnedCarrierSubstepClient(),
        ["press_view_carrier_level_up"] = () => new PressViewCarrierLevelUpSubstepClient(),
        ["open_carrier_xp_panel"] = () => new OpenCarrierXpPanelSubstepClient(),
        ["select_xp_item"] = () => new SelectXpItemSubstepClient(),
        ["use_carrier_xp_item"] = () => new UseCarrierXpItemSubstepClient(),
        ["select_carrier_level_up"] = () => new SelectCarrierLevelUpSubstepClient(),
        ["show_popup_on_base"] = () => new ShowBasePopupSubstepClient(),
        ["press_upgrade_structure"] = () => new PressUpgradeStructureSubstepClient(),
        ["show_structure_popup"] = () => new ShowStructurePopupSubstepClient(),
        ["branching_step"] = () => new BranchingStepClient(),
        ["press_structure_status_button"] = () => new PressStructureStatusButtonSubstepClient(),
        ["select_unit_button"] = () => new SelectUnitButtonSubstepClient(),
        ["press_produce_unit_button"] = () => new PressProduceUnitSubstepClient(),
        ["place_player_on_map"] = () => new PlacePlayerOnMapSubstepClient(),
        ["open_units_march_panel"] = () => new OpenUnitsMarchPanelSubstepClient(),
        ["press_march_customise_button"] = () => new PressMarchCustomiseButtonSubstepClient(),
        ["scroll_to_private_location"] = () => new ScrollToPrivateLocationSubstepClient(),
        ["scroll_to_world_location"] = () => new ScrollToWorldLocationSubstepClient(),
        ["press_search_world"] = () => new PressSearchWorldSubstepClient(),
        ["open_world_search_panel"] = () => new OpenWorldSearchPanelSubstepClient(),
        ["select_search_result"] = () => new SelectWorldSearchResultSubstepClient(),
        ["select_world_location"] = () => new SelectWorldLocationSubstepClient(),
        ["select_march_customise_apply"] = () => new SelectMarchCustomiseApplySubstepClient(),
        ["select_deploy_march"] = () => new SelectDeployMarchSubstepClient(),
        ["await_march_interact"] = () => new AwaitMarchInteractSubstepClient(),
        ["set_notification_tab"] = () => new SetNotificationTabSubstepClient(),
        ["press_claim_notification_rewards"] = () => new PressClaimNotificationRewardsSubstepClient(),
        ["select_battle_chapter"] = () => new SelectBattleChapterSubstepClient(),
        ["select_battle_chapter_mission"] = () => new SelectBattleChapterMissionSubstepClient(),
        ["select_mission_popup_button"] = () => new SelectBattleChapterMissionPopupSubstepClient(),
        ["open_build_panel"] = () => new OpenBuildPanelSubstepClient(),
        ["select_build_structure"] = () => new SelectBuildStructureSubstepClient(),
        ["claim_chapter_missions"] = () => new ClaimChapterMissionsSubstepClient(),
        ["claim_chapter_reward"] = () => new ClaimChapterRewardSubstepClient(),
        ["await_panel_end"] = () => new AwaitPanelEndSubstepClient(),
        ["select_objectives_tab"] = () => new SelectObjectivesTabSubstepClient(),
        ["claim_daily_objective"] = () => new ClaimDailyObjectiveSubstepClient(),
        ["select_campaign_tab"] = () => new SelectBattleChapterTabSubstepClient(),
        ["open_alliance_panel"] = () => new OpenAlliancePanelSubstepClient(),
        ["press_reward_panel_claim"] = () => new PressRewardPanelClaimSubstepClient(),
        ["open_battle_chapter_panel"] = () => new OpenBattleChapterPanelSubstepClient(),
        ["select_battle_pass_button"] = () => new SelectBattlePassButtonSubstepClient(),
        ["open_battle_pass"] = () => new OpenBattlePassSubstepClient(),
        ["open_player_panel"] = () => new OpenPlayerPanelSubstepClient(),
        ["select_player_panel_tab"] = () => new SelectPlayerProfileTabSubstepClient(),
        ["scroll_to_alliance_location"] = () => new ScrollToAllianceLocationSubstepClient(),
        ["open_item_upgrade_panel"] = () => new OpenItemUpgradePanelSubstepClient(),
        ["press_item_upgrade_button"] = () => new PressItemUpgradeButtonSubstepClient(),
        ["open_daily_rewards_panel"] = () => new OpenDailyRewardPanelSubstepClient(),
        ["press_player_rename"] = () => new PressPlayerRenameSubstepClient(),
        ["daily_rewards_tooltip"] = () => new DailyRewardsTooltipSubstepClient(),
        ["open_workshop_panel"] = () => new OpenWorkshopPanelSubstepClient(),
        ["press_workshop_craft_button"] = () => new PressWorkshopCraftSubstepClient(),
        ["press_workshop_view_equipment"] = () => new PressViewEquipmentSubstepClient(),
        ["open_gear_equip_panel"] = () => new OpenGearEquipPanelSubstepClient(),
        ["select_gear_slot"] = () => new SelectGearSlotSubstepClient(),
        ["select_equip_item"] = () => new SelectEquipItemSubstepClient(),
        ["close_active_window"] = () => new CloseActiveWindowSubstepClient(),
    };

    /// <summary>
    /// Keyed by the exact class, with no search through base classes: an action set for
    /// TutorialSubstepClient is not found for LoadSceneSubstepClient. It starts empty, so until
    /// SetActionConstructor is called CreateTutorialAction gives null for every class. Here the
    /// last registration wins, because the indexer overwrites, which is the opposite of
    /// AddConstructor, where TryAdd keeps what is there. A subtype added through AddConstructor
    /// therefore also needs its class registered here before it can run.
    /// </summary>
    private readonly Dictionary<Type, CreateTutorialConstructor> actionConstructors = [];

    /// <summary>
    /// Private, so that outside code goes through Instance; a second factory would have its own
    /// tables and would lack whatever was registered on the first.
    /// </summary>
    private TutorialClientFactory()
    {
    }

    /// <summary>
    /// Built once, when the type is initialized, with the subtype table already filled. The
    /// built-in subtypes are thus in place before AddConstructor can be called, so
    /// AddConstructor("load_scene", ...) changes nothing and gives no sign of it. Registrations
    /// made here are seen by everyone who uses the instance.
    /// </summary>
    public static TutorialClientFactory Instance { get; } = new();

    /// <summary>The first constructor of a subtype stays.</summary>
    public void AddConstructor(string subtype, ClientMoldConstructor constructor) => constructors.TryAdd(subtype, constructor);

    /// <summary>Says what runs the substeps of a kind.</summary>
    public void SetActionConstructor<T>(CreateTutorialConstructor constructor)
        where T : TutorialSubstepClient => actionConstructors[typeof(T)] = constructor;

    /// <summary>Null for a kind that this game does not run.</summary>
    public ITutorialAction? CreateTutorialAction(Type type, ClientTutorial tutorial, ClientTutorialMoldSubstep substep) =>
        actionConstructors.GetValueOrDefault(type)?.Invoke(tutorial, substep);

    /// <summary>
    /// Looks up the subtype alone, so the type argument has no effect on which class comes back.
    /// For example, "open_dialogue" gives a new TutorialDialogueSubstepClient whose fields are
    /// still at their defaults, while "Open_Dialogue" or a string that is not in the table gives
    /// null. A null subtype throws, since a dictionary does not accept a null key. The result is
    /// only the data object; what runs it comes from CreateTutorialAction.
    /// </summary>
    public JsonGameMold? CreateClientMold(string type, string subtype) => constructors.GetValueOrDefault(subtype)?.Invoke();
}
