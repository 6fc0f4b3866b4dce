namespace Solvane.ClientCore.Data;

/// <summary>One entry of the inbox: its data are pairs of key and value, in the order the server sent.</summary>
public partial class Notification : GameData
{
    public long SentTime { get; set; }
    public long Id { get; set; }
    public bool Read { get; set; }
    public NotificationCategory category;
    public string[] keys = [];
    public string[] values = [];
    public Reward? Reward { get; set; }
    public int RewardSource { get; set; }

    public static List<Notification>? ParseNotifications(JsonData? json, bool sort) => null;

    public static JsonData? WriteNotifications(IReadOnlyList<Notification>? notifications) => null;
}
