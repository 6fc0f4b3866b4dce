namespace Solvane.GameModel.Data;

public partial class Player
{
    public List<PrivateLocation>? privateLocations;
    [From("caches")] public readonly List<Cache> caches = [];

    /// <summary>The player's heroes in the prisons of others.</summary>
    [From("_heroes")] public List<CapturedHeroes>? NetworkCapturedHeroes { get; set; }

    /// <summary>The player's hero, wherever it is but in captivity.</summary>
    public Hero? GetHero() => GetHero(includeHospitals: true);

    /// <summary>The player's hero, wherever it is.</summary>
    public Hero? FindHero() => GetHero() ?? GetHeroCapturedByEnemy();

    public Hero? GetHeroAlive() => GetHero(includeHospitals: false);

    public Hero? FindHeroInHospital(City city) => city.GetHospitalContainingHero()?.GetHero();

    public bool IsHeroAlive() => !cities.Exists(city => FindHeroInHospital(city) != null);

    public City? GetHeroCity() => cities.Find(city => city.GetDeployableHero() != null);

    public March? GetHeroMarch() => marches.Find(march => march.Hero != null);

    public Hero? GetDeployedHero() => marches.Find(march => march.Hero != null && march.Stage != MarchStage.Staging)?.Hero;

    public HeroLocationType GetHeroLocation()
    {
        foreach (City city in cities)
        {
            if (GetHeroLocationFromCity(city) is not HeroLocationType.NoHero and var location)
                return location;
        }
        if (GetHeroMarch() != null)
            return HeroLocationType.March;
        // A player with a place for a hero has one.
        return cities.Exists(one => one.GetPrimaryHeroStructure() != null) ? HeroLocationType.Captured : HeroLocationType.NoHero;
    }

    public HeroLocationType GetHeroLocationFromCity(City city) =>
        city.GetDeployableHero() != null ? HeroLocationType.PrimaryHeroStructure
        : FindHeroInHospital(city) != null ? HeroLocationType.Hospital
        : HeroLocationType.NoHero;

    /// <summary>Whether that city of another player is the hero's prison.</summary>
    public bool HasHeroIn(City? prison) => prison != null && NetworkCapturedHeroes.At(0) is { } captivity
        && (captivity.PlayerUid, captivity.X, captivity.Y) == (prison.Owner?.UniqueId, prison.X, prison.Y);

    public Hero? GetHeroCapturedByEnemy() => NetworkCapturedHeroes.At(0)?.heroes.At(0);

    /// <summary>Ends the captivity that began first, and tells of it; null when no hero is held.</summary>
    public CapturedHeroes? EndCaptivity()
    {
        if (NetworkCapturedHeroes is not [{ } first, ..])
            return null;
        NetworkCapturedHeroes.RemoveAt(0);
        if (NetworkCapturedHeroes.Count == 0)
            NetworkCapturedHeroes = null;
        return first;
    }

    /// <summary>The other players' heroes in this player's prisons.</summary>
    public List<Hero> GetCapturedHeroes() => [.. cities.SelectMany(city => GetCapturedHeroes(city) ?? [])];

    public List<Hero>? GetCapturedHeroes(City city) =>
        SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetPrisonStructure(city)?.heroes;

    /// <summary>How many caches of all kinds wait to be opened.</summary>
    public int GetClaimableCaches() => caches.Where(cache => !cache.IsExpired()).Sum(cache => cache.Quantity);

    public PrivateLocation? GetPrivateLocation(int x, int y) => privateLocations?.Find(one => (one.X, one.Y) == (x, y));

    private Hero? GetHero(bool includeHospitals) =>
        cities.Select(city => city.GetDeployableHero() ?? (includeHospitals ? FindHeroInHospital(city) : null))
            .FirstOrDefault(hero => hero != null)
        ?? GetHeroMarch()?.Hero;
}
