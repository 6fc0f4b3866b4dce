/*
 * Shows the state of a silo and ranks its alliances by points, the first in a line of its own and
 * the others in a scrolling list. SetTarget or a direct call of Init supplies the silo, and Init
 * draws everything from it. Securable events that pass IsAboutThis lead to Refresh, which fetches
 * the silo's current record by its tile and calls Init again.
 */
namespace Solvane.Game.Realms;

/// <summary>Which alliances fight for a silo, and how many points each has.</summary>
[LanguageKeys]
public sealed class SiloLeaderboardPanel : WindowPanel, IWorldTargetPanel
{
    private const string Contested = "active_text_caps";
    private const string SecuredBy = "secured_by_text";

    [Wired] private Label siloName = null!;
    [Wired] private Label goalText = null!;
    [Wired] private SiloLeaderboardComponent rankedFirst = null!;
    [Wired] private UIRect leaderboardScrollView = null!;
    [Wired] private SiloLeaderboardComponent leaderboardTemplate = null!;

    private readonly RowList<SiloLeaderboardComponent, AllianceControl> rows = new();
    private WorldMapSilo? silo;

    public SiloLeaderboardPanel()
    {
        this.Follow(() => CorePlayerEvents.Get()?.SecurableEvent, Refresh, IsAboutThis);
        this.FollowLandmarks();
    }

    public override bool BlockInput => true;

    void IWorldTargetPanel.SetTarget(WorldTarget target)
    {
        // The realm's list knows more of a silo than its square of the map; while it is not there, the square has to do.
        WorldMapSilo? known = SecurableController.Get(target.RealmUid)?.GetSiloAt(target.Position.x, target.Position.y);
        if (known != null || target.Silo != null)
            Init(known ?? new WorldMapSilo(target.Silo!, target.RealmUid));
    }

    public void Init(WorldMapSilo shown)
    {
        silo = shown;
        string state = shown.IsContested()
            ? TextUtils.ColorTag(LanguageContext.GetText(Contested), TextUtils.orangeHex)
            : TextUtils.ColorTag(
                LanguageContext.GetText(SecuredBy) + Label.Escape(shown.GetLeadingAllianceTag() ?? "-"),
                SiloTexts.IsOwn(shown) ? TextUtils.friendlyHex : TextUtils.enemyHex);
        siloName.Text = $"{SiloTexts.GetName(shown)} - {state}";

        // The points needed matter only while the silo is contested; otherwise the line is
        // emptied, so that no earlier goal remains.
        goalText.Text = shown.IsContested() ? SiloTexts.GetGoal(shown.GetLocation(), shown.GetLocation().PointsRequired) : "";

        // Alliances with equal points keep the order in which the location lists them, for this
        // sort is stable.
        List<AllianceControl> ranking = [.. shown.GetLocation().allianceControl.OrderByDescending(control => control.Points)];
        if (ranking.Count == 0)
            rankedFirst.InitNoScore();
        else
            rankedFirst.Init(1, ranking[0]);
        // Starts at 1 because rankedFirst has that place, and is raised before use. With 900, 500
        // and 300 points, 900 stands on top and the rows get 2 and 3.
        int rank = 1;
        rows.Fill(leaderboardScrollView, leaderboardTemplate, ranking.Skip(1), (row, control) => row.Init(++rank, control));
    }

    /// <summary>
    /// A newly received list always counts, as it may hold this silo. A change of control counts
    /// only when it is about the same location.
    /// </summary>
    private bool IsAboutThis(SecurableEventArgs args) => args.eventType == SecurableEventType.SecurablesReceived
        || (args.eventType == SecurableEventType.AllianceControlUpdated && args.GetSecurable()?.UniqueId == silo?.GetLocation().UniqueId);

    /// <summary>The realm's list has other records after it was asked for again, and only those go on.</summary>
    private void Refresh()
    {
        // If the list does not have the silo, the record already held is drawn again.
        if (silo != null)
            Init(SecurableController.Get(silo.RealmUid)?.GetSiloAt(silo.X, silo.Y) ?? silo);
    }

    private void OnInfoClick() => UIController.Show<SecuringInfoPanel>(type: PanelType.Popup);
}
