using System.Globalization;
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The rallies of the alliance: those that gather, and those that have left.</summary>
[LanguageKeys]
public sealed class RalliesOverviewPanel : WindowPanel
{
    private const string Title = "rallies_title";
    private const string NoAllianceMessage = "rallies_message";
    private const string YouCurrentlyHaveText = "rallies_you_currently_have_text";

    [Wired] private ComponentPanelOpenRally openRallyComponent = null!;
    [Wired] private ComponentPanelDeployedRally deployedRallyComponent = null!;
    [Wired] private FetchedList list = null!;
    [Wired] private Label panelHeader = null!;
    [Wired] private Label activeRalliesHeaderLabel = null!;
    [Wired] private Button findAllianceButton = null!;
    [Wired] private TabSet tabs = null!;
    [Wired] private CountBadge openRalliesNotification = null!;
    [Wired] private CountBadge deployedRalliesNotification = null!;

    /// <summary>
    /// The list is asked for again and again, and must not take a button from under the mouse. Everyone leads one rally at most.
    /// </summary>
    private readonly RowList<AbstractComponentPanelRally, Rally> rows = new()
    {
        Subject = rally => rally.GetOwnerUid().ToString(CultureInfo.InvariantCulture),
    };

    private readonly RequestButton request;

    public RalliesOverviewPanel()
    {
        request = new RequestButton(this);
        this.CloseWithoutAlliance();
        this.Listen(hub => hub.RallyEvent, (_, args) => OnRallyEvent(args));
        this.Listen(() => Rallies?.Refused, (_, _) => list.NoteRefusal());
        this.WhenBonusesChange(ShowLimit);
        this.WhenNamesChange(RefreshRallies);
    }

    public enum PanelState
    {
        Open = 0,
        Deployed = 1,
    }

    public PanelState currentState { get; set; }

    /// <summary>The player's alliance has been loaded, and so can its rallies be.</summary>
    private static AllianceRallyCache? Rallies =>
        Player.GetCurrentPlayer() is { NetworkAlliance: not null } player ? player.Controller?.GetRallyCache() : null;

    /// <summary>Leads to the rallies from wherever the player has heard of one.</summary>
    public static void Open() => UIController.Show<RalliesOverviewPanel>();

    public void SetDeployedRalliesTab() => tabs.Select((int)PanelState.Deployed);

    /// <param name="state">Which rallies to show.</param>
    /// <param name="forceReload">Asks the server also when its last answer is still here.</param>
    public void DisplayRallies(PanelState state, bool forceReload)
    {
        // The rows of the other tab look different.
        if (currentState != state)
            rows.Clear();
        currentState = state;
        list.Retry = () => DisplayRallies(currentState, forceReload: true);
        bool hasAlliance = Player.GetCurrentPlayer()?.HasAlliance() == true;
        findAllianceButton.Object.SetActive(!hasAlliance);
        if (Rallies is not { } rallies)
        {
            LogUtils.LogWarning("Unable to request rallies, no NetworkAlliance!");
            rows.Clear();
            if (!hasAlliance)
                list.Retry = null;
            list.ShowRefused(hasAlliance ? null : GetText(NoAllianceMessage));
        }
        else if (forceReload || !rallies.HasRallies())
        {
            rows.Clear();
            list.ShowWaiting();
            rallies.RequestRallies();
        }
        else
        {
            RefreshRallies();
        }
    }

    /// <summary>What the leader decides: the rally leaves the list at once, and comes back when the server says no.</summary>
    internal void Command(RallyTask task, Button pressed, Rally rally)
    {
        if (!request.Ask(task, pressed, turning: null, onFailure: _ => RefreshRallies()))
            return;
        rows.Remove(rally);
        ShowFace();
    }

    protected override void HandleEnabled()
    {
        panelHeader.Text = LanguageContextHelper.GetStructureNameFromMold(StructureType.SituationRoom) ?? "";
        if (IsOpening)
            currentState = PanelState.Open;
        tabs.Select((int)currentState);
        if (!IsOpening && Rallies is { } known && known.HasRallies())
        {
            // Whoever comes back from a rally's troops goes on reading while the list is asked for anew.
            RefreshRallies();
            ShowCounts(known);
            known.RequestRallies();
            return;
        }

        openRalliesNotification.SetValue(0);
        deployedRalliesNotification.SetValue(0);
        activeRalliesHeaderLabel.Text = "";
        if (Player.GetCurrentPlayer()?.HasAlliance() == true)
            DisplayRallies(currentState, forceReload: true);
        else
            ShowNoAlliance();
    }

