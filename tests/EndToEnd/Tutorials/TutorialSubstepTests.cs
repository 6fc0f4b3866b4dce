/*
 * Plays tutorial substeps in a running game and checks of each that its action completes, that it
 * took the expected number of taps and that its effect can be seen. The area name picks a list of
 * deeds, and a fresh sample player is started for it. Play then takes the deeds in order on that
 * one game, so the panels, selections and timers that one leaves are what the next rests on.
 * Moving or removing a deed can break those after it, and one failure can bring on others.
 * Failures are gathered and told together at the end.
 */
using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Every kind of substep that tutorials can be made of, read from its JSON and played in the running game: what the guide does herself,
/// what she has the player tap, and what she waits for. Each one begins where the one before has led.
/// </summary>
public sealed class TutorialSubstepTests
{
    /// <summary>
    /// Bounds both loops in Play: up to 60 looks of game.Run(0.6f), 36 in all, for a substep to
    /// complete, and up to 60 of game.Run(0.1f), 6 in all, for its effect to appear.
    /// </summary>
    private const int MostLooks = 60;
    /// <summary>
    /// Selected, started and then hurried on by several deeds in OfWork, so it has to be a node
    /// that Category holds and that the sample player can begin at level 1.
    /// </summary>
    private const string Wanted = "offensivetrooptraining";

    /// <summary>
    /// Looked up at each use, not kept, because every area starts a game of its own and a stored
    /// player would belong to an earlier one.
    /// </summary>
    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    /// <summary>Kind, its keys, how many taps it asks for, and what has come about then.</summary>
    private static Deed[] InTheCity =>
    [
        new("move_camera_to_structure", "'target':'airstrip','instant':true", 0, game => Sees("airstrip")),
        new("move_camera_to_structure", "'target':'researchlab'", 0, game => Sees("researchlab"))
        {
            // The builders need time for what follows, and one refinery is enough.
            Before = game => game.Prepare(player =>
                player.GetHome()!.structures.RemoveAll(one => one.IsUpgrading() || one is { subtype: "alloyrefinery", Level: 1 })),
        },
        new("await_structure_clicked", "'target':'researchlab'", 0, game =>
            Selected == "researchlab") { Meanwhile = game => game.Click("Interior2") },
        new("show_structure_popup", "'target_structure':'barracks'", 0, game => Selected == "barracks"),
        new("select_structure", "'target':'researchlab'", 1, game => Selected == "researchlab"),
        new("select_structure", "'target':'airstrip','invoke_canvas_button':true", 0, game => Selected == "airstrip"),
        new("press_structure_status_button", "'structure':'globalnetwork','button':'Information'", 2, game =>
            game.IsShown(nameof(BuildingInfoPanel))),
        new("close_active_window", "'instant':true", 0, game => !ActivityManager.HasActivity()),
        new("press_action_panel_button", "'action':'Trade'", 1, game => game.IsShown(nameof(TradePanel))),
        new("close_active_window", "'instant_animate':true", 0, game => !ActivityManager.HasActivity()),
        new("press_action_panel_button", "'action':'Upgrade','invoke_button':true", 0, game => game.IsShown(nameof(BaseConfirmPanel))),
        new("press_upgrade_structure", "'level':5", 1, game => FindStructure("globalnetwork").IsUpgrading()),
        new("press_instant_finish_button", "'target_subtype':'globalnetwork','upgrade_type':'structure','level':5", 2, game =>
            game.IsShown(nameof(SpeedUpPanel))),
        new("await_panel_end", "", 0, game => !ActivityManager.HasActivity()) { Meanwhile = _ => ActivityManager.Close(false) },
        new("await_structure_upgrade", "'target':'globalnetwork','target_level':5", 0, game => FindStructure("globalnetwork").Level == 5)
        {
            Meanwhile = game => game.Until(() => FindStructure("globalnetwork").Level == 5, frame: 5),
        },
        new("upgrade_structure", "'structure':'shelter','level':7,'instant':true", 3, game => FindStructure("shelter").Level == 7),
        new("await_structure_demolish", "'target':'alloyrefinery'", 0, game => FindStructure("alloyrefinery") == null)
        {
            Meanwhile = game =>
                game.Do(new DemolishStructureTask(Home, FindStructure("alloyrefinery"))),
        },
        new("open_build_panel", "'structure':'oilrig'", 0, game => game.IsShown(nameof(BuildStructurePanel))),
        new("select_build_structure", "'structure':'oilrig','x':1,'y':0", 1, game => game.IsShown(nameof(BaseConfirmPanel))),
        new("intro_explosion_event", "", 0, game =>
            CityAttackController.GetCityAttackController()!.AttackActive) { Before = _ => ActivityManager.Close(false) },
        new("play_tutorial_animation", "'animation_name':'HqUpgradeEffect'", 0, game => game.IsShown("HqUpgradeEffect")),
        new("load_scene", "'scene':'WorldMap'", 0, game => HudStateManager.GetHudState() == HudState.WorldMap),
        new("load_scene", "'scene':'PlayerBase'", 0, game => HudStateManager.GetHudState() == HudState.PlayerBase),
    ];

