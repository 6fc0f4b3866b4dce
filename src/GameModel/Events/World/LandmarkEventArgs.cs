/*
 * Reports what happens to landmarks: lists received, shields that end and changes of holder. One
 * branch of the classes carries lists of capturables or controllables; the other grows from the
 * landmark's subtype to the player concerned and, for a loss, to a second player. No constructor
 * here fixes the event type, so the sender must choose one that fits the class, and a handler must
 * test the class to reach its payload.
 */
namespace Solvane.GameModel.Events;

public enum LandmarkEventType : byte
{
    CapturableLocationUpdated = 0,
    ControllableLocationUpdated = 1,
    Unshielded = 2,
    Abdicated = 3,
    AbdicatedChat = 4,
    Conquered = 5,
    Taken = 6,
    Lost = 7,
    CapturablesReceived = 8,
    ControllablesReceived = 9,
}

/// <summary>The player who holds or held a landmark.</summary>
public readonly record struct LandmarkEventPlayerData(
    long playerUid,
    string? playerName,
    long allianceUid,
    string? allianceName,
    string? allianceTag,
    int allianceFaction,
    long homeRealmUid);

public class LandmarkEventArgs(LandmarkEventType eventType) : EventArgs
{
    public readonly LandmarkEventType eventType = eventType;
}

public sealed class LandmarkCapturablesEventArgs(LandmarkEventType eventType, IReadOnlyList<Capturable> capturables)
    : LandmarkEventArgs(eventType)
{
    public readonly IReadOnlyList<Capturable> capturables = capturables;
}

public sealed class LandmarkControllablesEventArgs(LandmarkEventType eventType, IReadOnlyList<Location> controllables)
    : LandmarkEventArgs(eventType)
{
    public readonly IReadOnlyList<Location> controllables = controllables;
}

public class LandmarkStateEventArgs(LandmarkEventType eventType, string? landmarkSubtype) : LandmarkEventArgs(eventType)
{
    public readonly string? landmarkSubtype = landmarkSubtype;
}

public class LandmarkPlayerStateEventArgs(LandmarkEventType eventType, string? landmarkSubtype, LandmarkEventPlayerData playerData)
    : LandmarkStateEventArgs(eventType, landmarkSubtype)
{
    public readonly LandmarkEventPlayerData playerData = playerData;

    /// <summary>
    /// For a player without a known alliance: allianceUid is -1, the alliance's name and tag are
    /// null, and faction and home realm are 0. Of falls back on this constructor when it finds no
    /// alliance.
    /// </summary>
    public LandmarkPlayerStateEventArgs(LandmarkEventType eventType, string? landmarkSubtype, long playerUid, string? playerName)
        : this(eventType, landmarkSubtype, new LandmarkEventPlayerData(playerUid, playerName, allianceUid: -1, null, null, 0, 0))
    {
    }

    /// <summary>Tells of the signed-in player, with the alliance if there is one.</summary>
    public static LandmarkPlayerStateEventArgs Of(Player player, LandmarkEventType eventType, string? landmarkSubtype) =>
        player.HasAlliance() && player.RetrieveAlliance() is { } alliance
            ? new(eventType, landmarkSubtype, new LandmarkEventPlayerData(
                player.UniqueId, player.Name, alliance.UID.GetUniqueId(), alliance.Name, alliance.Tag, alliance.Faction, homeRealmUid: 0))
            : new(eventType, landmarkSubtype, player.UniqueId, player.Name);
}

/// <summary>
/// The owner goes into the inherited playerData and the marching player into marchPlayerData. Both
/// parameters have the same type, so the compiler won't notice if a caller swaps them.
/// </summary>
public sealed class LandmarkLostStateEventArgs(
    LandmarkEventType eventType,
    string? landmarkSubtype,
    LandmarkEventPlayerData ownerPlayer,
    LandmarkEventPlayerData marchPlayerData) : LandmarkPlayerStateEventArgs(eventType, landmarkSubtype, ownerPlayer)
{
    public readonly LandmarkEventPlayerData marchPlayerData = marchPlayerData;
}
