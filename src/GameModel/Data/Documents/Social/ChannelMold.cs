/*
 * Holds a chat channel with its messages, its creation time, the last id and a limit.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("channel", Runtime = typeof(Channel))]
public partial class ChannelMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key(Lenient)] public long last_id;
    [Key] public int limit;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key] public ChatMold[]? chat;
}
