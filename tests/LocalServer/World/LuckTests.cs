/*
 * Checks that stats from research change what players find on marches, in the city and by drone.
 * Learn gives the player a modifier, then the test plays the action through and counts what was
 * found. Modifiers are chosen so large that the result no longer depends on chance, which lets the
 * tests expect exact numbers.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What players have learned brings them more luck.</summary>
public sealed class LuckTests : MarchWorld
{
    [Fact]
    public async Task Marches_find_more_with_the_right_research()
    {
        Visit(Mira, player =>
        {
            player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 200));
            Learn(player, "random_reward_modifier", modifier: 1);
        });
        // Every second camp has something for those who have learned nothing.
        for (int camp = 0; camp < 6; camp++)
        {
            // A new camp is put at the same place each round, so the previous one must have been
            // beaten and cleared by then.
            await SendAsync(Mira, MarchIntent.AttackNpc, Put("scavengers_sector_1", 105, 100), units: 200);
            Wait(5);
            // Makes up for losses, so that 200 can march again. This suffices as long as at least
            // 100 come home.
            Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 100)));
        }

        // Half of the camps would give about 3 crates. A modifier of 1 doubles that chance to
        // certainty, so all 6 give one.
        Assert.Equal(6, Read(Mira, player => player.Inventory.GetQuantityAll("bundle_crafting_loot")));

        // Hunting invaders is tested with a stat of its own, learned only now. The one hunt must
        // raise the count from 6 to 7.
        Visit(Mira, player => Learn(player, "hero_reward_modifier", modifier: 1));
        await SendAsync(Mira, MarchIntent.Hunt, Put("invader_1", 105, 100), hero: true, more: "&chain=1");
        Wait(5);
        Assert.Equal(7, Read(Mira, player => player.Inventory.GetQuantityAll("bundle_crafting_loot")));
    }

    /// <summary>Else they could beat the same few for ever.</summary>
    [Theory]
    [InlineData("scavengers_sector_1", 25, 28, "bundle_crafting_loot", 1)]
    [InlineData("invasion_alien_stronghold_11", 1, 18, "bundle_crafting_loot_epic", 0)]
    public async Task Those_who_win_and_leave_enemies_standing_find_something_only_where_many_have_fallen(
        string kind, int enemies, int units, string crate, int found)
    {
        Visit(Mira, player =>
        {
            player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, units));
            // The same research that filled every camp in the test above, so that in the first
            // case the crate does not hang on luck.
            Learn(player, "random_reward_modifier", modifier: 1);
        });
        (int X, int Y) camp = Put(kind, 105, 100);
        OnMap(map =>
        {
            Location place = map.LocationAt(Realms.Home, camp.X, camp.Y)!;
            // Empties every group and then fills only the last one, so exactly the given number of
            // enemies stands in the camp. The place is edited directly and has to be handed to
            // map.Change afterwards.
            place.units.ForEach(one => one.Quantity = 0);
            place.units[^1].Quantity = enemies;
            map.Change(place);
        });
        await SendAsync(Mira, MarchIntent.AttackNpc, camp, units);
        Wait(5);

        // The victory is counted along with the crates. Without it, finding nothing could just as
        // well mean that the fight was lost.
        Assert.Equal((1, found), Read(Mira, player =>
            ((int)player.GetCounterQuantity("npc_combat_victories"), player.Inventory.GetQuantityAll(crate))));
        // The camp must still be on the map, which shows that enemies were left standing.
        Assert.NotNull(Find(camp));
    }

    [Theory]
    [InlineData(0, "city_find")]
    [InlineData(1, "rich_city_find")]
    public void Whoever_has_learned_it_finds_more_in_the_city(double luck, string find)
    {
        Visit(Mira, player =>
        {
            player.GetHome()!.GetCoreStructure()!.Level = 3;
            Learn(player, "resource_reward_modifier", modifier: luck);
        });
        // The reply is not needed. The snapshot is taken so that the finds are laid out in the
        // city before they are read, with the level and the research already set.
        Server.Change(store => Server.World.TakeSnapshot(store, Mira));
        Assert.Equal([find, find, find], Read(Mira, player => player.GetHome()!.resourceRewards.Select(one => one.subtype).ToArray()));
    }

    [Fact]
    public async Task A_drone_brings_up_to_three_things_and_shards()
    {
        Visit(Mira, player =>
        {
            Build(player, "satelliteuplink");
            // Takes away the chance of failure, and the next two add a sure second and third
            // thing, which makes the three results expected below.
            Learn(player, "drone_collect_failure_modifier", modifier: -1);
            Learn(player, "drone_bonus_reward1_modifier", modifier: 1);
            Learn(player, "drone_bonus_reward2_modifier", modifier: 1);
            Learn(player, "drone_premium_modifier", modifier: 1);
            // Nine tiers on top of the first give tier 10, which shows in the names of the things
            // found.
            Learn(player, "drone_mission_tier", modifier: 9);
        });
        long uid = Read(Mira, player => player.GetHome()!.GetStructureByBuildingSubtype("satelliteuplink")!.GetUniqueId());
        await CallAsync(Mira, $"/structure/drone_start?structure_uid={uid}&drone_mission_subtype=collect_8h");
        // Wait counts in minutes, so this is the full eight hours of the mission.
        Wait(8 * 60);
        JsonData found = (await CallAsync(Mira, $"/structure/drone_collect?structure_uid={uid}"))["data"]!;

        Assert.Equal((3, 8), (found["results"]!.Count, (int)found["premium_quantity"]));
        Assert.All(found["results"]!.Items,
            one => Assert.StartsWith("drone_collect_8h_10_", (string)one!["subtype"], StringComparison.Ordinal));
    }
}
