namespace Solvane.LocalServer.World;

/// <summary>What a player's own page tells, beside what lists and the map know of them.</summary>
internal static class FullProfile
{
    /// <summary>Players of the server itself count as present for so many seconds after they did something.</summary>
    private const long Presence = 600;

    public static JsonData Of(CommandCall call, JsonData player)
    {
        JsonData profile = OfMember(call, player);
        if (player.GetRealm() is var realm and > 0)
            profile["_toplist_position"] = call.Store.People.FindPlace(realm, (long)player[WireWords.Uid]);
        if (IsFriendly(call, player))
            AddTroops(profile, player);
        else
            AddExperience(profile, player, call.World.Design);
        return profile;
    }

    /// <summary>A row in a list of players.</summary>
    public static JsonData OfMember(CommandCall call, JsonData player) =>
        Complete(call, PublicProfile.Of(player), FindPrivilegesEnd(player));

    /// <summary>The same for long lists, as most of their players have changed nothing since they were last asked for.</summary>
    public static JsonData OfMember(CommandCall call, long player) =>
        call.World.Profiles.Copy(call.Store, player) is var (profile, end) ? Complete(call, profile, end)
            : throw new ArgumentException($"There is no player {player}.", nameof(player));

    public static long FindPrivilegesEnd(JsonData player) => player["vip_expire_ts"].GetLong(warn: false);

    /// <summary>When the player's fallen hero has recovered; null while none lies in the hospital.</summary>
    public static long? FindHeroReturn(JsonData player) => ListHeroes(player)
        .Where(hero => hero!["owner"].GetLong(warn: false) is var owner && (owner < 1 || owner == (long)player[WireWords.Uid]))
        .Select(hero => hero!["return_ts"].GetLong(warn: false)).Where(time => time > 0).Min(time => (long?)time);

    /// <summary>When somebody was here last. What happens to players while they are away doesn't bring them back.</summary>
    public static long FindLastSeen(CommandCall call, long player) => Neighbours.IsNeighbour(player)
        ? Neighbours.FindLastVisit(call.Store, player)
        : call.Store.Players.GetLeaveTime(player, call.Store.Now);

    private static JsonData Complete(CommandCall call, JsonData profile, long privilegesEnd)
    {
        long uid = (long)profile[WireWords.Uid];
        long now = call.Store.Now;
        long lastSeen = FindLastSeen(call, uid);
        profile["_vip_active"] = privilegesEnd > now;
        bool isPresent = call.World.IsPresent(uid) || (Neighbours.IsNeighbour(uid) && now - lastSeen < Presence);
        (profile["_online"], profile["last_active_ts"]) = (isPresent, isPresent ? now : lastSeen);
        return profile;
    }

    /// <summary>Whether it is an ally, or the player.</summary>
    private static bool IsFriendly(CommandCall call, JsonData player) =>
        (long)player[WireWords.Uid] == call.Player
        || (player.GetAlliance() is var alliance and > 0
            && call.Store.Documents.Read(WireWords.Player, call.Player)?.GetAlliance() == alliance);

    /// <summary>Enemies learn whether they could capture the hero, but not how far it has come since.</summary>
    private static void AddExperience(JsonData profile, JsonData player, GameDesign design)
    {
        long needed = design.Documents.GetMold<HeroMold>(Hero.DefaultHeroSubtype)!.levels![Hero.HeroCaptureLevel]!.xp_required;
        foreach ((JsonData? shown, JsonData? hero) in ListHeroes(profile).Zip(ListHeroes(player)))
        {
            // Of prisoners all is told.
            if (!shown!.Contains("xp"))
                shown["xp"] = Math.Min(needed, hero!["xp"].GetLong(warn: false));
        }
    }

    private static IEnumerable<JsonData?> ListHeroes(JsonData player) => (player["cities"]?.Items ?? [])
        .SelectMany(city => city!["structures"]?.Items ?? []).SelectMany(structure => structure![WireWords.Heroes]?.Items ?? []);

    /// <summary>Allies know who stands in each other's cities and was trained there, and the hero also while it is on its way.</summary>
    private static void AddTroops(JsonData profile, JsonData player)
    {
        if (Deeds.List(player) is { } deeds)
            profile["counters"] = deeds;
        foreach ((JsonData? shown, JsonData? city) in profile["cities"]!.Items.Zip(player["cities"]!.Items))
        {
            foreach (string known in (string[])["units", "_station_unit_count"])
            {
                if (city![known] is { } troops)
                    shown![known] = troops;
            }

            foreach ((JsonData? open, JsonData? structure) in shown!["structures"]!.Items.Zip(city!["structures"]?.Items ?? []))
            {
                if (structure![WireWords.Heroes] is { } heroes)
                    open![WireWords.Heroes] = heroes;
            }
        }

        foreach ((JsonData? shown, JsonData? march) in profile["marches"]!.Items.Zip(player["marches"]?.Items ?? []))
        {
            if (march!["hero"] is { } hero)
                shown!["hero"] = hero;
        }
    }
}
