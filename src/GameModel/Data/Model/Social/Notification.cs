namespace Solvane.GameModel.Data;

/// <summary>One entry of the inbox: its data are pairs of key and value, in the order the server sent.</summary>
public partial class Notification : GameData, INotification
{
    private string[] keys = [];
    private string[] values = [];
    private (Heading Heading, string Json)? written;

    public NotificationCategory category;

    /// <summary>The document that the reward was made from.</summary>
    public RewardMold? rewardMold;

    public Notification(NotificationMold mold)
        : this(mold.type, mold.subtype)
    {
        (SentTime, Id, Read) = (mold.sent_ts, mold.id, mold.read);
        SetData([.. (mold.data ?? []).Select(one => one.key ?? "")], [.. (mold.data ?? []).Select(one => one.value ?? "")]);
    }

    public long SentTime { get; set; }

    public long Id { get; set; }

    public bool Read { get; set; }

    public Reward? Reward { get; set; }

    public int RewardSource { get; set; }

    public int Count => keys.Length;

    /// <summary>A reward that has been collected is not written, or it would be there again after the next load.</summary>
    private RewardMold? OpenReward => Reward == null ? null : rewardMold;

    /// <summary>The value of a key, whatever its letter case; setting an unknown key changes nothing.</summary>
    public string? this[string? key]
    {
        get => GetData(key);
        set
        {
            if (IndexOf(key) is var index and >= 0)
                (values[index], written) = (value ?? "", null);
        }
    }

    /// <summary>The key at a position.</summary>
    public string this[int index] => (uint)index < (uint)keys.Length
        ? keys[index]
        : throw new IndexOutOfRangeException($"Keys index is out of range: {index} length: {keys.Length}");

    /// <summary>The notifications of an array, perhaps by time and id; one that cannot be read is left out.</summary>
    public static List<Notification>? ParseNotifications(JsonData? arrayData, bool sort)
    {
        if (arrayData is not { IsArray: true })
            return null;
        var notifications = new List<Notification>(arrayData.Count);
        foreach (JsonData? data in arrayData.Items)
        {
            try
            {
                notifications.Add(ParseNotification(data));
            }
            catch (Exception e)
            {
                LogUtils.LogException(e);
            }
        }
        if (sort)
            notifications.Sort((a, b) => (a.SentTime, a.Id).CompareTo((b.SentTime, b.Id)));
        return notifications;
    }

    public static Notification ParseNotification(JsonData? data)
    {
        string? subtype = data.Get("subtype").GetString();
        if (subtype == null)
            LogUtils.LogError("Unable to find notification subtype" + (data == null ? "" : $" [json={data.ToJson()}]"));
        var notification = new Notification("notification", subtype!)
        {
            SentTime = data.GetLong("sent_ts"),
            Read = data.GetBoolean("read"),
            Id = data.GetLong("id"),
        };
        if (data.Get("reward") is { IsObject: true } reward)
        {
            notification.rewardMold = MoldManager.Get()?.MergeWithMold<RewardMold>(reward);
            notification.Reward = (Reward?)notification.rewardMold;
        }
        if (data.Get("reward_source") is { } source)
            notification.RewardSource = source.GetInt();
        IReadOnlyList<JsonData?> pairs = data.Get("data")?.Items ?? [];
        notification.SetData([.. pairs.Select(pair => (string)pair.Get("key"))], [.. pairs.Select(pair => (string)pair.Get("value"))]);
        return notification;
    }

    /// <summary>The notification inside a system line of a chat: each member of the object is a pair.</summary>
    public static Notification ParseChatNotification(JsonData data)
    {
        var notification = new Notification("notification", "notification") { Id = data["id"].GetLong(warn: false),
            category = NotificationCategory.Hidden };
        notification.SetData(
            [.. data.Members.Select(member => member.Name)],
            [.. data.Members.Select(member => member.Value is { IsText: true } text ? (string)text : member.Value?.ToJson() ?? "")]);
        return notification;
    }

    /// <summary>The array from which the same notifications are read.</summary>
    public static JsonData? WriteNotifications(IReadOnlyList<Notification>? notifications) =>
        notifications == null ? null : JsonData.NewArray(notifications.Select(entry => entry.Write()));

    public long GetSentTime() => SentTime;

    public string? GetData(string? key) => IndexOf(key) is var index and >= 0 ? values[index] : null;

    public void SetData(string[]? newKeys, string[]? newValues)
    {
        if (newKeys == null || newValues == null)
            LogUtils.LogWarning("Unable to set data");
        else if (newKeys.Length != newValues.Length)
            LogUtils.LogError($"Keys array did not match values array: {newKeys.Length}, {newValues.Length}");
        (keys, values, written) = (newKeys ?? [], newValues ?? [], null);
    }

    /// <summary>The text from which the same notification is read. It is made anew only after a change.</summary>
    public string ToJson()
    {
        var heading = new Heading(subtype, SentTime, Read, Id, OpenReward, RewardSource);
        if (written?.Heading != heading)
            written = (heading, Write().ToJson());
        return written!.Value.Json;
    }

    private JsonData Write()
    {
        var json = new JsonData { ["subtype"] = subtype, ["sent_ts"] = SentTime, ["read"] = Read, ["id"] = Id };
        if (OpenReward is { } reward)
            json["reward"] = reward.Write(MoldManager.Get());
        if (RewardSource != 0)
            json["reward_source"] = RewardSource;
        if (keys.Length > 0)
            json["data"] = JsonData.NewArray(keys.Select((key, i) => new JsonData { ["key"] = key, ["value"] = values[i] }));
        return json;
    }

    // A key without a value is none.
    private int IndexOf(string? key)
    {
        int index = key == null ? -1 : Array.FindIndex(keys, one => one.Equals(key, StringComparison.OrdinalIgnoreCase));
        return index < values.Length ? index : -1;
    }

    private readonly record struct Heading(string Subtype, long SentTime, bool Read, long Id, RewardMold? Reward, int RewardSource);
}
