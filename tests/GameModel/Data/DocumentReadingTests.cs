/*
 * Reads small JSON texts into mold objects and compares the fields, the log lines and the written
 * text with what is expected. The tests go in by different doors: ParseObject fills an object that
 * exists, ParseBaseObject and its array form begin from a template, ParseLazyObject makes a
 * reference that is resolved later, and ParseClientObjectArray lets a factory pick the class. They
 * share the templates in molds, which xUnit builds anew for each case because it makes a new
 * instance of the class. Tests that expect messages open a LogRecorder before they read, since it
 * can only hold what is logged while it exists.
 */
namespace Solvane.GameModel.Tests;

public class DocumentReadingTests
{
    /// <summary>
    /// The expected values below come from these templates: "human" overrides the base name "any",
    /// a crate has quantity 1 but no level, and only the stat "speed" has a modifier.
    /// </summary>
    private readonly MoldManager molds = Molds.Server("""
        {
          "race": { "name": "any", "_subtypes": { "human": { "name": "human" } } },
          "item": { "_subtypes": { "crate": { "quantity": 1 } } },
          "stat": { "_subtypes": { "speed": { "modifier": 1.0 } } },
          "carrier": { "name": "ship", "level": 2 }
        }
        """);

    /// <summary>A key of the wrong kind keeps its value when it is strict, and falls back when it is lenient.</summary>
    [Theory]
    [InlineData("""{ "rank": 3000000000 }""", "rank", -1294967296)]
    [InlineData("""{ "rank": 2.5 }""", "rank", 7, "Failed to parse key: rank")]
    [InlineData("""{ "rank": null }""", "rank", 7, "Failed to parse key: rank")]
    [InlineData("""{ "xp": 2.5 }""", "xp", 2L, "warning: Data is not a long")]
    [InlineData("""{ "xp": "many" }""", "xp", -1L, "warning: Data is not a long")]
    [InlineData("""{ "return_ts": "soon" }""", "return_ts", -1L)]
    [InlineData("""{ "name": null }""", "name", "old", "Failed to parse key: name")]
    [InlineData("""{ "race": 5 }""", "race", null, "warning: Data is not an object")]
    [InlineData("""{ "race": null }""", "race", null)]
    [InlineData("""{ "tags": {} }""", "tags", null, "warning: Data is null or not an array")]
    [InlineData("""{ "tags": [] }""", "tags", null)]
    [InlineData("""{ "no_such_key": [1] }""", "rank", 7)]
    public void A_key_of_another_kind_is_told_and_spoils_nothing_else(string json, string field, object? expected, params string[] messages)
    {
        // The start values differ from the fallbacks, so the result shows which way a key went:
        // rank stays 7 when 2.5 is refused, while xp, not set here, becomes -1 when "many" cannot
        // be read.
        var carrier = new CarrierMold { rank = 7, name = "old", level = 1 };
        using var log = new LogRecorder();

        JsonData all = JsonData.Parse(json)!;
        // Added after the tested key, so level can only become 5 if reading goes on past the
        // broken one.
        all["level"] = 5;
        JsonParserUtils.ParseObject(molds, carrier, all);

        // Reflection lets one test compare fields of different types. The first case has no
        // message because the number wraps silently to 32 bits: 3000000000 - 4294967296 =
        // -1294967296.
        Assert.Equal(expected, typeof(CarrierMold).GetField(field)!.GetValue(carrier));
        Assert.Equal(5, carrier.level);
        string[] told = log.TakeLines();
        Assert.Equal(messages.Length, told.Length);
        // Zip stops at the shorter list without complaint, so the count has to be compared first.
        // Pairing by position also fixes the order of the messages.
        Assert.All(told.Zip(messages), one => Assert.Contains(one.Second, one.First));
    }

    [Fact]
    public void A_list_keeps_its_slots_and_each_document_its_template()
    {
        // The first item has its value before its subtype and the last one after it; the template
        // must be found in both orders, and the value must survive. The string in the middle is no
        // document.
        JsonData json = JsonData.Parse("""[{ "value": 2.0, "subtype": "speed" }, "odd", { "subtype": "power", "value": 3.0 }]""")!;

        StatMold?[] stats = json.ParseBaseObjectArray<StatMold>(molds)!;

        // The modifier 1.0 is inherited from the template "speed". No template exists for "power",
        // so its modifier stays 0.0 while its own value is still read.
        Assert.Equal([("speed", 2.0, 1.0), ("power", 3.0, 0.0)],
            stats.OfType<StatMold>().Select(one => (one.subtype, one.value, one.modifier)));
        // OfType above skips nulls, so the length and the empty slot need checks of their own.
        // Dropping the bad item would shift the index of those behind it.
        Assert.Equal(3, stats.Length);
        Assert.Null(stats[1]);
    }

