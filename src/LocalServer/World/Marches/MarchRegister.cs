namespace Solvane.LocalServer.World;

/// <summary>Notes after each visit of a player what is under way for them, and shows others how marches set out, go on and end.</summary>
internal sealed class MarchRegister(StoreChange store, RealmNews news)
{
    /// <param name="uid">Who was visited.</param>
    /// <param name="player">The player's document as it is after the visit.</param>
    /// <param name="entries">What is under way now.</param>
    public void Follow(long uid, JsonData player, List<MarchEntry> entries)
    {
        Dictionary<long, MarchEntry> before = store.Marches.Of(uid).ToDictionary(entry => entry.Id);
        entries = entries.ConvertAll(entry => entry with { City = FindGoal(entry, before) });
        if (before.Count == entries.Count && entries.TrueForAll(entry => before.GetValueOrDefault(entry.Id) == entry))
            return;
        store.Marches.Write(uid, entries);
        JsonData profile = PublicProfile.Of(player);
        foreach (MarchEntry gone in before.Values.Where(one => one.IsMarch))
            Leave(gone, entries.Find(entry => entry.Id == gone.Id), profile);
        foreach (MarchEntry march in entries.Where(entry => entry.IsMarch && before.GetValueOrDefault(entry.Id) != entry))
            news.Tell(before.ContainsKey(march.Id) ? RealmNews.Change : RealmNews.New, march, profile);
    }

    /// <summary>A march that is at home, or whose player has moved to another realm, is not on its map any more.</summary>
    private void Leave(MarchEntry before, MarchEntry? now, JsonData profile)
    {
        if (now?.Realm == before.Realm)
            return;
        // One that was on its way to a battle would seem to have fallen there.
        if (now != null)
            news.Tell(RealmNews.Change, now with { Realm = before.Realm }, profile);
        news.TellGone(before);
    }

    /// <summary>The city for which the march has set out. A rally goes for the one against which it was called.</summary>
    private long? FindGoal(MarchEntry march, Dictionary<long, MarchEntry> before)
    {
        MarchEntry? known = before.GetValueOrDefault(march.Id) ?? (march.Intent == MarchIntent.Rally ? before.GetValueOrDefault(0) : null);
        if (known != null && (known.X, known.Y) == (march.X, march.Y))
            return known.City;
        return store.Places.At(march.Realm, march.X, march.Y) is { IsCity: true } place ? place.Uid : 0;
    }
}
