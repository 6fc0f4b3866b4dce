/*
 * Keeps the player's caches, private locations and the groups of captured heroes. Captured heroes
 * sit in NetworkCapturedHeroes, one CapturedHeroes entry for a player and position, and
 * SetCapturedHeroes swaps that whole list. Both this list and privateLocations may be null, unlike
 * caches, which starts empty.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    /// <summary>
    /// Null until assigned; it has no From key, so code has to supply it.
    /// </summary>
    public List<PrivateLocation>? privateLocations;
    [From("caches")] public readonly List<Cache> caches = [];
    [From("_heroes")] public List<CapturedHeroes>? NetworkCapturedHeroes { get; set; }

    public Hero? GetHero() => throw new NotImplementedException();

    public Hero? GetHeroAlive() => throw new NotImplementedException();

    public Hero? FindHeroInHospital(City city) => throw new NotImplementedException();

    public bool IsHeroAlive() => throw new NotImplementedException();

    public City? GetHeroCity() => throw new NotImplementedException();

    public March? GetHeroMarch() => throw new NotImplementedException();

    public Hero? GetDeployedHero() => throw new NotImplementedException();

    public HeroLocationType GetHeroLocation() => throw new NotImplementedException();

    public HeroLocationType GetHeroLocationFromCity(City city) => throw new NotImplementedException();

    public Hero? GetHeroCapturedByEnemy() => throw new NotImplementedException();

    /// <summary>
    /// Replaces the earlier groups without merging and keeps the given list itself, so later
    /// changes to it show here. Null clears them.
    /// </summary>
    public void SetCapturedHeroes(List<CapturedHeroes>? capturedHeroes) => NetworkCapturedHeroes = capturedHeroes;

    /// <summary>The other players' heroes in this player's prisons.</summary>
    public List<Hero> GetCapturedHeroes() => throw new NotImplementedException();

    public List<Hero>? GetCapturedHeroes(City city) => throw new NotImplementedException();

    /// <summary>
    /// Returns the live list and not a copy.
    /// </summary>
    public List<Cache> GetCaches() => caches;

    public int GetClaimableCaches() => throw new NotImplementedException();

    public PrivateLocation? GetPrivateLocation(int x, int y) => throw new NotImplementedException();

    public bool HasValidPrivateLocations() => throw new NotImplementedException();
}