    private void ShowNoAlliance()
    {
        DisplayRallies(currentState, forceReload: false);
        ShowCount(0, 0);
        // This window must stand before another can be put over it. It closes now if the alliance has sent the player away.
        MessageQueue.InvokeAction(() =>
        {
            if (IsActiveAndEnabled)
                Notices.Show(NotificationBoxStyle.Error, Title, NoAllianceMessage);
        });
    }

    private AbstractComponentPanelRally FindTemplate() => currentState == PanelState.Open ? openRallyComponent : deployedRallyComponent;

    /// <summary>There may be none only because the answer is still to come.</summary>
    private void ShowFace()
    {
        if (rows.Rows.Count > 0 || !list.IsAsking)
            list.Show(rows.Rows.Count);
    }

    private void RefreshRallies()
    {
        if (Rallies?.GetRallies() is not { } known)
            return;
        list.Show(rows.Fill(list.Content, FindTemplate(), known.Where(IsShown), (row, one) => row.Init(one, this)));
    }

    private bool IsShown(Rally rally) => (rally.GetState() == Rally.RallyState.Briefing) == (currentState == PanelState.Open);

    private void OnRallyEvent(RallyEventArgs args)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        if (Rallies is not { } rallies)
        {
            LogUtils.Log("Current player no longer has an Alliance but received Rallies.");
            ShowNoAlliance();
            return;
        }

        if (args.rally is { } rally)
            Follow(args.eventType, rally);
        else
            RefreshRallies();
        ShowCounts(rallies);
    }

    private void ShowCounts(AllianceRallyCache rallies)
    {
        List<Rally> known = rallies.GetRallies() ?? [];
        int open = known.Count(one => one.GetState() == Rally.RallyState.Briefing);
        openRalliesNotification.SetValue(open);
        deployedRalliesNotification.SetValue(known.Count - open);
        ShowCount(rallies.Count, SharedRallyUtils.GetRallyLimit(Player.GetCurrentPlayer()));
    }

    private void Follow(RallyEventType change, Rally rally)
    {
        // The server's list can have told of the same rally in a record of its own. Everyone leads one at most.
        Rally? shown = rows.Items.FirstOrDefault(one => one.GetOwnerUid() == rally.GetOwnerUid());
        switch (change)
        {
            case RallyEventType.UnitsContributed:
                // The rally may have set out by the time this is heard, and goes from the list with the next event.
                if (shown != null && IsShown(rally))
                    rows.Find(shown)!.Init(rally, this);
                break;
            // The list has told of it already, and the player may be about to join it or the next one.
            case RallyEventType.Created when shown == rally:
                break;
            case RallyEventType.Created or RallyEventType.Started or RallyEventType.Cancelled or RallyEventType.Completed:
                if (shown != null)
                    rows.Remove(shown);
                if (change is RallyEventType.Created or RallyEventType.Started && IsShown(rally))
                    rows.Add(list.Content, FindTemplate(), rally, (row, one) => row.Init(one, this));
                ShowFace();
                break;
            default:
                RefreshRallies();
                break;
        }
    }

    private void ShowLimit()
    {
        if (Rallies is { } known && known.HasRallies())
            ShowCount(known.Count, SharedRallyUtils.GetRallyLimit(Player.GetCurrentPlayer()));
    }

    private void ShowCount(int count, int limit) => activeRalliesHeaderLabel.Text = GetText(YouCurrentlyHaveText, count, limit);

    private void OnTab(int index)
    {
        if (index == (int)PanelState.Open)
            OnOpenRalliesTabClick();
        else
            OnDeployedRalliesTabClick();
    }

    private void OnOpenRalliesTabClick() => DisplayRallies(PanelState.Open, forceReload: false);

    private void OnDeployedRalliesTabClick() => DisplayRallies(PanelState.Deployed, forceReload: false);

    private void OnFindAllianceClick() => AllianceRecommendedPanel.OnAllianceButtonClick();

    private void OnInfoButtonClick() => UIController.Show<RalliesInfoPanel>(type: PanelType.Popup);
}
