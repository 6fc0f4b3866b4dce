namespace Solvane.LocalServer.World;

/// <content>The realms in which the players live, from their beginning to their end.</content>
public sealed partial class GameWorld
{
    /// <summary>
    /// Makes the realms of a new world; the same seed makes the same ones. An older world gets what it lacks, and
    /// loses what the design has given up.
    /// </summary>
    public void FoundRealms(StoreChange store, int seed)
    {
        bool isNew = Realms.IsNoneFounded(store);
        JsonData? world = design.ReadNewWorld();
        if (world != null)
            Realms.Found(store, seed, world["realms"]!.Items.Select(name => (string)name));
        if (!isNew)
        {
            RealmMap map = OpenMap(store);
            map.RemoveGivenUp();
            foreach (long realm in Realms.ReadAll(store).Select(one => (long)one[WireWords.Uid])
                .Where(one => Realms.FindLanding(store, one) != null))
                map.AddNewKinds(realm);
            Headquarters.BuildMissing(store, map);
            if (world != null)
                EarlierSettlers.Complete(store, world);
        }
        else if (world != null)
        {
            EnterRealm(store, Realms.Home);
        }
    }

    /// <summary>
    /// Lets a realm close: its players are asked to move to another one by then, and moved if they have not. Without a time it stays open.
    /// </summary>
    public void CloseRealm(StoreChange store, long realm, TimeSpan? left)
    {
        if (left == null)
            LastRanking.Withdraw(store, realm);
        else if (!Realms.IsClosing(store, realm))
            LastRanking.Settle(store, realm);
        Realms.Close(store, realm, left);
        if (left is { } time)
            RealmClosing.Plan(store, realm, store.Now + (long)time.TotalSeconds);
        AnnounceNextStep(store);
        Players.Forget();
    }

    /// <summary>Fills a realm that nobody has seen before.</summary>
    public void EnterRealm(StoreChange store, long realm)
    {
        if (Realms.FindLanding(store, realm) == null)
            new RealmFounder(store, design, realm).Found();
    }

    /// <summary>The map of the realms as this change sees it, with what has come back to it until now.</summary>
    public RealmMap OpenMap(StoreChange store)
    {
        var map = new RealmMap(store, design, Profiles);
        map.BringBack();
        return map;
    }
}
