/*
 * Follows a march from home at (10, 10) to its target and back: how long each way takes, what it
 * costs, carries and gathers, and what is home again at the end. Tests send it with the session's
 * Send, or build it with March.Create and start it with AddMarch, then read times and holdings.
 * Interact, Return and Complete drive the later stages in that order. The expected numbers rest on
 * the small world's speeds and loads, so a change to that data or to rounding shows here.
 */
namespace Solvane.GameModel.Tests;

public class MarchTests
{
    /// <summary>Ten tiles; troopers make 5 in a minute, and the world lets marches go at 0.9 of their speed.</summary>
    [Theory]
    [InlineData(MarchIntent.AttackNpc, 20, 134)]
    [InlineData(MarchIntent.AttackScout, 20, 17)]
    [InlineData(MarchIntent.Delivery, 20, 167)]
    [InlineData(MarchIntent.Collect, 20, 67)]
    [InlineData(MarchIntent.AttackNpc, 10, 0)]
    public void The_way_takes_as_long_as_the_slowest_needs(MarchIntent intent, int x, long seconds)
    {
        using TestSession game = SmallWorld.Open();

        // Troopers: 10 tiles at 5 × 0.9 = 4.5 a minute are 133.3 seconds, rounded up to 134. The
        // other intents don't go by the troopers' speed: 17, 167 and 67 fit speeds of 40, 4 and
        // 10. From x = 10 to 10 there is no way to go, so 0.
        Assert.Equal(seconds, game.Send(intent, x, 10, units: 5).GetStageTimeRemaining());
    }

    /// <summary>Troopers take 134 seconds for these ten tiles; each bonus doubles a speed.</summary>
    [Theory]
    [InlineData(MarchIntent.AttackNpc, 2, "march_scout_speed_modifier", 1, 334, 334)]
    [InlineData(MarchIntent.AttackNpc, 9, "march_speed_modifier", 1, 67, 67)]
    [InlineData(MarchIntent.AttackNpc, 9, "hunt_outgoing_speed_modifier", SmallWorld.RealmUid, 107, 107)]
    [InlineData(MarchIntent.AttackScout, 2, "march_scout_speed_modifier", 1, 9, 9)]
    [InlineData(MarchIntent.Hunt, 5, "hunt_outgoing_speed_modifier", 1, 67, 134)]
    [InlineData(MarchIntent.Hunt, 5, "hunt_incoming_speed_modifier", 1, 134, 67)]
    public void The_hero_bonuses_and_the_last_realm_change_the_pace(
        MarchIntent intent, int heroSpeed, string bonus, long primaryRealm, long outward, long back)
    {
        using TestSession game = SmallWorld.Open(config: $$"""{ "game": { "primary_uid": {{primaryRealm}} } }""");
        // A modifier of 1 adds the full speed once more; the buff is in place before AddMarch
        // starts the way out.
        game.Player.BuffManager.AddBuff(Buff.CreateBuff(bonus, BuffSourceType.Item, 0, 1, 0, permanent: true), 1);
        March march = March.Create(game.Home(), game.Player, 20, 10, intent);
        march.AdjustUnit("trooper", 5);
        march.Hero = (Hero)game.Read<HeroMold>(
            $$"""{ "subtype": "general", "levels": [{ "attributes": [{ "subtype": "speed", "value": {{heroSpeed}} }] }] }""");

        game.Player.AddMarch(march);
        // A hero with speed 2 is slower than the troopers and sets the pace: 600 / 1.8 = 333.3, so
        // 334. The scout bonus doesn't touch that attack, nor does the hunt bonus the next one;
        // there the 107 comes from the primary realm, a quarter faster than 4.5 (600 / 5.625).
        // Scouts ignore the slow hero and go from 16.7 to 8.3 seconds, rounded up to 9.
        Assert.Equal(outward, march.GetStageTimeRemaining());

        march.Return();
        Assert.Equal(back, march.GetStageTimeRemaining());
    }

    /// <summary>A hundredth of the speed is left, whatever slows a march down.</summary>
    [Theory]
    [InlineData("march_speed_modifier", -1)]
    [InlineData("march_speed_modifier", -2.5)]
    public void Nothing_that_slows_a_march_lets_it_arrive_at_once(string bonus, double modifier)
    {
        using TestSession game = SmallWorld.Open();
        game.Player.BuffManager.AddBuff(Buff.CreateBuff(bonus, BuffSourceType.Item, 0, modifier, 0, permanent: true), 1);

        // A modifier of -1 would leave no speed and -2.5 a negative one; both stop at a hundredth,
        // 0.045 tiles a minute: 600 / 0.045 = 13,333.3, rounded up.
        Assert.Equal(13_334, game.Send(MarchIntent.AttackNpc, 20, 10, units: 5).GetStageTimeRemaining());
    }

