/*
 * Builds sample documents by reflection from the fields that carry a KeyAttribute, so a new key is
 * covered without a new test. Creators lists the kinds of document, Sample fills one, Value picks
 * a value by field type, and TemplatesOf joins the samples into a molds file. The tests read such
 * text into a MoldManager, write it back and compare the two texts. Template samples and live
 * samples use different values, because a value equal to the template's need not be written and
 * would be missing from the comparison. One more test builds its templates in code and compares
 * the file with a literal.
 */
using System.Reflection;

namespace Solvane.GameModel.Tests;

/// <summary>Walks every kind of document with sample values for each of its keys.</summary>
public class EveryDocumentTests
{
    /// <summary>
    /// Keys with either option are kept out of template samples, since a template does not hold
    /// them and they would be missing when it is written back.
    /// </summary>
    private const KeyOptions LiveKeys = KeyOptions.LiveOnly | KeyOptions.NullInTemplate;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Live_data_over_a_template_is_written_back_as_it_came(bool client)
    {
        MoldManager molds = client ? Molds.Client(TemplatesOf(client, 2)) : Molds.Server(TemplatesOf(client, 2));
        using var log = new LogRecorder();

        foreach (IMoldCreator creator in Creators(client))
        {
            JsonData live = Sample(creator.GetMoldClassType(), isMold: false, depth: 2);
            // The order matters: the clone brings the template's values, and the live keys are
            // then laid over them, as happens with real live data.
            JsonGameMold document = molds.CloneMold(creator.GetMoldType(), null)!;
            JsonParserUtils.ParseObject(molds, document, live);

            // Key order counts in this comparison. The indented form makes a difference easy to
            // find when the test fails.
            Assert.Equal(live.ToJson(indented: true), document.Write(molds).ToJson(indented: true));
            JsonGameMold copy = document.Clone();
            // Equals compares arrays and other plain objects by reference, so Clone has to be
            // shallow: the copy holds the very same nested objects. A field that must differ in
            // the copy needs NotClonedAttribute, or this check fails for it.
            foreach (FieldInfo field in document.GetType().GetFields().Where(one => one.DeclaringType != typeof(JsonGameMold)))
                Assert.True(field.IsDefined(typeof(NotClonedAttribute))
                    || Equals(field.GetValue(document), field.GetValue(copy)), field.Name);
            // A key that cannot be parsed may be logged without an exception, so silence is part
            // of the result.
            Assert.Empty(log.TakeLines());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Templates_are_written_as_the_file_they_came_from(bool client)
    {
        // Depth 0 leaves nested documents out; plain values and lazy references remain.
        MoldManager first = client ? Molds.Client(TemplatesOf(client, 0)) : Molds.Server(TemplatesOf(client, 0));

        string file = MoldWriter.Write(first);
        MoldManager second = client ? Molds.Client(file) : Molds.Server(file);

        // The first file is compared with a second writing of itself, not with the sample text,
        // whose layout is different. Writing must therefore reach a stable form in one pass.
        Assert.Equal(file, MoldWriter.Write(second));
        Assert.Equal(Creators(client).Select(one => one.GetMoldType()), second.GetTypesInOrder());
    }

    [Fact]
    public void Templates_made_in_code_are_read_from_their_file()
    {
        MoldManager source = MoldManagerInit.Init();
        // The schema is written from the registry and parsed again, so it passes through its text
        // form before it is set.
        source.SetSchema(SchemaParser.Parse(SchemaWriter.Write(source.GetStaticMoldManager())), 1);
        // The base comes first. In the expected file the modifier stands with the base alone, and
        // "speed" lists nothing but its name.
        source.Add(new StatMold { modifier = 1 });
        StatMold speed = source.NewTemplate<StatMold>("speed");
        speed.name = "Speed";
        source.Add(speed);
        // A clone is changed rather than the template, so the farm's stat is written as its
        // subtype plus the value 0.5 that differs.
        StatMold own = source.CloneMold<StatMold>("speed")!;
        own.value = 0.5;
        StructureMold farm = source.NewTemplate<StructureMold>("farm");
        // The empty first level must be written as {}, or the level with power 10 would move from
        // index 1 to index 0.
        farm.levels = [new StructureLevelMold(), new StructureLevelMold { power = 10, stats = [own] }];
        farm.slot = new SlotMold { subtype = "field" };
        source.Add(farm);

        string file = MoldWriter.Write(source);
        MoldManager molds = Molds.Server(file);

        Assert.Equal(
            """
            {
            "stat":{"modifier":1.0,"_subtypes":{
              "speed":{"name":"Speed"}}},
            "structure":{"_subtypes":{
              "farm":{"levels":[{},{"power":10,"stats":[{"subtype":"speed","value":0.5}]}],"slot":{"subtype":"field"}}}}
            }

            """,
            file);
        // Name and modifier are absent from the farm's text, so they can only come from the
        // "speed" template; 0.5 is the stat's own.
        StatMold read = molds.GetMold<StructureMold>("farm")!.levels![1].stats![0];
        Assert.Equal(("Speed", 0.5, 1.0), (read.name, read.value, read.modifier));
    }

    private static string TemplatesOf(bool client, int depth) =>
        "{" + string.Join(",\n", Creators(client)
            .Select(one => $"\"{one.GetMoldType()}\":{Sample(one.GetMoldClassType(), true, depth).ToJson()}")) + "}";

    private static IEnumerable<IMoldCreator> Creators(bool client)
    {
        StaticMoldManager table = client ? MoldManagerInit.InitClientMoldCreators() : MoldManagerInit.Init().GetStaticMoldManager();
        // Ids run from 0 to Count - 1 without gaps, so this yields the types in id order, which
        // the template test compares with GetTypesInOrder.
        return Enumerable.Range(0, table.Count).Select(id => table.GetMoldCreator(table.GetType(id))!);
    }

    private static JsonData Sample(Type document, bool isMold, int depth)
    {
        JsonData json = JsonData.NewObject();
        foreach (FieldInfo field in Fields(document))
        {
            // A field may carry several keys; the sample uses the first, and the field's name when
            // that key has none.
            KeyAttribute key = field.GetCustomAttributes<KeyAttribute>().First();
            // A null from Value means that no sample exists, and the key is then left out rather
            // than written as null.
            if (!(isMold && (key.Options & LiveKeys) != 0) && Value(field.FieldType, key.Options, isMold, depth) is { } value)
                json[key.Name ?? field.Name] = value;
        }
        return json;
    }

    private static JsonData? Value(Type type, KeyOptions options, bool isMold, int depth)
    {
        if (type == typeof(int) || type == typeof(long))
            return isMold ? 1 : 2;
        if (type == typeof(double))
            return isMold ? 1.5 : 2.0;
        // A bool has just two values: with true in the template, a live true would no longer
        // differ from it.
        if (type == typeof(bool))
            return isMold ? null : true;
        if (type == typeof(string))
            return isMold ? "template" : "live";
        // This has to come before the test for generic types below, which would take the list for
        // a lazy reference.
        if (type == typeof(List<Notification>))
            return isMold ? null : Array(new JsonData { ["subtype"] = "gift", ["sent_ts"] = 1, ["read"] = true, ["id"] = 2 });
        // The subtype picks the class here, so the fields of the declared type would not show keys
        // such as animation_name. The name is the same in both samples, and animation_name is what
        // differs.
        if (type == typeof(ClientActionClient[]))
            return Array(new JsonData { ["subtype"] = "animation", ["name"] = "walk", ["animation_name"] = isMold ? "in" : "out" });
        if (type == typeof(TutorialSubstepClient[]))
            return Array(new JsonData { ["subtype"] = "daily_rewards_tooltip",
                ["name"] = "here", ["tooltip_target"] = isMold ? "button" : "tab" });
        // An element without a sample drops the whole array, so no empty array appears in the
        // text.
        if (type.IsArray)
            return Value(type.GetElementType()!, options, isMold, depth) is { } item ? Array(item, item) : null;
        if (type.IsGenericType)
            return type.Name.StartsWith("LazyMoldArray") ? Array(Reference(options, isMold)) : Reference(options, isMold);
        // Documents can hold documents, so the depth is what ends the recursion: it falls by one
        // per level, and at 0 the key is left out.
        return depth == 0 ? null : Sample(type, isMold, depth - 1);
    }

    private static JsonData Reference(KeyOptions options, bool isMold)
    {
        var json = new JsonData { ["subtype"] = isMold ? "template" : "live" };
        // Quantity and level are added only where the field allows them; elsewhere they would turn
        // the reference into a whole document.
        if ((options & KeyOptions.Quantifiable) != 0)
            json["quantity"] = 3;
        if ((options & KeyOptions.Levelable) != 0)
            json["level"] = 4;
        return json;
    }

    private static JsonData Array(params JsonData[] items) => JsonData.NewArray(items);

    /// <summary>The fields with keys, those of the base class first.</summary>
    private static IEnumerable<FieldInfo> Fields(Type document) =>
        document.GetFields().Where(one => one.IsDefined(typeof(KeyAttribute))).OrderBy(one => one.DeclaringType == document);
}
