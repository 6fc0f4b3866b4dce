namespace Solvane.Game.Realms;

/// <summary>The titles of the realm: who carries which one, and which ones are free.</summary>
public sealed class WonderPlayerTitlesPanel : Component
{
    [Wired] private FetchedList titleList = null!;
    [Wired] private ScrollElementTitledWonderPlayer scrollElement = null!;
    [Wired] private ScrollElementUnassignedTitle unassignedScrollElement = null!;
    [Wired] private RemoveTitlePopup removeTitlePanel = null!;
    [Wired] private CooldownTitlePopup cooldownTitlePanel = null!;

    private readonly RowList<ScrollElementTitledWonderPlayer, Player> titled = new();
    private readonly RowList<ScrollElementUnassignedTitle, Title> unassigned = new();
    private Location? mothership;

    /// <summary>All titles but that of the realm's leader, those that help first.</summary>
    public static IEnumerable<Title> FindGrantable() => Sort(
        (MoldManager.Get()?.GetMolds<TitleMold>() ?? []).Select(mold => (Title)mold!)
            .Where(title => title.subtype != TitleUtils.GetMotherShipLeaderTitle()),
        title => title);

    /// <summary>Asks the server who has a title. What is known of it stays until then.</summary>
    /// <param name="realmUid">The realm.</param>
    /// <param name="capital">Its capital.</param>
    /// <param name="leaderFound">Called with the realm's leader; with null when there is none, or no answer.</param>
    public void Load(long realmUid, Location capital, Action<Player?> leaderFound)
    {
        CloseQuestions();
        titleList.Retry = () => Load(realmUid, capital, leaderFound);
        var task = new RealmRetrieveTitlesTask(realmUid);
        titleList.Ask(task, reply =>
        {
            List<Player> players = reply.players ?? [];
            leaderFound(players.Find(SharedTitleUtils.IsRealmLeader));
            return Init(capital, [.. players.Where(player => !SharedTitleUtils.IsRealmLeader(player))]);
        });
        task.RequestFailedEvent.Add((_, _) => TellRefused());
        TellRefused();

        void TellRefused()
        {
            if (titleList.Face == ListFace.Refused)
                leaderFound(null);
        }
    }

    /// <summary>Shows the players with their titles, then the titles that are free, and tells how many rows there are.</summary>
    public int Init(Location capital, List<Player> players)
    {
        mothership = capital;
        List<Player> holders = players.FindAll(player => player.Title != null);
        if (holders.Count < players.Count)
            LogUtils.LogError(
                $"Recieved players without titles set [withTitleCount={holders.Count}, receivedPlayerCount={players.Count}]!");
        // The player's own copy knows more than the list.
        Player? self = Player.GetCurrentPlayer();
        holders = [.. Sort(holders.Select(one => one.UniqueId == self?.UniqueId && self.Title != null ? self : one), one => one.Title!)];
        titled.Fill(titleList.Content, scrollElement, holders, (row, player) => row.Init(this, player));
        unassigned.Fill(
            titleList.Content,
            unassignedScrollElement,
            FindGrantable().Where(title => !holders.Exists(player => player.Title!.subtype == title.subtype)),
            (row, title) => row.Init(title));
        return titled.Rows.Count + unassigned.Rows.Count;
    }

    /// <summary>The titles of another capital are to come.</summary>
    public void Begin()
    {
        titled.Clear();
        unassigned.Clear();
        titleList.ShowWaiting();
    }

    private void CloseQuestions()
    {
        removeTitlePanel.Object.SetActive(false);
        cooldownTitlePanel.Object.SetActive(false);
    }

    public void OnRemoveTitleClick(Player player)
    {
        removeTitlePanel.Object.SetActive(true);
        removeTitlePanel.Init(player, () => Init(mothership!, [.. titled.Items.Where(one => one != player)]));
    }

    public void OnCooldownTitleClick(Title title)
    {
        cooldownTitlePanel.Object.SetActive(true);
        cooldownTitlePanel.Init(title);
    }

    private static IEnumerable<T> Sort<T>(IEnumerable<T> all, Func<T, Title> titleOf) => all
        .OrderByDescending(one => TitleUtils.IsBuff(titleOf(one)))
        .ThenBy(one => TitleUtils.GetName(titleOf(one)), StringComparer.CurrentCulture);
}
