/*
 * Round-trips JSON for the document types that the client and server creator tables list.
 * Reflection over the key attributes builds sample JSON, which goes through a MoldManager and
 * comes back as JSON, so a key that gets lost on the way shows up as a text difference. One test
 * lays live data over templates; the other writes templates, reads that text and writes it again.
 * Sample and Value call each other to build the data, and a depth counter ends their recursion.
 */
using System.Reflection;

namespace Solvane.Tests;

/// <summary>Walks every kind of document with sample values for each of its keys.</summary>
public class EveryDocumentTests
{
    /// <summary>
    /// Sample leaves a key out of templates if it has either of these options; it need not have
    /// both.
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
            // Live values differ from those of the templates (2 against 1, "live" against
            // "template"), so a template value that survives the parsing makes the comparison
            // fail.
            JsonData live = Sample(creator.GetMoldClassType(), isMold: false, depth: 2);
            JsonGameMold document = molds.CloneMold(creator.GetMoldType(), null)!;
            JsonParserUtils.ParseObject(molds, document, live);

            Assert.Equal(live.ToJson(indented: true), document.Write(molds).ToJson(indented: true));
            JsonGameMold copy = document.Clone();
            // Equals compares arrays by reference, so the copy must share the instance in such a
            // field unless the field is marked as not cloned.
            foreach (FieldInfo field in document.GetType().GetFields().Where(one => one.DeclaringType != typeof(JsonGameMold)))
                Assert.True(field.IsDefined(typeof(NotClonedAttribute)) || Equals(field.GetValue(document), field.GetValue(copy)), field.Name);
            Assert.Empty(log.Lines);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Templates_are_written_as_the_file_they_came_from(bool client)
    {
        MoldManager first = client ? Molds.Client(TemplatesOf(client, 0)) : Molds.Server(TemplatesOf(client, 0));

        string file = MoldWriter.Write(first);
        MoldManager second = client ? Molds.Client(file) : Molds.Server(file);

        // Only the two written texts are compared, so the writer may shape the sample differently
        // as long as it reproduces its own output.
        Assert.Equal(file, MoldWriter.Write(second));
        Assert.Equal(Creators(client).Select(one => one.GetMoldType()), second.GetTypesInOrder());
    }

    private static string TemplatesOf(bool client, int depth) =>
        "{" + string.Join(",\n", Creators(client).Select(one => $"\"{one.GetMoldType()}\":{Sample(one.GetMoldClassType(), true, depth).ToJson()}")) + "}";

    private static IEnumerable<IMoldCreator> Creators(bool client)
    {
        StaticMoldManager table = client ? MoldManagerInit.InitClientMoldCreators() : MoldManagerInit.Init().GetStaticMoldManager();
        // Relies on type ids that run from 0 to Count - 1 without gaps.
        return Enumerable.Range(0, table.Count).Select(id => table.GetMoldCreator(table.GetType(id))!);
    }

    private static JsonData Sample(Type document, bool isMold, int depth)
    {
        JsonData json = JsonData.NewObject();
        foreach (FieldInfo field in Fields(document))
        {
            KeyAttribute key = field.GetCustomAttributes<KeyAttribute>().First();
            // Null from Value omits the key altogether; it is not written as a JSON null.
            if (!(isMold && (key.Options & LiveKeys) != 0) && Value(field.FieldType, key.Options, isMold, depth) is { } value)
                json[key.Name ?? field.Name] = value;
        }
        return json;
    }

    /// <summary>
    /// The order of the tests matters: the list and the two array types with hand-made items must
    /// come before the general array and generic cases, which would catch them too.
    /// </summary>
    private static JsonData? Value(Type type, KeyOptions options, bool isMold, int depth)
    {
        if (type == typeof(int) || type == typeof(long))
            return isMold ? 1 : 2;
        if (type == typeof(double))
            return isMold ? 1.5 : 2.0;
        if (type == typeof(bool))
            return isMold ? null : true;
        if (type == typeof(string))
            return isMold ? "template" : "live";
        if (type == typeof(List<Notification>))
            return isMold ? null : Array(new JsonData { ["subtype"] = "gift", ["sent_ts"] = 1, ["read"] = true, ["id"] = 2 });
        if (type == typeof(ClientActionClient[]))
            return Array(new JsonData { ["subtype"] = "animation", ["name"] = "walk", ["animation_name"] = isMold ? "in" : "out" });
        if (type == typeof(TutorialSubstepClient[]))
            return Array(new JsonData { ["subtype"] = "daily_rewards_tooltip", ["name"] = "here", ["tooltip_target"] = isMold ? "button" : "tab" });
        // An int[] becomes [1, 1] in a template and [2, 2] in live data. If the element has no
        // sample, the whole array is left out.
        if (type.IsArray)
            return Value(type.GetElementType()!, options, isMold, depth) is { } item ? Array(item, item) : null;
        if (type.IsGenericType)
            return type.Name.StartsWith("LazyMoldArray") ? Array(Reference(options, isMold)) : Reference(options, isMold);
        // Starting from depth 2, two levels of nested documents are filled and the third is
        // omitted, which also stops at types that contain themselves.
        return depth == 0 ? null : Sample(type, isMold, depth - 1);
    }

    private static JsonData Reference(KeyOptions options, bool isMold)
    {
        var json = new JsonData { ["subtype"] = isMold ? "template" : "live" };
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