    /// <summary>
    /// Research comes first, then training, then carriers. The two deeds for the ongoing research
    /// button need the research still running: after the first, help from the alliance can no
    /// longer be asked for, and after the second, which has 'instant', the speed up panel is open.
    /// A research that finished sooner would leave GetCurrentResearch with nothing to give them.
    /// </summary>
    private static Deed[] OfWork =>
    [
        new("open_research_panel", "", 0, game => game.IsShown(nameof(ResearchOverviewPanel))),
        new("select_research_category_button", $"'category':'{Category}'", 1, game => game.IsShown(nameof(ResearchPanel))),
        new("select_research_node", $"'category':'{Category}','research_subtype':'{Wanted}'", 1, game =>
            UIController.Window<ResearchPanel>()!.IsSelected(Wanted)),
        new("press_upgrade_research", "'level':1", 2, game => ResearchUtils.GetState(Wanted) == ResearchState.Learning),
        new("press_ongoing_research_button_component", $"'research_subtype':'{Wanted}','research_level':1", 1,
            game => !ResearchUtils.GetCurrentResearch()!.GetTimer()!.IsAllianceHelpAllowed()),
        new("press_ongoing_research_button_component", $"'research_subtype':'{Wanted}','research_level':1,'instant':true", 1, game =>
            game.IsShown(nameof(SpeedUpPanel))),
        new("select_unit_button", "'unit':'tier_1_light_infantry'", 1, game => game.IsShown(nameof(TroopBuildingPanel)))
        {
            // The deed before leaves the speed up panel open, and the unit button belongs to
            // training, so that panel is closed and the training slots of the highest barracks are
            // opened instead.
            Before = game =>
            {
                ActivityManager.Close(false);
                SlotSelectionPanel.OpenFromHighest(SlotButtonType.Train, StructureType.Barracks);
            },
        },
        new("press_produce_unit_button", "'instant':false", 1, game => Home.GetProductionQueue("infantry")?.IsEmpty() == false),
        new("open_carrier_details_panel", "'carrier':'cargo','detail_state':'infoButton'", 0, game =>
            game.IsShown(nameof(ExtendedInfoPanel))),
        new("close_active_window", "", 0, game => game.IsShown(nameof(HangerBayPanel))),
        new("select_owned_carrier", "'target_carrier_subtype':'speed'", 1, game => game.Text("dropshipClass").Contains("Fast")),
        new("press_view_carrier_level_up", "", 1, game => game.IsShown(nameof(HangarBayUpgradeDropshipPanel))),
        new("select_carrier_level_up", "'carrier_subtype':'speed','message':{'dialogue':{'tag':'~tutorial_message_31_items_3'}}", 1, game =>
            !Player.marchCarriers.Exists(one => one is { subtype: "speed", Level: 1 })),
    ];

