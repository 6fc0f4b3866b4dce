/*
 * Checks the rules that certain molds add when they are read: what a template drops, which of
 * several keys wins, how lists are sorted, and what a clone leaves behind. Most tests go through
 * Read, which merges a live document with the template of its class in molds, so a result can mix
 * keys of both. The others take a template from molds directly or feed a single key to a mold made
 * in code.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What single documents do beyond reading their keys.</summary>
public class DocumentRulesTests
{
    /// <summary>
    /// The player and structure templates hold lists on purpose that are expected to vanish (buffs,
    /// heroes) beside ones that stay (cities).
    /// </summary>
    private readonly MoldManager molds = Molds.Server("""
        {
          "player": { "alliance": -1, "buffs": [{ "value": 1 }], "cities": [{ "x": 3 }] },
          "structure": { "heroes": [{ "xp": 1 }], "drone": { "complete_ts": 5 } }
        }
        """);

    [Fact]
    public void A_template_leaves_out_what_only_live_data_holds()
    {
        PlayerMold template = molds.GetMold<PlayerMold>(null)!;
        PlayerMold live = Read<PlayerMold>("""{ "buffs": [{ "value": 1 }] }""");

        // The same key is dropped from the template and kept in live data. The cities, which the
        // live text does not mention, still arrive from the template with x = 3.
        Assert.Null(template.buffs);
        Assert.Equal(1, live.buffs?[0].value);
        Assert.Equal(3, live.cities?[0].x);
        Assert.Null(molds.GetMold<StructureMold>(null)!.heroes);
        // The drone lies inside a template and yet is not marked as one, so isMold cannot be
        // inferred from where an object was found.
        Assert.False(molds.GetMold<StructureMold>(null)!.drone!.isMold);
        Assert.Single(Read<StructureMold>("""{ "heroes": [{ "xp": 1 }] }""").heroes!);
    }

    [Theory]
    [InlineData("""{ "members": 20, "_members_count": 25 }""", 25, false)]
    [InlineData("""{ "_members": 25, "members": 20, "uid": "x" }""", 20, true)]
    public void Of_several_keys_for_one_field_the_last_one_counts(string json, int members, bool hasUid)
    {
        // The three spellings members, _members and _members_count end in one field, so document
        // order decides: 20 then 25 gives 25, and 25 then 20 gives 20. The presence of uid is
        // enough for hasUid, even with the string "x" as its value.
        var alliance = Read<AllianceMold>(json);

        Assert.Equal((members, hasUid), (alliance._members_count, alliance.hasUid));
    }

    [Fact]
    public void Conversations_messages_and_notifications_come_in_order()
    {
        // The texts stand out of order. Both good notifications have sent_ts 2, so the id decides
        // and "a" comes before "b". The one called "broken" has the earliest time and would lead
        // the list, but its data entry lacks a value and it is left out.
        var player = Read<PlayerMold>("""
            {
              "conversations": [
                { "created_ts": 30 },
                { "created_ts": 10, "messages": [{ "sent_ts": 50 }, { "sent_ts": 20 }] } ],
              "notifications": [
                { "subtype": "b", "sent_ts": 2, "id": 2, "read": true },
                { "subtype": "broken", "sent_ts": 1, "id": 1, "read": true, "data": [{ "key": "x" }] },
                { "subtype": "a", "sent_ts": 2, "id": 1, "read": true, "data": [{ "key": "Hero", "value": "Mira" }] } ]
            }
            """);

        Assert.Equal([10, 30], player.conversations!.Select(one => one.created_ts));
        Assert.Equal([20, 50], player.conversations![0].messages!.Select(one => one.sent_ts));
        Assert.Equal(["a", "b"], player.notifications!.Select(one => one.subtype));
        // The entry was stored under "Hero", so the lookup ignores case.
        Assert.Equal("Mira", player.notifications![0]["hero"]);

        // Two who write fast send several in one second.
        string[] said = [.. Enumerable.Range(0, 40).Select(one => $"{one}")];
        // Equal times must keep the order of the text, which needs a stable sort. List.Sort is not
        // stable, but it handles up to 16 items by insertion, which hides that; 40 items are
        // enough to show it.
        string messages = string.Join(',', said.Select(one => $$"""{ "sent_ts": 5, "content": "{{one}}" }"""));
        Assert.Equal(said, Read<ConversationMold>($$"""{ "messages": [{{messages}}] }""").messages!.Select(one => one.content));
    }

    [Theory]
    [InlineData("alliance", -5L, -1L)]
    [InlineData("alliance", 0L, 0L)]
    public void A_clone_of_a_player_without_alliance_has_none(string key, long value, long expected)
    {
        var player = new PlayerMold();
        player.ParseKey(molds, key, value);

        // A negative id such as -5 comes out as -1, while 0 is kept as it is. The cast is needed
        // because Clone is declared on a base type.
        Assert.Equal(expected, ((PlayerMold)player.Clone()).allianceUid);
    }

    [Fact]
    public void Missions_know_the_chapter_they_came_with()
    {
        var chapter = Read<BattleChapterMold>("""{ "missions": [{ "stars": 2 }] }""");

        // Reading the chapter sets the link back to it in its missions. A cloned mission belongs
        // to no chapter yet, so the link must be empty and not point to the old one.
        Assert.Same(chapter, chapter.missions![0].chapter);
        Assert.Null(((BattleChapterMissionMold)chapter.missions[0].Clone()).chapter);
    }

    [Theory]
    [InlineData(5, 2, 3, -1)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(9, 9, -1, -1)]
    public void An_objective_finds_the_level_that_asks_for_a_requirement(int level, int quantity, int single, int any)
    {
        // The methods return an index into levels, and -1 when nothing fits. Level 5 with quantity
        // 2 stands at index 3, which the single search finds and the other does not; 1 and 1 gives
        // index 1 in both; 9 and 9 gives -1 in both. The empty entry at index 0 must be passed
        // over without failing.
        var objective = Read<ObjectiveMold>("""
            {
              "levels": [
                {},
                { "requirements": [{ "subtype": "farm", "target_subtype": "wheat", "level": 1, "quantity": 1 }] },
                { "requirements": [{ "subtype": "farm", "target_subtype": "wheat", "level": 3, "quantity": 1 }] },
                { "requirements": [{ "subtype": "farm", "target_subtype": "wheat", "level": 5, "quantity": 2 }] } ]
            }
            """);

        Assert.Equal(single, objective.GetSingleRequirementLevel("farm", "wheat", level, quantity));
        Assert.Equal(any, objective.GetRequirementLevel("farm", "wheat", level, quantity));
    }

    private T Read<T>(string json)
        where T : JsonGameMold => molds.MergeWithMold<T>(JsonData.Parse(json))!;
}
