/*
 * Loads one ranking of a region and fills the header and the rows. Init clears the old list and
 * takes a container from the session's cache; if its data is known, Fill runs at once, otherwise
 * the panel waits for ToplistRetrieved and then fills or shows a refusal. Fill makes rows of
 * players or of alliances, marks the player's own and scrolls to it. Realm, type and container are
 * kept between calls, so that enabling the panel or a change of membership can start Init again.
 */
namespace Solvane.Game.Rankings;

/// <summary>One ranking of a region. It opens where the player stands.</summary>
public sealed class RankingsPanel : WindowPanel
{
    private const int RefreshSeconds = 600;

    [Wired] private Label headerLabel = null!;
    [Wired] private SceneObject headings = null!;
    [Wired] private FetchedList rankingList = null!;
    [Wired] private LeaderboardRankPlayer spawnablePlayerComponent = null!;
    [Wired] private LeaderboardRankAlliance spawnableAllianceComponent = null!;
    [Wired] private RankingHeaderComponent rankingHeader = null!;

    private readonly RowList<LeaderboardRankPlayer, Player> players = new();
    private readonly RowList<LeaderboardRankAlliance, Alliance> alliances = new();
    private LeaderboardContainer? container;
    private RealmTopListType topListType;
    private long realm;
    private LeaderboardRank? ownRow;
    /// <summary>
    /// True from Fill until the list has been scrolled once; ShowOwnPlace clears it.
    /// </summary>
    private bool isNew;

    public RankingsPanel()
    {
        this.WhenMembershipChanges(() => Init(realm, topListType));
        this.WhenPowerChanges(ShowOwnValue);
    }

    public override bool BlockInput => true;

    /// <summary>The region whose map is looked at; at home, the player's own.</summary>
    public static long FindRealm() =>
        WorldMapController.Get() is { IsActive: true } map ? map.GetViewingRealm() : Player.GetCurrentPlayer()?.GetRealmUid() ?? 0;

    public void Init(long realmUid, RealmTopListType type)
    {
        // Runs while container still holds the former one, so that the handler is removed from
        // there and a late answer cannot fill this list.
        Forget();
        (realm, topListType) = (realmUid, type);
        headerLabel.Text = LanguageContext.GetText(RealmTopListTypeConverter.GetName(type));
        rankingList.Retry = () => Init(realmUid, type);
        container = GameClient.Session?.GetTopListCache().GetContainer((long)type, RefreshSeconds);
        if (container == null)
            return;
        // Also asks the server for what is too old.
        container.LookupPlayerToplist(realmUid);
        // Known data needs no handler; the rows then stay as they are until the next Init.
        if (container.IsKnown)
        {
            Fill(container);
            return;
        }

        rankingList.ShowWaiting();
        container.ToplistRetrieved.Add(OnToplistAvailable);
    }

    protected override void HandleEnabled()
    {
        // Realm is 0 until Init has run, so the first enabling asks for nothing. Later a null
        // container means that the list was never filled.
        if (container == null && realm > 0)
            Init(realm, topListType);
        ShowOwnPlace();
    }

    protected override void HandleDisabled()
    {
        container?.ToplistRetrieved.Remove(OnToplistAvailable);
        // With the handler gone, a waiting list would wait forever. Dropping the container makes
        // HandleEnabled start over; a filled list keeps its container and rows.
        if (rankingList.Face == ListFace.Waiting)
            container = null;
    }

    private void Forget()
    {
        container?.ToplistRetrieved.Remove(OnToplistAvailable);
        rankingHeader.Hide();
        headings.SetActive(false);
        players.Clear();
        alliances.Clear();
        ownRow = null;
    }

    private void OnToplistAvailable(object? sender, EventArgs? args)
    {
        // One answer is enough: the handler goes first, whether the answer brings a list or a
        // refusal.
        container?.ToplistRetrieved.Remove(OnToplistAvailable);
        if (container?.IsKnown == true)
            Fill(container);
        else
            rankingList.ShowRefused();
    }

    private void Fill(LeaderboardContainer shown)
    {
        int own = shown.GetPosition();
        rankingHeader.Init(own, topListType, realm, shown.GetAlliances()?.ElementAtOrDefault(own));
        // Counts along as the rows are filled, so the entry at index 0 gets rank 1.
        int place = 0;
        int count = RealmFetchRankingTask.IsOfAlliances(topListType)
            ? alliances.Fill(rankingList.Content, spawnableAllianceComponent,
                shown.GetAlliances() ?? [], (row, one) => row.Init(++place, one, topListType))
            : players.Fill(rankingList.Content, spawnablePlayerComponent,
                shown.GetPlayers() ?? [], (row, one) => row.Init(++place, one, topListType));
        rankingList.Show(count);
        headings.SetActive(count > 0);
        // Forget has emptied both lists and just one was filled, so at most one lookup finds a
        // row. A position below 0 or past the end finds none, and nothing is marked.
        ownRow = alliances.Rows.ElementAtOrDefault(own) ?? (LeaderboardRank?)players.Rows.ElementAtOrDefault(own);
        ownRow?.MarkOwn();
        ShowOwnValue();
        isNew = true;
        ShowOwnPlace();
    }

    /// <summary>
    /// Replaces the listed value in the player's own row with the current one. The cast makes it do
    /// nothing for alliances or without an own row.
    /// </summary>
    private void ShowOwnValue() => (ownRow as LeaderboardRankPlayer)?.ShowOwnValue(topListType);

    /// <summary>Once for each list: whoever comes back from a player's card sees it as it was.</summary>
    private void ShowOwnPlace()
    {
        // An early return leaves isNew set, so a list filled while the panel is inactive is
        // scrolled when HandleEnabled calls again.
        if (!isNew || !IsActiveAndEnabled || rankingList.Content.Object.GetInParents<ScrollView>() is not { } list)
            return;
        isNew = false;
        if (ownRow != null)
            list.BeginAt(ownRow);
        else
            list.ResetVertical(1);
    }
}
