/*
 * Checks the table that answers questions about names, places, titles and alliances from what was
 * last written to the documents. Fill writes five players to a new store in a temporary folder.
 * One test asks and then overwrites a document to see the answers follow. The other makes the
 * table unknown to the data folder and expects it to be complete again once the store is opened.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What the store knows of all players without opening their documents.</summary>
public sealed class PeopleTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Players_are_found_by_what_their_documents_tell_last()
    {
        using GameStore store = Fill();
        store.Change(change =>
        {
            PeopleTable people = change.People;
            // The second argument is the player who asks: player 2 may keep the name "Мира",
            // others may not take it in any case of letters.
            Assert.Equal((true, false, true), (people.IsTaken("МИРА", 1), people.IsTaken("мира", 2), people.IsTaken("joel", 2)));
            // A bare number and "player#" with a number are refused even though no such player
            // exists, because players without a name are shown that way. A number within a longer
            // name is fine.
            Assert.Equal((true, true, false), (people.IsTaken("2030", 1), people.IsTaken("player#7", 1), people.IsTaken("Route 66", 1)));
            // Nobody passes for somebody else by letters that cannot be seen.
            Assert.All(
                ["Jo\u200Del", "Joel\uFE0F", "Joel\uFFFE", "Joel\u00A0the Elder", "Player#\u31647"],
                name => Assert.True(people.IsTaken(name, 1)));
            // The same with letters that only look like those of the name: a capital "i", Cyrillic ones, and those of formulas.
            Write(change, 6, "Quig", realm: null, power: 0, alliance: null);
            Assert.All(
                ["JoeI", "J\u043Eel", "PIayer#7", "Joe\u04CF", "Qu\u0456g", "\u051Auig", "Qui\u0261", "\U0001D5A9\U0001D5C8\U0001D5BE\U0001D5C5"],
                name => Assert.True(people.IsTaken(name, 1), name));
            Assert.All(["Joey", "Miro", "Mup"], name => Assert.False(people.IsTaken(name, 1)));
            // Nor for a member of an alliance, by its tag as the game writes it.
            change.Documents.Write("alliance", 7, new JsonData { ["tag"] = "SRI" });
            // The tag is refused in any of these brackets, before or after the name. Without a
            // closed pair of brackets, or with a tag that no alliance has, the name is free.
            Assert.All(["Joel [SRI]", "[SRI] Bob", "Bob(SRI)", "Bob \uFF3BSRI\uFF3D", "Bob \u3010SRI\u3011"],
                name => Assert.True(people.IsTaken(name, 1), name));
            Assert.All(["Bob [SRD]", "Bob SRI", "[SRI Bob", "Bob :)"], name => Assert.False(people.IsTaken(name, 1), name));
            // Both players named Joel match, in order of their ids. The second argument limits how
            // many are returned.
            Assert.Equal([3L, 4], people.Search("JOEL", 5));
            Assert.Equal([3L], people.Search("joel", 1));
            // Finds "Elder" and "Élder" alike, so accents are ignored as well as case.
            Assert.Equal([4L, 5], people.Search("élder", 5));
            // Whoever has not chosen a name is shown with a number.
            Write(change, 12, "12", realm: null, power: 0, alliance: null);
            Write(change, 112, "112", realm: null, power: 0, alliance: null);
            // The number is matched from its start, so 1 finds both 12 and 112.
            Assert.Equal([12L, 112], people.Search("player#1", 5));
            Assert.Equal([12L], people.Search("Player#12", 1));
            Assert.Equal([12L], people.Search("12", 1));
            // Places count from 0 by power: player 2 has 8, player 3 has 5 and so stands at 1.
            // Players outside the realm asked for get -1.
            Assert.Equal((3, 1, 0, -1, -1),
                (people.Count(2), people.FindPlace(2, 3), people.FindPlace(2, 2), people.FindPlace(2, 1), people.FindPlace(3, 3)));
            Assert.Equal(((long?)2, (long?)7, (long?)null),
                (people.FindStrongest(2), people.FindStrongestAlliance(2), people.FindStrongest(9)));
            Assert.Equal([3L], people.FindTitled(2));
            Assert.Empty(people.FindTitled(2, "mayor"));
            Assert.Equal([3L, 4], change.Documents.FindAllies(7).Select(one => one.Id));

            // Replaces the whole document. Player 2 leaves the realm and gives up the old name.
            // Players 3 and 4 are now equal at 5, and 3 comes first.
            Write(change, 2, "Joel", realm: 3, power: 1, alliance: null);
            Assert.Equal((2, (long?)3, false), (people.Count(2), people.FindStrongest(2), people.IsTaken("мира", 1)));
        });
    }

    [Fact]
    public void A_world_that_knew_nothing_of_them_learns_it_when_it_is_opened()
    {
        // The store is closed before its folder is altered, and then opened anew below.
        Fill().Dispose();
        OlderStore.Put(folder.Path, unknown: "people");

        using var store = new GameStore(folder.Path, TimeProvider.System);
        store.Change(change => Assert.Equal(
            (true, true, 1, (long?)7, 3L),
            (change.People.IsTaken("МИРА", 1), change.People.IsTaken("JoeI", 1), change.People.FindPlace(2, 3),
                change.People.FindStrongestAlliance(2), change.People.FindTitled(2, "hero").Single())));
    }

    /// <summary>
    /// The caller owns the returned store and has to dispose of it.
    /// </summary>
    private GameStore Fill()
    {
        var store = new GameStore(folder.Path, TimeProvider.System);
        store.Change(change =>
        {
            Write(change, 1, "Nobody", realm: null, power: 9, alliance: null);
            Write(change, 2, "Мира", realm: 2, power: 8, alliance: null);
            Write(change, 3, "Joel", realm: 2, power: 5, alliance: 7, title: "hero");
            Write(change, 4, "Joel the Elder", realm: 2, power: 5, alliance: 7);
            Write(change, 5, "Old Élder Brother", realm: null, power: 0, alliance: null);
        });
        return store;
    }

    private static void Write(StoreChange change, long uid, string name, int? realm, int power, int? alliance, string? title = null)
    {
        // Values that are null are left out of the document instead of being written as null.
        var player = new JsonData { ["name"] = name, ["power"] = power };
        if (realm != null)
            player["realm"] = realm;
        if (alliance != null)
            player["alliance"] = alliance;
        if (title != null)
            player["title"] = new JsonData { ["subtype"] = title };
        change.Documents.Write("player", uid, player);
    }
}
