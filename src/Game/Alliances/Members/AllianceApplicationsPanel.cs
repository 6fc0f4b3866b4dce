namespace Solvane.Game.Alliances;

/// <summary>The players who want to join the player's alliance. Members who may invite others decide.</summary>
public sealed class AllianceApplicationsPanel : WindowPanel
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementAllianceApplication scrollElementTemplate = null!;
    [Wired] private SceneObject nobodyNote = null!;

    private readonly RowList<ScrollElementAllianceApplication, AllianceApplication> rows = new();

    public AllianceApplicationsPanel()
    {
        this.CloseWithoutAlliance();
        this.Listen(hub => hub.AllianceEvent, (_, args) =>
        {
            // With another rank the player may answer them, or no more.
            if (args is AllianceApplicationEventArgs or AllianceMemberEventArgs)
                Refresh();
        });
    }

    public override bool BlockInput => true;

    /// <summary>The applications that the player can answer.</summary>
    public static IReadOnlyList<AllianceApplication> Waiting =>
        Player.GetCurrentPlayer() is { NetworkAlliance: { } alliance } player
        && Alliance.CheckPermission(player, Alliance.InvitePermission)
            ? [.. alliance.applications.Where(application => !application.Declined)]
            : [];

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        rows.EmptyNote = nobodyNote;
        rows.Fill(scrollView, scrollElementTemplate, Waiting, (row, application) => row.Init(application));
        MeetApplicants(first: 0);
    }

    /// <summary>Asks for one after the other. An answer to the first would otherwise wait until the server has told of dozens.</summary>
    private void MeetApplicants(int first)
    {
        if (first < rows.Rows.Count)
            rows.Rows[first].MeetApplicant(() => MeetApplicants(first + 1));
    }
}
