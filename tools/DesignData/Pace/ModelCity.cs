/*
 * Holds the goods, structures and researches of one simulated city, while the caller keeps the
 * clock. ModelPlayer asks Meets, CanPay and, for a new structure, IsAllowed, then calls Pay as
 * work starts and Finish when its time is over; Produce fills the stores in between. A structure
 * is known by its place in a list that only grows, so a place stays valid while work on it runs.
 */
namespace Solvane.DesignData.Pace;

/// <summary>What a model player owns: structures with their levels, researches, and stores that producers fill.</summary>
internal sealed class ModelCity(MoldManager molds)
{
    private const string Headquarters = "headquarters";
    private const double ObjectiveShare = 0.25;

    private readonly Dictionary<string, double> stores = [];
    private readonly List<(StructureMold Mold, int Level)> structures = [];
    private readonly Dictionary<string, int> researches = [];

    public IReadOnlyList<(StructureMold Mold, int Level)> Structures => structures;

    public IReadOnlyDictionary<string, int> Researches => researches;

    public int HeadquartersLevel => LevelOf(Headquarters);

    public static ModelCity Begin(MoldManager molds, JsonData newPlayer)
    {
        var city = new ModelCity(molds);
        PlayerMold player = molds.MergeWithMold<PlayerMold>(newPlayer)!;
        foreach (CurrencyMold currency in player.currencies!)
            city.stores[currency.subtype] = currency.quantity;
        foreach (StructureMold structure in player.cities![0].structures!)
            city.structures.Add((molds.FindMold<StructureMold>(structure.subtype)!, structure.level));
        return city;
    }

    /// <summary>
    /// The highest level among structures of that kind, so levels 3 and 5 give 5; 0 when there is
    /// none or it is still being built.
    /// </summary>
    public int LevelOf(string structure) =>
        structures.Where(one => one.Mold.subtype == structure).Select(one => one.Level).DefaultIfEmpty().Max();

    public int ResearchLevel(string research) => researches.GetValueOrDefault(research);

    public double Store(string currency) => stores.GetValueOrDefault(currency);

    /// <summary>Lets producers work; a player who looks in once a minute loses nothing but what the stores cannot take.</summary>
    public void Produce(double minutes)
    {
        foreach (CurrencyMold currency in (molds.GetMolds<CurrencyMold>() ?? []).Where(one => one.req_storage))
        {
            double made = 0;
            double room = 0;
            foreach ((StructureMold mold, int level) in structures)
            {
                made += mold.GetLevelAt(level)?.generate.GetMold(currency.subtype)?.quantity ?? 0;
                room += mold.GetLevelAt(level)?.storage.GetMold(currency.subtype)?.quantity ?? 0;
            }
            double held = Store(currency.subtype);
            // The cap stops production, but takes away nothing already held. With 500 held and
            // room for 300 the store stays at 500; with 290 held and 20 made it ends at 300.
            stores[currency.subtype] = Math.Max(held, Math.Min(held + (made * minutes), room));
        }
    }

    public bool CanPay(CostMold[]? costs) => Goods(costs).All(cost => Store(cost.target_subtype!) >= cost.quantity);

    /// <summary>
    /// Checks nothing itself, so ask CanPay first or a store can fall below zero. A negative factor
    /// gives goods back.
    /// </summary>
    public void Pay(CostMold[]? costs, double factor = 1)
    {
        foreach (CostMold cost in Goods(costs))
            stores[cost.target_subtype!] = Store(cost.target_subtype!) - (cost.quantity * factor);
    }

    /// <summary>A part of the cost comes back with the objective that the level fulfils.</summary>
    public void Finish(int place, int level)
    {
        structures[place] = (structures[place].Mold, level);
        // Paying -0.25 of the cost adds it: a level that cost 200 returns 50, even beyond the room
        // in the stores.
        Pay(structures[place].Mold.GetLevelAt(level)!.costs, -ObjectiveShare);
    }

    public void Finish(ResearchMold research, int level) => researches[research.subtype] = level;

    /// <summary>The place of a new structure that is not built yet.</summary>
    public int Found(StructureMold mold)
    {
        // Level 0 already counts towards the allowance in IsAllowed, so work under way cannot be
        // started twice over the limit.
        structures.Add((mold, 0));
        return structures.Count - 1;
    }

    public bool IsAllowed(StructureMold mold)
    {
        StructureLevelMold? stage = molds.FindMold<StructureMold>(Headquarters)!.GetLevelAt(HeadquartersLevel);
        return structures.Count(one => one.Mold == mold) < (stage?.structure_allowances.GetByTargetSubtype(mold.subtype)?.quantity ?? 0);
    }

    /// <summary>
    /// No needs count as met, while a need of an unknown kind keeps the level out of reach.
    /// </summary>
    public bool Meets(RequirementMold[]? needs) => (needs ?? []).All(need => need.subtype switch
    {
        "structure" => LevelOf(need.target_subtype!) >= need.level,
        "research" => ResearchLevel(need.target_subtype!) >= need.level,
        _ => false,
    });

    // Rare items come from hunts, which are not played here.
    private static IEnumerable<CostMold> Goods(CostMold[]? costs) => (costs ?? []).Where(cost => cost.subtype == "currency");
}
