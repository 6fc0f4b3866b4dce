/*
 * Brings the stored places of a player's cities in line with the player's document and tells
 * watchers of the realm. Follow has Find turn each city into a Place, sets these against what the
 * store holds for the same owner, removes what is gone, then writes and announces what is new or
 * different. A tile that a city leaves goes through GuardLandmark, and CityGround.Expect lets
 * cities near old and new tiles win ground.
 */
namespace Solvane.LocalServer.World;

/// <summary>Notes after each visit of a player where their cities stand, and shows others what has become of them.</summary>
internal sealed class CityRegister(StoreChange store, GameDesign design, RealmNews news)
{
    /// <summary>What the map tells of a city's player.</summary>
    private static readonly string[] seenOfPlayer = ["name", "player_icon", "title", "core_level", "alliance", "_alliance_tag"];

    private static readonly string[] seenOfCity =
        ["subtype", "tag", "shield_until_ts", "antiscout_until_ts", "capturable", "life", "demolition_ts"];

    /// <param name="uid">Who was visited.</param>
    /// <param name="player">The player's document as it is after the visit.</param>
    public void Follow(long uid, JsonData player)
    {
        Place[] cities = [.. Find(uid, player)];
        Dictionary<long, Place> before = store.Places.OwnedBy(uid).ToDictionary(place => place.Uid);
        // A city that changed realm counts as gone here and as new below. Deletion goes by uid
        // alone, so it must come before the write, or it would take the new place with it.
        foreach (Place gone in before.Values.Where(one => !Array.Exists(cities, city => (city.Uid, city.Realm) == (one.Uid, one.Realm))))
        {
            store.Places.Delete(gone.Uid);
            news.TellGone(gone);
            GuardLandmark(gone);
            CityGround.Expect(store, gone);
        }

        // A city without a former place is compared with null, so it counts as changed.
        Place[] changed = Array.FindAll(cities, city => city != before.GetValueOrDefault(city.Uid));
        if (changed.Length == 0)
            return;
        JsonData profile = PublicProfile.Of(player);
        foreach (Place city in changed)
        {
            store.Places.Write(city);
            if (before.TryGetValue(city.Uid, out Place? old) && old.Realm == city.Realm)
            {
                news.Tell(RealmNews.Change, city, profile, (old.X, old.Y), (city.X, city.Y));
                // A move within the realm from (10, 10) to (40, 7) frees the old tile, which the
                // loop above has not handled since uid and realm still match.
                if ((old.X, old.Y) != (city.X, city.Y))
                {
                    GuardLandmark(old);
                    CityGround.Expect(store, old);
                }
            }
            else
            {
                news.Tell(RealmNews.New, city, profile, (city.X, city.Y));
            }

            // Expect searches the stored places, so the city must be written first to be found
            // itself.
            CityGround.Expect(store, city);
        }
    }

    /// <summary>A landmark that a player has left is guarded again.</summary>
    private void GuardLandmark(Place left)
    {
        // Only a landmark whose fixed tile is exactly the one left matches; elsewhere nothing is
        // placed.
        LocationMold? kind = design.Documents.GetMolds<LocationMold>()?.Find(one =>
            SharedLandmarkUtils.IsLocationLandmark(one.subtype) && one.GetValidTile() is { } tile && (tile.x, tile.y) == (left.X, left.Y));
        if (kind == null)
            return;
        Place landmark = Spawner.Create(kind, GameWorld.NextId(store), left.Realm, (left.X, left.Y), store.Now);
        store.Places.Write(landmark);
        news.Tell(landmark);
    }

    private static IEnumerable<Place> Find(long uid, JsonData player)
    {
        // Without a realm there are no cities, so Follow removes all the player's former places.
        if (player["realm"] is not { } realm)
            return [];
        string look = PublicProfile.Pick(player, seenOfPlayer).ToJson();
        return player["cities"]!.Items.Select(city => new Place(
            (long)city![WireWords.Uid], (long)realm, (int)city[WireWords.X], (int)city[WireWords.Y], uid,
            look + PublicProfile.Pick(city, seenOfCity).ToJson() + GetOutpostLevel(city)));
    }

    /// <summary>The level of a home is its player's.</summary>
    private static int GetOutpostLevel(JsonData city) =>
        (string)city["subtype"] == City.OutpostSubtype && city["structures"]?.Items.FirstOrDefault() is { } core
            ? core["level"].GetInt(warn: false)
            : 0;
}
