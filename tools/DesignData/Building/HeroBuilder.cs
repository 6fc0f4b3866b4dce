namespace Solvane.DesignData.Building;

/// <summary>The commander, and the dropships that carry marches.</summary>
internal static class HeroBuilder
{
    private const int Speed = 14;

    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["hero"])
        {
            foreach (string slot in row.List("slots"))
                design.Add<SlotMold>(slot);
            design.Add<HeroMold>(row.Name, hero =>
            {
                hero.slots = [.. row.List("slots").Select(slot => design.Part<SlotMold>(slot, one => one.quantity = 1))];
                hero.levels = [design.Part<HeroLevelMold>(), .. Enumerable.Range(1, row.Int("levels")).Select(level => Level(design, level))];
            });
        }
        foreach (DesignRow row in design.Tables["carrier"])
        {
            design.Add<CarrierMold>(row.Name, carrier =>
            {
                carrier.rarity = row.Int("rarity");
                carrier.levels = [design.Part<CarrierLevelMold>(), design.Part<CarrierLevelMold>()];
            });
        }
    }

    private static HeroLevelMold Level(Design design, int level)
    {
        long At(string curve) => Design.Neat(design.Formulas.Evaluate(curve, ("level", level)));
        HeroLevelMold made = design.Part<HeroLevelMold>();
        made.xp_required = At("hero_xp");
        made.power = (int)At("hero_power");
        made.skill_points = made.monster_skill_points = level - 1;
        made.revive_seconds = 60 * level;
        made.attributes = [.. new[] { "attack", "defense", "health", "monster_attack" }
            .Select(one => design.Part<AttributeMold>(one, attribute => attribute.value = (int)At("hero_strength"))),
            design.Part<AttributeMold>("speed", one => one.value = Speed)];
        return made;
    }
}
