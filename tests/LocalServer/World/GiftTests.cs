/*
 * Gives one player each source of stats in turn and checks that the stats change by exactly what
 * the molds list and return to their former values afterwards. List yields Gift records one at a
 * time, pairing the declared stats with a Give and a Take action, and Judge reads the stats
 * before, with and after. Everything works on the same player, so a gift has to be taken back
 * before the next one is drawn.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Whatever raises a player's stats does so by what it says, once, for as long as the player has it.</summary>
public sealed class GiftTests : AllianceWorld
{
    [Fact]
    public async Task Everything_gives_what_it_says_and_nothing_else()
    {
        // The alliance has to exist first, because List takes player.NetworkAlliance without a
        // null check.
        await FoundAsync();
        var faults = new List<string>();
        Visit(Mira, player =>
        {
            // The VIP gift below sets points but no time. The time is added before the first
            // reading, so it belongs to every baseline and is not counted as a change.
            player.AddVipTime(3600);
            // AddRange runs Judge to its end before List goes on, so Take has run by then. Left
            // unenumerated, Judge would not even call Give.
            foreach (Gift gift in List(player))
                faults.AddRange(Judge(player, gift).Select(fault => $"{gift.Name}: {fault}"));
        });
        Assert.Empty(faults);
    }

    /// <summary>Levels count at their highest.</summary>
    private static IEnumerable<Gift> List(Player player)
    {
        (City home, Hero hero, Alliance alliance) = (player.GetHome()!, player.GetHero()!, player.NetworkAlliance!);
        foreach (StructureMold one in All<StructureMold>())
        {
            // The levels array is indexed by level: with 11 entries the highest level is 10, and
            // its stats stand in levels[10].
            yield return new(one.subtype, one.levels![^1].stats, Give: () =>
            {
                Build(player, one.subtype);
                // Relies on Build putting the new structure at the end of the list. Take removes
                // by that position too, so nothing may be appended in between.
                home.structures[^1].Level = one.levels.Length - 1;
            }, Take: () => home.structures.RemoveAt(home.structures.Count - 1));
        }
        foreach (ResearchMold one in All<ResearchMold>())
            yield return In(player.research, one.subtype, one.levels![^1].stats, new Research(one) { Level = one.levels.Length - 1 });
        foreach (HeroSkillMold one in All<HeroSkillMold>())
            yield return In(hero.skills, one.subtype, one.levels![^1].stats, new HeroSkill(one) { Level = one.levels.Length - 1 });
        foreach (TitleMold one in All<TitleMold>())
            yield return new(one.subtype, one.stats, () => player.Title = (Title)one, () => player.Title = null);

        ItemMold[] gear = [.. All<ItemMold>().Where(one => one.slot != null)];
        foreach (ItemMold one in gear)
            yield return Wear(one.subtype, [one], []);
        // One gift for a whole set: what is expected is the sum of the stats of its pieces plus
        // the last bonus of the set.
        foreach (var pieces in gear.Where(one => one.set != null).GroupBy(one => one.set!.GetMold()!))
            yield return Wear(pieces.Key.subtype, [.. pieces], pieces.Key.bonuses![^1].stats ?? []);

        VipLevelMold vip = MoldManager.Get()!.FindMold<PlayerMold>("player")!.vip_levels![^1];
        // Take sets the points to 0, not to what they were, so the stats only return if the player
        // began with those of zero points. The same goes for the cache below.
        yield return new("VIP", vip.stats, () => player.VipPoints = vip.points_required, () => player.VipPoints = 0);
        AllianceCacheLevelMold caches = MoldManager.Get()!.FindMold<AllianceMold>("alliance")!.cache_levels![^1];
        yield return new("caches", caches.stats, () => alliance.SetCacheXp(caches.xp_required), () => alliance.SetCacheXp(0));

        Gift Wear(string name, ItemMold[] pieces, StatMold[] bonus)
        {
            Item[] worn = [.. pieces.Select(one => (Item)MoldManager.Get()!.CloneMold<ItemMold>(one.subtype)!)];
            // Unlike the other gifts, gear is judged at level 1, so the stats declared below come
            // from levels[1] and not from the last entry.
            foreach (Item one in worn)
                one.Level = 1;
            return new(name, [.. pieces.SelectMany(one => one.levels![1].stats ?? []), .. bonus],
                () => Array.ForEach(worn, hero.EquipItem), () => Array.ForEach(worn, hero.UnequipItem));
        }
    }

    private static Gift In<T>(List<T> list, string name, StatMold[]? stats, T one) =>
        new(name, stats, () => list.Add(one), () => list.Remove(one));

    private static IEnumerable<string> Judge(Player player, Gift gift)
    {
        List<Stat> before = Read(player);
        gift.Give();
        List<Stat> with = Read(player);
        gift.Take();
        List<Stat> after = Read(player);
        for (int i = 0; i < before.Count; i++)
        {
            // Several entries may name the same stat and then add up: modifiers of 0.05 and 0.10
            // must raise it by 0.15. A stat that is not mentioned sums to 0, so a change in it is
            // a fault.
            StatMold[] said = [.. (gift.Stats ?? []).Where(one => one.subtype == before[i].subtype)];
            (double value, double share) = (with[i].Value - before[i].Value, with[i].Modifier - before[i].Modifier);
            // Differences of doubles are inexact, hence the tolerances.
            if (Math.Abs(value - said.Sum(one => one.value)) > 0.001 || Math.Abs(share - said.Sum(one => one.modifier)) > 0.0001)
                yield return $"{before[i].subtype} changes by {value} and {share}";
            // Here the comparison is exact, because taking a gift back should lead to the same
            // calculation as before.
            if ((after[i].Value, after[i].Modifier) != (before[i].Value, before[i].Modifier))
                yield return $"{before[i].subtype} stays";
        }
    }

    /// <summary>
    /// Judge matches the three readings by index, so the stats must come in the same order every
    /// time.
    /// </summary>
    private static List<Stat> Read(Player player) => [.. All<StatMold>().Select(one => player.CalculateStat(one.subtype)!)];

    private static List<T> All<T>()
        where T : JsonGameMold => MoldManager.Get()!.GetMolds<T>() ?? [];

    private sealed record Gift(string Name, StatMold[]? Stats, Action Give, Action Take);
}
