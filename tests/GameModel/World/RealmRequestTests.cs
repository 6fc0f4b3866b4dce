/*
 * Checks how missing map grids and the realm's landmarks are fetched from the server. RequestGrid
 * and RequestGridSingle put grids into a RealmSectorRequest, which sends its first command after a
 * short wait and the next one only when the answer before it is in. Answers end up in the
 * RealmCache, and a grid that has expired or changed meanwhile is asked for again. Reading an
 * answer can take several frames, so tests run FramesUntil on a visible result before they go on.
 * Landmarks go through the SecurableController, which has one question out at a time.
 */
namespace Solvane.GameModel.Tests;

public class RealmRequestTests
{
    [Fact]
    public void Missing_grids_are_fetched_one_after_the_other_after_a_moment()
    {
        using TestSession game = SmallWorld.Open(player: "\"alliance\": 12");
        var realms = (RealmController)game.Realms!;
        // Grid (0, 0) is already known and (9, 9) lies outside the realm, so only (1, 0) and (0,
        // 1) are left to fetch. Tile (60, 10) lies in grid (1, 0), which is already waiting, so
        // asking for it returns the same request.
        RealmSectorRequest request = realms.RequestGrid([new(0, 0), new(1, 0), new(0, 1), new(9, 9)], SmallWorld.RealmUid, force: false);
        Assert.Same(request, realms.RequestGridSingle(SmallWorld.RealmUid, 60, 10, force: false));
        Assert.Empty(game.Server.Sent);

        game.Wait(1);
        Assert.Equal(["/realm/grid?realm_uid=3&grid_x=1&grid_y=0"], game.Server.Sent);
        game.Server.Reply("""
            { "control": "12,,7.1", "contains": {
                "player": [{ "uid": 7 }, { "uid": 30, "cities": [{ "subtype": "home", "uid": 300, "x": 60, "y": 10 }] }],
                "location": [{ "subtype": "camp", "uid": 4, "x": 61, "y": 10 }],
                "alliances": [{ "uid": 12, "nodes": [{ "uid": 5, "x": 62, "y": 10 }] }] } }
            """);
        RealmCache realm = game.Realm();
        FrameworkHost.FramesUntil(() => realm.GetGridData(1, 0) != null);

        Assert.Equal(
            [RealmLocationType.City, RealmLocationType.Location, RealmLocationType.TerritoryNode],
            new[] { 60, 61, 62 }.Select(x => SharedDestinationUtils.GetDestination(realm, x, 10)!.GetLocationType()));
        // The reply names players 7 and 30, but 7 is the signed-in player and is not stored with
        // the grid.
        Assert.Single(realm.GetGridData(1, 0)!.GetPlayers()!);
        // The entries of control fall on the tiles from x 50 onwards in row 0: alliance 12,
        // nobody, alliance 7. Only the first is friendly, as the player belongs to 12.
        Assert.Equal(
            [(12, true, true), (0, false, false), (7, false, false)],
            new[] { 50, 51, 52 }.Select(x => realm.GetTerritoryFromTile(x, 0)!)
                .Select(one => (one.GetAllianceUid(), one.IsFriendlyTerritory(), one.HasSupply())));
        Assert.Equal(["/realm/grid?realm_uid=3&grid_x=0&grid_y=1"], game.Server.Sent);
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        // A refused grid is given up and not tried again, and as it was the last one waiting, the
        // queue is left without a request.
        Assert.Null(realms.GetRealmRequestQueue().GetRequest());
    }

    /// <summary>Else it would be shown as it was until the view moves.</summary>
    [Fact]
    public void What_has_changed_since_it_came_is_asked_for_again_though_the_rest_is_still_on_its_way()
    {
        using TestSession game = SmallWorld.Open();
        var realms = (RealmController)game.Realms!;
        RealmVectorStruct[] view = [new(1, 0), new(0, 1)];
        RealmSectorRequest request = realms.RequestGrid(view, SmallWorld.RealmUid, force: false);
        game.Wait(1);
        game.Server.Reply("{}");
        FrameworkHost.FramesUntil(() => game.Realm().GetGridData(1, 0) != null);
        Assert.Same(request, realms.RequestGrid(view, SmallWorld.RealmUid, force: false));

        // Grid (1, 0) stays in the cache but is now out of date. The running request has only (0,
        // 1) left, so it no longer covers the view and a new one has to take its place.
        game.Realm().Expire(clearCache: false);

        Assert.NotSame(request, realms.RequestGrid(view, SmallWorld.RealmUid, force: false));
    }

