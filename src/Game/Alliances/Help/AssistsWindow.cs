namespace Solvane.Game.Alliances;

/// <summary>A list of requests for help. What happens to them shows while it is open.</summary>
public abstract class AssistsWindow : WindowPanel
{
    [Wired] private UIRect assistAllianceScrollView = null!;
    [Wired] private SceneObject noRequestsNote = null!;

    private readonly RowList<AbstractComponentAllianceAssist, AllianceHelpRequest> rows = new();

    protected AssistsWindow()
    {
        this.CloseWithoutAlliance();
        this.Listen(hub => hub.AllianceEvent, (_, args) => OnAllianceEvent(args));
    }

    public override bool BlockInput => true;

    /// <summary>The rows of this moment; they may leave while one goes through them.</summary>
    protected AbstractComponentAllianceAssist[] Rows => [.. rows.Rows];

    public AbstractComponentAllianceAssist? GetAllianceAssistPanel(long requestId) =>
        rows.Rows.FirstOrDefault(row => row.Assist.Id == requestId);

    protected override void HandleEnabled() => CreateAllianceAssistRequests();

    protected override void HandleDisabled() => rows.Clear();

    /// <summary>What the list shows, in its order.</summary>
    protected abstract IEnumerable<AllianceHelpRequest> FindRequests();

    protected abstract AbstractComponentAllianceAssist FindTemplate(AllianceHelpRequest request);

    protected void CreateAllianceAssistRequests()
    {
        rows.Clear();
        noRequestsNote.SetActive(true);
        rows.EmptyNote = noRequestsNote;
        foreach (AllianceHelpRequest request in FindRequests().ToArray())
            AddAssist(request);
    }

    protected void AddAssist(
        AllianceHelpRequest request) => rows.Add(assistAllianceScrollView, FindTemplate(request), request, (row, one) =>
    {
        row.Finished.Add(() => rows.Remove(one));
        row.SetAssist(one);
    });

    protected virtual void OnAllianceEvent(AllianceEventArgs args)
    {
        switch (args)
        {
            case { EventType: AllianceEventType.MemberKicked or AllianceEventType.HelpResponseReceived or AllianceEventType.HelpAll }:
                Array.ForEach(Rows, row => row.UpdateAssistProgress());
                break;
            case AllianceSingleHelpRequestEventArgs { EventType: AllianceEventType.HelpSingle } given:
                // What was given to one ally is missing for the next. The answered row leaves by itself.
                Array.ForEach(Array.FindAll(Rows, row => row.Assist.Id != given.request?.Id), row => row.UpdateAssistProgress());
                break;
            case { EventType: AllianceEventType.NameChanged }:
                Array.ForEach(Rows, row => row.SetAssist(row.Assist));
                break;
            case AllianceNumberEventArgs { EventType: AllianceEventType.HelpRemove } gone:
                GetAllianceAssistPanel(gone.number)?.Withdraw();
                break;
        }
    }
}
