/*
 * Lists the pacts of the alliance given to Init, which has to come before the window is enabled,
 * as PopulatePacts does nothing without one. Enabling fills the rows, and events about members,
 * pacts, leaving or being kicked fill them again.
 */
namespace Solvane.Game.Alliances;

/// <summary>With whom an alliance has agreed not to fight.</summary>
public sealed class AllianceNapPanel : WindowPanel, IAlliancePanel, IReusedPanel
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementAllianceNap scrollElementTemplate = null!;
    [Wired] private SceneObject noPactsLabel = null!;

    private readonly RowList<ScrollElementAllianceNap, NapAlliance> rows = new();
    private Alliance? alliance;

    public AllianceNapPanel() => this.Listen(hub => hub.AllianceEvent, (_, args) =>
    {
        // With another rank the player may end pacts, or no more.
        if (args is AllianceMemberEventArgs
            or { EventType: AllianceEventType.NapAdded or AllianceEventType.NapRemoved
                or AllianceEventType.Leave or AllianceEventType.Kicked })
            PopulatePacts();
    });

    public override bool BlockInput => true;

    public void Init(Alliance shown) => alliance = shown;

    /// <summary>
    /// The local keeps the alliance of this moment, so the returned action brings it back even
    /// after Init has set another. It fills no rows itself.
    /// </summary>
    Action IReusedPanel.KeepSubject()
    {
        Alliance? shown = alliance;
        return () => alliance = shown;
    }

    protected override void HandleEnabled() => PopulatePacts();

    private void PopulatePacts()
    {
        if (alliance == null)
            return;
        // Its record may have been fetched anew since the window opened.
        alliance = SharedAllianceUtils.GetAllianceContainer(alliance.GetUniqueId())?.GetCachedAllianceWithoutLookup() ?? alliance;
        Player? player = Player.GetCurrentPlayer();
        // Rank counts only in the player's own alliance: a member of 5 who looks at 7 gets false,
        // whatever their rank. So does a missing player.
        bool mayRemove = player?.GetAllianceUid() == alliance.GetUniqueId()
            && Alliance.CheckPermission(player, Alliance.EditPermission);
        rows.EmptyNote = noPactsLabel;
        // The rows get a copy, so later changes to the pacts show with the next fill.
        rows.Fill(scrollView, scrollElementTemplate, alliance.napAlliances.ToArray(), (row, pact) => row.Init(mayRemove, pact));
    }

    private void OnInfoClick() => UIController.Show<AllianceNapInfoPanel>(type: PanelType.Popup);
}
