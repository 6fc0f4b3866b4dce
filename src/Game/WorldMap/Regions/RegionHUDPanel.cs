/*
 * Keeps a HUD panel in step with the realm being viewed. EnterView leads to ShowIn, which picks
 * between the named form on the world map, the locked form for a closed region in the region view,
 * and hiding. The realm is read afresh from RealmCache at each update; if it isn't there yet, the
 * panel listens to that cache entry and fills itself when the entry reports. A repeating call
 * keeps the countdown of a closing region current while the panel is enabled. A subclass can
 * extend the two virtual update methods, which are called from here.
 */
using System.Globalization;

namespace Solvane.Game.WorldMap;

/// <summary>Names the region that is looked at, leads to all of them, and warns when the region is about to close.</summary>
[LanguageKeys]
public class RegionHUDPanel : Component, IHudElement
{
    private const string RelocateTimerString = "region_merge_hud_to_relocate";
    private const string RelocateNowTimerString = "region_merge_hud_relocate_now";
    private const string NoName = "-";
    private const float RefreshInterval = 60;
    private const int MinimumHours = 2;
    private const int DaysOfWeek = 7;

    /// <summary>What the button of a closing region takes from the texts.</summary>
    private const float MergeInfoWidth = 48;

    /// <summary>From here on weeks have two digits.</summary>
    private const int ManyDays = 70;

    [Wired] protected Label regionName = null!;
    [Wired] private UIRect regionIcon = null!;
    [Wired] private Graphic? iconGlow;
    [Wired] private Label? relocationTimer;
    [Wired] private Button regionMergeInfoButton = null!;
    [Wired] private ColumnLayout panelLayoutGroup = null!;
    [Wired] private UIRect? spinner;
    [Wired] private UIRect lockedIcon = null!;
    [Wired] private UIRect regionStatus = null!;

    private RealmCache? awaited;

    public RegionHUDPanel() => this.WhenLanguageChanges(UpdateRegionMergeInfo);

    protected static Realm? CurrentRealm => CurrentCache?.Realm;

    /// <summary>
    /// Null without a scene or map controller, and also when the viewed id is 0 or below, so
    /// callers treat all of these as "no realm".
    /// </summary>
    private static RealmCache? CurrentCache => GameScene.Get()?.worldMapController?.GetViewingRealm() is { } uid and > 0
        ? RealmCache.Get(uid)
        : null;

    /// <summary>"3 days to move"</summary>
    public static string UpdateRelocationTimerText(long shutdownTime)
    {
        // Both times are in seconds. Whole units are cut off, not rounded: 13 days and 23 hours
        // give 1 week, 3 days and 5 hours give "03" days, 5 hours give "05" hours. Under 2 hours,
        // or once the time has passed, no arm matches and the "relocate now" text is used.
        TimeSpan left = TimeSpan.FromSeconds(shutdownTime - TimerManager.GetServerTimeSeconds());
        string? time = left switch
        {
            { Days: >= DaysOfWeek } =>
                (left.Days / DaysOfWeek).ToString(left.Days < ManyDays ? "D1" : "D2", CultureInfo.InvariantCulture) + Text("short_week"),
            { Days: > 0 } => $"{left.Days:D2}{Text("days_short")}",
            { Hours: >= MinimumHours } => $"{left.Hours:D2}{Text("hours_short")}",
            _ => null,
        };
        return time == null
            ? TextUtils.ColorTag(Text(RelocateNowTimerString), TextUtils.orangeHex)
            : LanguageContext.GetText(RelocateTimerString, TextUtils.ColorTag(time, TextUtils.orangeHex));

        static string Text(string key) => LanguageContext.GetText(key);
    }

    void IHudElement.EnterView(HudState state) => ShowIn(state);

    /// <summary>Hides the panel while something is selected; afterwards it comes back if the view has it.</summary>
    public void MakeRoom(bool isNeeded)
    {
        if (isNeeded)
            HudPlace.Show(Object, false);
        else
            ShowIn(HudStateManager.GetHudState());
    }