    /// <summary>
    /// A type key that repeats the expected kind changes nothing. When it names "carrier" instead,
    /// the expected null shows that neither "any" from the race nor "ship" from the carrier comes
    /// through as the name.
    /// </summary>
    [Theory]
    [InlineData("""{ "subtype": "human" }""", "human")]
    [InlineData("""{ "subtype": "human", "type": "race" }""", "human")]
    [InlineData("""{ "type": "carrier" }""", null)]
    public void A_nested_object_may_name_another_template(string json, string? name) =>
        Assert.Equal(name, JsonData.Parse(json).ParseBaseObject<RaceMold>(molds)?.name);

    /// <summary>Only what a field allows makes a reference; any other object is a document of its own.</summary>
    [Theory]
    [InlineData("""{ "subtype": "crate" }""", true, true, false, 1)]
    [InlineData("""{ "quantity": 5, "subtype": "crate" }""", true, true, false, 5)]
    [InlineData("""{ "subtype": "crate", "quantity": 5 }""", false, false, true, 5)]
    [InlineData("""{ "subtype": "crate", "level": 3 }""", false, true, false, 1)]
    [InlineData("""{ "subtype": "crate", "level": 3, "quantity": 4 }""", true, true, false, 4)]
    [InlineData("""{ "subtype": "crate", "quantity": 5, "rarity": 2 }""", true, true, true, 5)]
    public void A_lazy_reference_finds_its_template_when_it_is_asked(
        string json, bool quantifiable, bool levelable, bool whole, int quantity)
    {
        // The two flags say whether quantity and level may stand in a reference. One key outside
        // them makes the object whole: quantity does so in the third case, where its flag is
        // false, and rarity does so in the last, where both flags are true.
        LazyMold<ItemMold> reference = JsonData.Parse(json).ParseLazyObject<ItemMold>(molds, false, quantifiable, levelable)!;

        // GetMold lays the keys of the reference over the template: a quantity of 5 in the text
        // wins, and without one the crate's own 1 is returned.
        Assert.Equal((whole, "crate", quantity), (reference.IsWhole, reference.GetSubtype(), reference.GetMold()!.quantity));
        // The resolved object has to be kept, or a change made through one call would be lost to
        // the next.
        Assert.Same(reference.GetMold(), reference.GetMold());
        Assert.Equal(json.Contains("level") ? 3 : 0, reference.GetMold()!.level);
    }

    [Fact]
    public void A_document_in_place_of_a_reference_is_written_as_it_was_read()
    {
        const string json = """{"items":[{"subtype":"crate","rarity":2}]}""";

        // The comparison is on text, so key order counts and nothing may be added. Rarity would be
        // lost if the item were written back as a bare reference.
        Assert.Equal(json, JsonData.Parse(json).ParseBaseObject<RewardMold>(molds)!.Write(molds).ToJson());
    }

    [Fact]
    public void A_plain_reference_shares_the_template_and_one_with_a_quantity_does_not()
    {
        // Whoever resolves a plain reference holds the shared template, so a change to that object
        // reaches the other users of it.
        Assert.Same(molds.GetMold<ItemMold>("crate"), new LazyMold<ItemMold>(molds, "crate").GetMold());
        // The quantity 1 equals the crate's own. It is the presence of a quantity that calls for a
        // separate object, not a difference in value.
        Assert.NotSame(molds.GetMold<ItemMold>("crate"), new LazyMold<ItemMold>(molds, "crate", 1).GetMold());
    }

    [Fact]
    public void Client_actions_are_of_the_class_that_their_subtype_names()
    {
        using var log = new LogRecorder();
        // The unknown subtype stands between two known ones, to show that it costs its own slot
        // and leaves the neighbours in place.
        JsonData json = JsonData.Parse("""
            [{ "subtype": "show_wave_toast", "duration": 3 }, { "subtype": "unheard_of" }, { "subtype": "play_animation", "animation_name": "wave" }]
            """)!;

        ClientActionClient?[] actions = json.ParseClientObjectArray<ClientActionClient>(Molds.Client(), ClientActionFactory.Instance)!;

        // IsType demands the exact class, so an object of a base class would fail here even if it
        // held the duration.
        Assert.Equal(3.0, Assert.IsType<ShowWaveToastClientAction>(actions[0]).duration);
        Assert.Null(actions[1]);
        Assert.Equal("wave", Assert.IsType<PlayTutorialAnimationClientAction>(actions[2]).animation_name);
        Assert.Contains(
            "Could not find mold of type: [ClientActionClient], in factory.  Subtype: [unheard_of]", Assert.Single(log.TakeLines()));
    }

    [Fact]
    public void A_broken_key_of_a_player_does_not_put_the_player_into_the_log()
    {
        using var log = new LogRecorder();

        // The uid shares the document with the key that fails to parse, so a message that printed
        // the whole document would contain 12345.
        molds.MergeWithMold<PlayerMold>(JsonData.Parse("""{ "subtype": "player", "uid": 12345, "admin": true, "purge_stage": "x" }"""));

        // Other lines may be logged as well; the predicate asks for exactly one that names the
        // broken key, and that line gives the kind of the value.
        string line = Assert.Single(log.TakeLines(), one => one.Contains("purge_stage"));
        Assert.Contains("value: String", line);
        Assert.DoesNotContain("12345", line);
    }
}
