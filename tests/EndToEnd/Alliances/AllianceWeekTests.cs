/*
 * Takes two players and their neighbours through several days in one alliance, with promotions,
 * requests for help, a kick and a departure. Between the days Sleep closes both games for the same
 * time and compares them again, so whatever the server failed to keep shows up the next morning.
 * Each day builds on the one before, and the steps cannot change places.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Two players and their neighbours share an alliance for a week. Both players sleep at night, and find the same alliance each morning.
/// </summary>
public sealed class AllianceWeekTests : PlayedTests
{
    private const float Day = 86_400;

    private AllyDeeds own = null!;

    /// <summary>
    /// Looked up anew each time, because every night restarts the game.
    /// </summary>
    private static Structure Barracks => Player.GetHome()!.GetStructureByBuildingSubtype("barracks")!;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
        {
            player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 6;
            // Below the headquarters, so that the barracks can be upgraded on the third day.
            player.GetHome()!.GetStructureByBuildingSubtype("barracks")!.Level = 5;
            foreach (string currency in (string[])["currency1", "currency3", "currency4", "currency5", "currency6"])
                player.CurrencySet.SetCurrency(currency, 100_000_000, RewardSource.Unknown);
        });
        own = new AllyDeeds(game);
        own.Do("settle");
        StartOther();
    }

    [Fact]
    public void What_happens_in_an_alliance_is_there_the_next_morning_until_somebody_leaves()
    {
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        own.Listen();
        string alliance = Player.GetAllianceUid().ToString();
        other.Do("join", alliance);
        long friend = long.Parse(other.Do("uid"));
        // Gives the neighbours time to join, which an open alliance allows without an invitation.
        // One of them is sent away later.
        game.Wait(180);
        own.AgreeWith(other);

        Sleep();
        game.Do(new RequestItemHelpTaskSLV("crafting_steel"));
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Promote, Member(friend)));
        own.AgreeWith(other);

        Sleep();
        // The second promotion, a day after the first, makes the friend an officer, who may send
        // others away.
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Promote, Member(friend)));
        game.Do(new UpgradeStructureTask(Barracks));
        game.Do(new RequestHelpTask(Barracks));
        own.AgreeWith(other);
        other.Do("help");
        own.AgreeWith(other);

        // An officer sends a neighbour away who waits for help.
        Sleep();
        game.Wait(120);
        game.Until(() => AllianceAssistsPanel.GetHelpableCount(assistAll: true) > 0);
        // Last throws on an empty list, so the wait above must have found a request first.
        long neighbour = AllianceAssistsPanel.GetHelpList().Last().Player;
        own.AgreeWith(other);
        other.Do("kick", neighbour.ToString());
        own.AgreeWith(other);

        Sleep();
        game.Do(new RequestItemHelpTaskSLV("crafting_steel"));
        // Leaves with a request for items still open, so that the parting has to deal with it too.
        own.Do("leave");
        Assert.Equal("none", own.Do("alliance"));
        game.AssertInStep();
        // The friend is expected to lead now, ahead of the neighbours who are also members.
        game.Until(() => other.Do("alliance").Contains($"({friend}, leader)", StringComparison.Ordinal));
        other.Do("sleep", Day.ToString());
        own.Do("join", alliance);
        own.AgreeWith(other);
    }

    /// <summary>Both close the game in the evening.</summary>
    private void Sleep()
    {
        // The own game comes back a day later before the other one sleeps as long, so both have
        // reached the same time when they are compared.
        game.Restart(Day);
        game.EnterCity();
        own.Listen();
        other.Do("sleep", Day.ToString());
        own.AgreeWith(other);
    }

    private static Player Member(long uid) => SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.GetCachedPlayer(uid)!;
}
