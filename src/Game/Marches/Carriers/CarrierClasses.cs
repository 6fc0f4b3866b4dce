namespace Solvane.Game.Marches;

/// <summary>What a dropship can become.</summary>
internal static class CarrierClasses
{
    /// <summary>A new dropship has none of them yet.</summary>
    public static IEnumerable<CarrierType> Special => [CarrierType.Combat, CarrierType.Speed, CarrierType.Contest, CarrierType.Cargo];

    /// <summary>A dropship of that class at that level; null when there is no such class.</summary>
    public static Carrier? Make(CarrierType type, int level)
    {
        var made = (Carrier?)MoldManager.Get()?.FindMold<CarrierMold>(EnumUtils.GetCarrierSubtype(type)!);
        if (made != null)
            made.Level = level;
        return made;
    }

    /// <summary>What each level of the dropship's class brings.</summary>
    public static LevelGrid GetLevels(Carrier carrier)
    {
        List<(int Number, CarrierLevel Level)> levels = [];
        for (int level = 1; carrier.GetLevelAt(level) is { } found; level++)
            levels.Add((level + 1, found));
        IEnumerable<LevelColumn<CarrierLevel>> columns = levels.SelectMany(one => one.Level.stats).DistinctBy(stat => stat.subtype)
            .Select(stat => new LevelColumn<CarrierLevel>(
                LanguageContext.GetServerLanguageEntry(stat.Name) ?? "",
                level => level.GetStat(stat.subtype) is { } own ? CarrierTexts.Bonus(own) : StatTexts.None));
        return LevelColumn<CarrierLevel>.ToGrid(LanguageContext.GetServerLanguageEntry(carrier.Name)
            ?? "", [.. columns], levels, carrier.Level + 1) with
        {
            Description = GameScene.GetDropshipDescription(carrier.GetCarrierType()),
            SpriteName = EnumUtils.GetCarrierSpriteName(carrier),
        };
    }
}
