namespace Solvane.LocalServer.World;

/// <content>The inbox: its entries are kept one by one, beside the player's document.</content>
public sealed partial class ServedPlayer
{
    /// <summary>What the store has of the inbox, by id.</summary>
    private readonly Dictionary<long, string> keptInbox = [];

    /// <summary>Keeps what the visit has added to the inbox, changed in it and taken out of it.</summary>
    internal void KeepInbox(StoreChange store)
    {
        using ServedGame game = Enter();
        foreach (Notification entry in Player.notifications)
        {
            string json = entry.ToJson();
            if (keptInbox.GetValueOrDefault(entry.Id) != json)
                store.Notifications.Write(WireWords.Player, Player.UniqueId, entry.Id, keptInbox[entry.Id] = json);
        }

        if (keptInbox.Count == Player.notifications.Count)
            return;
        foreach (long gone in keptInbox.Keys.Except(Player.notifications.Select(one => one.Id)).ToArray())
        {
            store.Notifications.Delete(WireWords.Player, Player.UniqueId, gone);
            keptInbox.Remove(gone);
        }
    }

    private void ReadInbox(List<(long Id, string Json)> entries, JsonData document)
    {
        foreach (var (id, json) in entries)
            keptInbox[id] = json;
        NotificationTable.AddTo(document, entries);
    }
}
