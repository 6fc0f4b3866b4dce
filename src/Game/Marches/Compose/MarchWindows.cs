namespace Solvane.Game.Marches;

/// <summary>The windows on the way to a march.</summary>
[LanguageKeys]
public static class MarchWindows
{
    private const string OutpostLost = "outpost_demolished";

    extension(GlobalWindowFactory frames)
    {
        /// <summary>Where a march starts from. Its content is a <see cref="MarchStartContentPanel"/>.</summary>
        public SolvaneWindow GetMarchStartWindow() => frames.Frame(frames.Content<MarchStartContentPanel>());

        /// <summary>Which ship carries it. Its content is a <see cref="MarchDropshipContentPanel"/>.</summary>
        public SolvaneWindow GetMarchDropshipSelectionWindow() => frames.Frame(frames.Content<MarchDropshipContentPanel>());

        /// <summary>The window for the troops. Its content is a <see cref="MarchDeployContentPanel"/>.</summary>
        public SolvaneWindow GetMarchDeployWindow() => frames.Frame(frames.Content<MarchDeployContentPanel>());

        /// <summary>What an ally is sent. Its content is a <see cref="MarchTradeContentPanel"/>.</summary>
        public SolvaneWindow GetMarchTradeWindow() => frames.Frame(frames.Content<MarchTradeContentPanel>());

        /// <summary>A last look before it leaves. Its content is a <see cref="MarchConfirmContentPanel"/>.</summary>
        public SolvaneWindow GetMarchConfirmWindow() => frames.Frame(frames.Content<MarchConfirmContentPanel>());

        /// <summary>Explains the kinds of attack.</summary>
        public SolvaneWindow GetMarchTypesInfoWindow() => frames.GetSmallHelpWindow(frames.Content<MarchTypesInfoContentPanel>());
    }

    /// <summary>
    /// The home may fall while a march is put together, and the way is another one from where it stands then; from a lost outpost nobody
    /// leaves. A march that has left keeps its way, though its window is still closing.
    /// </summary>
    /// <param name="window">One of these windows, in its constructor.</param>
    /// <param name="find">The march that it shows; null for none.</param>
    /// <param name="refresh">Shows the way again, where the window does.</param>
    internal static void FollowOrigin(
        this Component window, Func<StagingMarch?> find, Action<StagingMarch>? refresh = null) => window.Follow(hub => hub.CityEvent, () =>
    {
        if (find() is not { March.Stage: MarchStage.Staging } march || march.GetOrigin() is not { } city)
            return;
        if (!CanLeaveFrom(city))
            return;
        march.SetOrigin(city);
        refresh?.Invoke(march);
    });

    /// <summary>The hangar opens over these windows too, and the dropship may be another one when the player comes back.</summary>
    /// <param name="window">One of these windows, in its constructor.</param>
    /// <param name="find">The march that it shows; null for none.</param>
    /// <param name="refresh">Shows what the dropship does for the march.</param>
    internal static void FollowDropship(
        this Component window, Func<March?> find, Action refresh) => window.Follow(hub => hub.CarrierEvent, () =>
    {
        if (find() is not { Stage: MarchStage.Staging, carriers: [var assigned] } march
            || march.owner?.GetCarrier(assigned.id) is not { } ship)
            return;
        march.carriers[0] = new AssignedCarrier(ship);
        refresh();
    });

    /// <summary>Tells the player, and closes what is open, when the city is lost.</summary>
    internal static bool CanLeaveFrom(City city)
    {
        if (Player.GetCurrentPlayer()?.HasCity(city) == true)
            return true;
        ActivityManager.Close(false);
        Notices.Error(MarchSender.InvalidMarch, LanguageContext.GetText(OutpostLost) + ".");
        return false;
    }

    /// <summary>Dropships wait for the player's own rally, and are free again should it fail.</summary>
    internal static void WhenOwnRallyChanges(this Component window, Action refresh) => window.Follow(
        () => CorePlayerEvents.Get()?.RallyEvent, refresh,
        static args => Player.IsCurrentPlayer(args.rally?.GetOwnerUid() ?? 0));

    /// <summary>Whoever leads the rally may call it off or let it leave while an ally chooses who joins it.</summary>
    /// <param name="window">One of these windows, in its constructor.</param>
    /// <param name="find">The march that it shows; null for none.</param>
    /// <param name="refresh">Others have joined meanwhile, and there is less room.</param>
    internal static void FollowRally(
        this Component window, Func<StagingMarch?> find, Action? refresh = null) => window.Follow(hub => hub.RallyEvent, () =>
    {
        if (find() is not { March: null or { Stage: MarchStage.Staging } } march || march.GetTargetRally() is not { } rally)
            return;
        // The server's list brings records of its own.
        rally = Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.GetBriefingRally(rally.GetOwnerUid()) ?? rally;
        march.SetRally(rally);
        if (rally.GetState() == Rally.RallyState.Briefing && rally.IsInProgress())
        {
            refresh?.Invoke();
            return;
        }

        ActivityManager.Close(false);
        Notices.Error(Error.NoRallyInProgress);
    });
}
