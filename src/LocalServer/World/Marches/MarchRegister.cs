namespace Solvane.LocalServer.World;

/// <summary>Notes after each visit of a player what is under way for them, and shows others how marches set out, go on and end.</summary>
internal sealed class MarchRegister(StoreChange store, RealmNews news)
{
    /// <param name="uid">Who was visited.</param>
    /// <param name="player">The player's document as it is after the visit.</param>
    /// <param name="entries">What is under way now.</param>
    public void Follow(long uid, JsonData player, List<MarchEntry> entries)
    {
        Dictionary<long, MarchEntry> before = store.Marches.Of(uid).ToDictionary(one => one.Id);
        if (before.Count == entries.Count && entries.TrueForAll(one => before.GetValueOrDefault(one.Id) == one))
            return;
        store.Marches.Write(uid, entries);
        foreach (MarchEntry gone in before.Values.Where(one => one.IsMarch && !entries.Exists(entry => entry.Id == one.Id)))
            news.TellGone(gone);
        JsonData profile = PublicProfile.Of(player);
        foreach (MarchEntry march in entries.Where(one => one.IsMarch && before.GetValueOrDefault(one.Id) != one))
            news.Tell(before.ContainsKey(march.Id) ? RealmNews.Change : RealmNews.New, march, profile);
    }
}