    /// <summary>
    /// One helmet runs through the first half: it is chosen in the workshop, crafted, and then
    /// upgraded until the inventory holds it at level 1. 'open_workshop_panel' comes twice because
    /// its key changes the outcome: without 'selected_item' the helmet tab is expected, with it the
    /// craft button.
    /// </summary>
    private static Deed[] OfHeroes =>
    [
        new("open_workshop_panel", "", 0, game => game.IsShown("helmetTab")),
        new("press_workshop_view_equipment", "", 1, game => game.Text("headerText").Length > 0) { Before = _ =>
            UIController.Window<HeroArmoryPanelController>()!.Back() },
        new("open_workshop_panel", "'selected_item':'gear_recruit_helmet'", 0, game => game.IsShown("craftButton")),
        new("press_workshop_craft_button", "", 1, game => game.IsShown("NotificationBoxButton")),
        new("open_item_upgrade_panel", "'state':'upgrade','item_subtype':'gear_recruit_helmet'", 0, game =>
            game.IsShown("upgradeButton")) { Before = _ => ActivityManager.Close(false) },
        new("press_item_upgrade_button", "", 1, game =>
            Player.Inventory.GetItems().Any(one => one is { subtype: "gear_recruit_helmet", Level: 1 })),
        new("select_gear_slot", "'gear_slot':'hero_slot2'", 1, game => game.IsShown(nameof(EquipToHeroPanel))) { Before = _ =>
            ActivityManager.NewActivity(UIController.Window<HeroPanel>()!, false) },
        new("open_gear_equip_panel", "'gear_slot':'hero_slot1'", 0, game => game.IsShown(nameof(EquipToHeroPanel))),
        new("select_equip_item", "'item':'gear_ranger_helmet'", 1, game => game.Text("EquipToHeroPanel/gearName").Contains("Ranger")),
    ];

    /// <summary>
    /// In 'branching_step' the first two branches ask for an item called 'no_such_item' and for a
    /// prerequisite called 'full_moon', and both would set off the explosion. The third asks for
    /// nothing, so it is the one to be played: it closes the help panel that Before has opened and
    /// has the mission button tapped, which makes the one tap. Deeds whose effect is just true are
    /// judged by their completion and taps alone.
    /// </summary>
    private static Deed[] OfTheHud =>
    [
        new("open_dialogue",
            "'character':'nadia','character_type':'hero_avatar_male_2','position':'top','style':'notice','darken_background':true,'message':{'dialogue':{'tag':'~tutorial_message_31_items_1'}}", 1,
            game => !ActivityManager.HasActivity())
        {
            // Fills the second daily trial well ahead of its use: 'claim_daily_objective', further
            // down this list, needs a trial that is complete and can be claimed.
            Before = game => game.Prepare(player => player.GetDailyTrials()[1].Progress = player.GetDailyTrials()[1].MaxProgress),
        },
        new("select_hud_button", "'button':'InventoryPanel'", 1, game => game.IsShown(nameof(InventoryPanel))),
        new("press_window_button", "'button':'shopButton'", 1, game => game.IsShown(nameof(ItemsPanel))),
        new("show_tooltip", "'tooltip_target':'speedUpsButton','position_tooltip':true,'message':{'dialogue':{'defaultText':'Look here.'}}",
            1, game => true),
        new("branching_step", """
            'branches':[
                {'prerequisites':[{'subtype':'holds_item','parameters':[{'key':'subject','value':'no_such_item'}]}],'substeps':[{'subtype':'intro_explosion_event'}]},
                {'prerequisites':[{'subtype':'full_moon'}],'substeps':[{'subtype':'intro_explosion_event'}]},
                {'substeps':[{'subtype':'close_active_window'},{'subtype':'select_hud_button','button':'MissionPanel'}]}]
            """, 1, game => game.IsShown(nameof(MissionPanel))) { Before = _ => ActivityManager.NewActivity(UIController.Window<HelpPanel>()!, false) },
        new("claim_chapter_reward", "'objective':'objective_headquarters'", 1, game =>
            Player.GetObjective("objective_headquarters")!.Level == 1),
        new("claim_chapter_missions", "'objective':'objective_headquarters'", 1, game =>
            Player.GetObjective("objective_headquarters")!.Level > 1),
        new("select_objectives_tab", "'tab':'Routine'", 1, game => game.IsShown("trialPage")),
        new("claim_daily_objective", "", 1, game => Player.GetDailyTrials()!.Exists(one => one.Claimed)),
        new("set_notification_tab", "'tab':'Hostile'", 0, game => game.IsShown(nameof(NotificationsPanel))),
        new("open_daily_rewards_panel", "'tab':'DailyRewardGuidePanel'", 0, game => game.IsShown(nameof(DailyRewardGuidePanel))),
        new("daily_rewards_tooltip", "'tooltip_target':'largeRewardIcon','show_indicator':true", 1, game => true),
        new("press_reward_panel_claim", "", 1, game => game.IsShown(nameof(DailyRewardPanel))),
        new("press_reward_panel_claim", "", 1, game => !Player.CanOpenDailyRewardPanel()),
        new("open_player_panel", "", 0, game => game.IsShown(nameof(PlayerProfileCompact))),
        new("select_player_panel_tab", "'tab':'Profile'", 1, game => game.IsShown(nameof(PlayerProfileExpanded))),
        new("press_player_rename", "", 1, game => game.IsShown(nameof(PlayerRenamePanel)))
        {
            // The deed before ends in the player panel, while the rename button is pressed from
            // the account tab of the settings. The window has to be opened first, as the tab is
            // chosen on it.
            Before = _ =>
            {
                SettingsPanel settings = UIController.Window<SettingsPanel>()!;
                ActivityManager.NewActivity(settings, false);
                settings.OnTabClick(SettingsPanel.SettingsTab.Account);
            },
        },
        new("open_alliance_panel", "", 0, game =>
            game.IsShown(nameof(AllianceInformationPanel))) { Before = _ => ActivityManager.Close(false) },
    ];

