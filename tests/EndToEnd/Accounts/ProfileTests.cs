/*
 * Opens player cards in a sample game with a local server and checks what they show and where
 * their buttons lead. Look opens a card, waits for the answer and returns the relation between the
 * players and the part that is shown. The tests change that relation by leaving and joining
 * alliances, slow the link down to let the player act before an answer, rename the player, and
 * reach the card from names in other windows.
 */
using Solvane.Game.Gallery;
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players see of each other, told by the real server.</summary>
public sealed class ProfileTests : PlayedTests
{
    private const long Stranger = 1_000_000;
    private const long Member = 1_000_014;
    private const long Nobody = 5;

    private static Player Own => Player.GetCurrentPlayer()!;

    public override async Task InitializeAsync() => game = await RunningGame.StartSamplePlayerAsync();

    [Fact]
    public void Cards_tell_who_somebody_is_and_allies_can_be_reinforced()
    {
        Assert.Equal((PlayerProfileType.NeutralCanInvite, "contentContainer"), Look(Stranger));
        // Leaving waits until the member list is there. Afterwards the same stranger turns from
        // one who can be invited into one who cannot, since the player has no alliance left to
        // invite to.
        game.Until(() => Player.GetAllianceContainer(Own.GetAllianceUid())!.LookupMembers() != null);
        game.Run(new AllianceLeaveTask());
        Assert.Equal((PlayerProfileType.NeutralCannotInvite, "contentContainer"), Look(Stranger));
        Assert.Equal((PlayerProfileType.Enemy, "contentContainer"), Look(Member));
        // Nobody wins a medal before the lower ones.
        long[] medals = [.. PlayerCounts.GetMedals(Player.GetContainer(Member)!.Player.Value!)];
        // The list has to equal itself sorted downwards: 3, 2, 1 passes, 1, 3 does not.
        Assert.Equal(medals.OrderDescending(), medals);
        Assert.Equal("missingNote", Look(Nobody).Shown);
        Assert.Equal((PlayerProfileType.Self, "contentContainer"), Look(Own.UniqueId));

        long uid = Player.GetContainer(Member)!.Player.Value!.GetAllianceUid();
        Alliance? alliance = null;
        // The callback may come later than this line, so the local stays null until the alliance
        // is known, and the join waits for it.
        Player.GetAllianceContainer(uid)!.Alliance.WhenKnown(found => alliance = found);
        game.Until(() => alliance != null);
        Assert.True(new AllianceJoinTask(alliance!).Execute());
        game.Until(() => Own.HasAlliance());
        game.Run(0.1f);
        Assert.Equal((PlayerProfileType.Ally, "contentContainer"), Look(Member));
        Assert.True(Player.GetContainer(Member)!.Player.Value!.GetHome()!.GetTotalUnitCount() > 0);

        game.Click("buttonRows/PlayerProfileCompactButton[3]/button");
        game.Until(() => game.IsShown(nameof(MarchDropshipContentPanel)));
        Assert.Empty(game.Errors);
    }

    /// <summary>To send troops, the game first asks where the ally lives now.</summary>
    [Fact]
    public void Whoever_opens_another_window_before_a_slow_answer_stays_there()
    {
        // The next line reads Members.Value without a null check, so the list has to have arrived.
        game.Until(() => Player.GetAllianceContainer(Own.GetAllianceUid())!.LookupMembers() != null);
        long ally = Player.GetAllianceContainer(Own.GetAllianceUid())!.Members.Value!.First(one => one.UniqueId != Own.UniqueId).UniqueId;
        // The first look loads the ally while the link is still quick; the card opened below takes
        // the player from that container.
        Look(ally);
        ActivityManager.Close(false);
        game.Run(0.5f);
        // An answer now needs about two seconds, one each way. The report is opened half a second
        // after the question, and three more seconds pass, so the answer arrives while the report
        // is open.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(1), down: TimeSpan.FromSeconds(1));
        PlayerProfileCompact.Open(Player.GetContainer(ally)!.Player.Value!);
        Pass(0.5f);
        game.Click("buttonRows/PlayerProfileCompactButton[4]/button");
        Pass(0.5f);
        game.Click("unfriendlyRows/PlayerProfileCompactButton/button");
        Pass(3);
        // By now the answer has come, and it must neither replace the report nor lead out to the
        // map.
        Assert.True(game.IsShown(nameof(ReportPlayerPanel)));
        Assert.Equal(HudState.PlayerBase, HudStateManager.GetHudState());

        // Those who wait are led there.
        ActivityManager.Back(false);
        Pass(0.5f);
        game.Click("buttonRows/PlayerProfileCompactButton[4]/button");
        game.Until(() => game.IsShown("MarchFullScreenWindow"), 1f / 60);

        // Measures by the clock of the game, not by that of the machine, so the time fits the
        // delay of the link.
        void Pass(float seconds)
        {
            DateTimeOffset end = game.Clock.GetUtcNow().AddSeconds(seconds);
            game.Until(() => game.Clock.GetUtcNow() >= end, 1f / 60);
        }
    }

