/*
 * Carries what the server pushes about the signed-in player, as typed and read-only fields. Field
 * initializers read the JSON through NetworkEventData while the event is constructed, so an event
 * is complete once NetworkEventParser returns it and does not change which fields it holds
 * afterwards. A nullable field may be null when its part of the JSON gave nothing, and the
 * processors check for that before they use it. The events hold data and leave the changes to the
 * processors; only the teleport event also works out fallbacks, from the player it is given.
 */
namespace Solvane.GameModel.Notifications;

public sealed class NetworkMessageEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly MessageMold? messageMold = data.Document<MessageMold>("message", isMold: true);
}

/// <summary>What has become of troops in a battle.</summary>
public abstract class AbstractNetworkUnitsEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>Null when one of them does not exist.</summary>
    public readonly UnitMold[]? units = ReadUnits(data);

    /// <summary>
    /// All or nothing: if the JSON names five of a known subtype and three of an unknown one, the
    /// result is null and not a list with the five. It is static because a field initializer calls
    /// it, before there is an instance to use.
    /// </summary>
    private static UnitMold[]? ReadUnits(NetworkEventData data)
    {
        // A missing member and one that is not an object both give null without a log entry. An
        // empty object passes and gives an empty array, so callers have to handle both null and
        // length zero.
        if (data["units"] is not { IsObject: true } saved)
            return null;
        var units = new List<UnitMold>();
        foreach (var (subtype, quantity) in saved.Members)
        {
            // This check comes before the clone, which is why the null-forgiving mark below holds.
            if (!data.Registry.HasMold<UnitMold>(subtype))
            {
                LogUtils.LogError("SavedUnit does not exist: " + subtype);
                return null;
            }

            // The quantity is written into this object, so it has to be a clone; the registry's
            // own mold serves every other reader of that subtype.
            UnitMold unit = data.Registry.CloneMold<UnitMold>(subtype)!;
            unit.quantity = quantity.GetLong();
            units.Add(unit);
        }

        return [.. units];
    }
}

/// <summary>Troops that were saved from a battle.</summary>
public sealed class NetworkPlayerAddSavedUnitsEvent(NetworkEventData data) : AbstractNetworkUnitsEvent(data);

/// <summary>Enemies who have fallen to troops that the player had lent.</summary>
public sealed class NetworkPlayerKilledUnitsEvent(NetworkEventData data) : AbstractNetworkUnitsEvent(data);

public sealed class NetworkPlayerBuffEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// Null makes the processor log an error and leave the player's buffs alone.
    /// </summary>
    public readonly BuffMold? buffMold = data.Document<BuffMold>("buff_received");

    /// <summary>Whether it takes the place of the one that the player has.</summary>
    public readonly bool replace = data.Flag("replace");
}

public sealed class NetworkPlayerCacheEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly Cache? cache = data.Record<Cache, CacheMold>("cache_received");
}

/// <summary>
/// The processor casts source to ChallengePoint and looks up a race only if raceSubtype is not
/// null.
/// </summary>
public sealed class NetworkPlayerChallengeContribEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly long points = data.Long("points");
    public readonly int source = data.Int("source");
    public readonly string? raceSubtype = data.Text("target_race");
    public readonly string? targetActiveSubtype = data.Text("target_active_subtype");
    public readonly string? realmWarMultiplier = data.Text("realm_war_multiplier");
}

/// <summary>Another player has helped.</summary>
public sealed class NetworkPlayerHelpEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly long helpRequestID = data.Long("help_request_id");
    /// <summary>
    /// This is the helper who gets entered in the request's list, together with the name, icon and
    /// quantity below. helpPlayerUid is only passed on to the listeners of the alliance event.
    /// </summary>
    public readonly long playerUID = data.Long("player_uid");
    public readonly string? playerName = data.StrictText("player_name");
    public readonly int playerIcon = data.StrictInt("player_icon");
    public readonly long helpPlayerUid = data.Long("help_player_uid");
    /// <summary>
    /// Counts as a number of items when the request is for an item; help for a timer does not use
    /// it.
    /// </summary>
    public readonly int quantity = data.Int("quantity");
}

public sealed class NetworkPlayerPrisonerTeleportEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly long playerUid = data.Long("player_uid");
    public readonly long cityUid = data.Long("city_uid");
    public readonly int x = data.Int("x");
    public readonly int y = data.Int("y");
    /// <summary>
    /// Null leaves the name of the captured hero as it is, while x and y are applied all the same.
    /// </summary>
    public readonly string? heroName = data.Text("hero_name");
}

