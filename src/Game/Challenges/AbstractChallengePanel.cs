namespace Solvane.Game.Challenges;

/// <summary>
/// One of the lists of challenges. They go by the time, not by what the server has told last: it is asked again only some time after
/// the start or end of a challenge.
/// </summary>
public abstract class AbstractChallengePanel : Component
{
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect challengesScrollView = null!;
    [Wired] private ChallengeEntry challengeTemplate = null!;
    [Wired] private UIRect emptyNote = null!;
    [Wired] private Label emptyText = null!;

    private readonly RowList<ChallengeEntry, long> entries = new();

    protected AbstractChallengePanel() => this.Listen(hub => hub.ChallengeEvent, (_, args) => OnChallengeEvent(args));

    /// <summary>Shows what has come, and takes away what no longer belongs here. What the player has opened stays open.</summary>
    public void PopulatePanel()
    {
        if (Player.GetCurrentPlayer()?.NetworkChallenges is not { } lists)
            return;
        List<Challenge> shown = [.. GetChallenges(lists)];
        foreach (long uid in entries.Items.Where(uid => !shown.Exists(one => one.UniqueId == uid) && entries.Find(uid)?.IsLeaving != true)
            .ToArray())
            entries.Remove(uid);
        foreach (var (index, challenge) in shown.Index())
        {
            ChallengeEntry? entry = entries.Find(challenge.UniqueId);
            if (entry != null)
                entry.SetChallenge(challenge);
            else
                entry = entries.Add(challengesScrollView, challengeTemplate, challenge.UniqueId, (row, _) => Introduce(row, challenge));
            entry?.Transform.SiblingIndex = index;
        }

        HideOtherChallenges();
    }

    /// <summary>The next time all challenges are there, and none of them is open.</summary>
    public void Forget() => entries.Clear();

    protected static IEnumerable<Challenge> GetKnown(PlayerChallenges lists) => lists.activeChallenges.Concat(lists.futureChallenges);

    /// <summary>The challenges that belong here now, in their order.</summary>
    protected abstract IEnumerable<Challenge> GetChallenges(PlayerChallenges lists);

    /// <summary>What to say when there are none.</summary>
    protected virtual string? GetEmptyText() => null;

    protected override void HandleEnabled()
    {
        PopulatePanel();
        this.EachSecond(nameof(FollowTime), FollowTime, beginsNow: true);
        listView.ResetVertical(1);
    }

    protected override void HandleDisabled()
    {
        CancelAll();
        // Under another window the player's place is kept, but not under another tab.
        if (!Object.ActiveSelf)
            Forget();
    }

    /// <summary>What has begun or ended belongs here at once, and nobody tells of it before the server has been asked.</summary>
    private void FollowTime()
    {
        if (Player.GetCurrentPlayer()?.NetworkChallenges is { } lists
            && GetChallenges(lists).Any(one => entries.Find(one.UniqueId) == null))
            PopulatePanel();
        else
            UpdateEmptyNote();
    }

    private void Introduce(ChallengeEntry entry, Challenge challenge)
    {
        entry.SetChallenge(challenge);
        entry.ChallengeComponentOpened.Add(HideOtherChallenges);
        entry.ChallengeComponentClosed.Add(HideOtherChallenges);
        entry.Left.Add(() => Remove(challenge.UniqueId));
    }

    private void OnChallengeEvent(ChallengeEventArgs args)
    {
        // Points are counted by the entries themselves, and who has just claimed something is still reading there.
        if (args.eventType == ChallengeEventType.RewardClaimed)
            entries.Rows.ToList().ForEach(entry => entry.Refresh());
        else if (args.eventType != ChallengeEventType.ContributionUpdate)
            PopulatePanel();
    }

    private void Remove(long uid)
    {
        entries.Remove(uid);
        HideOtherChallenges();
    }

    /// <summary>An opened challenge has the list for itself.</summary>
    private void HideOtherChallenges()
    {
        bool isOneOpen = entries.Rows.Any(entry => entry.IsSelected);
        foreach (ChallengeEntry entry in entries.Rows)
            entry.Object.SetActive(entry.IsSelected || !isOneOpen);
        if (isOneOpen)
            listView.ResetVertical(1);
        UpdateEmptyNote();
    }

    private void UpdateEmptyNote()
    {
        emptyNote.Object.SetActive(entries.Rows.Count == 0);
        if (entries.Rows.Count == 0 && GetEmptyText() is { } text)
            emptyText.Text = text;
    }
}