    [Fact]
    public void A_new_name_stands_on_the_map_at_once()
    {
        HudStateManager.Get()!.ShowWorld();
        // The old name has to be seen first, or its absence at the end would prove nothing.
        game.Until(() => IsOnMap("Commander"));

        game.Run(new PlayerRenameTask("Mira Vale", ActionLocation.PlayerProfile));

        game.Until(() => IsOnMap("Mira Vale"));
        Assert.False(IsOnMap("Commander"));
    }

    /// <summary>
    /// Gathers the labels of the city canvases in the active scene and compares whole texts, so
    /// "Commander" is not found in a longer name.
    /// </summary>
    private static bool IsOnMap(string name)
    {
        List<CityCanvas> cities = [];
        Scenes.Active.FindAll(cities);
        List<Label> texts = [];
        cities.ForEach(city => city.Object.GetAll(texts));
        return texts.Exists(text => text.Text == name);
    }

    /// <summary>Whoever reads a name wants to know who that is.</summary>
    [Theory]
    [InlineData(nameof(SecurityStationPanel), "viewButton")]
    [InlineData(nameof(ChallengeContributorPanel), "viewButton")]
    [InlineData(nameof(IncomingMarchReportPanel), "attackerPanel", "attackerName")]
    [InlineData(nameof(BattleReportPanel), "enemySide/viewButton", "enemySide/playerName")]
    [InlineData(nameof(ScoutingReportPanel), "viewButton", "tileName")]
    [InlineData(nameof(ContainmentPanel), "ownerButton", "ownerLabel")]
    [InlineData(nameof(RalliesOverviewPanel), "leaderButton", "rallyLeaderName")]
    public void Names_in_lists_and_reports_lead_to_the_players_card(string window, string name, string label = "playerName")
    {
        // Show has to return null before the test goes on. Rows without a third value read the
        // name from "playerName".
        Assert.Null(WindowPreview.Show(window));
        game.Until(() => game.IsShown(name));
        game.Run(0.5f);
        // Read before the click, while the list or report is still the open window.
        string named = game.Text(label);
        game.Click(name);
        game.Until(() => game.IsShown(nameof(PlayerProfileCompact)));
        // The label may say more than the name, so the header of the card only has to occur within
        // it.
        Assert.Contains(game.Text("playerNameHeaderText"), named, StringComparison.Ordinal);
    }

    /// <summary>
    /// The player handed over has nothing but a uid and a made-up name, so the relation has to come
    /// from what the game looks up; hence the wait for the spinner to go. "contentContainer" is
    /// returned whenever the missing note is not shown.
    /// </summary>
    private (PlayerProfileType Type, string Shown) Look(long uid)
    {
        PlayerProfileCompact.Open((Player)new PlayerMold { uid = uid, name = "Somebody" });
        game.Until(() => !game.IsShown("contentSpinner"));
        return (UIController.Window<PlayerProfileCompact>()!.ProfileType, game.IsShown("missingNote") ? "missingNote" : "contentContainer");
    }
}