    /// <summary>The answer may still hold what has left meanwhile, and lack what has come.</summary>
    [Fact]
    public void A_grid_in_which_something_happens_while_it_is_fetched_is_fetched_once_more()
    {
        const string grid = "/realm/grid?realm_uid=3&grid_x=1&grid_y=0";
        using TestSession game = SmallWorld.Open();
        var realms = (RealmController)game.Realms!;
        RealmSectorRequest request = realms.RequestGrid([new(1, 0), new(0, 1)], SmallWorld.RealmUid, force: false);
        game.Wait(1);
        // The command for (1, 0) is out at this point. Its answer is stored, as there is nothing
        // else to show, but marked expired, and the grid is queued again behind (0, 1).
        request.NoteChange(1, 0);
        Answer("{}");
        Assert.True(game.Realm().GetGridData(1, 0)!.IsExpired());
        Answer("{}");
        Assert.Equal([grid, "/realm/grid?realm_uid=3&grid_x=0&grid_y=1", grid], game.Server.Sent);
        // A second change during the repeated fetch does not lead to a third one. Otherwise a busy
        // grid could be asked for without end.
        request.NoteChange(1, 0);
        Answer("{}");
        RealmGridData known = game.Realm().GetGridData(1, 0)!;
        Assert.Equal((false, null), (known.IsExpired(), realms.GetRealmRequestQueue().GetRequest()));

        known.Expire();
        request = realms.RequestGrid([new(1, 0)], SmallWorld.RealmUid, force: false);
        game.Wait(1);
        request.NoteChange(1, 0);
        Answer("""{ "contains": { "location": [{ "subtype": "camp", "uid": 4, "x": 61, "y": 10 }] } }""");
        // When an older copy is there, an answer overtaken by a change does not replace it. The
        // known grid stays in place, without the camp, until the repeated question is answered.
        Assert.Same(known, game.Realm().GetGridData(1, 0));
        Assert.Equal([grid, grid], game.Server.Sent);

        // Listens before replying, so that the response can't be missed. It uses the variable
        // request as it is at the time of the call, which is why it also works after request has
        // been given a new value above.
        void Answer(string data)
        {
            bool isRead = false;
            request.OnGridResponse.Add((_, _) => isRead = true);
            game.Server.Reply(data);
            FrameworkHost.FramesUntil(() => isRead);
        }
    }

    /// <summary>Else the map would stay empty until the view moves.</summary>
    [Fact]
    public void A_grid_elsewhere_is_asked_for_before_what_the_map_still_waits_for()
    {
        using TestSession game = SmallWorld.Open();
        var realms = (RealmController)game.Realms!;
        realms.RequestGrid([new(1, 0), new(0, 1)], SmallWorld.RealmUid, force: false);
        game.Wait(1);
        game.Server.Reply("{}");
        FrameworkHost.FramesUntil(() => game.Realm().GetGridData(1, 0) != null);

        RealmSectorRequest request = realms.RequestGridSingle(SmallWorld.RealmUid, 60, 60, force: false);

        // Tile (60, 60) lies in grid (1, 1). The new request puts it first and takes over (0, 1),
        // which has not been answered yet, so that nothing asked for earlier is lost.
        Assert.Equal([new(1, 1), new(0, 1)], request.GetWaiting());
    }

    [Fact]
    public void What_is_there_already_is_not_asked_for()
    {
        using TestSession game = SmallWorld.Open();
        var realms = (RealmController)game.Realms!;

        realms.RequestGridSingle(SmallWorld.RealmUid, 10, 10, force: false);

        Assert.Null(realms.GetRealmRequestQueue().GetRequest());
    }

    [Fact]
    public void Landmarks_are_asked_for_until_they_come()
    {
        using TestSession game = SmallWorld.Open();
        SecurableController securables = game.Realm().GetSecurableController();
        securables.RequestSecurables();
        securables.RequestSecurables();
        Assert.Single(game.Server.Sent);
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        securables.RequestSecurables();
        // An answer without a result must not count as loaded, or the next request would not be
        // sent and the last reply would have nothing to answer.
        game.Server.Reply();
        game.Frame();
        securables.RequestSecurables();
        game.Server.Reply("""{ "result": [{ "subtype": "missile_silo", "uid": 9, "x": 10, "y": 10 }, { "subtype": "camp" }] }""");
        game.Frame();

        Assert.True(securables.IsLoaded());
        // The silo at x 10 is also found one tile to either side, at 9 and 11, but not two tiles
        // away.
        Assert.Equal([false, true, true, false], new[] { 8, 9, 11, 12 }.Select(x => securables.GetSiloAt(x, 10) != null));
    }

    /// <summary>A packet's news are applied in the frame after the one that has taken it.</summary>
    [Fact]
    public void What_is_told_right_after_the_landmarks_finds_them()
    {
        using TestSession game = SmallWorld.Open();
        SecurableController securables = game.Realm().GetSecurableController();
        securables.RequestSecurables();
        bool isThere = false;
        // The nested InvokeAction delays the look-up to the turn in which news sent right after
        // the landmarks would be applied. If they were stored any later, isThere would stay false.
        game.Server.Reply(
            """{ "result": [{ "subtype": "missile_silo", "uid": 9, "x": 10, "y": 10 }] }""",
            next: () => MessageQueue.InvokeAction(() => MessageQueue.InvokeAction(() => isThere = securables.GetSiloAt(10, 10) != null)));
        Assert.True(isThere);
    }

    /// <summary>The link was lost, and what was asked before fails only when the new question is out.</summary>
    [Fact]
    public void A_late_refusal_does_not_end_a_newer_request_for_landmarks()
    {
        using TestSession game = SmallWorld.Open();
        SecurableController securables = game.Realm().GetSecurableController();
        securables.RequestSecurables();
        // Expire forgets the question that is still out, so a second one can be sent. The refusal
        // below then belongs to the first and must not clear the state of the second.
        securables.Expire();
        securables.RequestSecurables();
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        // An empty result is still a result: the realm simply has no landmarks, and they count as
        // loaded.
        game.Server.Reply("""{ "result": [] }""");
        game.Frame();

        Assert.True(securables.IsLoaded());
    }
}
