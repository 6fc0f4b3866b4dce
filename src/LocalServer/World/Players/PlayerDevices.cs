namespace Solvane.LocalServer.World;

/// <summary>
/// Which messages a player wants is kept for each of their devices. The records stand in the player's document, in the order
/// in which the devices have come.
/// </summary>
internal static class PlayerDevices
{
    private const string Kind = "player_devices";
    private const string Known = "known";

    /// <summary>Players who want messages at all want all kinds at first.</summary>
    public const long AllKinds = long.MaxValue;

    /// <summary>The player begins on a device, whose record counts from now on.</summary>
    public static void Use(StoreChange store, Player player)
    {
        int place = FindPlace(store, player.UniqueId);
        while (player.devices.Count <= place)
            player.devices.Add((Device)new DeviceMold { push_preferences = AllKinds, push_preferences_extra = AllKinds });
        for (int index = 0; index < player.devices.Count; index++)
            player.devices[index].Active = index == place;
    }

    private static int FindPlace(StoreChange store, long player)
    {
        if (store.Players.FindDevice(player) is not { } device)
            return 0;
        JsonData known = store.Documents.Read(Kind, player)?[Known] ?? JsonData.NewArray([]);
        int place = known.Items.ToList().FindIndex(json => json.GetString() == device);
        if (place >= 0)
            return place;
        known.Add(device);
        store.Documents.Write(Kind, player, new JsonData { [Known] = known });
        return known.Count - 1;
    }
}