    /// <summary>A twentieth is tax, and half a unit of it counts as a whole one.</summary>
    [Fact]
    public void A_delivery_is_paid_with_its_tax_when_it_leaves()
    {
        using TestSession game = SmallWorld.Open(player: SmallCity.Purse(100));
        March march = March.Create(game.Home(), game.Player, 20, 10, MarchIntent.Delivery);
        march.AdjustCurrency("currency4", 10);

        game.Player.AddMarch(march);

        // 10 × 0.05 = 0.5, counted as 1: the purse pays 11, but the march carries 10.
        Assert.Equal((89, 10), (game.Food(), march.currencies[0].Quantity));
    }

    [Fact]
    public void Troops_go_out_come_back_and_are_at_home_again_with_what_they_took()
    {
        using TestSession game = SmallWorld.Open(player: SmallCity.Purse(100));
        March march = game.Send(MarchIntent.AttackNpc, 20, 10, units: 40);
        Assert.Equal((60, 1), (game.Home().GetUnitCountByUnit("trooper"), march.Id));
        game.Wait(67);
        Assert.Equal(0.5f, march.GetProgress(), 0.01f);
        Assert.True(march.CanRecall());

        game.Wait(67);
        march.Interact();
        Assert.False(march.CanRecall());
        // Ten of the 40 are lost and 25 food won, so home ends with 60 + 30 = 90 troopers and 100
        // + 25 = 125 food.
        march.AdjustUnit("trooper", 30);
        march.AdjustCurrency("currency4", 25);
        march.Return();
        Assert.Equal(134, march.GetStageTimeRemaining());
        march.Complete(playSound: true, skipOwnedCheck: false);

        Assert.Equal((90, 125), (game.Home().GetUnitCountByUnit("trooper"), game.Food()));
        Assert.Empty(game.Player.marches);
        Assert.Equal(
            [MarchEventType.MarchStart, MarchEventType.MarchInteract, MarchEventType.MarchReturning, MarchEventType.MarchComplete],
            game.Raised.Where(one => one.Name == "InvokeMarchEvent").Select(one => ((MarchEventArgs)one.Arguments[0]!).eventType));
        Assert.Empty(game.Log);

        // A finished march can't pay out twice: Complete and Destroy each log the error and leave
        // the 90 troopers as they are.
        march.Complete(playSound: true, skipOwnedCheck: false);
        march.Destroy();
        Assert.Equal(90, game.Home().GetUnitCountByUnit("trooper"));
        Assert.Equal(2, game.Log.Count(one => one == "E March 1 with intent: AttackNpc was already completed!"));
    }

    /// <summary>Called back after a quarter of the way, or while troops are at work.</summary>
    [Theory]
    [InlineData(MarchStage.Marching, true, 34)]
    [InlineData(MarchStage.Marching, false, 134)]
    [InlineData(MarchStage.Interacting, true, 134)]
    public void Who_is_called_back_has_to_walk_only_the_way_that_was_made(MarchStage stage, bool adjustTime, long seconds)
    {
        using TestSession game = SmallWorld.Open();
        March march = game.Send(MarchIntent.Gather, 20, 10, units: 5);
        if (stage == MarchStage.Interacting)
            march.SetInteracting(game.Now, game.Now + 134);
        game.Wait(34);

        // 34 of 134 seconds are walked, so the adjusted way back takes 34; without adjustment, or
        // once the target is reached, it is the full 134.
        march.RecallByPlayer(adjustTime);

        Assert.Equal((MarchStage.Returning, seconds), (march.Stage, march.GetStageTimeRemaining()));
    }

    [Fact]
    public void A_march_that_goes_nowhere_has_arrived()
    {
        using TestSession game = SmallWorld.Open();

        // Start and target are the same tile, so the stage lasts zero seconds; progress has to be
        // 1 there and not a division by that zero.
        Assert.Equal(1, game.Send(MarchIntent.Gather, 10, 10, units: 5).GetProgress());
    }

