/*
 * Follows an application from the moment Joel sends it until it is withdrawn, declined, answered
 * with an invitation or dropped because he went elsewhere. Commands go through the server as a
 * client would send them, and the results are read back from Mira's alliance, from Joel's
 * notifications or from a lookup. Simulated time matters throughout: neighbours act during Wait,
 * and pauses after a refusal and daily allowances run out by it. The helpers at the end assume
 * that Mira leads an alliance.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Asking an alliance for an invitation, and its answers.</summary>
public sealed class ApplicationTests : AllianceWorld
{
    [Fact]
    public async Task An_application_waits_until_it_is_withdrawn_declined_or_leads_to_an_invitation()
    {
        await FoundAsync();
        await DoAsync(Joel, $"/alliance/apply?alliance_uid={Alliance}");
        Assert.Equal([Joel], Waiting());
        Assert.True(await HasAppliedAsync());
        // A second application while the first still waits is out of step with the server's state,
        // hence Sync and not a flood limit.
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, $"/alliance/apply?alliance_uid={Alliance}"));
        await DoAsync(Joel, $"/alliance/withdraw_application?alliance_uid={Alliance}");
        Assert.Empty(Waiting());
        Assert.False(await HasAppliedAsync());

        await DoAsync(Joel, $"/alliance/apply?alliance_uid={Alliance}");
        await DoAsync(Mira, $"/alliance/decline_application?target_uid={Joel}");
        // The first decline has settled the application, so there is nothing left to answer.
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, $"/alliance/decline_application?target_uid={Joel}"));
        Assert.Empty(Waiting());
        Assert.False(await HasAppliedAsync());
        Assert.Contains(Read(Joel, player => player.notifications.Select(one => one.GetData("source")).ToArray()),
            one => one == "decline_invite");
        // Being declined bars Joel from asking again at once, whereas his own withdrawal above did
        // not.
        Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Joel, $"/alliance/apply?alliance_uid={Alliance}"));

        // 61 minutes are enough for the bar after a refusal to lift.
        Wait(61);
        await DoAsync(Joel, $"/alliance/apply?alliance_uid={Alliance}");
        Assert.Contains(Joel, Waiting());
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        // An invitation takes the place of the application, so Joel can join without anything left
        // waiting.
        Assert.DoesNotContain(Joel, Waiting());
        await DoAsync(Joel, $"/alliance/join?alliance_uid={Alliance}");
    }

    [Fact]
    public async Task Nobody_asks_and_withdraws_all_day()
    {
        await FoundAsync();
        // Uses up the allowance directly instead of sending many commands. The loop ends once Use
        // returns 1 or less, which leaves one application: the next one passes, and the one after
        // it is refused although the first was withdrawn.
        Server.Change(store => Server.World.Visit(store, Joel, player =>
        {
            while (DailyAllowance.Applications.Use(store, player) > 1)
            {
            }
        }));
        string apply = $"/alliance/apply?alliance_uid={Alliance}";
        await DoAsync(Joel, apply);
        await DoAsync(Joel, $"/alliance/withdraw_application?alliance_uid={Alliance}");
        Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Joel, apply));
        // A full day later the allowance is there again.
        Wait(minutes: 24 * 60);
        await DoAsync(Joel, apply);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Whoever_founds_an_alliance_or_moves_to_another_region_waits_no_longer(bool isFounder)
    {
        await FoundAsync();
        await DoAsync(Joel, $"/alliance/apply?alliance_uid={Alliance}");
        if (isFounder)
            await FoundOtherAsync();
        else
            await EmigrateAsync(Joel);

        // Joel's application must vanish from Mira's list in both cases, without a withdrawal or
        // an answer from her.
        Assert.Empty(Waiting());
    }

    [Fact]
    public async Task Players_are_not_sent_to_alliances_that_take_only_higher_levels()
    {
        await FoundAsync();
        Assert.Contains(Alliance, await RecommendedAsync());
        // The alliance was recommended a moment ago with Joel unchanged, so the raised minimum
        // alone accounts for its absence.
        Visit(Mira, player => player.NetworkAlliance!.MinCoreLevel = 30);
        Assert.DoesNotContain(Alliance, await RecommendedAsync());
    }

    [Fact]
    public async Task Neighbours_apply_and_answer_applications()
    {
        await FoundAsync();
        Wait(4);
        // Taken once, so that the three indexes below keep meaning the same neighbours: the first
        // is invited, the second declined, the third left waiting.
        long[] waiting = Waiting();
        Assert.Equal(3, waiting.Length);
        await DoAsync(Mira, $"/alliance/invite?target_uid={waiting[0]}");
        await DoAsync(Mira, $"/alliance/decline_application?target_uid={waiting[1]}");
        // Gives the invited neighbour time to join without a command from the test.
        Wait(2);
        Assert.Equal(Alliance, Read(waiting[0], player => player.GetAllianceUid()));
        Assert.Equal([waiting[2]], Waiting());

        long closed =
            (long)(await DoAsync(Joel, $"/alliance/search?realm_uid={Realms.Home}&alliance_name_tag_search=Iron"))["results"]![0]!["uid"];
        // With his present power Joel is not sent to this alliance, and applying anyway earns him
        // a refusal.
        Assert.DoesNotContain(closed, await RecommendedAsync());
        await DoAsync(Joel, $"/alliance/apply?alliance_uid={closed}");
        Wait(2);
        Assert.Equal(["decline_invite"], Answers());
        // Lets the bar after that refusal pass before Joel applies again, now with enough power.
        Wait(60);
        Visit(Joel, player => player.SetPower(1_000_000, PowerChangeSource.Default));
        Assert.Contains(closed, await RecommendedAsync());
        await DoAsync(Joel, $"/alliance/apply?alliance_uid={closed}");
        await DoAsync(Joel, $"/alliance/withdraw_application?alliance_uid={closed}");
        Wait(2);
        // The list is unchanged because a withdrawn application gets no answer, even if one was
        // due.
        Assert.Equal(["decline_invite"], Answers());
        await DoAsync(Joel, $"/alliance/apply?alliance_uid={closed}");
        Wait(2);
        Assert.Equal(["decline_invite", "invite"], Answers());
        await DoAsync(Joel, $"/alliance/join?alliance_uid={closed}");

        // Answers pile up in order, so each check lists the earlier ones too.
        string[] Answers() => Read(Joel,
            player => player.notifications.Where(one => one.subtype == "social").Select(one => one.GetData("source")!).ToArray());
    }

    [Fact]
    public async Task Neighbours_come_to_an_alliance_that_was_closed_at_first()
    {
        await FoundAsync(AllianceStatus.Closed);
        Wait(4);
        // While the alliance is closed, the same four minutes that bring three applications
        // elsewhere bring none.
        Assert.Empty(Waiting());
        await DoAsync(Mira, $"/alliance/edit?setting=0&setting_value={(int)AllianceStatus.InviteOnly}");
        Wait(4);
        Assert.Equal(3, Waiting().Length);
    }

    /// <summary>All players would wait until thousands of plans are carried out.</summary>
    [Fact]
    public async Task However_often_an_alliance_changes_its_mind_each_neighbour_plans_to_come_once()
    {
        await FoundAsync();
        for (int i = 0; i < 4; i++)
        {
            await DoAsync(Mira, $"/alliance/edit?setting=0&setting_value={(int)AllianceStatus.Open}");
            await DoAsync(Mira, $"/alliance/edit?setting=0&setting_value={(int)AllianceStatus.InviteOnly}");
        }

        // Three plans stem from three neighbours. If each of the four returns to InviteOnly added
        // three more, there would be 15.
        Assert.Equal(3, Server.Change(store => store.Plans.WhoPlans("/alliance/apply")).Count);
    }

    /// <summary>
    /// Declined applications may still be in the list, so they are left out here.
    /// </summary>
    private long[] Waiting() =>
        Read(Mira, player => player.NetworkAlliance!.applications.Where(one => !one.Declined).Select(one => one.Sender).ToArray());

    private async Task<long[]> RecommendedAsync() =>
        [.. (await DoAsync(Joel, "/alliance/recommend"))["results"]!.Items.Select(one => (long)one!["uid"])];

    private async Task<bool> HasAppliedAsync() => (bool)(await DoAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["_applied"];
}
