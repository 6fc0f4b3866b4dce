/*
 * Builds source text line by line, four spaces for each open brace; an Open without its Close
 * shifts the lines after it.
 */
using System.Text;

namespace Solvane.GameModel.Generators;

/// <summary>Collects lines of code and indents them by their braces.</summary>
internal sealed class CodeText
{
    private readonly StringBuilder text = new();
    private int depth;

    /// <summary>
    /// An empty line gets no indent, so no trailing spaces.
    /// </summary>
    public void Line(string line = "") => text.Append(' ', line.Length == 0 ? 0 : depth * 4).Append(line).Append('\n');

    public void Open(string line)
    {
        Line(line);
        Line("{");
        depth++;
    }

    public void Close(string end = "}")
    {
        depth--;
        Line(end);
    }

    public override string ToString() => text.ToString();
}
