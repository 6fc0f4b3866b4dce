/*
 * Checks how server events, handed to the client as JSON through Pushes, change the Alliance that
 * belongs to the session's player. Each test opens its own small world, wraps it in Pushes, sends
 * events and then reads the model, the log or the raised events. Pushes is declared after the
 * session it works on, so the using declarations dispose of it first.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What pushed events do to the player's alliance.</summary>
public class AllianceEventTests
{
    private const string Member = """
        "alliance": 5, "_alliance": { "uid": 5, "cache_xp": 10, "help_requests": [{ "subtype": "item", "id": 1 }],
          "applications": [{ "sender": 30 }], "invites": [{ "target": 31, "decline_ts": 1 }] }
        """;

    [Fact]
    public void Members_keep_requests_applications_pacts_and_experience_in_step()
    {
        using TestSession game = SmallWorld.Open(player: Member);
        using var pushes = new Pushes(game);
        pushes.Event("alliance_cache_xp", """{ "xp": 5 }""");
        pushes.Event("alliance_help", """{ "help_request": { "subtype": "item", "id": 2 } }""");
        pushes.Event("alliance_help_remove", """{ "help_request_id": 1 }""");
        pushes.Event("alliance_application", """{ "alliance_application": { "sender": 31 } }""");
        // A declined application stays in the list and is only marked: 30 keeps its place with
        // DeclinedBy 20, while that of 31 stays open with 0.
        pushes.Event("alliance_application_decline", """{ "alliance_application_decline": { "sender": 30, "declined_by": 20 } }""");
        pushes.Event("alliance_nap_alliance", """{ "nap_alliance": { "alliance": 6, "_alliance_name": "Salt Road" } }""");
        // The second pact with alliance 6 has to rename the entry of the first, or the list would
        // hold both names.
        pushes.Event("alliance_nap_alliance", """{ "nap_alliance": { "alliance": 6, "_alliance_name": "Salt Way" } }""");
        // Member names no trials, so this event has to create the entry that trials[0] reads
        // below.
        pushes.Event("alliance_trial_progress", """{ "source": 6, "progress": 2, "in_primary_realm": false }""");

        Alliance alliance = game.Player.NetworkAlliance!;
        Assert.Equal((15, 2), (alliance.CacheXp, alliance.trials[0].Progress));
        Assert.Equal([2], alliance.helpRequests.Select(one => one.Id));
        Assert.Equal([(30, true, 20), (31, false, 0)], alliance.applications.Select(one => (one.Sender, one.Declined, one.DeclinedBy)));
        // Whoever asks after declining can be invited again.
        Assert.Empty(alliance.invites);
        Assert.Equal([(6, "Salt Way")], alliance.napAlliances.Select(one => (one.Alliance, one.Name)));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void Whoever_asks_to_join_is_known_as_they_are_now_and_not_as_they_were_looked_at_before()
    {
        using TestSession game = SmallWorld.Open(player: Member);
        using var pushes = new Pushes(game);
        // Nobody of another region can be invited.
        Player.GetContainer(31)!.SetPlayer((Player)new PlayerMold { uid = 31, home_realm = 2 });
        // The application has to empty the container of 31, since a player kept there would still
        // have the old home realm 2.
        pushes.Event("alliance_application", """{ "alliance_application": { "sender": 31 } }""");
        Assert.Null(Player.GetContainer(31)!.Player.Value);
    }

    [Fact]
    public void Without_an_alliance_its_events_change_nothing()
    {
        using TestSession game = SmallWorld.Open();
        using var pushes = new Pushes(game);
        // Empty payloads are enough: each type ends in one warning, and the expected log follows
        // the order of this array.
        foreach (string type in new[] { "alliance_cache_xp", "alliance_trial_progress", "alliance_activity_log", "alliance_nap_alliance" })
            pushes.Event(type, "{}");

        Assert.Equal(
            [
                "W Player does not have an alliance for cache xp", "W Player does not have an alliance",
                "W Player does not have an alliance for an activity log", "W Player does not have an alliance for a non-aggression pact",
            ],
            game.Log);
        Assert.DoesNotContain(game.Raised, one => one.Arguments[0] is AllianceEventArgs or ActivityLogEventArgs or WorldMapEventArgs);
    }
}
