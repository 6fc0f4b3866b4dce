/*
 * Lists the members of the player's alliance except the player, or shows another panel when there
 * is no alliance. ShowAllies picks the panel on enabling and on alliance events, then waits for
 * the members and passes them to Show.
 */
namespace Solvane.Game.Chats;

/// <summary>The reader's allies, who can be written to without a search. Whoever has none is led to some.</summary>
public sealed class MessageSearchResultsPanel : Component
{
    [Wired] private SceneObject noAlliancePanel = null!;
    [Wired] private SceneObject alliancePanel = null!;
    [Wired] private UIRect allianceMemberList = null!;
    [Wired] private ComponentPanelSearchPlayer rowTemplate = null!;

    private readonly RowList<ComponentPanelSearchPlayer, Player> rows = new();

    public MessageSearchResultsPanel() => this.Follow(hub => hub.AllianceEvent, ShowAllies);

    protected override void HandleEnabled() => ShowAllies();

    protected override void HandleDisabled() => rows.Clear();

    private void ShowAllies()
    {
        bool hasAlliance = Player.GetCurrentPlayer()?.HasAlliance() == true;
        noAlliancePanel.SetActive(!hasAlliance);
        alliancePanel.SetActive(hasAlliance);
        // The player can't be null behind hasAlliance, which is true only for an existing player.
        // Without a container the alliance panel stays visible and its rows are left as they were.
        if (hasAlliance && SharedAllianceUtils.GetAllianceContainer(Player.GetCurrentPlayer()!.GetAllianceUid()) is { } alliance)
            this.Await(alliance.Members, Show);
    }

    /// <summary>
    /// A null member list empties the rows.
    /// </summary>
    private void Show(List<Player>? members) => rows.Fill(
        allianceMemberList, rowTemplate, (members ?? []).Where(one => !Player.IsCurrentPlayer(one.UniqueId)),
        (row, member) => row.SetPlayer(member));

    private void OnViewAlliancesClick() => AllianceRecommendedPanel.OnAllianceButtonClick();
}
