using System.Collections;
using System.Globalization;
using System.Reflection;
using Solvane.Engine;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// The game changes at once, and the server may still say no. Then nothing may be left of the order, also of what no document tells.
/// </summary>
public sealed class RefusedOrderTests : IDisposable
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>What is worked out or told anew each time.</summary>
    private static readonly string[] passing = ["scratch", "eventBuffer"];

    private readonly LinklessGame game = new(hasSamplePlayer: true);

    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    private static MoldManager Documents => MoldManager.Get()!;

    public void Dispose() => game.Dispose();

    /// <summary>All that leave something behind are told at once.</summary>
    [Fact]
    public void Nothing_is_left_of_a_refused_order()
    {
        // Nobody is at work any more, and no minute begins meanwhile.
        game.EnterAt(game.Now + CommonTimeUtils.SecondsPerDay);
        game.PassTo(game.Now + 5);
        List<string> faults = [];
        foreach ((int number, Func<IEnumerable<BaseTask>> order) in Orders().Index())
        {
            if (order().FirstOrDefault(one => one.Validate()) is not { } task)
            {
                faults.Add($"{number}: there is nothing to order");
                continue;
            }

            Dictionary<string, string> before = Describe();
            string name = task.GetType().Name;
            Error? answer = game.DoRefused(task);
            game.PassTo(game.Now + 1);
            Dictionary<string, string> after = Describe();
            if (answer != Error.Sync || !game.IsInStep)
                faults.Add($"{name}: {answer}");
            faults.AddRange(before.Keys.Union(after.Keys).Where(key => before.GetValueOrDefault(key) != after.GetValueOrDefault(key))
                .Select(key => $"{name}: {key} {before.GetValueOrDefault(key, "-")} -> {after.GetValueOrDefault(key, "-")}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>For each kind of order all that the player could want. The first that is allowed will do.</summary>
    private static IEnumerable<Func<IEnumerable<BaseTask>>> Orders() =>
    [
        () => Home.structures.Select(one => new UpgradeStructureTask(one, instantUpgrade: true)),
        () => Home.structures.Select(one => new UpgradeStructureTask(one)),
        () => Documents.GetMolds<ResearchMold>()!.Select(one => new UpgradeResearchTask(one.subtype, instantUpgrade: true)),
        () => Documents.GetMolds<ResearchMold>()!.Select(one => new UpgradeResearchTask(one.subtype)),
        () => Barracks.Select(one => new ProduceUnitTask(one, "tier_1_light_infantry", 20, instant: true)),
        () => Barracks.Select(one => new ProduceUnitTask(one, "tier_1_light_infantry", 20)),
        () => Bays.Select(one => new HealUnitTask(one, [one.units[0].Copy(5)!], instant: true)),
        () => Bays.Select(one => new HealUnitTask(one, [one.units[0].Copy(5)!])),
        () => [new BuyItemTask("boost_15m", 2, 0, ActionLocation.ItemStore, ActionType.Buy)],
        () => [new CollectResourcesTask()],
        () => Gear.Select(one => new EquipItemTask(one, ActionLocation.HeroEquip)),
        () => Gear.Select(one => new DismantleItemTask(one, ActionLocation.Forge)),
        () => Player.GetHero()!.equipped.Select(one => new UnequipItemTask(one)),
        () => Documents.GetMolds<HeroSkillMold>()!.Select(one =>
            new HeroSkillLevelUpTask(Player.GetHero(), Player.GetHero()!.skills.Get(one.subtype), one.subtype, 1)),
        () => Player.marchCarriers.Select(one => new CarrierUpgradeTask(one, Make(one.subtype, one.Level), true)),
        () => Player.marchCarriers.Select(one => new CarrierChangeTask(one, Make(one.subtype == "cargo" ? "speed" : "cargo", one.Level))),
        () => [new UseHeroChangeIconItemTask("hero_icon", Player.GetHero()!, 3, ActionLocation.Hero)],
        () => Player.caches.Select((one, index) => new AllianceCacheTask(one, index, 1)),
        () => Player.missions.Select(one => new MissionStartTask(one, false)),
        () => Documents.GetMolds<ObjectiveMold>()!.Select(one =>
            new ObjectiveCollectTaskSLV(one.subtype, (Player.GetObjective(one.subtype)?.Level ?? 0) + 1)),
        () => Home.structureAllowances.Select(one => Documents.FindMold<StructureMold>(one.TargetSubtype)!)
            .Select(one => new BuildStructureTaskSLV(one.subtype, SensiblePlayer.FindPlot(one), instantFinish: false)),
    ];

    private static IEnumerable<Structure> Barracks => Home.structures.Where(one => one.subtype == "barracks");

    private static IEnumerable<Structure> Bays => Home.structures.Where(one => one.IsHospital() && one.units.Count > 0);

    private static IEnumerable<Item> Gear => Player.Inventory.GetItems().Where(one => one.Slot != null);

    private static Carrier? Make(string subtype, int level)
    {
        var made = (Carrier?)Documents.FindMold<CarrierMold>(subtype);
        made?.Level = level;
        return made;
    }

    /// <summary>All that the client keeps of the player, by where it is kept, and everything that runs.</summary>
    private static Dictionary<string, string> Describe()
    {
        Dictionary<string, string> all = [];
        Describe("", Player, all, new HashSet<object>(ReferenceEqualityComparer.Instance));
        foreach (ITimer timer in TimerManager.Instance()!.GetTimers().Where(one => !one.IsCompleted()))
            all[$"{timer} {timer.GetCompletionTime()}"] = "runs";
        return all;
    }

    private static void Describe(string path, object? value, Dictionary<string, string> all, HashSet<object> seen)
    {
        switch (value)
        {
            case null or Delegate or JsonGameMold or IGameSession or ITimer:
                return;
            case string or ValueType when value is string || value.GetType().IsPrimitive || value.GetType().IsEnum:
                // What was never there and what has gone back to nothing are the same.
                if (value is not (0 or 0L or 0f or 0d or false or ""))
                    all[path] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
                return;
        }

        Type type = value.GetType();
        if ((!type.IsValueType && !seen.Add(value)) || value is Counter { Quantity: 0 })
            return;
        if (value is IEnumerable list)
        {
            Dictionary<string, int> count = [];
            foreach (object? one in list)
            {
                string key = one is GameData data ? data.subtype : $"{one}";
                Describe($"{path}[{key} {count[key] = count.GetValueOrDefault(key) + 1}]", one, all, seen);
            }

            return;
        }

        if (type.Namespace?.StartsWith("Solvane", StringComparison.Ordinal) != true && !type.IsValueType)
            return;
        for (Type? part = type; part != null; part = part.BaseType)
        {
            foreach (FieldInfo field in part.GetFields(Own))
            {
                string name = field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name;
                if (name is not ("type" or "subtype") && !passing.Contains(name))
                    Describe($"{path}.{name}", field.GetValue(value), all, seen);
            }
        }
    }
}
