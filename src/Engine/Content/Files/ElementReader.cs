/*
 * Turns an XML file into a tree of elements that know their file, line and column. Read opens the
 * file and passes one reader to ReadRoot in two roles, for the nodes and for their positions. A
 * file that cannot be opened or parsed adds one error and gives null, even if part of the tree was
 * already built.
 */
using System.Text.RegularExpressions;
using System.Xml;

namespace Solvane.Engine;

/// <summary>Reads a content file and remembers where everything stands.</summary>
internal static partial class ElementReader
{
    private static readonly XmlReaderSettings settings = new() { IgnoreComments = true, IgnoreProcessingInstructions = true };

    /// <returns>The root; null when the file is missing or malformed.</returns>
    public static Element? Read(string path, string shownName, ContentErrors errors)
    {
        try
        {
            using var stream = File.OpenRead(path);
            using var reader = XmlReader.Create(stream, settings);
            return ReadRoot(reader, (IXmlLineInfo)reader, shownName);
        }
        catch (XmlException e)
        {
            errors.Add(new FilePlace(shownName, e.LineNumber, e.LinePosition), PlainMessage(e));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            errors.Add(new FilePlace(shownName, 0, 0), e.Message);
        }
        return null;
    }

    private static Element? ReadRoot(XmlReader reader, IXmlLineInfo line, string file)
    {
        Element? root = null;
        // Elements whose end tag is still to come; the top one is the parent of whatever is read
        // next.
        var open = new Stack<Element>();
        while (reader.Read())
        {
            switch (reader.NodeType)
            {
                case XmlNodeType.Element:
                    var element = new Element(reader.Name, new FilePlace(file, line.LineNumber, line.LinePosition));
                    if (open.TryPeek(out var parent))
                        parent.Children.Add(element);
                    root ??= element;
                    // A self-closed element brings no EndElement node, so on the stack it would
                    // become the parent of what follows. Ask before the loop below moves the
                    // reader on to the attributes, where IsEmptyElement no longer speaks of the
                    // element.
                    if (!reader.IsEmptyElement)
                        open.Push(element);
                    while (reader.MoveToNextAttribute())
                        element.Attributes.Add(new(reader.Name, reader.Value, new FilePlace(file, line.LineNumber, line.LinePosition)));
                    break;
                case XmlNodeType.EndElement:
                    open.Pop();
                    break;
                case XmlNodeType.Text or XmlNodeType.CDATA:
                    var text = WhiteSpace().Replace(reader.Value, " ").Trim();
                    // Child elements split their parent's text into several nodes: "a", a child,
                    // then "b" gives "a b".
                    open.Peek().Text = open.Peek().Text is { } before ? $"{before} {text}" : text;
                    break;
            }
        }
        return root;
    }

    /// <summary>The message without the place that the framework puts behind it.</summary>
    private static string PlainMessage(XmlException e) =>
        e.Message.IndexOf(" Line ", StringComparison.Ordinal) is var end and > 0 ? e.Message[..end] : e.Message;

    [GeneratedRegex(@"\s+")]
    private static partial Regex WhiteSpace();
}
