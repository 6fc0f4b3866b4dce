/*
 * Refreshes the names, portraits and alliance tags of others that are stored within a player's
 * document. Each loop takes one kind of mention, looks up the other player by id through the local
 * Find, and copies over what that document says now. Where Find returns null, the stored values
 * stay as they are.
 */
namespace Solvane.LocalServer.World;

/// <summary>The other players whom a player's own document mentions.</summary>
internal static class Acquaintances
{
    /// <summary>The player comes back, and others may have other names and alliances by now.</summary>
    public static void LearnNames(StoreChange store, Player player)
    {
        // Lives for one call, so that somebody mentioned in several places is read once.
        Dictionary<long, JsonData?> known = [];
        foreach (Conversation one in player.conversations)
        {
            if (Find(one.Target) is { } partner)
                Conversations.Describe(player, one, partner);
        }

        // The old name stays both without a document and when the document gives no name.
        foreach (BlockedPlayer one in player.blockedPlayers)
            one._TargetName = Find(one.Target)?.GetPlayerName() ?? one._TargetName;
        foreach (Unit guests in player.cities.SelectMany(city => city.structures)
            .Where(one => one.IsUnitStation()).SelectMany(one => one.units))
        {
            if (Find(guests.Owner) is { } owner)
                (guests.NetworkOwnerName, guests.NetworkOwnerIcon) = (owner.GetPlayerName(), owner.GetPortrait());
        }

        foreach (StationedUnits troops in player.stationedUnits)
        {
            if (Find(troops.PlayerUid) is { } host)
                (troops.NetworkPlayerName, troops.NetworkPlayerIcon) =
                    (Player.GetDisplayName(host.GetPlayerName(), troops.PlayerUid), host.GetPortrait());
        }

        foreach (Hero prisoner in player.GetCapturedHeroes())
        {
            if (Find(prisoner.OwnerUniqueId) is not { } owner)
                continue;
            // Only the name falls back to the stored one; alliance and tag are overwritten with
            // whatever the owner has now.
            prisoner.NetworkOwnerName = owner.GetPlayerName() ?? prisoner.NetworkOwnerName;
            (prisoner.NetworkOwnerAllianceUID, prisoner.NetworkOwnerAllianceTag) =
                (owner.GetAlliance(), owner["_alliance_tag"].GetString(warn: false));
        }

        JsonData? Find(long uid)
        {
            // A null is kept too, so a missing document is not looked for again.
            if (!known.TryGetValue(uid, out JsonData? found))
                known[uid] = found = store.Documents.Read(WireWords.Player, uid);
            return found;
        }
    }
}
