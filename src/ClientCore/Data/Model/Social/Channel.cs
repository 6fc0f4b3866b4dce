/*
 * Holds a channel's ids, limit, creation time and chat entries under their document keys, beside
 * two flags without a key.
 */
namespace Solvane.ClientCore.Data;

public partial class Channel : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("last_id")] public long LastId { get; set; }
    [From("limit")] public int Limit { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("chat")] public readonly List<Chat> chat = [];
    public bool subscribed;
    public bool isPolled;
}
