/*
 * Feeds whole template files to a MoldManager and checks inheritance, nested templates, error
 * messages and the moment at which new templates become visible. Most tests load a text through
 * Molds.Server and then look templates up with GetMold, where a null subtype asks for the base.
 * Broken files must cost no more than the broken part, so those tests look at the log and at the
 * types around the damage. WatchedReader wraps the real reader to look at the registry in the
 * middle of a load.
 */
namespace Solvane.GameModel.Tests;

public class MoldsFileTests
{
    [Fact]
    public void A_subtype_has_the_keys_of_its_base_and_its_own()
    {
        // The drone's empty array stands where an object is expected and counts as a subtype
        // without keys of its own, so tier 1 is inherited.
        MoldManager molds = Molds.Server("""
            {
              "unit": { "tier": 1, "name": "unit", "_subtypes": { "grunt": { "tier": 2 }, "drone":[] } }
            }
            """);

        // The base is found under its type key too. A missing template would give the default (0,
        // null, false) and fail the comparison instead of throwing.
        Assert.Equal((1, "unit", true), Read("unit"));
        Assert.Equal((2, "unit", true), Read("grunt"));
        Assert.Equal((1, "unit", true), Read("drone"));
        // GetMolds returns the subtypes in file order, without the base.
        Assert.Equal(["grunt", "drone"], molds.GetMolds<UnitMold>()!.Select(one => one.subtype));

        (int, string?, bool) Read(string subtype) =>
            molds.GetMold<UnitMold>(subtype) is { } unit ? (unit.tier, unit.name, unit.isMold) : default;
    }

    [Fact]
    public void A_nested_document_begins_as_its_whole_template_wherever_that_stands()
    {
        // City and structure stand before the slot templates they use, so nested objects cannot be
        // completed in a single pass from top to bottom. In the second slot the quantity comes
        // before the subtype, and the template's 4 must not overwrite the 9.
        MoldManager molds = Molds.Server("""
            {
              "city": { "slots": [{ "subtype": "gate" }, { "quantity": 9, "subtype": "gate" }] },
              "structure": { "slot": { "subtype": "gate" } },
              "slot": { "name": "a slot", "_subtypes": { "gate": { "quantity": 4 } } }
            }
            """);

        SlotMold[] slots = molds.GetMold<CityMold>(null)!.slots!;
        SlotMold single = molds.GetMold<StructureMold>(null)!.slot!;

        Assert.Equal([("a slot", 4), ("a slot", 9), ("a slot", 4)], slots.Append(single).Select(one => (one.name, one.quantity)));
        Assert.All(slots, one => Assert.True(one.isMold));
    }

    /// <summary>
    /// The first file is valid: braces and escaped quotes inside strings must not count when braces
    /// are matched. In the others, a wrong value costs its key, bad JSON costs its subtype, and
    /// unmatched braces cost their type. Of two "unit" entries the first one stays, which gives
    /// tier 7 and not 8.
    /// </summary>
    [Theory]
    [InlineData("""{ "unit": { "name": "{", "tier": 7 }, "race": { "name": "a \"}\" b\\" } }""")]
    [InlineData("""
        { "unit": { "tier": 7,
            "power": "much",
            "build_cost": "little" },
          "race": {} }
        """, "molds.json, line 2: this value", "Data is not a long", "Failed to parse key: build_cost Message: Expected a whole number, found String (molds.json, line 3)")]
    [InlineData("""
        { "unit": { "tier": 7 },
          "tier": 5, "device": [ { "a": 1 } ],
          "race": {} }
        """, "molds.json, line 2: \"tier\" is not an object", "molds.json, line 2: \"device\" is not an object")]
    [InlineData("""
        { "unit": { "tier": 7, "_subtypes": {
            "bad": { "tier": tru },
            "good": { "tier": 8 } } },
          "race": {} }
        """, "molds.json, line 2: unit, bad is not valid JSON")]
    [InlineData("""
        {
          "unit": { "tier": 7 },
          "city": { "slots": [ { "quantity": 4 ] },
          "race": {}
        }
        """, "molds.json, line 3: the braces of this type do not match")]
    [InlineData("""
        {
          "unit": { "tier": 7 },
          "city": { "slots": [ { "quantity": 4 } } ] },
          "race": {}
        }
        """, "molds.json, line 3: the braces of this type do not match")]
    [InlineData("""
        { "unit": { "tier": 7, "_subtypes": { "grunt": {}, "grunt": {} }, "power": 1 },
          "unit": { "tier": 8 },
          "race": {} }
        """, "line 1: \"unit\" has \"grunt\" twice", "line 1: the keys after \"_subtypes\" are not read", "line 2: \"unit\" stands here again")]
    public void What_is_broken_is_named_with_its_place_and_the_rest_is_kept(string file, params string[] messages)
    {
        using var log = new LogRecorder();

        MoldManager molds = Molds.Server(file);

        string[] lines = log.TakeLines();
        // The count together with the search below shows that nothing unexpected was logged. The
        // order of the messages is left open.
        Assert.Equal(messages.Length, lines.Length);
        Assert.All(messages, message => Assert.Contains(lines, line => line.Contains(message)));
        Assert.Equal(7, molds.GetMold<UnitMold>(null)?.tier);
        // "race" stands last in the files, so finding it shows that reading went on behind the
        // damage.
        Assert.True(molds.HasMolds("race"));
    }

    [Fact]
    public void Lookups_see_the_old_templates_until_the_new_file_is_read()
    {
        MoldManager molds = Molds.Server("""{ "unit": { "tier": 1 } }""");
        // The function is run later, from inside Parse, and so sees what a lookup would find
        // during the load.
        var reader = new WatchedReader(() => molds.GetMold<UnitMold>(null)!.tier);
        molds.SetMoldReader(reader);

        molds.ParseMolds("""{ "unit": { "tier": 2 } }"""u8.ToArray());

        // Both looks see tier 1, the second even after the inner reader is done. The new templates
        // therefore go live in ParseMolds once the reader has returned, and not piece by piece.
        Assert.Equal([1, 1], reader.Seen);
        Assert.Equal(2, molds.GetMold<UnitMold>(null)!.tier);
    }

    [Fact]
    public void Without_a_file_the_registry_is_empty()
    {
        // Templates are loaded first, so the empty registry below is the effect of the failed load
        // and not its initial state.
        MoldManager molds = Molds.Server("""{ "unit": {} }""");

        Assert.False(molds.ParseMolds("/there/is/no/such/file"));

        Assert.False(molds.HasMoldsLoaded());
        // The failed load leaves the state at Parsing, so the state alone does not tell a failure
        // from a load still under way.
        Assert.Equal(MoldLoadingState.Parsing, molds.GetMoldLoadingState());
    }

    private sealed class WatchedReader(Func<int> look) : IMoldReader
    {
        private readonly MoldReaderJson reader = new();

        public List<int> Seen { get; } = [];

        /// <summary>
        /// Looks once before and once after the real parse, so Seen gets two entries per load.
        /// </summary>
        public void Parse(MoldManager registry, MoldText text)
        {
            Seen.Add(look());
            reader.Parse(registry, text);
            Seen.Add(look());
        }

        public bool HasMolds() => reader.HasMolds();

        public JsonData? GetMold(string? type, string? subtype) => reader.GetMold(type, subtype);
    }
}
