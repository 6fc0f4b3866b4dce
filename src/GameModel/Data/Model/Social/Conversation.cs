namespace Solvane.GameModel.Data;

public partial class Conversation : GameData
{
    [From("limit")] public int Limit { get; set; }
    [From("target")] public long Target { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("messages")] public readonly List<Message> messages = [];
    [From("_target_name")] public string? TargetName { get; set; }
    [From("_target_icon")] public int TargetIcon { get; set; }
    [From("_target_vip_level")] public int TargetVipLevel { get; set; }
    [From("_target_admin")] public bool TargetAdmin { get; set; }
    [From("_blocked")] public bool blocked;

    /// <summary>
    /// Makes room by dropping the message that came first. An answer to the player's own message can come before that itself, if the
    /// link was lost meanwhile.
    /// </summary>
    public void AddMessage(Message message)
    {
        if (messages.Count > 0 && messages.Count + 1 > Limit)
            messages.RemoveAt(0);
        messages.Insert(messages.FindLastIndex(one => one.SentTime <= message.SentTime) + 1, message);
    }

    public Message? GetMostRecentMessage() => messages.MaxBy(message => message.SentTime);

    public bool HasUnreadMessages() => messages.Exists(message => !message.Read);

    public int UnreadMessageCount() => messages.Count(message => !message.Read);

    public void MarkRead() => messages.ForEach(message => message.Read = true);
}
