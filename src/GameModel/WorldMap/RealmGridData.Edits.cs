/*
 * Changes a stored grid in place between two full updates from the server. Lists start out null,
 * so adding creates them when needed, while updates and removals on a null list do nothing.
 * Players own their cities and marches here, so a city or march is reached through its player's
 * entry in the list. The methods raise no events; telling listeners is left to the caller.
 */
namespace Solvane.GameModel.WorldMap;

/// <content>What happens in the grid while it is kept.</content>
public sealed partial class RealmGridData
{
    public void AddLocation(Location location) => (locations ??= []).Add(location);

    public void UpdateLocation(Location location)
    {
        // A null list gives null and an unknown id gives -1; neither matches the pattern, so an
        // unknown location is ignored, not added.
        if (locations?.FindIndex(one => one.UniqueId == location.UniqueId) is >= 0 and var index)
            locations[index] = location;
    }

    public Location? RemoveLocationById(long locationId)
    {
        if (locationId < 1)
            LogUtils.LogError("Attempted to remove location with invalid unique id: " + locationId);
        return Remove(locations, location => location.UniqueId == locationId);
    }

    public Location? RemoveLocationByPosition(int tileX, int tileY) => Remove(locations, one => one.X == tileX && one.Y == tileY);

    /// <summary>Takes in a city of another player, whether the player is known here or not.</summary>
    public void AddCity(Player player, City city)
    {
        // FindCity asks the signed-in player directly, so an entry here would be a second copy of
        // the same cities.
        if (Player.IsCurrentPlayer(player.UniqueId))
        {
            LogUtils.LogError("Can't add current player to the realm grid cache player array!");
            return;
        }
        // An unknown player is added whole and the city argument is not looked at, so
        // player.cities must already hold it.
        if (players?.Find(one => one.UniqueId == player.UniqueId) is not { } listed)
        {
            (players ??= []).Add(player);
            return;
        }
        int index = listed.cities.FindIndex(one => one.GetUniqueId() == city.GetUniqueId());
        if (index < 0)
        {
            listed.cities.Add(city);
            return;
        }
        // The city may come with a different Player object for the same id; it has to point to the
        // one this grid keeps.
        city.Owner = listed;
        listed.cities[index] = city;
    }

    /// <summary>Replaces a player by a newer record, which keeps the cities and marches that only the old one has.</summary>
    public void UpdateCity(Player updatedPlayer)
    {
        for (int i = 0; i < (players?.Count ?? 0); i++)
        {
            Player listed = players![i];
            if (listed.UniqueId != updatedPlayer.UniqueId || listed == updatedPlayer)
                continue;
            // If the old record has cities 1 and 2 and the newer one 2 and 3, city 1 is carried
            // over and the newer version of 2 stays.
            foreach (City city in listed.cities.Where(one => !updatedPlayer.HasCity(one.GetUniqueId())))
                updatedPlayer.AddCity(city);
            updatedPlayer.marches.AddRange(listed.marches.Where(march => updatedPlayer.GetMarch(march.Id) == null));
            players[i] = updatedPlayer;
        }
    }

    public City? RemoveCityById(long cityId)
    {
        if (cityId < 1)
            LogUtils.LogError("Attempted to remove city with invalid unique id: " + cityId);
        // Select is lazy, so each removal runs only as its player is reached, and the search stops
        // at the first player who had the city.
        return players?.Select(player => Remove(player.cities, city => city.GetUniqueId() == cityId)).FirstOrDefault(city => city != null);
    }

    /// <summary>Takes in a march of another player, whether the player is known here or not.</summary>
    public void AddMarch(Player player, March march)
    {
        // Unlike AddCity, a march that is already listed keeps its old record.
        if (players?.Find(one => one.UniqueId == player.UniqueId) is not { } listed)
            (players ??= []).Add(player);
        else if (listed.GetMarch(march.Id) == null)
            listed.marches.Add(march);
    }

    public March? RemoveMarchById(long playerId, long marchId) =>
        players?.Where(player => player.UniqueId == playerId)
            .Select(player => Remove(player.marches, march => march.Id == marchId)).FirstOrDefault(march => march != null);

    private static T? Remove<T>(List<T>? list, Predicate<T> match)
        where T : class
    {
        T? found = list?.Find(match);
        if (found != null)
            list!.Remove(found);
        return found;
    }
}
