namespace Solvane.Game.Developer;

/// <summary>One text of the link, with its direction.</summary>
public sealed record NetworkHistoryEntry(MessageHistoryEntry entry, bool sent)
{
    private static readonly JsonPath requestId = new(LinkWords.Data, LinkWords.RequestId);

    /// <summary>The text as it went, without what would let a reader sign in.</summary>
    public string Packet => entry.packet.StartsWith(LinkWords.Login + " ", StringComparison.Ordinal)
        ? LinkWords.Login + " ***"
        : SecretMask.Hide(entry.packet);

    /// <summary>Both directions in the order in which they went.</summary>
    public static List<NetworkHistoryEntry> Merge(MessageHistory history) =>
    [
        .. history.GetReceivedPackets().Select(one => new NetworkHistoryEntry(one, sent: false))
            .Concat(history.GetSentPackets().Select(one => new NetworkHistoryEntry(one, sent: true)))
            .OrderBy(one => one.entry.packetTime)
            .ThenBy(one => one.entry.receivedTime)
            .ThenByDescending(one => one.sent)
            .ThenBy(one => one.entry.packet, StringComparer.Ordinal),
    ];

    /// <summary>Replies in short, all else as it went.</summary>
    public string Describe()
    {
        if (!entry.packet.StartsWith('{') || JsonUtils.ConvertToJsonData(entry.packet) is not { } reply)
            return Packet;
        long id = requestId.Get(reply)?.GetLong(warn: false) ?? 0;
        string head = id >= 2 ? $"response {id}: " : "response: ";
        if (reply.Get(LinkWords.Type) == null)
            return head + LinkWords.Success;
        var response = new JsonResponse(reply);
        return head
            + (response.Success ? LinkWords.Success : $"{response.Error} error message: {SecretMask.Hide(response.ErrorMessage ?? "")}");
    }
}
