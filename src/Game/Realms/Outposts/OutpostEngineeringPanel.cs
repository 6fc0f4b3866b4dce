/*
 * Lists the player's outpost places and shows details for the selected one. Events and a minute
 * timer lead to RefreshSelectedOutpost, which refills all places through ShowPlaces and then shows
 * one through ShowPlace. Depending on its state, ShowPlace brings up the standing outpost, the one
 * on its way, the vehicle offer or the missing requirements. The selection is kept as an index in
 * storedOutpostIndex, and Selected reads it. A target set from outside waits in wanted until the
 * window is enabled.
 */
using static Solvane.Game.Realms.OutpostEngineeringButtonPanel;
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>The player's outposts, and the places that are still to be had.</summary>
public sealed partial class OutpostEngineeringPanel : WindowPanel, IWorldTargetPanel
{
    /// <summary>
    /// Only the constructed label uses this here; which places are open comes from
    /// GetOutpostMaximum.
    /// </summary>
    public const int MAX_OUTPOSTS = 3;

    /// <summary>What each place needs: the level of the engineering bay, and a research.</summary>
    private static readonly (int Level, ResearchType Research)[] needs =
    [
        (7, ResearchType.operations_unlock_outpost_depot_1),
        (11, ResearchType.operations_unlock_outpost_depot_2),
        (15, ResearchType.operations_unlock_outpost_depot_3),
    ];

    [Wired] private List<OutpostEngineeringButtonPanel> outposts = null!;
    [Wired] private Label outpostsConstructedLabel = null!;
    [Wired] private UIRect activeOutpostPanel = null!;
    [Wired] private UIRect expectedOutpostPanel = null!;
    [Wired] private UIRect newOutpostPanel = null!;
    [Wired] private UIRect unlockOutpostPanel = null!;
    [Wired] private OutpostVehicleOffer vehicleOffer = null!;
    [Wired] private RequirementPanel engineeringRequirement = null!;
    [Wired] private RequirementPanel researchRequirement = null!;

    private int storedOutpostIndex;
    /// <summary>
    /// The city to select at the next enabling; used once and then cleared.
    /// </summary>
    private City? wanted;

    public OutpostEngineeringPanel()
    {
        demolishTimer = new Countdown(this);
        this.Follow(hub => hub.CityEvent, RefreshSelectedOutpost);
        this.WhenTroopsChange(RefreshSelectedOutpost);
        this.EachMinute(RefreshSelectedOutpost);
        this.Follow(hub => hub.CollectEvent, RefreshSelectedOutpost);
        // The engineering bay opens places with some levels, and brings more in with each.
        this.WhenBonusesChange(RefreshSelectedOutpost);
        this.CloseWithLast(StructureType.Engineering);
    }

    public override bool BlockInput => true;

    private OutpostEngineeringButtonPanel Selected => outposts[storedOutpostIndex];

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    void IWorldTargetPanel.SetTarget(WorldTarget target) => wanted = target.City?.city;

    /// <summary>Shows all places anew, and the first of them.</summary>
    public void Init()
    {
        ShowPlaces();
        SelectOutpost(0);
    }

    /// <summary>
    /// Unlike ShowPlace, this also moves the map, so it is meant for a deliberate choice and not
    /// for each refresh. Places without a city leave the map alone.
    /// </summary>
    public void SelectOutpost(int index)
    {
        ShowPlace(index);
        // The map behind the window shows which one it is.
        if (Selected.City is { } city && WorldMapController.Get() is { IsActive: true } map)
            map.ZoomToLocation(city);
    }

    public void SelectOutpostByCity(City city)
    {
        // The places must have been filled before, since the search looks at what they hold. If
        // the city is not among them, the selection stays and a warning is logged.
        if (FindPlace(city) is var index and >= 0)
            SelectOutpost(index);
        else
            LogUtils.LogWarning("Couldn't find city in outpost array!");
    }

    /// <summary>Shows all places as they are now. Who looks at an outpost goes on doing so, as long as it stands.</summary>
    public void RefreshSelectedOutpost()
    {
        // Read before ShowPlaces, which may put another city into the selected place.
        City? shown = Selected.City;
        ShowPlaces();
        // Outposts move up when an earlier one disappears: with A, B and C shown and C selected,
        // losing A puts C at index 1, and the selection follows it. A place without a city keeps
        // its index, so a vehicle that arrives there turns into its outpost under the player's
        // eyes. If the selected city is gone, the result is -1 and the first place is chosen.
        int place = shown == null ? storedOutpostIndex : FindPlace(shown);
        if (place >= 0)
            ShowPlace(place);
        else
            SelectOutpost(0);
    }

