namespace Solvane.LocalServer.Storage;

/// <summary>
/// Who hears of a push: everyone who watches a realm, everyone who listens to a chat channel, or a player whose session ends with it.
/// </summary>
public enum Audience
{
    Realm,
    Channel,
    Session,
}

/// <summary>A packet for an audience. It is sent once and not kept: who is away finds its content in the state they load.</summary>
/// <param name="Audience">What one listens to.</param>
/// <param name="Id">Which of them.</param>
/// <param name="Packet">What is sent.</param>
/// <param name="Only">The players who may hear it; null for all.</param>
public sealed record Push(Audience Audience, long Id, ServerReply Packet, IReadOnlySet<long>? Only = null);

/// <summary>What goes out to clients once a change is kept.</summary>
public sealed class PushList
{
    private readonly List<Push> pushes = [];

    internal IReadOnlyList<Push> Pushes => pushes;

    /// <summary>The players who have new events waiting.</summary>
    internal HashSet<long> Players { get; } = [];

    /// <summary>Shows a change of the map to everyone who watches the realm.</summary>
    public void ToRealm(long realm, JsonData data) =>
        pushes.Add(new Push(Audience.Realm, realm, ServerReply.Push(LinkWords.RealmPacket, data)));

    /// <summary>Shows a chat line to everyone who listens to the channel, or to those of them who belong there.</summary>
    public void ToChannel(long channel, JsonData chat, IReadOnlySet<long>? only = null) => pushes.Add(new Push(
        Audience.Channel, channel, ServerReply.Push(LinkWords.ChatPacket, new JsonData { ["uid"] = channel, ["chat"] = chat }), only));

    /// <summary>Tells everyone who lives in a realm, and so listens to its channel, what has become of it.</summary>
    public void ToPeople(long realm, long channel, JsonData document) => pushes.Add(new Push(
        Audience.Channel, channel, ServerReply.Push(LinkWords.RealmPacket, new JsonData
        {
            [WireWords.RealmUid] = realm, ["type"] = LinkWords.RealmPacket, ["data"] = document.ToJson(),
        })));

    /// <summary>The player's realm is no more, and their client must load anew.</summary>
    public void EndSession(long player, long realm, long now) => pushes.Add(
        new Push(Audience.Session, player, EventPacket.Now(WireWords.Shutdown, now, new JsonData { [WireWords.RealmUid] = realm })));

    /// <summary>A player who loads at this moment need not begin anew.</summary>
    public void KeepSession(long player) => pushes.RemoveAll(one => one.Audience == Audience.Session && one.Id == player);

    internal void KeepFirst(int count) => pushes.RemoveRange(Math.Min(count, pushes.Count), Math.Max(0, pushes.Count - count));
}
