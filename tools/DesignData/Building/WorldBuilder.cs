namespace Solvane.DesignData.Building;

/// <summary>Realms, and what lies on their maps.</summary>
internal static class WorldBuilder
{
    private const int RealmSize = 550;

    public static void Build(Design design)
    {
        design.Add<RealmMold>(RealmMold.DefaultRealmMold, realm => realm.size = RealmSize);
        foreach (DesignRow row in design.Tables["field"])
        {
            design.Add<LocationMold>(row.Name, location =>
            {
                location.level = row.Int("level");
                location.currencies = Goods(design, row, "holds");
                location.currencies_per_hour = Goods(design, row, "per_hour");
                location.expire_on_empty = true;
            });
        }
        foreach (DesignRow row in design.Tables["den"])
        {
            design.Add<LocationMold>(row.Name, location =>
            {
                location.level = row.Int("level");
                location.race = design.Part<RaceMold>(row["race"]);
                location.units = [.. design.Amounts(row, "troops")
                    .Select(one => design.Part<UnitMold>(one.Name, unit => unit.quantity = Design.Neat(one.Amount)))];
                location.reward = design.Reward(row, "reward");
            });
        }
    }

    private static CurrencyMold[] Goods(Design design, DesignRow row, string column) => [.. design.Amounts(row, column)
        .Select(one => design.Part<CurrencyMold>(one.Name, currency => currency.quantity = Design.Neat(one.Amount)))];
}
