/*
 * Runs a fetch task for one challenge and lists the players of its answer as numbered rows. Init
 * and SetChallenge store the challenge before they call Refresh, which also runs when the
 * membership changes. Without a current player or an alliance, Refresh shows a refusal and fetches
 * nothing.
 */
namespace Solvane.Game.Challenges;

/// <summary>What each member of the player's alliance has done for a challenge.</summary>
public sealed class ChallengeContributorPanel : WindowPanel
{
    [Wired] private FetchedList list = null!;
    [Wired] private ContributorRankComponent rankComponentTemplate = null!;

    private readonly RowList<ContributorRankComponent, Player> rows = new();
    private Challenge challenge = null!;

    public ChallengeContributorPanel() => this.WhenMembershipChanges(Refresh);

    /// <summary>Opens the window over the list of challenges.</summary>
    public void Init(Challenge shown)
    {
        SetChallenge(shown);
        ActivityManager.Show(this, PanelType.Popup, true);
    }

    public void SetChallenge(Challenge shown)
    {
        challenge = shown;
        Refresh();
    }

    private void Refresh()
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() != true)
        {
            list.ShowRefused(LanguageContext.GetText("challenge_contributors_no_alliance"));
            return;
        }

        list.Ask(new ChallengeFetchAllianceContributionsTask(challenge), answer =>
        {
            IReadOnlyList<Player> players = answer.players ?? [];
            // The rank is one more than rows.Rows.Count at that moment, so it follows the order of
            // the answer; nothing here sorts by points.
            return rows.Fill(list.Content, rankComponentTemplate, players,
                (row, player) => row.InitAllianceMember(player, rows.Rows.Count + 1, player.Points));
        });
    }
}
