/*
 * Lists the alliances in the fight for the capital, with the leading one set apart from the rest.
 * Init draws everything from a capital and the marches there, and remembers the grid data and the
 * state it drew. Events and map changes lead to Refresh, which looks the capital up anew and
 * either runs Init again or, when the state is no longer the remembered one, closes the window and
 * opens the one for the new state. Init therefore has to run before Refresh can do anything.
 */
namespace Solvane.Game.Realms;

/// <summary>
/// Which alliances fight for the capital. When the fight is won, the window of the new state takes the place of this one.
/// </summary>
public sealed class WonderContendersPanel : Component
{
    [Wired] private ScrollElementWonderContender scrollElement = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private SceneObject emptyNote = null!;
    [Wired] private WonderLeadContenderComponent leadContender = null!;
    [Wired] private Label goalText = null!;
    [Wired] private Button secureButton = null!;

    private readonly RowList<ScrollElementWonderContender, WonderContender> rows = new();
    private RealmGridData? cachedGridData;
    private CapitalCityStatusType shownState;

    public WonderContendersPanel()
    {
        this.Listen(hub => hub.SecurableEvent, (_, args) => OnSecurableEvent(args));
        this.Listen(hub => hub.MarchEvent, (_, args) =>
        {
            if (args.march.Intent == MarchIntent.Secure)
                Refresh();
        });
        this.WhenMapChanges(Refresh);
    }

    public void Init(Location mothership, RealmGridData? gridData)
    {
        // Without grid data Refresh and OnSecureClick both do nothing, so the panel stays as Init
        // drew it.
        cachedGridData = gridData;
        if (!mothership.IsCapitalLandmark())
        {
            LogUtils.LogError($"Location is not mothership [subtype={mothership.subtype}, x={mothership.X}, y={mothership.Y}]");
            return;
        }

        shownState = AllianceUtils.GetMothershipState(mothership);
        List<RealmMarch> marches = gridData == null
            ? AllianceUtils.GetMotherShipContestingMarches(mothership)
            : AllianceUtils.GetMotherShipContestingMarches(mothership, gridData);
        List<WonderContender> contenders = WonderContender.Of(mothership, marches);
        AllianceControl? lead = mothership.allianceControl.At(0);
        if (lead == null)
        {
            leadContender.EmptyInit();
        }
        else
        {
            // Marches of players without an alliance are not among the contenders but do count in
            // marches.Count, so they go to the other side: of 10 marches, 4 of them by the lead, 6
            // are passed as enemy.
            int friendly = contenders.Find(contender => contender.AllianceUid == lead.Alliance)?.NumDropships ?? 0;
            leadContender.Init(lead, friendly, marches.Count - friendly);
        }

        // The holder loses it to the first player who has more.
        long goal = shownState == CapitalCityStatusType.Contested || lead == null ? mothership.PointsRequired : lead.Points + 1;
        goalText.Text = $"{SiloTexts.GetGoal(mothership, goal)}\n{WonderUtils.DescribeBonus()}";
        secureButton.Object.SetActive(gridData != null && WorldActionRules.IsAtHome(gridData.realmUid));
        rows.EmptyNote = emptyNote;
        // The lead is already shown by leadContender; with no lead the comparison is with null,
        // which leaves nobody out.
        rows.Fill(scrollView, scrollElement, contenders.Where(one => one.AllianceUid != lead?.Alliance), (row, one) => row.Init(one));
    }

    /// <summary>Shows the fight as it is now, or the window of what has become of it.</summary>
    public void Refresh()
    {
        if (cachedGridData is not { } grid || SecurableController.Get(grid.realmUid)?.GetCapitalLandmark() is not { } mothership)
            return;
        RealmGridData? known = RealmCache.Get(grid.realmUid)?.GetGridDataFromTile(mothership.X, mothership.Y);
        if (AllianceUtils.GetMothershipState(mothership) == shownState)
        {
            // Grid data from the cache is preferred; the last one shown serves while the cache has
            // none for the square.
            Init(mothership, known ?? grid);
            return;
        }

        // No other window could open in its place. The square of the map is asked for again.
        if (known == null)
            return;

        // The player may be reading a box over this window.
        if (Object.GetInParents<WindowPanel>() is { } window && !ActivityManager.IsCurrentPanelActive(window))
        {
            // Refresh may be called by several events during the wait; cancelling first leaves a
            // single retry pending.
            Cancel(nameof(Refresh));
            Schedule(nameof(Refresh), 1, Refresh);
            return;
        }

        ActivityManager.Close(false);
        WonderUtils.ShowMothershipPanel(grid.realmUid);
    }

    /// <summary>
    /// A retry must not outlive the panel's time on screen, since it would close a window and open
    /// another.
    /// </summary>
    protected override void HandleDisabled() => Cancel(nameof(Refresh));

    private void OnSecureClick()
    {
        if (cachedGridData is { } grid && SecurableController.Get(grid.realmUid)?.GetCapitalLandmark() is { } mothership)
        {
            var middle = new RealmVector(mothership.X, mothership.Y);
            WorldActions.Run(WorldActionType.Secure, new WorldTarget(grid.realmUid, middle, March: null));
        }
    }

    private void OnSecurableEvent(SecurableEventArgs args)
    {
        if (args.eventType is SecurableEventType.CapitalCityStateChanged or SecurableEventType.AllianceControlUpdated
            or SecurableEventType.SecurablesReceived)
            Refresh();
    }
}
