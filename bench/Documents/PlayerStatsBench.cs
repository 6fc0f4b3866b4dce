/*
 * Measures GetStatValue on a player whose buffs, research, cities, heroes and alliance come from
 * the design data. Setup opens a test session on the content's molds, turns molds into runtime
 * objects by casting, raises them to their top level and hangs them on the player. The benchmark
 * then only asks for values, a different stat in each call, so its result is a mean over the
 * stats.
 */
using BenchmarkDotNet.Attributes;

namespace Solvane.Documents.Bench;

/// <summary>
/// Sums one stat of a player who has everything that the game's design data offer. The budget is 50 microseconds, and no memory.
/// </summary>
[MemoryDiagnoser]
public class PlayerStatsBench
{
    private TestSession game = null!;
    private string[] stats = [];
    private int asked;

    private MoldManager Molds => game.ServerMolds;

    [GlobalSetup]
    public void Setup()
    {
        game = new TestSession(File.ReadAllText(Path.Combine(Repository.Content, "data", "molds.json")));
        SmallCity.AddServices(game);
        stats = [.. Molds.GetMolds<StatMold>()!.Select(one => one.subtype)];
        Player player = game.Player;
        player.VipPoints = long.MaxValue;
        player.SetVipExpireTime(long.MaxValue);
        player.Title = (Title)Molds.GetMolds<TitleMold>()![0];
        player.research.AddRange(Molds.GetMolds<ResearchMold>()!.Select(one => Grown((Research)one)));
        Settle(player);
        Join(player);
        // At most 20 stats get a buff; Take simply stops early when there are fewer.
        foreach (string stat in stats.Take(20))
            player.BuffManager.AddBuff(Buff.CreateBuff(stat, BuffSourceType.Item, 0, 0.5, 0, permanent: true), 1);
        // This number and the assigned realm's below are both 1, so the war's points and buffs
        // concern the player's own realm.
        player.HomeRealm = 1;
        player.RealmWar = new RealmWar("realm_war", "realm_war") { Resolved = true };
        player.RealmWar.assignedRealms.Add(new AssignedRealm("assigned_realm", "assigned_realm") { Realm = 1, Points = 1 });
        player.RealmWar.winnerBuffs.Add(new Buff(stats[0]));
    }

    [GlobalCleanup]
    public void Cleanup() => game.Dispose();

    /// <summary>
    /// The counter runs on between calls and the remainder wraps it: with 3 stats, the calls ask
    /// for 0, 1, 2, 0.
    /// </summary>
    [Benchmark]
    public double Value() => game.Player.GetStatValue(stats[asked++ % stats.Length]);

    private void Settle(Player player)
    {
        var home = new City("city", City.HomeSubtype);
        List<StructureMold> structures = Molds.GetMolds<StructureMold>()!;
        // The last level's allowances say how many of each structure the city gets: a quantity of
        // 4 adds four separate objects, each cast anew from the same mold.
        StructureLevelMold headquarters = structures.Find(one => one.subtype == "headquarters")!.levels![^1]!;
        foreach (StructureAllowanceMold? allowed in headquarters.structure_allowances!)
        {
            for (int i = 0; i < allowed!.quantity; i++)
                home.AddStructure(Grown((Structure)structures.Find(one => one.subtype == allowed.target_subtype)!));
        }
        player.AddCity(home);
        for (int i = 0; i < 5; i++)
        {
            var outpost = new City("city", City.OutpostSubtype);
            outpost.AddStructure(Grown((Structure)structures.Find(one => one.subtype == "outpost_harvest")!));
            player.AddCity(outpost);
        }
        // The home has its structures by now, and one of them must be able to take the hero.
        home.GetPrimaryHeroStructure()!.AddHero(Equip((Hero)Molds.GetMold<HeroMold>(Hero.DefaultHeroSubtype)!));
    }

    private Hero Equip(Hero hero)
    {
        hero.Level = hero.GetMaxLevel();
        hero.skills.AddRange(Molds.GetMolds<HeroSkillMold>()!.Select(one => (HeroSkill)one));
        hero.skills.ForEach(one => one.Level = one.GetMaxLevel());
        foreach (Slot slot in hero.slots)
        {
            // Of several items for a slot the last in the design data wins; a slot without any
            // stays empty.
            if (Molds.GetMolds<ItemMold>()!.FindLast(one => one.slot?.subtype == slot.subtype) is { } gear)
                hero.EquipItem((Item)gear);
        }
        return hero;
    }

    private void Join(Player player)
    {
        var alliance = (Alliance)Molds.GetBaseMold<AllianceMold>()!;
        alliance.UID.SetUniqueId(1);
        alliance.CacheXp = long.MaxValue;
        game.Alliances.AddAlliance(alliance);
        player.JoinAlliance(alliance);
    }

    private static T Grown<T>(T thing)
        where T : ILevelable
    {
        // Returns the same object under its own type, so that calls can grow a thing in the middle
        // of an expression.
        thing.SetLevel(thing.GetMaxLevel());
        return thing;
    }
}
