namespace Solvane.DesignData.Building;

/// <summary>What every player begins with.</summary>
internal static class PlayerBuilder
{
    private const int StartEnergy = 100;

    public static void Build(Design design)
    {
        design.AddBase<PlayerMold>(player => player.carrier_limit = 1);
    }

    /// <summary>The document of a new account, over the templates. Whoever makes an account adds ids, names and times.</summary>
    public static JsonData NewPlayer(Design design)
    {
        MoldManager molds = design.Molds;
        PlayerMold player = molds.CloneMold<PlayerMold>("player")!;
        CityMold city = molds.CloneMold<CityMold>("home")!;
        city.uid = 1;
        city.structures = [.. design.Tables["start_structure"].Select((row, index) => design.Part<StructureMold>(row.Name, structure =>
        {
            structure.uid = index + 1;
            structure.hasUid = true;
            structure.level = row.Int("level");
            structure.position = row.Int("position");
        }))];
        StructureMold post = city.structures.First(one => one.subtype == "commandpost");
        post.heroes = [design.Part<HeroMold>("general", hero => (hero.uid, hero.hasUid, hero.energy) = (1, true, StartEnergy))];
        player.march_carriers = [design.Part<CarrierMold>("generic", carrier => (carrier.id, carrier.level) = (1, 1))];
        player.last_carrier_id = 1;
        var currencies = new List<CurrencyMold>();
        var items = new List<ItemMold>();
        var units = new List<UnitMold>();
        foreach (DesignRow row in design.Tables["start_goods"])
        {
            string name = design.Currency(row.Name);
            switch (design.KindOf(row, name))
            {
                case "currency": currencies.Add(design.Part<CurrencyMold>(name, one => one.quantity = row.Int("amount"))); break;
                case "item": items.Add(design.Part<ItemMold>(name, one => one.quantity = row.Int("amount"))); break;
                case "unit": units.Add(design.Part<UnitMold>(name, one => one.quantity = row.Int("amount"))); break;
                default: throw row.Fault($"a new player cannot hold {row.Name}");
            }
        }
        city.units = [.. units];
        player.cities = [city];
        player.currencies = [.. currencies];
        player.items = [.. items];
        return player.Write(molds);
    }
}
