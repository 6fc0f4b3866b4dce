/*
 * Checks the tasks that send a march out, call it back or speed it up through a server command.
 * Execute puts the command in the server's sent list; the test then looks at the state in between
 * and lets the server reply or refuse, which settles the change. Troops leave home with the reply,
 * while a speed-up item is taken at once and returned on refusal, so the checks before and after
 * the answer can't be swapped.
 */
namespace Solvane.GameModel.Tests;

public class MarchTaskTests
{
    /// <summary>
    /// A fragment of the player's JSON with one of each item, so HasItem turns false after a single
    /// use.
    /// </summary>
    private const string Items = """
        "items": [{ "subtype": "march_recall", "quantity": 1 }, { "subtype": "march_50_percent_capacity", "quantity": 1 },
                  { "subtype": "march_50_percent_boost", "quantity": 1 }]
        """;

    [Fact]
    public void Troops_leave_when_the_server_agrees()
    {
        using TestSession game = SmallWorld.Open(player: Items);
        game.Place("""{ "subtype": "camp", "units": [{ "subtype": "trooper", "quantity": 5 }] }""", 20, 10);
        // The cast picks the constructor overload: a Rally can stand in the same place, so a bare
        // null would be ambiguous.
        var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(20, 10), MarchIntent.AttackNpc, (Player?)null);
        staging.SetOrigin(game.Home());
        March march = staging.CreateMarch()!;
        march.AdjustUnit("trooper", 40);
        staging.SetBoostItemSubtype("march_50_percent_capacity");

        Assert.True(new MarchTask(staging, ActionLocation.Default).Execute());
        Assert.Equal(
            [
                "/city/march?city_uid=1&x=20&y=10&intent=5&unit_subtypes[]=trooper&unit_quantities[]=40&item_subtype=march_50_percent_capacity"],
            game.Server.Sent);
        // Still unanswered: the 100 troopers are at home and the player has no march.
        Assert.Equal((100, 0), (game.Home().GetUnitCountByUnit("trooper"), game.Player.marches.Count));
        // What the player chooses now comes too late.
        march.AdjustUnit("trooper", 5);
        staging.SetBoostItemSubtype(null);
        game.Server.Reply("""{ "march_id": 6 }""");

        Assert.Equal((60, 40, MarchStage.Marching, 6, "camp"), (
            game.Home().GetUnitCountByUnit("trooper"), march.GetTotalUnitCount(), march.Stage, march.Id, march.DestinationSubtype));
        // The item adds half of 200 to the room, and is used up although the staging march was
        // cleared of it after sending.
        Assert.Equal((300, false), (march.GetMarchCapacity(), game.Player.Inventory.HasItem("march_50_percent_capacity")));
        // A staging march that was sent can't be sent a second time.
        Assert.False(new MarchTask(staging, ActionLocation.Default).Execute());
    }

    [Fact]
    public void A_march_that_is_sent_again_before_the_answer_is_another_one_only_with_other_troops()
    {
        using TestSession game = SmallWorld.Open();
        game.Place("""{ "subtype": "camp", "units": [{ "subtype": "trooper", "quantity": 5 }] }""", 20, 10);
        foreach (int troops in (int[])[40, 40, 7])
        {
            var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(20, 10), MarchIntent.AttackNpc, (Player?)null);
            staging.SetOrigin(game.Home());
            staging.CreateMarch()!.AdjustUnit("trooper", troops);
            Assert.True(new MarchTask(staging, ActionLocation.Default).ExecuteOnce());
        }

        // Three calls returned true, but two answers bring 40 and 7: the second 40 was taken for a
        // repeat of the first and made no march.
        game.Server.Reply();
        game.Server.Reply();
        Assert.Equal([40, 7], game.Player.marches.Select(one => one.GetTotalUnitCount()));
    }

    [Theory]
    [InlineData(MarchStage.Marching, false, "/march/item?item_subtype=march_recall&march_id=1", 40)]
    [InlineData(MarchStage.Marching, true, "/march/recall?march_id=1", 40)]
    [InlineData(MarchStage.Interacting, false, "/march/stop?march_id=1", 134)]
    public void A_march_comes_back_when_it_is_called(MarchStage stage, bool isFree, string command, long way)
    {
        using TestSession game = SmallWorld.Open(player: Items);
        March march = game.Send(MarchIntent.Gather, 20, 10, units: 5);
        march.FreeRecall = isFree;
        if (stage == MarchStage.Interacting)
            march.SetInteracting(game.Now, game.Now + 500);
        game.Wait(40);

        // With 40 of 134 seconds walked the way back is 40, from the target the full 134; of the
        // three cases, the march on its way without free recall costs an item.
        Assert.True(new RecallMarchTask(march, ActionLocation.Default).Execute());
        Assert.Equal([command], game.Server.Sent);
        game.Server.Reply();

        Assert.Equal((MarchStage.Returning, way), (march.Stage, march.GetStageTimeRemaining()));
        Assert.Equal(!command.Contains("item"), game.Player.Inventory.HasItem("march_recall"));
    }

    [Theory]
    [InlineData("arrived")]
    [InlineData("free")]
    public void A_march_that_needs_no_item_any_more_comes_back_without_one(string news)
    {
        using TestSession game = SmallWorld.Open(player: Items);
        March march = game.Send(MarchIntent.Gather, 20, 10, units: 5);

        Assert.True(new RecallMarchTask(march, ActionLocation.Default).Execute());
        // The command was sent as an item recall, but either flag in the answer lets the item stay
        // with the player.
        game.Server.Reply($$"""{ "{{news}}": true }""");

        Assert.Equal((MarchStage.Returning, true), (march.Stage, game.Player.Inventory.HasItem("march_recall")));
    }

    [Fact]
    public void A_speed_up_that_the_server_refuses_is_given_back()
    {
        using TestSession game = SmallWorld.Open(player: Items);
        March march = game.Send(MarchIntent.Gather, 20, 10, units: 5);

        Assert.True(new UseMarchItemTask("march_50_percent_boost", march.Id, ActionLocation.Default).Execute());
        Assert.False(game.Player.Inventory.HasItem("march_50_percent_boost"));
        game.Server.Refuse(Error.Sync);
        // The single item is back, which the second attempt below depends on.
        Assert.True(game.Player.Inventory.HasItem("march_50_percent_boost"));

        Assert.True(new UseMarchItemTask("march_50_percent_boost", march.Id, ActionLocation.Default).Execute());
        // The new remaining time of 67 is read from the reply's stage times.
        game.Server.Reply($$"""{ "march": { "stage_start_ts": {{game.Now}}, "stage_complete_ts": {{game.Now + 67}} } }""");
        Assert.Equal(67, march.GetStageTimeRemaining());
        Assert.Contains(game.Raised,
            one => one.Arguments[0] is UseItemEventArgs { eventType: ItemEventType.UseMarch } used && used.usingObject == march);
    }
}