    /// <summary>
    /// The march is built up over several deeds: a tile is selected, the march panel opened, the
    /// load cleared and filled again, applied and sent. Exactly one march must exist then, so the
    /// sample player may have none on the way at the start. Later deeds read marches[0] and wait
    /// until it is interacting.
    /// </summary>
    private static Deed[] InTheWorld =>
    [
        new("place_player_on_map", "", 0, game => !RealmUIStateController.CanPlace()) { Before = _ => ActivityManager.Close(false) },
        new("scroll_to_world_location", "", 0, game => HudStateManager.GetHudState() == HudState.WorldMap),
        new("select_world_location", "", 1, game => Tile != null),
        new("open_units_march_panel", "'march_intent':'Gather'", 0, game => game.IsShown(nameof(MarchDropshipContentPanel))) 
        {
            // The keys of this substep name an intent but no tile, so the goal of the march is
            // selected here beforehand. Field is a resource tile, as gathering needs one.
            Before = _ => WorldSelectionController.GetSelectionController()!.selection.SelectTile(
                new RealmVector(Field.X, Field.Y), null, force: true),
        },
        new("press_march_customise_button", "", 1, game => game.IsShown(nameof(MarchDeployContentPanel))),
        new("press_window_button", "'button':'clearButton'", 1, game => true),
        new("press_window_button", "'button':'fillButton'", 1, game => true),
        new("select_march_customise_apply", "", 1, game => game.IsShown(nameof(MarchConfirmContentPanel))),
        new("select_deploy_march", "", 1, game => Player.marches.Count == 1),
        new("await_march_interact", "", 0, game => Player.marches[0].Stage == MarchStage.Interacting) { Meanwhile = game =>
            game.Until(() => Player.marches[0].Stage == MarchStage.Interacting, frame: 1) },
        new("show_popup_on_base", "", 0, game => Tile is { } tile && tile.x == Home.X && tile.y == Home.Y),
        new("press_action_panel_button", "'panel_state':'WorldMap','action':'Rename'", 1, game => game.IsShown(nameof(PlayerRenamePanel))),
        new("press_search_world", "", 1, game => game.IsShown(nameof(BookmarkPanel))) { Before = _ => ActivityManager.Close(false) },
        new("open_world_search_panel", "", 0, game => game.IsShown(nameof(BookmarkPanel))) { Before = _ => ActivityManager.Close(false) },
        new("select_search_result", "", 1, game => !ActivityManager.HasActivity()) { Before = game => game.Click("updateListButton") },
        new("scroll_to_private_location", "'location_subtype':'farm'", 0, game => true)
        {
            Before = _ => Player.privateLocations =
                [(PrivateLocation)new PrivateLocationMold { target_subtype = "farm_1", x = Home.X + 9, y = Home.Y }],
        },
        new("scroll_to_alliance_location", "", 0, game => Sees(Field))
        {
            Before = _ =>
                Field.allianceControl.Add((AllianceControl)new AllianceControlMold { alliance = Player.GetAllianceUid(), points = 1 }),
        },
    ];