    private void ShowIn(HudState state)
    {
        // A realm that isn't known yet counts as not closed, so in the region view the panel then
        // stays hidden.
        bool isClosed = state == HudState.RegionView && CurrentRealm is { } realm && RegionUtils.IsClosedRegion(realm);
        HudPlace.Show(Object, state == HudState.WorldMap || isClosed);
        if (state == HudState.WorldMap)
            ShowRealmInfo();
        else if (isClosed)
            ShowLocked();
    }

    public void ShowRealmInfo()
    {
        Show(isLocked: false);
        // The name shows as "-" until the cache entry has its realm; only then is a listener
        // needed.
        if (!UpdateRealmName())
            AddRealmInfoListener();
        UpdateRegionMergeInfo();
    }

    public void ShowLocked()
    {
        Show(isLocked: true);
        UpdateRegionMergeInfo();
    }

    /// <summary>Whether there is a name to show yet.</summary>
    public virtual bool UpdateRealmName()
    {
        regionName.Text = CurrentRealm is { } realm ? Label.Escape(realm.Name) : NoName;
        return CurrentRealm != null;
    }

    public virtual void UpdateRegionMergeInfo()
    {
        if (relocationTimer == null)
            return;
        // Null both for an unknown realm and for one that isn't shutting down; either way the
        // timer, glow and button are hidden and the texts get the full width.
        Realm? closing = CurrentRealm is { Shutdown: true } realm ? realm : null;
        relocationTimer.Object.SetActive(closing != null);
        iconGlow?.Object.SetActive(closing != null);
        regionMergeInfoButton.Object.SetActive(closing != null);
        panelLayoutGroup.Padding = new Vector4(0, 0, closing != null ? MergeInfoWidth : 0, 0);
        if (closing != null)
            relocationTimer.Text = UpdateRelocationTimerText(closing.ShutdownTime);
    }

    /// <summary>
    /// The first repeat comes only after 60 seconds; until then the text is the one written when
    /// the panel was shown. The method's name is the key by which HandleDisabled cancels it.
    /// </summary>
    protected override void HandleEnabled() =>
        Repeat(nameof(UpdateRegionMergeInfo), RefreshInterval, RefreshInterval, UpdateRegionMergeInfo);

    protected override void HandleDisabled() => Cancel(nameof(UpdateRegionMergeInfo));

    private void Show(bool isLocked)
    {
        regionName.Object.SetActive(!isLocked);
        regionIcon.Object.SetActive(!isLocked);
        lockedIcon.Object.SetActive(isLocked);
        regionStatus.Object.SetActive(isLocked);
    }

    private void AddRealmInfoListener()
    {
        // Already waiting for this entry means already subscribed; going on would add the handler
        // a second time.
        if (CurrentCache is not { } cache || cache == awaited)
            return;
        spinner?.Object.SetActive(true);
        // The view has moved to another realm, so the former entry must no longer update the
        // panel. Only one entry is awaited at a time.
        awaited?.RealmUpdateEvent.Remove(OnRealmInfoRetrieved);
        awaited = cache;
        cache.RealmUpdateEvent.Add(OnRealmInfoRetrieved);
    }

    private void OnRealmInfoRetrieved(object? sender, EventArgs? args)
    {
        // Unsubscribed before the check for a destroyed panel, so that the cache entry doesn't
        // keep calling a panel that is gone. Clearing the field lets the same entry be awaited
        // again.
        awaited?.RealmUpdateEvent.Remove(OnRealmInfoRetrieved);
        awaited = null;
        if (this.IsGone())
            return;
        spinner?.Object.SetActive(false);
        UpdateRealmName();
        UpdateRegionMergeInfo();
    }

    private void OnClick() => HudStateManager.Get()?.ShowRegionMap();

    private void OnListClick() => UIController.Window<TempRegionPanel>()?.OnRegionButtonClick();

    private void OnRegionMergeInfoClick() => RegionTransferInfoPanel.Open(CurrentRealm);
}