    protected override void HandleEnabled()
    {
        if (IsOpening)
            Init();
        else
            RefreshSelectedOutpost();
        // Comes after the refresh, so that the places are current and the wanted city overrides
        // the default selection.
        if (wanted != null)
            SelectOutpostByCity(wanted);
        // Without this, enabling the window again would jump back to the same city.
        wanted = null;
    }

    /// <summary>
    /// Compares ids and not references, so another object for the same city still matches; -1 if
    /// there is none.
    /// </summary>
    private int FindPlace(City city) => outposts.FindIndex(one => one.City?.GetUniqueId() == city.GetUniqueId());

    private void ShowPlaces()
    {
        Player? player = Player.GetCurrentPlayer();
        List<City> owned = player?.cities.FindAll(city => city.IsOutpost()) ?? [];
        // Can exceed the number of cities owned; the surplus is treated as outposts on their way.
        int taken = player == null ? 0 : SharedMarchUtils.CountOutposts(player);
        int allowed = player == null ? 0 : SharedMarchUtils.GetOutpostMaximum(player);
        for (int index = 0; index < outposts.Count; index++)
        {
            // Cities fill the places from the front. With 1 owned, 2 taken and 3 allowed, place 0
            // shows the city, place 1 is expected and place 2 is available; with only 2 allowed,
            // place 2 is unavailable. Without a player, all are unavailable.
            if (index < owned.Count)
                outposts[index].ShowCity(owned[index]);
            else
                outposts[index].ShowPlace(FindState(index));
        }

        outpostsConstructedLabel.Text = $"{GetText("outposts_constructed_text")}{owned.Count} / {MAX_OUTPOSTS}";

        OutpostState FindState(int place) =>
            place < taken ? OutpostState.expected : place < allowed ? OutpostState.available : OutpostState.unavailable;
    }

    private void ShowPlace(int index)
    {
        // Set first, because Selected below reads it.
        storedOutpostIndex = index;
        for (int other = 0; other < outposts.Count; other++)
            outposts[other].Select(other == index);
        OutpostEngineeringButtonPanel selected = Selected;
        activeOutpostPanel.Object.SetActive(selected.City != null);
        expectedOutpostPanel.Object.SetActive(selected.State == OutpostState.expected);
        newOutpostPanel.Object.SetActive(selected.State == OutpostState.available);
        unlockOutpostPanel.Object.SetActive(selected.State == OutpostState.unavailable);
        // Stops the countdown of the place shown before; ShowOutpost restarts it where needed.
        demolishTimer.Stop();
        if (selected is { City: { } city, Outpost: { } core })
            ShowOutpost(city, core);
        else if (selected.State == OutpostState.available)
            vehicleOffer.Refresh();
        else if (selected.State == OutpostState.unavailable)
            ShowNeeds(needs[index].Level, EnumUtils.GetResearchSubtype(needs[index].Research));
    }

    private void ShowNeeds(int level, string? research)
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        string engineering = StructureTypeConverter.Get(StructureType.Engineering);
        Structure? bay = home.GetHighestLevelStructureByBuildingType(engineering);
        // A bay at exactly the required level does not count while it is being upgraded, but a
        // higher one does. For level 7, a bay at 7 passes only when idle, and one at 8 passes even
        // during its upgrade.
        bool isReady = bay != null && (bay.Level > level || (bay.Level == level && !bay.IsUpgrading()));
        engineeringRequirement.SetRequirement(
            (Requirement)new RequirementMold { subtype = "structure", target_subtype = engineering, level = level }, home, isReady);
        researchRequirement.SetRequirement(
            (Requirement)new RequirementMold { subtype = "research", target_subtype = research, level = 1 }, home);
    }

    private void OnHelpClick() => UIController.Show<OutpostInformationPanel>(type: PanelType.Popup);

    private void OnWorldMapClick()
    {
        if (Player.GetCurrentHome() is { } home)
            GoTo(home);
    }

    private static void GoTo(City city)
    {
        ActivityManager.Close(true);
        MapJump.To(city);
    }
}