/// <summary>A production queue is done, and its troops are where they belong.</summary>
public sealed class NetworkPlayerProductionEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// The processor acts only on the hospital's queue and ignores an event for another one.
    /// </summary>
    public readonly string? productionQueueSubtype = data.Text("production_queue_subtype", warn: true);
    public readonly long cityUid = data.Long("city_uid");
    /// <summary>
    /// This and shelterUnit are two parts of one batch. Either may be null; when both are there,
    /// their sum is the basis for checking the shelter's share.
    /// </summary>
    public readonly UnitMold? cityUnit = data.Document<UnitMold>("city_unit");
    public readonly UnitMold? shelterUnit = data.Document<UnitMold>("shelter_unit");
}

public sealed class NetworkPlayerPurchaseEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly Purchase? purchase = data.Record<Purchase, PurchaseMold>("purchase");
}

public sealed class NetworkPlayerRallyRemoveEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// Owner of the unit group that is taken out of the rallies, not the rally's leader.
    /// </summary>
    public readonly long playerUid = data.Long("player_uid");
}

public sealed class NetworkPlayerRegenerateSupplyShopEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// The bundle also names its shop: the processor looks up the SupplyShopMold by bundle.Bundle.
    /// </summary>
    public readonly SupplyShopBundle? bundle = data.Record<SupplyShopBundle, SupplyShopBundleMold>("bundle");
}

public sealed class NetworkPlayerReturnHomeEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly long realmUid = data.Long("realm_uid");
    public readonly int x = data.Int("x");
    public readonly int y = data.Int("y");
}

public sealed class NetworkPlayerRewardEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly Reward? reward = data.Record<Reward, RewardMold>("reward");
    public readonly RewardSource rewardSource = SourceOf(data.Int("source"));

    /// <summary>
    /// A cast from int to an enum accepts numbers that no member has, so the number is checked
    /// first. One that is not defined is logged and becomes Unknown, and the event keeps its
    /// reward.
    /// </summary>
    private static RewardSource SourceOf(int number)
    {
        if (Enum.IsDefined((RewardSource)number))
            return (RewardSource)number;
        LogUtils.LogError("Missing RewardSource Enum Value: " + number);
        return RewardSource.Unknown;
    }
}

public sealed class NetworkPlayerSaleEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// The processor passes over a null sale without a log entry.
    /// </summary>
    public readonly Sale? saleReceived = data.Record<Sale, SaleMold>("sale_received");
}

/// <summary>The player's city has a new place.</summary>
public sealed class NetworkPlayerTeleportEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// Zero or less means that the event names no realm; read it through GetRealmUid to get the
    /// fallback.
    /// </summary>
    public readonly long realmUid = data.Long("realm_uid");
    /// <summary>
    /// Null makes GetRealmSubtype derive it from the realm's uid.
    /// </summary>
    public readonly string? realmSubtype = data.Text("realm_subtype");
    public readonly int x = data.Int("x");
    public readonly int y = data.Int("y");

    /// <summary>The city stands among enemies, for a while.</summary>
    public readonly bool invading = data.Flag("temporary");

    /// <summary>The landmark that the city has become part of.</summary>
    public readonly string? capturable = data.Text("capturable");

    /// <summary>What kind of realm it is.</summary>
    public string GetRealmSubtype(Player? player) => realmSubtype ?? SharedRealmUtils.GetRealmSubtype(GetRealmUid(player));

    /// <summary>The realm that the event names, or else the player's own.</summary>
    public long GetRealmUid(Player? player)
    {
        // With realmUid 0 and a player in realm 12 the result is 12, so the move counts as one
        // within the realm. With no player either, the result is the 0 that came in. Each call
        // that falls back logs the warning again.
        if (realmUid > 0)
            return realmUid;
        LogUtils.LogWarning("Realm Uid not set, falling back");
        return player?.GetRealmUid() ?? realmUid;
    }
}

/// <summary>An account of another service was linked in the browser. The token is nobody else's business, so it is never logged.</summary>
public sealed class NetworkPlayerThirdPartyEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly string? code = data.Text("code", warn: true);
    public readonly string? field = data.Text("field", warn: true);
    public readonly string? id = data.Text("id", warn: true);
    public readonly string? name = data.Text("name");
    public readonly string? accessToken = data.Text("access_token");
}

public sealed class NetworkStationedUnitsEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly long playerUid = data.Long("player_uid");
    public readonly int x = data.StrictInt("x");
    public readonly int y = data.StrictInt("y");
    public readonly string? capturable = data.Text("capturable");
    /// <summary>
    /// Maps unit subtypes to their counts, and is null when the event has no such member.
    /// ToDictionary throws if a name occurs twice. Unlike ReadUnits, this does not check that the
    /// subtypes exist.
    /// </summary>
    public readonly Dictionary<string, long>? units =
        data["units"]?.Members.ToDictionary(member => member.Name, member => member.Value.GetLong(), StringComparer.Ordinal);
}
