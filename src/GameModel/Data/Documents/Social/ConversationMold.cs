/*
 * Holds a conversation with one target, whose name, icon and VIP level are carried alongside. The
 * messages key names SortMessages as its Then handler, which puts them in order of sent_ts.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("conversation", Runtime = typeof(Conversation))]
public partial class ConversationMold : JsonGameMold
{
    [Key] public int limit;
    [Key(Lenient)] public long target;
    [Key(Lenient | Quiet)] public long created_ts;
    /// <summary>
    /// SortMessages needs a non-null array and replaces it with a new one, oldest first. A null
    /// entry counts as time 0, so times 30, null, 10 become null, 10, 30.
    /// </summary>
    [Key(Then = nameof(SortMessages))] public MessageMold[]? messages;
    [Key] public bool requires_translate;
    [Key(OrNull)] public string? _target_name;
    [Key(Lenient | Quiet)] public int _target_icon;
    [Key(Lenient | Quiet)] public int _target_vip_level;
    [Key(Lenient | Quiet)] public bool _target_admin;
    [Key(Lenient | Quiet)] public bool _blocked;

    /// <summary>Those of the same second stay as they came.</summary>
    private void SortMessages() => messages = [.. messages!.OrderBy(one => one?.sent_ts ?? 0)];
}
