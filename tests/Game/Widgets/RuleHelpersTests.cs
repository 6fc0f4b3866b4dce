/*
 * Checks helpers that merge equal stats, split an income into its sources, pick the task for an
 * item and sort troops. Each test opens its own new city, as some of them add buffs, research or
 * an id to the player. Molds come from the MoldManager, so expected values are partly computed
 * from them instead of written down.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>What windows say about bonuses, incomes, items and troops, with the game's own documents.</summary>
public sealed class RuleHelpersTests : IDisposable
{
    /// <summary>
    /// These five kinds also end the list of Troops, so the first two cases show that the widest
    /// complete group gives the line its name.
    /// </summary>
    private const string Mechs = "mech_infantry,mech_vehicle,mech_antiair,mech_antipersonnel,mech_aircraft";
    private const string Troops = "light_infantry,heavy_infantry,vehicle,air,prototype_infantry,prototype_vehicle,prototype_air,prototype_sniper,"
        + "alien_light_infantry,alien_heavy_infantry,alien_vehicle,alien_air_vehicle," + Mechs;

    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Troops, "ui_dummy_buff_unit_attack_name")]
    [InlineData(Mechs, "ui_dummy_buff_mech_unit_attack_name")]
    [InlineData("mech_infantry,vehicle", "mech_infantry vehicle")]
    public void Bonuses_that_all_give_the_same_are_one_line(string kinds, string lines)
    {
        // The modifiers are all 0.1, as only equal bonuses can share a line. Two kinds that fill
        // no group keep their own lines, in the order given.
        List<Stat> stats = [.. kinds.Split(',')
            .Select(kind => new Stat("stat", kind + "_attack_modifier") { Name = kind, Modifier = 0.1 })];

        Assert.Equal(lines, string.Join(' ', BuffUtils.ConcatenateStats(stats).Select(one => one.Name)));
        // Merging must leave the caller's list as it was: 17 stats go in for Troops and 17 are
        // still there.
        Assert.Equal(kinds.Split(',').Length, stats.Count);
    }

    [Fact]
    public void Shares_of_an_income_are_rounded_down()
    {
        Boost(BuffSourceType.Alliance, 0);
        Boost(BuffSourceType.Alliance, 0.25);
        Boost(BuffSourceType.Nuke, -0.25);
        // Takes the first research whose level 1 raises this income, so the test depends on no
        // name.
        Research farming = MoldManager.Get()!.GetMolds<ResearchMold>()!.Select(one => (Research)one)
            .First(one => one.GetLevelAt(1)?.stats.Get("currency4_generate_modifier") != null);
        farming.Level = 1;
        game.Player.research.Add(farming);
        double learned = farming.GetCurrentLevel()!.stats.Get("currency4_generate_modifier")!.Modifier;

        var shares = new IncomeShares(CurrencyType.Food, 10);
        // Down means towards minus infinity: 10 * 0.25 = 2.5 gives 2, but 10 * -0.25 = -2.5 gives
        // -3.
        Assert.Equal((2, -3), (shares.Boost, shares.Penalty));
        Assert.True(learned > 0);
        Assert.Equal((long)Math.Floor(learned * 1000), new IncomeShares(CurrencyType.Food, 1000).Research);

        var shards = new IncomeShares(CurrencyType.Shards, 1000);
        Assert.Equal(0, shards.Research + shards.Hero + shards.Boost + shards.Penalty
            + shards.Vip + shards.Title + shards.Equipment + shards.Structures);

        void Boost(BuffSourceType source, double modifier) =>
            game.Player.BuffManager.AddBuff(Buff.CreateBuff("currency4_generate_modifier", source, 0, modifier, 60, permanent: false), 1);
    }

    [Theory]
    [InlineData("boost_1h", null, true)]
    [InlineData("city_teleport", null, false)]
    [InlineData("city_teleport_random", typeof(UseRandomTeleportTask), false)]
    [InlineData("player_rename", null, false)]
    [InlineData("bundle_resoure_chest", typeof(UsePlayerItemTaskSLV), true)]
    public void Items_know_how_they_are_used(string subtype, Type? task, bool several)
    {
        game.Player.realmUID.SetUniqueId(1);
        Item item = Item.Create(subtype, 5)!;

        Assert.Equal(task, ItemUtils.IdentifyItemTaskType(item, ActionLocation.Inventory, 1)?.GetType());
        // Both helpers must agree on whether there is a task. Using several at once is a separate
        // question: boost_1h has no task here, yet allows it.
        Assert.Equal(task != null, ItemUtils.HasItemUseTask(item));
        Assert.Equal(several, ItemUtils.CanUseMultipleItems(item));
    }

    [Fact]
    public void Strong_troops_come_first()
    {
        List<Unit> units = [.. MoldManager.Get()!.GetMolds<UnitMold>()!.Select(one => (Unit)one)];
        units.Sort(UnitUtils.UnitSortByPowerAndTypeComparison);

        // Compares tiers alone, so the order among units of one tier stays open.
        Assert.Equal(units.Select(one => one.Tier).OrderDescending(), units.Select(one => one.Tier));
    }
}
