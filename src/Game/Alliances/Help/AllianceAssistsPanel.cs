namespace Solvane.Game.Alliances;

/// <summary>Whom of their allies the player can help, one by one or all at once.</summary>
[LanguageKeys]
public sealed class AllianceAssistsPanel : AssistsWindow
{
    private const string AllianceMembersToAssist = "alliance_members_to_assist";

    [Wired] private Label allianceMemberRequestingAssists = null!;
    [Wired] private Button assistAllAllianceMemberButton = null!;
    [Wired] private ComponentAllianceAssistPanel assistTemplate = null!;
    [Wired] private ComponentAllianceAssistDonateItemPanel assistItemsTemplate = null!;

    /// <summary>How many requests the player can answer.</summary>
    /// <param name="assistAll">Counts only those that one press answers together: time, and not items.</param>
    public static int GetHelpableCount(bool assistAll) =>
        GetHelpList().Count(request => !assistAll || request.subtype != RequestItemHelpTask.ItemRequest);

    public static IEnumerable<AllianceHelpRequest> GetHelpList() =>
        Player.GetCurrentPlayer() is { NetworkAlliance: { } alliance } player
            ? alliance.helpRequests.Where(one => one.IsValidToHelp(player))
            : [];

    /// <summary>How many requests one member can have at a time: there is a document for each kind of work that allies help with.</summary>
    public static int GetHelpRequestLimit() =>
        MoldManager.Get()?.GetSchema()?.GetDocuments().Count(one => one.GetConstraintSet("help_request_id") != null) ?? 0;

    protected override void HandleEnabled()
    {
        base.HandleEnabled();
        UpdateAssistsDisplays();
    }

    /// <summary>The latest come first.</summary>
    protected override IEnumerable<AllianceHelpRequest> FindRequests()
    {
        AllianceHelpRequest[] open = [.. GetHelpList().Reverse()];
        int most = (Player.GetCurrentPlayer()?.NetworkAlliance?.NetworkMaxMemberCount ?? 0) * GetHelpRequestLimit();
        if (most <= 0 || open.Length <= most)
            return open;
        LogUtils.LogWarning("Number of assist requests greater than max");
        return open.Take(most);
    }

    protected override AbstractComponentAllianceAssist FindTemplate(AllianceHelpRequest request) =>
        request.subtype == RequestItemHelpTask.ItemRequest ? assistItemsTemplate : assistTemplate;

    protected override void OnAllianceEvent(AllianceEventArgs args)
    {
        base.OnAllianceEvent(args);
        // One press also helps allies who asked while it was on its way.
        if (Player.GetCurrentPlayer() is { } player)
            Array.ForEach(Array.FindAll(Rows, row => !row.Assist.IsValidToHelp(player)), row => row.ClearComponent());
        if (args is AllianceHelpRequestEventArgs { EventType: AllianceEventType.HelpAdded, request: { } added })
        {
            // A gift that the server has refused leaves the ally waiting, though its row may still be on the way out.
            if (GetAllianceAssistPanel(added.Id) is { IsLeaving: true } answered)
                answered.Finished.Raise();
            if (GetAllianceAssistPanel(added.Id) == null)
                AddAssist(added);
        }

        UpdateAssistsDisplays();
    }

    private void UpdateAssistsDisplays()
    {
        allianceMemberRequestingAssists.Text = LanguageContext.GetText(AllianceMembersToAssist,
            $"<color=#9AD5FEFF>{GetHelpableCount(assistAll: false)}</color>");
        ButtonUtils.ChangeButtonType(GetHelpableCount(assistAll: true) < 1 ? ButtonType.Disabled : ButtonType.BlueGlow,
            assistAllAllianceMemberButton);
    }

    private void AssistAllButtonClick()
    {
        var task = new AllianceHelpAllTask();
        HelpSentToastPanel.Follow(task);
        if (GetHelpableCount(assistAll: true) > 0)
            this.Try(task);
    }
}
