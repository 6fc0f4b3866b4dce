/*
 * Keeps the player's cities and finds them by subtype, unique id, position or tag with plain
 * searches through one list. AddCity also sets owners, so a city put straight into the public list
 * would miss that step.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    public readonly List<City> cities = [];
    public int demolishRemaining = -1;
    public long demolishResetTime = -1;

    public List<City> GetCities() => cities;

    public City? GetHome() => cities.Get("home");

    public int GetHomeLevel() => GetHome()?.GetLevel() ?? 0;

    /// <summary>
    /// An unknown id reaches At as index -1, so At has to cope with an index outside the list.
    /// </summary>
    public City? GetCity(long cityUid) => cities.At(GetCityIndex(cityUid));

    public City? GetCity(int x, int y) => cities.Find(city => (city.X, city.Y) == (x, y));

    /// <summary>Below 0 when there is no such city.</summary>
    public int GetCityIndex(long cityUid)
    {
        // Valid ids start at 1; a smaller one is logged and not searched for.
        if (cityUid >= 1)
            return cities.FindIndex(city => city.GetUniqueId() == cityUid);
        LogUtils.LogWarning("This is not a valid unique id, maybe it has not been set yet?");
        return -1;
    }

    public bool HasCity(City city) => cities.Contains(city);

    public bool HasCity(long uniqueId) => cities.Exists(city => city.GetUniqueId() == uniqueId);

    public void AddCity(City city)
    {
        // Only troops with owner 0 are claimed below, so those that already belong to someone keep
        // their owner.
        city.Owner = this;
        // Troops at home are the player's own, also where a document does not say so.
        foreach (Unit own in city.units.Where(unit => unit.Owner == 0))
            own.Owner = UniqueId;
        cities.Add(city);
    }

    public bool RemoveCity(City city) => cities.Remove(city);

    public bool HasCityWithTag(int tag) => cities.Exists(city => city.Tag == tag);

    /// <summary>The lowest number that a new city can have.</summary>
    public int GetNextCityTag()
    {
        // Counts up to the first gap: tags 1, 2 and 4 give 3, and a player without cities gets 1.
        int tag = 1;
        while (HasCityWithTag(tag))
            tag++;
        return tag;
    }

    public int GetNumOutposts() => cities.Count(city => city.IsOutpost());

    public void SetDemolishRemaining(int remaining, long resetTime) => (demolishRemaining, demolishResetTime) = (remaining, resetTime);
}
