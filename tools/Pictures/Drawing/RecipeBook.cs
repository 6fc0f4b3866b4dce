using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Solvane.Pictures;

/// <summary>
/// Reads recipe files. A Template holds pictures with {blanks}; a Make fills it in once, each line of a Table once more.
/// Templates belong to their file. Blanks take their value from the Make, else from the template around it, else from the template itself.
/// What is left are plain pictures, each with its folder.
/// </summary>
public sealed partial class RecipeBook
{
    private readonly Dictionary<string, XElement> templates = [];

    public List<XElement> Pictures { get; } = [];

    public void Read(string file)
    {
        var root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
        templates.Clear();
        foreach (var template in root.Elements("Template"))
            templates.Add(template.Attribute("name")!.Value, template);
        foreach (var element in root.Elements().Where(element => element.Name != "Template"))
        {
            try
            {
                Expand(element, (string?)element.Attribute("folder") ?? (string?)root.Attribute("folder") ?? "", []);
            }
            catch (RecipeException fault)
            {
                throw new RecipeException($"{Path.GetFileName(file)}({((IXmlLineInfo)element).LineNumber}): {fault.Message}");
            }
        }
    }

    private void Expand(XElement element, string folder, Dictionary<string, string> values)
    {
        switch (element.Name.LocalName)
        {
            case "Make":
                Make(element, folder, values);
                break;
            case "Table":
                foreach (var row in Rows(element))
                    Make(row, folder, values);
                break;
            default:
                var picture = Fill(element, values);
                picture.SetAttributeValue("folder", folder);
                Pictures.Add(picture);
                break;
        }
    }

    private void Make(XElement make, string folder, Dictionary<string, string> outer)
    {
        if (!templates.TryGetValue(make.Text("template"), out var template))
            throw new RecipeException($"no template '{make.Text("template")}'");
        var values = template.Attributes().ToDictionary(value => value.Name.LocalName, value => value.Value);
        foreach (var (name, value) in outer)
            values[name] = value;
        foreach (var value in make.Attributes())
            values[value.Name.LocalName] = Fill(value.Value, outer);
        foreach (var element in template.Elements())
            Expand(element, folder, values);
    }

    /// <summary>Each line of a table gives the columns in order; the last column takes the rest of the line.</summary>
    private static IEnumerable<XElement> Rows(XElement table)
    {
        var columns = table.Attribute("columns")!.Value.Split(' ');
        foreach (var line in table.Value.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var cells = line.Split((char[]?)null, columns.Length, StringSplitOptions.RemoveEmptyEntries);
            var row = new XElement("Make", table.Attributes().Where(value => value.Name != "columns"));
            for (var i = 0; i < cells.Length; i++)
                row.SetAttributeValue(columns[i], cells[i]);
            yield return row;
        }
    }

    private static XElement Fill(XElement element, Dictionary<string, string> values)
    {
        var filled = new XElement(element);
        foreach (var value in filled.DescendantsAndSelf().SelectMany(part => part.Attributes()).ToList())
            value.Value = Fill(value.Value, values);
        return filled;
    }

    private static string Fill(string text, Dictionary<string, string> values) => Blank().Replace(text, blank =>
        values.TryGetValue(blank.Groups[1].Value, out var value) ? value
            : throw new RecipeException($"nothing fills {blank.Value}"));

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Blank();
}
