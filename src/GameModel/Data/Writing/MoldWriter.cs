using System.Text;

namespace Solvane.GameModel.Data;

/// <summary>
/// Writes the templates of a registry as a molds file, from which the same templates are read. Each type has its line,
/// those that others hold come first, and every subtype says only what its base does not.
/// </summary>
/// <example><code>
/// var molds = MoldManagerInit.Init();
/// var speed = molds.NewTemplate&lt;StatMold&gt;("march_speed_modifier");
/// speed.modifier = 1;
/// molds.Add(speed);
/// ...
/// var stat = molds.CloneMold&lt;StatMold&gt;("march_speed_modifier");      // a document to put into another one
/// stat.value = 0.5;
/// File.WriteAllText("molds.json", MoldWriter.Write(molds));
/// </code></example>
public static class MoldWriter
{
    public static string Write(MoldManager registry)
    {
        var writer = new KeyWriter(registry, isMold: true);
        var text = new StringBuilder("{\n");
        foreach (string type in registry.GetTypesInOrder())
        {
            if (text.Length > 2)
                text.Append(",\n");
            WriteType(registry, writer, type, text);
        }
        return text.Append("\n}\n").ToString();
    }

    private static void WriteType(MoldManager registry, KeyWriter writer, string type, StringBuilder text)
    {
        JsonGameMold? template = registry.FindMold(type, type);
        string keys = template == null ? "{}" : writer.WriteKeys(template, null).ToJson();
        text.Append($"\"{type}\":").Append(keys, 0, keys.Length - 1);
        string comma = keys.Length > 2 ? "," : "";
        List<JsonGameMold> subtypes = registry.GetMolds(type) ?? [];
        for (int i = 0; i < subtypes.Count; i++)
        {
            string own = writer.WriteKeys(subtypes[i], template).ToJson();
            text.Append(i == 0 ? $"{comma}\"_subtypes\":{{\n" : ",\n")
                .Append($"  \"{subtypes[i].subtype}\":").Append(own == "{}" ? "[]" : own);
        }
        text.Append(subtypes.Count > 0 ? "}}" : "}");
    }
}