    [Theory]
    [InlineData("""{ "id": 41 }""", 42, 0)]
    [InlineData("""{ "id": 42 }""", 43, 1)]
    [InlineData("""{ "id": 42 }, { "id": 43 }""", 44, 2)]
    public void A_number_that_is_taken_is_skipped_however_many_are(string marches, long id, int skipped)
    {
        using TestSession game = SmallWorld.Open(player: $""" "last_march_id": 41, "marches": [{marches}] """);

        // The number after 41 is tried first: with 42 and 43 taken the march gets 44, and
        // LastMarchId moves along.
        Assert.Equal((id, id), (game.Send(MarchIntent.AttackNpc, 20, 10, units: 1).Id, game.Player.LastMarchId));
        Assert.Equal(skipped, game.Log.Count(one => one == "E Correcting Duplicate March ID"));
        // A collision also makes the client ask the server for the marches.
        Assert.Equal(skipped > 0, game.Server.Sent.Any(one => one.EndsWith("=marches", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 10)]
    public void The_leader_of_a_rally_gets_a_share_and_the_rest(bool isSplit, long expected)
    {
        using TestSession game = SmallWorld.Open(
            player: SmallCity.Purse(0),
            config: $$"""{ "combat": { "split_rally_rewards": {{(isSplit ? "true" : "false")}} } }""");
        March march = game.Send(MarchIntent.Rally, 20, 10);
        // Three owners share 10 food: 3 each, and the 1 left over goes to the leader, 4 in all;
        // without the split the leader gets 10.
        march.AddUnitGroups([.. new[] { 7, 20, 21 }.Select(owner => new UnitGroup { Owner = owner })]);
        march.AdjustCurrency("currency4", 10);

        march.Complete(playSound: false, skipOwnedCheck: false);

        Assert.Equal(expected, game.Food());
    }

    /// <summary>The location holds 600 of each, food at 3600 and ore at 1800 for an hour.</summary>
    [Theory]
    [InlineData(100, 1400)]
    [InlineData(60, 600)]
    [InlineData(500, 1800)]
    [InlineData(0, 0)]
    public void Troops_gather_one_thing_after_the_other_until_they_are_full(int units, long seconds)
    {
        using TestSession game = SmallWorld.Open();
        Location field = game.Place("""
            { "subtype": "field", "currencies": [{ "subtype": "currency4", "quantity": 600 }, { "subtype": "currency3", "quantity": 600 }],
              "currencies_per_hour": [{ "subtype": "currency4", "quantity": 3600 }, { "subtype": "currency3", "quantity": 1800 }] }
            """, 20, 10);
        March march = March.Create(game.Home(), game.Player, 20, 10, MarchIntent.Gather);
        march.AdjustUnit("porter", units);

        // 100 porters carry 1000: 600 food at 1 a second take 600 seconds, then 400 ore at 0.5 a
        // second take 800, together 1400. 500 porters could take more than the 1200 there, so the
        // time stops at 600 + 1200.
        Assert.Equal(seconds, march.CalculateGatherTime(field));
        Assert.Equal(seconds, march.GetInteractingTime());
    }

    [Theory]
    [InlineData(null, 200)]
    [InlineData("march_25_percent_capacity", 250)]
    [InlineData("march_50_percent_capacity", 300)]
    public void An_item_makes_room_while_the_march_is_put_together(string? item, long capacity)
    {
        using TestSession game = SmallWorld.Open();
        March march = March.Create(game.Home(), game.Player, 20, 10, MarchIntent.AttackNpc);
        march.SetAppliedItem(item);
        Assert.Equal(capacity, march.GetMarchCapacity());

        // Starting the march ends what SetAppliedItem added, so all three cases are back at 200.
        game.Player.AddMarch(march);
        Assert.Equal(200, march.GetMarchCapacity());
    }

    /// <summary>Seven porters carry 10 each, the hero 5, the van 30; bonuses add a tenth to all of it.</summary>
    [Theory]
    [InlineData(false, false, 77)]
    [InlineData(true, false, 82)]
    [InlineData(false, true, 110)]
    [InlineData(true, true, 115)]
    public void Everyone_on_the_march_carries(bool hasHero, bool hasCarrier, long load)
    {
        using TestSession game = SmallWorld.Open();
        game.Player.BuffManager.AddBuff(Buff.CreateBuff("march_load_modifier", BuffSourceType.Item, 0, 0.1, 0, permanent: true), 1);
        March march = March.Create(game.Home(), game.Player, 20, 10, MarchIntent.AttackNpc);
        march.AdjustUnit("porter", 7);
        if (hasHero)
            march.Hero = (Hero)game.Read<HeroMold>(
                """{ "subtype": "general", "levels": [{ "attributes": [{ "subtype": "load", "value": 5 }] }] }""");
        if (hasCarrier)
        {
            // The march refers to a carrier by its id; the load is found in the player's van with
            // the same id.
            march.carriers.Add(new AssignedCarrier("assigned_carrier", "assigned_carrier") { id = 1 });
            game.Player.marchCarriers.Add((Carrier)game.Read<CarrierMold>(
                """{ "subtype": "van", "id": 1, "levels": [{ "attributes": [{ "subtype": "load", "value": 30 }] }] }"""));
        }

        // The bonus comes last and fractions are dropped: (70 + 5) × 1.1 = 82.5 gives 82, and 105
        // × 1.1 = 115.5 gives 115.
        Assert.Equal(load, march.CalculateLoad());
        Assert.Equal(load / 4, march.CalculateModifiedLoad(4));
    }
}
