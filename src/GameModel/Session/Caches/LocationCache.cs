namespace Solvane.GameModel.Session;

/// <summary>What may be won at each kind of location, which kinds of a category a realm has, and where its landmarks stand.</summary>
/// <param name="categoryOf">The game's number for the category of a subtype; 0 for none.</param>
public sealed class LocationCache(Func<string, int> categoryOf) : GameInstanceCache<Location, LocationMold>
{
    private readonly Dictionary<string, Rewards> rewards = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Dictionary<int, List<LocationMold>>> realmCategoryLocationMap = new(StringComparer.Ordinal);

    /// <summary>The documents of all landmarks.</summary>
    public IReadOnlyList<LocationMold> LandmarkLocations { get; private set; } = [];

    public override void Init(MoldManager moldManager, MoldManager? clientMoldManager)
    {
        base.Init(moldManager, clientMoldManager);
        List<LocationMold> locations = moldManager.GetMolds<LocationMold>() ?? [];
        LandmarkLocations = locations.FindAll(one => LandmarkTypeConverter.Get(one.subtype) != LandmarkType.Unknown);
        foreach (LocationMold location in locations)
        {
            rewards[location.subtype] = new Rewards(location);
            if (categoryOf(location.subtype) is not 0 and var category)
                FileUnder(location.spawn_realm_subtype ?? RealmMold.DefaultRealmMold, category, location);
        }
    }

    /// <summary>The kinds of location of a realm and category; null for an unknown one.</summary>
    public List<string>? GetLocationSubtypes(string realmSubtype, int categoryType) =>
        realmCategoryLocationMap.GetValueOrDefault(realmSubtype)?.GetValueOrDefault(categoryType)?.ConvertAll(location => location.subtype);

    /// <summary>The kinds of location of a realm, category and level; null for an unknown realm.</summary>
    public List<string>? GetLocationSubtypesByLevel(string realmSubtype, int categoryType, int level) =>
        realmCategoryLocationMap.TryGetValue(realmSubtype, out Dictionary<int, List<LocationMold>>? categories)
            ? [.. (categories.GetValueOrDefault(categoryType) ?? []).Where(location => location.level == level)
                .Select(location => location.subtype)]
            : null;

    public IReadOnlyList<RandomReward>? GetHeroRewardList(string locationSubtype) => rewards.GetValueOrDefault(locationSubtype)?.Hero;

    public IReadOnlyList<RandomReward>? GetRandomRewardList(string locationSubtype) => rewards.GetValueOrDefault(locationSubtype)?.Random;

    public IReadOnlyList<RandomReward>? GetAnnihilateRewardList(string locationSubtype) =>
        rewards.GetValueOrDefault(locationSubtype)?.Annihilate;

    /// <summary>The landmark that stands on this tile, if any.</summary>
    public LocationMold? GetLandmarkLocation(int x, int y) =>
        LandmarkLocations.FirstOrDefault(location => location.GetValidTile() is { } tile && tile.x == x && tile.y == y);

    private void FileUnder(string realm, int category, LocationMold location)
    {
        if (!realmCategoryLocationMap.TryGetValue(realm, out Dictionary<int, List<LocationMold>>? categories))
            realmCategoryLocationMap[realm] = categories = [];
        if (!categories.TryGetValue(category, out List<LocationMold>? locations))
            categories[category] = locations = [];
        locations.Add(location);
    }

    /// <summary>Most of them are never looked at, and there are many.</summary>
    private sealed class Rewards(LocationMold mold)
    {
        private IReadOnlyList<RandomReward>? hero;
        private IReadOnlyList<RandomReward>? random;
        private IReadOnlyList<RandomReward>? annihilate;

        public IReadOnlyList<RandomReward> Hero => hero ??= Create(mold.hero_rewards);

        public IReadOnlyList<RandomReward> Random => random ??= Create(mold.random_rewards);

        public IReadOnlyList<RandomReward> Annihilate => annihilate ??= Create(mold.annihilate_rewards);

        private static IReadOnlyList<RandomReward> Create(LazyMold<RandomRewardMold>[]? documents) =>
            GameData.CreateAsReadOnlyList<RandomRewardMold, RandomReward>([.. (documents ?? []).Select(reference => reference.GetMold())]);
    }
}
