/*
 * Lists the alliance members apart from the player, filters them by the search text and keeps one
 * row chosen. Init must come first, as it finds the alliance and asks for its members; alliance
 * events and a refresh each minute then go through ShowLatest to Fill. Every change of choice
 * passes through UpdateSelectedPlayer, which keeps the row's mark, the labels and the next button
 * in step. The owning window reads Selected and listens to SelectedLeft.
 */
namespace Solvane.Game.Marches;

/// <summary>Chooses the ally who gets a delivery.</summary>
[LanguageKeys]
public sealed class GlobalNetworkSelectAllyPanel : Component
{
    private const string NobodyChosen = "trade_choose_target_title";
    private const string AllyLeft = "chat_alliance_member_left";

    [Wired] private FetchedList members = null!;
    [Wired] private ScrollElementAllianceMemberTrade rowTemplate = null!;
    [Wired] private InputField searchBar = null!;

    /// <summary>Says that the search fits no ally.</summary>
    [Wired] private UIRect nobodyNote = null!;
    [Wired] private Label playerNameLabel = null!;
    [Wired] private UIRect sendingToLabel = null!;
    [Wired] private UIRect chooseAllyLabel = null!;
    [Wired] private Button nextButton = null!;

    private readonly RowList<ScrollElementAllianceMemberTrade, Player> scrollElements = new();
    private ScrollElementAllianceMemberTrade? currentSelectedPlayer;
    /// <summary>
    /// Null before Init and after an Init that found no alliance; LookAgain and ShowLatest then do
    /// nothing.
    /// </summary>
    private AllianceContainer? alliance;

    public GlobalNetworkSelectAllyPanel()
    {
        this.Follow(
            () => CorePlayerEvents.Get()?.AllianceEvent,
            ShowLatest,
            args => args.EventType is AllianceEventType.MemberJoin or AllianceEventType.MemberKicked
                or AllianceEventType.MemberLeave or AllianceEventType.NameChanged);
        this.EachMinute(LookAgain);
        // The departure also matters in the resource step, during which TradePanel has this panel
        // switched off.
        this.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
        {
            if (Selected is not { } ally || !args.IsDepartureOf(ally))
                return;
            // The choice is cleared before the signal, so listeners already find Selected null.
            // The message can still name the ally because the check above has kept them in a
            // local.
            UpdateSelectedPlayer(null);
            SelectedLeft.Raise();
            FrameNotes.Of(this)?.Show(
                LanguageContext.GetText(NobodyChosen), LanguageContext.GetText(AllyLeft, PlayerTexts.GetName(ally)));
        });
    }

    /// <summary>The chosen one does not belong to the alliance any more.</summary>
    public Signal SelectedLeft { get; } = new();

    /// <summary>Null until the player has chosen.</summary>
    public Player? Selected => currentSelectedPlayer.IsGone() ? null : currentSelectedPlayer!.GetPlayer();

    public void Init(long allianceUid)
    {
        // Rows, search and choice are reset before the alliance is looked up, so nothing of an
        // earlier one remains if the lookup fails.
        scrollElements.Clear();
        searchBar.Text = "";
        UpdateSelectedPlayer(null);
        alliance = SharedAllianceUtils.GetAllianceContainer(allianceUid);
        if (alliance == null)
        {
            LogUtils.LogError("Received no alliance.");
            return;
        }

        // Who is online changes all the time.
        alliance.ForceMemberRefresh();
        members.ShowWaiting();
        members.Ask(alliance.Members, Fill);
    }

    private void LookAgain()
    {
        alliance?.ForceMemberRefresh();
        ShowLatest();
    }

    /// <summary>The rows stay where they are until the new ones are there.</summary>
    private void ShowLatest()
    {
        if (alliance == null)
            return;
        this.AwaitLatest(alliance.Members, found =>
        {
            // A null answer leaves the present rows as they are.
            if (found != null)
                members.Show(Fill(found));
        });
    }

    /// <summary>
    /// Shows the members, and tells how many there are. The chosen one stays chosen as long as they belong to the alliance.
    /// </summary>
    private int Fill(List<Player> found)
    {
        // Has to be read before the rows are filled anew, because the choice is held as a row. The
        // id finds the same player again, whichever row they get.
        long chosen = Selected?.UniqueId ?? 0;
        int count = scrollElements.Fill(
            members.Content, rowTemplate, found.Where(player => !Player.IsCurrentPlayer(player.UniqueId)),
            (row, player) => row.SetPlayer(player, UpdateSelectedPlayer));
        // If the chosen id is no longer listed this passes null, which disables the next button
        // but does not raise SelectedLeft.
        UpdateSelectedPlayer(scrollElements.Rows.FirstOrDefault(row => row.GetPlayer().UniqueId == chosen));
        // Filling does not look at the search, so the text already typed has to be applied to the
        // new rows.
        SearchBarUpdated(searchBar.Text);
        return count;
    }

    /// <summary>
    /// Unmarks the old row before marking the new one, so clicking the chosen row again leaves it
    /// chosen. The old row may be gone after a refill and is then not touched.
    /// </summary>
    private void UpdateSelectedPlayer(ScrollElementAllianceMemberTrade? chosen)
    {
        if (!currentSelectedPlayer.IsGone())
            currentSelectedPlayer!.SetSelected(false);
        currentSelectedPlayer = chosen;
        chosen?.SetSelected(true);
        playerNameLabel.Text = chosen == null ? "" : PlayerTexts.GetName(chosen.GetPlayer());
        sendingToLabel.Object.SetActive(chosen != null);
        chooseAllyLabel.Object.SetActive(chosen == null);
        ButtonUtils.ChangeButtonType(chosen == null ? ButtonType.Disabled : ButtonType.PrimaryActive, nextButton);
    }

    private void SearchBarUpdated(string text)
    {
        // Rows are hidden, not removed, so a chosen ally stays chosen even when the search hides
        // them.
        foreach (ScrollElementAllianceMemberTrade row in scrollElements.Rows)
            row.Object.SetActive(StringUtils.HasPart(row.GetPlayer().GetDisplayName(), text));
        // With no rows at all the note stays off, since it is not the search that left the list
        // empty.
        nobodyNote.Object.SetActive(scrollElements.Rows.Count > 0 && !scrollElements.Rows.Any(row => row.Object.ActiveSelf));
    }
}
