/*
 * Checks the table that ties type keys, ids and mold classes together, and what is made from it.
 * The table comes from MoldManagerInit, in a server form and a client form with different ids for
 * the same key. The first test looks ids up, the second clones templates through a MoldManager,
 * and the last turns empty documents into records through the creators.
 */
namespace Solvane.GameModel.Tests;

public class MoldRegistryTests
{
    [Fact]
    public void Ids_follow_the_order_of_the_type_keys()
    {
        StaticMoldManager server = MoldManagerInit.Init().GetStaticMoldManager();
        StaticMoldManager client = MoldManagerInit.InitClientMoldCreators();

        // Ids start at 0, so 176 is the last of 177 server types and 99 the last of 100 client
        // types. An unknown key gives -1. "structure" is 21 on one side and 0 on the other, so an
        // id has meaning only together with its table.
        Assert.Equal([0, 21, 176, -1], new[] { "player", "structure", "titan_chapter_mission", "notes" }.Select(server.GetTypeId));
        Assert.Equal([0, 99], new[] { "structure", "profile_vanity" }.Select(client.GetTypeId));
        Assert.Equal((177, 100), (server.Count, client.Count));
        Assert.Equal("_challenges", server.GetType(typeof(PlayerChallengesMold)));
    }

    /// <summary>Live data of an unknown subtype begins as the base template that carries the subtype.</summary>
    [Theory]
    [InlineData("unit", "grunt", "grunt", 2)]
    [InlineData("unit", "ghost", "ghost", 1, "Missing server mold: unit, ghost molds loaded: 1")]
    [InlineData("unit", null, "unit", 1)]
    [InlineData("race", "human", "human", null)]
    [InlineData("unheard_of", "x", null, null, "Type does not exist in mold manager: unheard_of")]
    [InlineData("notification_x", null, null, null, "Type does not exist in mold manager: notification_x")]
    [InlineData("int_array", "x", null, null)]
    public void A_clone_comes_from_the_nearest_template(string type, string? subtype, string? expected, int? tier, params string[] messages)
    {
        MoldManager molds = Molds.Server("""{ "unit": { "tier": 1, "_subtypes": { "grunt": { "tier": 2 } } } }""");
        using var log = new LogRecorder();

        JsonGameMold? clone = molds.CloneMold(type, subtype);

        // Tier is null when there is no clone or when it is not a UnitMold, as with the race.
        // "ghost" has no template: it gets tier 1 from the base but keeps its own subtype.
        Assert.Equal((expected, tier), (clone?.subtype, (clone as UnitMold)?.tier));
        Assert.NotEqual(true, clone?.isMold);
        // Cuts the line after its first ": ", which removes a prefix such as "warning: ". Later
        // colons stay, as in "Missing server mold: unit, ghost".
        Assert.Equal(messages, log.TakeLines().Select(line => line[(line.IndexOf(": ") + 2)..]));
    }

    /// <summary>Every record can be made from its document, an empty one and none included.</summary>
    [Fact]
    public void Every_server_document_becomes_its_record()
    {
        StaticMoldManager creators = MoldManagerInit.Init().GetStaticMoldManager();
        foreach (string key in TypeKeys.Server.Where(key => key != "tile"))
        {
            IMoldCreator creator = creators.GetMoldCreator(key)!;
            // Nothing has been parsed into this document, so Convert must cope with the lists and
            // nested objects that are still unset.
            JsonGameMold document = creator.CreateMold();
            document.subtype = "some";

            Assert.Null(creator.Convert(null));
            Assert.Equal("some", creator.Convert(document)?.subtype);
        }
    }
}
