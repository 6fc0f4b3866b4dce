using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.DesignData.Text;

/// <summary>
/// A row of a table. A first cell with braces stands for several rows: "farm_{1..3}" or "boost_{1h,3h}". In the other cells "{}" is
/// then what the braces gave, and <see cref="Number"/> the number among it.
/// </summary>
public sealed partial class DesignRow
{
    private readonly Dictionary<string, string> cells;

    private DesignRow(string place, Dictionary<string, string> cells, string name, int number)
    {
        (Place, this.cells, Name, Number) = (place, cells, name, number);
    }

    public string Place { get; }

    /// <summary>The first cell.</summary>
    public string Name { get; }

    public int Number { get; }

    /// <summary>The text of a cell; empty for an empty one.</summary>
    public string this[string column] => cells.GetValueOrDefault(column, "");

    public bool Has(string column) => this[column] != "";

    public bool Is(string column) => this[column] switch
    {
        "yes" => true,
        "" or "no" => false,
        var other => throw Fault($"\"{other}\" stands under {column}, where \"yes\" or nothing belongs"),
    };

    public double Real(string column, double whenEmpty = 0) =>
        !Has(column) ? whenEmpty
        : double.TryParse(this[column], NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number
        : throw Fault($"\"{this[column]}\" under {column} is no number");

    public int Int(string column, int whenEmpty = 0) =>
        Real(column, whenEmpty) is var number && number == Math.Floor(number) ? (int)number
        : throw Fault($"\"{this[column]}\" under {column} is no whole number");

    /// <summary>A word that the code has an enumeration for.</summary>
    public T Word<T>(string column)
        where T : struct, Enum =>
        Enum.GetNames<T>().Contains(this[column]) ? Enum.Parse<T>(this[column])
        : throw Fault($"\"{this[column]}\" under {column} is no {typeof(T).Name}");

    /// <summary>The parts of a cell between commas; those in braces part nothing.</summary>
    public string[] List(string column) => [.. Commas().Split(this[column]).Select(one => one.Trim()).Where(one => one != "")];

    /// <summary>The first cell of a row that stands for several levels or places.</summary>
    public (int From, int To) Range() =>
        Name.Split('-') is [var from, var to] && int.TryParse(from, out int first) && int.TryParse(to, out int last) ? (first, last)
        : throw Fault($"\"{Name}\" is no range, such as \"1-5\"");

    public DesignException Fault(string message) => new(Place, message);

    internal static IEnumerable<DesignRow> Read(string place, string[] columns, string[] texts) =>
        Expand(texts[0]).Select(choice =>
        {
            var cells = new Dictionary<string, string>();
            for (int i = 1; i < texts.Length; i++)
            {
                if (texts[i] != "-")
                    cells[columns[i]] = texts[i].Replace("{}", choice.Part);
            }
            return new DesignRow(place, cells, choice.Name, choice.Number);
        });

    /// <summary>The texts that one with braces stands for.</summary>
    internal static IEnumerable<(string Name, string Part, int Number)> Expand(string text)
    {
        Match braces = Braces().Match(text);
        if (!braces.Success)
            return [(text, "", 0)];
        string inner = braces.Groups[1].Value;
        string[] ends = inner.Split("..");
        IEnumerable<string> parts = ends.Length == 2
            ? Enumerable.Range(int.Parse(ends[0]), int.Parse(ends[1]) - int.Parse(ends[0]) + 1).Select(one => one.ToString())
            : inner.Split(',');
        return parts.SelectMany(part => Expand(text[..braces.Index] + part + text[(braces.Index + braces.Length)..])
            .Select(rest => (
                rest.Name,
                rest.Part == "" ? part : rest.Part,
                rest.Number != 0 ? rest.Number : int.TryParse(part, out int number) ? number : 0)));
    }

    [GeneratedRegex(@"\{([^{}]+)\}")]
    private static partial Regex Braces();

    [GeneratedRegex(@",(?![^{}]*\})")]
    private static partial Regex Commas();
}
