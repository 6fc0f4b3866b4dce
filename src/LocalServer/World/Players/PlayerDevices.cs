namespace Solvane.LocalServer.World;

/// <summary>
/// Which messages a player wants is kept for each of their devices. The records stand in the player's document, in the order
/// in which the devices have come.
/// </summary>
internal static class PlayerDevices
{
    private const string Kind = "player_devices";
    private const string Known = "known";

    /// <summary>
    /// What calls players back to the game, whom it tells from the start: attacks, and letters to them alone. All else would be
    /// a flood to whoever has not asked for it.
    /// </summary>
    private const long FirstKinds = 1L << (int)PushPreferenceType.MarchIncomingMarch | 1L << (int)PushPreferenceType.MarchAttacked
        | 1L << (int)PushPreferenceType.MarchAttackedMarch | 1L << (int)PushPreferenceType.MarchScouted
        | 1L << (int)PushPreferenceType.MiscCityNuked | 1L << (int)PushPreferenceType.MiscMarchedNuked
        | 1L << (int)PushPreferenceType.MessageReceived;

    private const long FirstExtraKinds = 1L << (int)PushPreferenceExtraType.StationUnitsDead;

    /// <summary>A device on which the player has not chosen any messages yet.</summary>
    public static DeviceMold CreateNew() => new()
    {
        push_enabled = true,
        push_preferences = FirstKinds,
        push_preferences_extra = FirstExtraKinds,
    };

    /// <summary>The player begins on a device, whose record counts from now on.</summary>
    public static void Use(StoreChange store, Player player)
    {
        int place = FindPlace(store, player.UniqueId);
        while (player.devices.Count <= place)
            player.devices.Add((Device)CreateNew());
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