    /// <summary>
    /// Taken from the game's own conversion, so the JSON of the deeds keeps to the name that the
    /// game uses for this category.
    /// </summary>
    private static string Category => EnumUtils.GetResearchCategorySubtype(ResearchCategoryType.Offensive);

    /// <summary>
    /// Null unless the slot bar is really on show, stands for a slot, and a structure is on that
    /// slot. A bar that was hidden but still remembers its last slot therefore does not count as a
    /// selection.
    /// </summary>
    private static string? Selected => UIController.Part<SlotSelectionPanel>() is { Object.ActiveInHierarchy: true } bar
        && bar.GetSlotIdentifier() is { } plot
        ? Home.GetStructureBySlot(plot)?.subtype : null;

    /// <summary>
    /// Null as long as there is no selection controller, so an effect can ask for it before the
    /// world is there without failing.
    /// </summary>
    private static RealmVector? Tile => WorldSelectionController.GetSelectionController()?.selection.GetSelection();

    /// <summary>
    /// Each name must have its arm in the switch below. An unknown one would fall to the last arm,
    /// as 'world' does, and play the deeds of the world again under a wrong name.
    /// </summary>
    public static TheoryData<string> Areas => ["city", "work", "heroes", "hud", "world"];

    [Theory]
    [MemberData(nameof(Areas))]
    public async Task Each_kind_does_what_it_says(string area)
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        // The deeds of the city look at structures and slots from the first one on, so the city
        // has to be entered before any is played.
        game.EnterCity();
        Deed[] deeds = area switch
        {
            "city" => InTheCity,
            "work" => OfWork,
            "heroes" => OfHeroes,
            "hud" => OfTheHud,
            _ => InTheWorld,
        };

        // Select is lazy and the spread draws from it one by one, so the deeds are played strictly
        // in order. Play gives null for success, and OfType drops the nulls, which leaves the
        // messages of failures only.
        string[] problems = [.. deeds.Select(deed => Play(game, deed)).OfType<string>()];
        Assert.True(problems.Length == 0, string.Join('\n', problems));
        // Fails the area even if each deed had its effect, when the game has logged an error on
        // the way. It comes after the list of problems, since that tells more about the cause.
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Can be null despite the mark at its end: the deed that waits for a demolition counts on null
    /// once no refinery is left. As the highest of its type is given, a second refinery would be
    /// found in place of the demolished one, which is why those of level 1 are removed beforehand.
    /// </summary>
    private static Structure FindStructure(string subtype) =>
        Home.GetHighestLevelStructureByBuildingType(StructureTypeConverter.Get(subtype))!;

    private static bool Sees(string structure) =>
        IsInView(SlotController.GetSlotController()!.Get(FindStructure(structure))!.Transform.Position);

