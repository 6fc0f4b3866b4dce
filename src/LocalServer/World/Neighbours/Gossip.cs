namespace Solvane.LocalServer.World;

/// <summary>What a neighbour can tell that is true when they say it: of themselves, and of what goes on in their region.</summary>
internal static class Gossip
{
    private const string Beaten = "defeated_locations";

    /// <param name="store">Knows it.</param>
    /// <param name="design">Names it.</param>
    /// <param name="speaker">The neighbour's document.</param>
    /// <param name="isAmongAllies">Nobody has to tell them who they are.</param>
    public static IEnumerable<Truth> Find(StoreChange store, GameDesign design, JsonData speaker, bool isAmongAllies)
    {
        if (speaker.GetCoreLevel() is var level and > 1)
            yield return new Truth("level", level);
        JsonData? beaten = speaker["counters"]?.Items.FirstOrDefault(one => one.GetPropertyString(WireWords.Subtype) == Beaten);
        if (beaten?["quantity"].GetLong(warn: false) is { } count and > 0)
            yield return new Truth("deeds", count);
        if (speaker["cities"]?.Items.FirstOrDefault() is { } city)
            yield return new Truth("city", (int)city[WireWords.X], (int)city[WireWords.Y]);
        if (!isAmongAllies && speaker["_alliance_name"].GetString(warn: false) is { Length: > 0 } alliance)
            yield return new Truth("league", alliance);
        if (store.People.FindStrongest(speaker.GetRealm()) is { } strongest && strongest != (long)speaker[WireWords.Uid])
            yield return new Truth("strongest",
                Player.GetDisplayName(store.Documents.Read(WireWords.Player, strongest)!.GetPlayerName(), strongest)!);
        if (ChallengeCalendar.Between(store, design.Documents, store.Now, store.Now).MaxBy(one => one.Start)?.Kind.name is { } name
            && design.Translate(name) is { Count: > 0 } names)
            yield return new Truth("challenge", names);
        foreach (Place landmark in store.Places.OfKinds(speaker.GetRealm(), RealmSecurable.GetKinds(design)))
        {
            // Allies know what is theirs.
            if (FindHolder(store, JsonData.Parse(landmark.Json)!) is var holder and > 0
                && !(isAmongAllies && holder == speaker.GetAlliance())
                && store.Documents.Read(AllianceRegister.Kind, holder)?["name"].GetString(warn: false) is { } league)
                yield return new Truth("flag", league, landmark.X, landmark.Y);
        }
    }

    /// <summary>The alliance that has won a landmark; 0 while it can be fought for.</summary>
    private static long FindHolder(StoreChange store, JsonData landmark)
    {
        if (Math.Max(landmark["lock_ts"].GetLong(warn: false), landmark["expire_ts"].GetLong(warn: false)) <= store.Now)
            return 0;
        JsonData? first = landmark["alliance_control"]?.Items.MaxBy(one => one!["points"].GetLong(warn: false));
        return first == null ? 0 : first["alliance"].GetLong(warn: false);
    }
}
