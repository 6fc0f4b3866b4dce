/*
 * Follows alliance help through a refusal by the server: giving items to another player's request,
 * and asking for items oneself. Both tasks change the model on Execute, before the server has
 * spoken, and must undo that when refused. The tests alter the alliance between the two steps,
 * because the message shown depends on its state when the refusal arrives.
 */
namespace Solvane.GameModel.Tests;

public class AllianceHelpTaskTests
{
    private const string Item = "boost_structure_1m";

    /// <summary>Others may have given enough in the same moment, or have sent the player away.</summary>
    [Theory]
    [InlineData(Error.LookupNotFound, "help_request_closed")]
    [InlineData(Error.SecurityLimit, "help_request_closed")]
    [InlineData(Error.SecurityLimit, "alliance_donate_item_limit", 8)]
    [InlineData(Error.AllianceRequired, "target_not_ally_error")]
    public void Whoever_gives_too_late_keeps_the_items_and_is_told(Error refusal, string reason, int givenMeanwhile = 9)
    {
        using var texts = LoadedTexts.Echo(reason);
        using TestSession game = SmallWorld.Open(player: $$"""
            "alliance": 5, "items": [{ "subtype": "{{Item}}", "quantity": 5 }], "counters": [{ "subtype": "alliance_items_donated" }],
            "_alliance": { "uid": 5, "help_requests": [{ "subtype": "item", "id": 4, "player": 20, "limit": 9, "target_subtype": "{{Item}}" }] }
            """);
        game.Services.AddService(new AllianceService());
        var boxes = FakeService.Of<INotificationBoxService>();
        game.Services.AddService(boxes);
        game.EnterCity();
        game.Server.RefuseAll();
        AllianceHelpRequest request = game.Player.NetworkAlliance!.helpRequests[0];

        Assert.True(new AllianceHelpItemTask(request, 2).Execute());
        // Two of the five items are gone, two are counted as donated, and the player is entered as
        // a helper.
        Assert.Equal((3, 2, 1), State());

        // The limit is 9. Joel's 9 fill the request, so it counts as closed; his 8 leave room for
        // one, so the two offered were over the item limit.
        if (refusal == Error.AllianceRequired)
            game.Player.ExitAlliance();
        else
            request.helpers.Add(new AllianceHelp(21, "Joel", 0, givenMeanwhile));
        game.Server.Refuse(refusal);
        // One helper remains for different reasons: beside Joel the player's entry is withdrawn,
        // whereas after leaving the alliance the only entry stays.
        Assert.Equal((5, 0, 1), State());
        Assert.Equal([(nameof(INotificationBoxService.ShowError), reason)],
            FakeService.CallsOf(boxes).Select(one => (one.Name, (string)one.Arguments[0]!)));

        (long Items, long Donated, int Helpers) State() =>
            (game.Player.Inventory.Quantity(Item), game.Player.GetCounterQuantity("alliance_items_donated"), request.helpers.Count);
    }

    [Fact]
    public void A_new_request_for_items_takes_the_place_of_yesterdays()
    {
        using TestSession game = SmallWorld.Open(player: $$"""
            "alliance": 5, "item_help_id": 4, "_alliance": { "uid": 5, "help_requests": [
              { "subtype": "item", "id": 4, "player": 7, "limit": 9, "target_subtype": "{{Item}}" },
              { "subtype": "item", "id": 6, "player": 20, "limit": 9, "target_subtype": "{{Item}}" }] }
            """);
        game.EnterCity();
        game.Server.RefuseAll();

        // Whoever was not heard may ask again at once.
        long before = game.Player.ItemHelpTimeStamp;
        // Asking sets the time of the last request, and a refusal must put back the earlier one.
        Assert.True(new RequestItemHelpTaskSLV(Item).Execute());
        game.Server.Refuse(Error.AllianceRequired);
        Assert.Equal(before, game.Player.ItemHelpTimeStamp);

        Assert.True(new RequestItemHelpTaskSLV(Item).Execute());
        game.Server.Reply("""{ "help_request_id": 9 }""");
        // Request 4 is the player's own, as item_help_id says, and gives way to 9. Request 6
        // belongs to player 20 and stays.
        Assert.Equal([6, 9], game.Player.NetworkAlliance!.helpRequests.Select(one => one.Id));
    }
}