    /// <summary>
    /// Viewport places run from 0 to 1 across the screen, so a margin of a tenth is left out on
    /// each side. On a screen 1920 wide, x has to lie between 192 and 1728; a target that just
    /// peeps in at the edge does not count as seen.
    /// </summary>
    private static bool IsInView(Vector3 place) => Camera.Main!.WorldToViewport(place) is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f };

    /// <summary>
    /// The first resource tile in the grid that the home city lies in. The march and the alliance
    /// location both use it, and First throws if the grid has none.
    /// </summary>
    private static Location Field => RealmController.Get()!.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: true)
        .GetGridDataFromTile(Home.X, Home.Y)!
        .GetLocations()!.First(place => place.IsResourceTile());

    private static bool Sees(Location place) => WorldMapController.Get()!.GetPosition(place.X, place.Y, 0) is var tile && IsInView(tile);

    /// <summary>Null if all has happened as it should.</summary>
    private static string? Play(RunningGame game, Deed deed)
    {
        // Runs before the substep is read and set, and the game goes on a little afterwards, so
        // that windows opened here are in place when the action looks for its target.
        deed.Before?.Invoke(game);
        game.Run(0.5f);
        var step = new TutorialStepClient();
        // Keys are written with single quotes to stay readable in C#. For 'open_workshop_panel'
        // without keys the text is [{'subtype':'open_workshop_panel',}]; the comma before the
        // brace is dropped, then the quotes are doubled. Both replacements go over the whole text,
        // so no value in a deed may hold an apostrophe.
        step.ParseKey(MoldManager.GetClient(), "substeps",
            JsonData.Parse($"[{{'subtype':'{deed.Kind}',{deed.Keys}}}]".Replace(",}", "}").Replace('\'', '"')));
        // Exactly one substep must come out of the JSON, and an action must be made from it. A
        // kind that the game does not know ends here, before anything is played.
        if (step.substeps is not [{ } document]
            || new ClientTutorialMoldSubstep(document).CreateTutorialAction(new ClientTutorial("test")) is not { } action)
            return $"{deed.Kind} was not read.";
        (bool hasEnded, int taps) = (false, 0);
        // Subscribed before Set, or an action that completes within Set would be missed. A
        // completion marked as skipped does not count as an end.
        action.CompleteEvent += (_, _, _, skip, _) => hasEnded = !skip;
        action.Set();
        game.Run(0.3f);
        // Comes after Set, because the awaited event has to happen while the action is already
        // listening: a click on the laboratory before that would go unnoticed.
        deed.Meanwhile?.Invoke(game);
        // Taps whatever the guide offers until the action completes. A substep that hangs with its
        // button in sight is tapped at each look, so its message shows a high count.
        for (int looks = 0; looks < MostLooks && !hasEnded; looks++)
        {
            // The mask over the target goes before the button that continues a dialogue. If
            // neither is shown there is no tap and only time passes, as for deeds with 0 taps.
            if ((game.IsShown("tutorialMaskButton")
                ? "tutorialMaskButton"
                : game.IsShown("continueButton") ? "continueButton"
                : null) is { } tap)
            {
                taps++;
                game.Click(tap);
            }

            // Sooner it would be half of a double click.
            game.Run(0.6f);
            game.Settle();
        }

        // The guide lets go before the effect is looked for, so the effect has to last without
        // her. It may also come later than the completion, hence the second wait.
        action.Unset();
        for (int looks = 0; looks < MostLooks && !deed.Effect(game); looks++)
        {
            game.Run(0.1f);
            game.Settle();
        }

        // All three must hold, and a tap too many fails as surely as one too few. The message
        // gives the taps that were made; the expected number stands in the deed.
        return hasEnded && taps == deed.Taps && deed.Effect(game) ? null
            : $"{deed.Kind} {deed.Keys}: {(hasEnded ? "ended" : "goes on")} after {taps} taps, {(deed.Effect(game) ? "with" : "without")} effect; "
                + $"{ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel()} is open.";
    }

    /// <summary>
    /// Effect is asked again and again while Play waits, and once more for the result, so it may
    /// only look and must change nothing.
    /// </summary>
    private sealed record Deed(string Kind, string Keys, int Taps, Func<RunningGame, bool> Effect)
    {
        /// <summary>Leads to where the substep belongs.</summary>
        public Action<RunningGame>? Before { get; init; }

        /// <summary>What the guide waits for.</summary>
        public Action<RunningGame>? Meanwhile { get; init; }
    }
}
