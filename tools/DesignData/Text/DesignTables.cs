using System.Text.RegularExpressions;

namespace Solvane.DesignData.Text;

/// <summary>
/// The tables of a folder's text files. "[name]" begins a table, the next line names its columns, every further line is a row.
/// Two blanks or more part the cells, "-" is an empty one, and "#" begins a line of comment.
/// </summary>
public sealed partial class DesignTables
{
    private readonly Dictionary<string, List<DesignRow>> tables = [];

    private DesignTables()
    {
    }

    /// <summary>The rows of a table; none when no file has it.</summary>
    public IReadOnlyList<DesignRow> this[string table] => tables.GetValueOrDefault(table) ?? [];

    public static DesignTables ReadFolder(string folder)
    {
        var read = new DesignTables();
        foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            read.Read(Path.GetFileName(file), File.ReadAllLines(file));
        return read;
    }

    public static DesignTables ReadText(string text)
    {
        var read = new DesignTables();
        read.Read("text", text.Split('\n'));
        return read;
    }

    private void Read(string file, string[] lines)
    {
        List<DesignRow>? rows = null;
        string[]? columns = null;
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Trim();
            string place = $"{file}, line {i + 1}";
            if (line.Length == 0 || line[0] == '#')
                continue;
            if (line[0] == '[')
            {
                string name = line.Trim('[', ']');
                if (!tables.TryGetValue(name, out rows))
                    tables[name] = rows = [];
                columns = null;
                continue;
            }
            string[] cells = Gap().Split(line);
            if (rows == null)
                throw new DesignException(place, "there is no table yet");
            if (columns == null)
                columns = cells;
            else if (cells.Length > columns.Length)
                throw new DesignException(place, $"{cells.Length} cells stand under {columns.Length} columns");
            else
                rows.AddRange(DesignRow.Read(place, columns, cells));
        }
    }

    [GeneratedRegex(@"\s{2,}")]
    private static partial Regex Gap();
}
