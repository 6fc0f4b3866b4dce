/*
 * Composes the starting document of an account as JSON, with one city, its structures, a hero,
 * carriers and goods. Settled and Guided differ in the structure rows they choose and in whether
 * the tutorials are marked as done; both go through Write. Write builds the player and the city,
 * lets Fill hand out the starting goods, runs the caller's last step, and then serializes the
 * result against the design's molds.
 */
namespace Solvane.DesignData.Building;

/// <summary>The documents of new accounts, over the templates. Whoever makes an account adds names, owners and times.</summary>
internal static class NewPlayerBuilder
{
    private const int StartEnergy = 1000;
    private const string HeroHome = "commandpost";

    /// <summary>A city that stands already, for a player who needs no tutorial.</summary>
    public static JsonData Settled(Design design) => Write(design, design.Tables["start_structure"], player =>
        player.tutorials = [.. design.Tables["tutorial"].Select(row =>
            design.Part<TutorialMold>(row.Name, tutorial => tutorial.step = row.Int("steps")))]);

    /// <summary>A city without the structures that the tutorial builds with the player.</summary>
    public static JsonData Guided(Design design) =>
        Write(design, design.Tables["start_structure"].Where(row => row.Is("guided")), _ => { });

    /// <summary>
    /// The finish action runs when the player is otherwise complete and just before it is written,
    /// so what it sets is kept and may replace earlier values.
    /// </summary>
    private static JsonData Write(Design design, IEnumerable<DesignRow> structures, Action<PlayerMold> finish)
    {
        PlayerMold player = design.Part<PlayerMold>("player");
        CityMold city = design.Part<CityMold>("home");
        city.uid = 1;
        // Uids run from 1 in the order of the chosen rows, so leaving rows out, as Guided does,
        // can shift the uids of those behind them.
        city.structures = [.. structures.Select((row, index) => design.Part<StructureMold>(row.Name, structure =>
        {
            (structure.uid, structure.hasUid) = (index + 1, true);
            (structure.level, structure.position) = (row.Int("level"), row.Int("position"));
        }))];
        // First throws when no chosen row is a commandpost, so both the full list and the guided
        // selection must contain one.
        city.structures.First(one => one.subtype == HeroHome).heroes =
            [design.Part<HeroMold>("general", hero => (hero.uid, hero.hasUid, hero.energy) = (1, true, StartEnergy))];
        player.cities = [city];
        // A row is repeated as often as its count says, and ids run on across rows: counts of 2
        // and 1 give the ids 1, 2 and 3.
        player.march_carriers = [.. design.Tables["start_carrier"].SelectMany(row => Enumerable.Repeat(row.Name, row.Int("count")))
            .Select((carrier, index) => design.Part<CarrierMold>(carrier, one => one.id = index + 1))];
        // This equals the highest id given above because ids start at 1 without gaps. Change both
        // together.
        player.last_carrier_id = player.march_carriers.Length;
        Fill(design, player, city);
        finish(player);
        return player.Write(design.Molds);
    }

    /// <summary>
    /// Currencies and items belong to the player, but units are stored in the city. They are
    /// collected in lists first, since the kinds may be mixed in the table.
    /// </summary>
    private static void Fill(Design design, PlayerMold player, CityMold city)
    {
        var currencies = new List<CurrencyMold>();
        var items = new List<ItemMold>();
        var units = new List<UnitMold>();
        foreach (DesignRow row in design.Tables["start_goods"])
        {
            string name = design.Currency(row.Name);
            int amount = row.Int("amount");
            // The kind is looked up for the resolved name, not the word in the table. Any other
            // kind stops the build with a fault that points at the row.
            switch (design.KindOf(row, name))
            {
                case "currency": currencies.Add(design.Part<CurrencyMold>(name, one => one.quantity = amount)); break;
                case "item": items.Add(design.Part<ItemMold>(name, one => one.quantity = amount)); break;
                case "unit": units.Add(design.Part<UnitMold>(name, one => one.quantity = amount)); break;
                default: throw row.Fault($"a new player cannot hold {row.Name}");
            }
        }
        (player.currencies, player.items, city.units) = ([.. currencies], [.. items], [.. units]);
    }
}
