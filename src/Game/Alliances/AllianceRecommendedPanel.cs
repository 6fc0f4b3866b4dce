namespace Solvane.Game.Alliances;

/// <summary>Where players without an alliance find one: the recommended ones, a search, and the way to found their own.</summary>
public sealed class AllianceRecommendedPanel : WindowPanel
{
    [Wired] private FetchedList allianceList = null!;
    [Wired] private ScrollElementAlliance scrollingComponent = null!;
    [Wired] private InputField searchField = null!;
    [Wired] private Button searchButton = null!;

    private readonly RowList<ScrollElementAlliance, Alliance> rows = new();

    public override bool BlockInput => true;

    private static bool IsAnyOpen =>
        UIController.GetUIController()?.Windows.Open.Any(one => IsAllianceWindow(UIController.Window(one))) == true;

    private static bool IsAllianceWindow(IPanel? panel) =>
        panel is AllianceRecommendedPanel or AllianceCreatePanel or AllianceInviteFakePopupPanel or AllianceWindow
        || (panel as Component)?.Object.GetInChildren<AlliancePanel>() != null;

    /// <summary>
    /// The way into everything about alliances, from wherever it is taken: opens the player's alliance, or the search for one. When one of
    /// these windows is open, it closes them.
    /// </summary>
    public static void OnAllianceButtonClick()
    {
        if (RealmUIStateController.CanPlace())
        {
            HudStateManager.Get()?.realmUIStateController?.Place(CityPlaceSource.Alliance, OnAllianceButtonClick);
            return;
        }

        if (IsAnyOpen)
            ActivityManager.Close(true);
        else if (Player.GetCurrentPlayer()?.HasAlliance() == true)
            AllianceInformationPanel.OpenOwn(animate: true);
        else
            UIController.ShowAlone<AllianceRecommendedPanel>();
    }

    /// <summary>Whoever was still looking for an alliance when they joined one sees that one instead.</summary>
    public static void EndSearch()
    {
        if (IsAnyOpen)
            AllianceInformationPanel.OpenOwn(animate: false);
    }

    /// <summary>Shows the recommended alliances anew.</summary>
    public void Init()
    {
        searchField.Text = "";
        OnSearchTextUpdate("");
        allianceList.Retry = Init;
        allianceList.ShowWaiting();
        allianceList.Ask(new AllianceRetrieveRecommendedTask(), Fill);
    }

    /// <summary>Alliances with room come first, then the most powerful, then the largest.</summary>
    internal static IEnumerable<Alliance> Sort(IEnumerable<Alliance> alliances) => alliances
        .OrderBy(alliance => alliance.NetworkMemberCount == alliance.NetworkMaxMemberCount)
        .ThenByDescending(alliance => alliance.NetworkPower)
        .ThenByDescending(alliance => alliance.NetworkMemberCount);

    /// <summary>The list stays as it was for a player who comes back from one of the alliances.</summary>
    protected override void HandleEnabled()
    {
        if (IsOpening)
            Init();
    }

    private int Fill(List<Alliance> found) =>
        rows.Fill(allianceList.Content, scrollingComponent, Sort(found), (row, alliance) => row.SetAlliance(alliance));

    private void OnSearchTextUpdate(string text) =>
        searchButton.Interactable = AllianceSearchTask.ValidateSearchText(text.Trim()) == SearchValidationResult.Success;

    private void OnSearchEnd(EndOfEdit edit)
    {
        if (edit.Submitted)
            DoAllianceSearch(edit.Text.Trim());
    }

    private void OnSearchButtonClick() => DoAllianceSearch(searchField.Text.Trim());

    private void OnResetInputClick() => Init();

    private void DoAllianceSearch(string text)
    {
        if (AllianceSearchTask.ValidateSearchText(text) != SearchValidationResult.Success || Player.GetCurrentPlayer() is not { } player)
            return;
        var answer = new Answer();
        allianceList.Retry = () => DoAllianceSearch(text);
        allianceList.ShowWaiting();
        allianceList.Ask(new AllianceSearchTask(player.GetRealmUid(), text, answer), () =>
        {
            // A text that was not found stays in the field, since the next search is mostly for nearly the same.
            if (answer.Found.Count > 0 && searchField.Text.Trim() == text)
                searchField.Text = "";
            return Fill(answer.Found);
        });
    }

    private void OnCreateAllianceClick() => UIController.Show<AllianceCreatePanel>();

    /// <summary>Keeps what one search has found, as the next one may begin before.</summary>
    private sealed class Answer : IAllianceSearchCallback
    {
        public List<Alliance> Found { get; private set; } = [];

        public void SearchSuccess(List<Alliance> alliances) => Found = alliances;

        public void SearchFail() => Found = [];
    }
}
