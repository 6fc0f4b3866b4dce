/*
 * Confirms city moves with "player_teleport" events and checks what becomes of the city, the
 * player's home realm and the time of return. The constructor sets up a war between realms 3 and
 * 4, a shield and a teleport already under way, then empties the log and the raised events so that
 * the tests see just their own effects. Push sends the confirmation, while Asked collects the
 * requests that follow from it.
 */
namespace Solvane.GameModel.Tests;

/// <summary>The server confirms that the home has moved. It stands at (10, 10) of realm 3; the game ends in realm 1.</summary>
public sealed class CityMoveEventTests : IDisposable
{
    /// <summary>
    /// One prisoner is held from the start, so a count of 0 later means that the move has freed
    /// him.
    /// </summary>
    private const string Prison = """{ "subtype": "hostilecontainment", "uid": 12, "level": 1, "heroes": [{}] }""";

    /// <summary>
    /// The start lies far back and the end far ahead, so the war is running during the tests and
    /// its end does not cut a raid short.
    /// </summary>
    private const string War = """
        "_realm_war": { "start_ts": 1, "end_ts": 9999999999, "assigned_realms": [{ "realm": 3 }, { "realm": 4 }] }
        """;

    private readonly TestSession game;
    private readonly Pushes pushes;

    public CityMoveEventTests()
    {
        game = SmallWorld.Open(Prison, "\"home_realm\": 3," + War);
        pushes = new Pushes(game);
        game.Home().ApplyShield(1000);
        // The move is begun towards (20, 10), while the events name other places. The tests can
        // thus tell the confirmed position from the requested one.
        game.Player.Controller!.BeginTeleportCity(game.Home(), 20, 10, null);
        // Read for the side effect: what the set-up has logged and raised must not count in the
        // assertions, such as the one for an empty log.
        _ = (game.Log, game.Raised);
    }

    private City Home => game.Home();

    public void Dispose()
    {
        pushes.Dispose();
        game.Dispose();
    }

    /// <summary>Zones for the strong take shields away and let prisoners go.</summary>
    [Theory]
    [InlineData(10, 20, true, 1)]
    [InlineData(85, 85, false, 0)]
    public void Within_a_realm_the_zone_decides_what_the_city_keeps(int x, int y, bool shield, int prisoners)
    {
        Push($$"""{ "realm_uid": 3, "x": {{x}}, "y": {{y}} }""");

        // The position is that of the event, and the pending move is cleared: Teleporting is off
        // and TeleportX is back at -1.
        Assert.Equal((x, y, false, -1), (Home.X, Home.Y, Home.Teleporting, Home.TeleportX));
        Assert.Equal((shield, prisoners), (Home.HasShield(), game.Structure("hostilecontainment").heroes.Count));
        Assert.Empty(game.Log);
    }

    /// <summary>A raid on a hostile realm ends by itself, at the latest with the war.</summary>
    [Theory]
    [InlineData(4, false, 4, 0)]
    [InlineData(4, true, 3, 14400)]
    public void In_another_realm_the_player_settles_or_stays_for_a_while(long realm, bool invading, long home, int returnsAfter)
    {
        // The bool is written out by hand because C# would format it as "True", which is not valid
        // JSON.
        Push($$"""{ "realm_uid": {{realm}}, "x": 1, "y": 2, "temporary": {{(invading ? "true" : "false")}} }""");

        Assert.Equal((realm, home), (game.Player.GetRealmUid(), game.Player.HomeRealm));
        // A return time of 0 means that no return is due. A raid on realm 4 gets 14400 from now
        // and leaves the home realm at 3; settling makes 4 the home.
        Assert.Equal(returnsAfter == 0 ? 0 : game.Now + returnsAfter, game.Player.InvasionReturnTime);
        Assert.Contains("/player/load?fields[]=challenge_contrib&fields[]=_challenges&fields[]=_overwrites&fields[]=_realm_war", Asked());
    }

    /// <summary>The last realm tells itself when it ends, which is of no interest to who has left it again.</summary>
    [Theory]
    [InlineData(false, 5000)]
    [InlineData(true, -1)]
    public void Who_raids_the_last_realm_stays_until_it_ends(bool isHomeAgain, long returns)
    {
        Push("""{ "realm_uid": 1, "x": 1, "y": 2, "temporary": true }""");
        if (isHomeAgain)
        {
            // The way back has to be begun before the server confirms it; the confirmed return
            // then leaves a cooldown of 3600 from now.
            game.Player.Controller!.BeginReturnToHomeRealm(Home, 10, 10, 3);
            Push("""{ "realm_uid": 3, "x": 10, "y": 10 }""");
            Assert.Equal(game.Now + 3600, Home.PrimaryCooldownTime);
        }

        // The realm's data arrive after the moves. Whoever is still in realm 1 takes its end_ts of
        // 5000 as the time of return; for whoever is back in realm 3 the time stays at -1.
        game.Realms!.GetRealmCache(1, autoRequestRealm: false)
            .SetRealm((Realm)game.Read<RealmMold>("""{ "subtype": "generic", "uid": 1, "end_ts": 5000 }"""));
        game.Frame();

        Assert.Equal(returns, game.Player.InvasionReturnTime);
        Assert.Equal(!isHomeAgain, game.Player.NetworkRealm?.UniqueId == 1);
    }

    /// <summary>
    /// The event naming the held landmark keeps it, naming none gives it up, and naming a different
    /// one keeps "brenholt" but logs one complaint. The landmark from the event is not taken over.
    /// </summary>
    [Theory]
    [InlineData("""{ "realm_uid": 3, "capturable": "brenholt" }""", "brenholt", 0)]
    [InlineData("""{ "realm_uid": 3 }""", null, 0)]
    [InlineData("""{ "realm_uid": 3, "capturable": "stillmoor" }""", "brenholt", 1)]
    public void Who_leaves_a_landmark_gives_it_up(string moved, string? held, int complaints)
    {
        Home.Capturable = "brenholt";
        Push(moved);

        Assert.Equal((held, complaints), (Home.Capturable, game.Log.Length));
        // Abdication has to be announced exactly when the landmark is gone, so the two cases that
        // keep it also check that no such event is raised.
        Assert.Equal(
            held == null,
            game.Raised.Any(one => one.Arguments[0] is LandmarkEventArgs { eventType: LandmarkEventType.Abdicated }));
    }

    private void Push(string data) => pushes.Event("player_teleport", data);

    /// <summary>
    /// Refusing the open requests lets later ones go out, so Sent is read before and after the
    /// refusal and both parts are joined. Reading it once could miss a request that was still
    /// waiting.
    /// </summary>
    private string[] Asked()
    {
        string[] sent = game.Server.Sent;
        game.Server.Refuse(Error.LookupNotFound);
        return [.. sent, .. game.Server.Sent];
    }
}
