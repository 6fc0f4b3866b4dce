/*
 * Holds one change on the world map, filled member by member through ParseKey. Ids are stored as
 * they come, while the data member goes through ParseData, which builds a mold, converts it to a
 * GameData object and sorts that into a RealmLoadResult. This step uses ids stored earlier, so the
 * order of the members matters. The getters then pick the player, location, city or march out of
 * the data, and give null when it is of another kind.
 */
namespace Solvane.GameModel.Net;

/// <summary>What a change on the world map is about.</summary>
public enum RealmLoadResult
{
    None = 0,
    City = 1,
    Location = 2,
    March = 3,
    Alliance = 4,
}

/// <summary>A change on the world map, as the server pushes it.</summary>
public sealed class NetworkRealmEvent : IJsonDataParser
{
    public long realmUid;

    /// <summary>The kind of change, in the server's own word.</summary>
    public string? type;
    public long timestamp;
    /// <summary>
    /// This and the ids below stay -1 until ParseKey meets their member; DetermineType counts only
    /// ids above 0 as given.
    /// </summary>
    public long cityUid = -1;
    public long locationUid = -1;
    public long playerUid = -1;
    public long marchId = -1;
    public long allianceUid = -1;
    public long territoryNodeUid = -1;

    /// <summary>What changed, as it is now.</summary>
    public GameData? data;
    /// <summary>
    /// Set right after data. It stays None when the data cannot be read.
    /// </summary>
    public RealmLoadResult dataResult;

    /// <summary>The parts of the map that the change touches.</summary>
    public GridNodeMold[]? intersects;

    public Player? GetPlayer() => data as Player;

    public Location? GetLocation() => data as Location;

    /// <summary>The city that the change is about, or the player's first one.</summary>
    public City? GetCity() => GetPlayer()?.cities is { } cities
        ? cities.Find(city => city.UniqueIdObject.GetUniqueId() == cityUid) ?? cities.FirstOrDefault()
        : null;

    /// <summary>The march that the change is about, or the player's first one.</summary>
    public March? GetMarch() => GetPlayer()?.marches is { } marches
        ? marches.Find(one => one.Id == marchId) ?? marches.FirstOrDefault()
        : null;

    /// <summary>Members come in the server's order, and ids must stand before the data that they explain.</summary>
    public void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        switch (key)
        {
            case "data":
                ParseData(registry!, value);
                break;
            case "type":
                type = value.GetString();
                break;
            case "city_uid":
                cityUid = value.GetLong(warn: false);
                break;
            case WireWords.MarchId:
                marchId = value.GetLong(warn: false);
                break;
            case "player_uid":
                playerUid = value.GetLong(warn: false);
                break;
            case "location_uid":
                locationUid = value.GetLong(warn: false);
                break;
            case "territory_node_uid":
                territoryNodeUid = value.GetLong(warn: false);
                break;
            // The server spells this one differently.
            case "allianceUid":
                allianceUid = value.GetLong(warn: false);
                break;
            case "realm_uid":
                realmUid = value.GetLong();
                break;
            case "timestamp":
                timestamp = value.GetLong();
                break;
            case "intersects":
                intersects = value.ParseBaseObjectArray<GridNodeMold>(registry!);
                break;
        }
    }

    private void ParseData(MoldManager registry, JsonData? text)
    {
        // The data come as a text that itself holds JSON, hence this second parse. Anything but an
        // object leaves data null.
        if (JsonUtils.ConvertToJsonData(text.GetString(warn: false)) is not { IsObject: true } document)
            return;
        string? subtype = document.Get("subtype").GetString(warn: false);
        // The document's own type wins; the ids of the event are asked only when it has none.
        string? kind = document.Get("type").GetString(warn: false) ?? DetermineType(subtype);
        if (registry.CloneMold(kind, subtype) is not { } mold || StaticMoldManager.Instance.GetMoldCreator(kind) is not { } creator)
        {
            LogUtils.LogError($"Unable to load mold: {kind} subtype: {subtype}");
            return;
        }

        // The document's values are written over the template, so what the server leaves out keeps
        // the template's value. This must happen before the conversion, which reads the finished
        // mold.
        JsonParserUtils.ParseObject(registry, mold, document);
        data = creator.Convert(mold);
        dataResult = DetermineDataResult();
    }

    /// <summary>
    /// The first id above 0 decides, in this order: locationUid 12 with playerUid 7 gives
    /// "location", playerUid 7 with allianceUid 3 gives "player". Without any such id the subtype
    /// serves as the type too, and may be null.
    /// </summary>
    private string? DetermineType(string? subtype)
    {
        if (locationUid > 0)
            return "location";
        if (playerUid > 0)
            return "player";
        return allianceUid > 0 ? "alliance" : subtype;
    }

    private RealmLoadResult DetermineDataResult()
    {
        switch (data)
        {
            // Marches are asked before cities, so a player with one march and two cities counts as
            // March. Several marches are only logged, and GetMarch then chooses by marchId.
            case Player { marches: { Count: > 0 } marches }:
                if (marches.Count > 1)
                    LogUtils.LogError("Realm event has multiple marches: " + marches.Count);
                return RealmLoadResult.March;
            case Player { cities: { Count: > 0 } cities }:
                if (cities.Count > 1)
                    LogUtils.LogError("Realm event has multiple cities: " + cities.Count);
                return RealmLoadResult.City;
            case Location location:
                // The location takes its realm from the event, so realm_uid must have been read
                // before the data; otherwise 0 is stored here.
                location.Realm = realmUid;
                return RealmLoadResult.Location;
            case Alliance:
                return RealmLoadResult.Alliance;
            case null:
                LogUtils.Log("data is null for some reason");
                return RealmLoadResult.None;
            // A player with neither marches nor cities ends here as well: data is set, yet the
            // result is None.
            default:
                return RealmLoadResult.None;
        }
    }
}
