using System.Text;

namespace Solvane.GameModel.Localization;

/// <summary>
/// Reads the flat objects of keys and texts that language files are, in one pass and without a document in between.
/// Malformed text yields fewer entries, never an error.
/// </summary>
public static class LanguageFileParser
{
    private enum Mode
    {
        BeforeObject, BetweenEntries, Comment, Key, AfterKey, AfterColon, Value,
    }

    public static void ParseFile(LanguageFile file, string? text)
    {
        if (text == null)
            return;

        var mode = Mode.BeforeObject;
        var quoted = new QuotedText();
        var key = "";
        var slashPending = false;

        foreach (var c in text)
        {
            switch (mode)
            {
                case Mode.BeforeObject when c == '{':
                    mode = Mode.BetweenEntries;
                    break;

                case Mode.BetweenEntries when c == '}':
                    return;
                case Mode.BetweenEntries when c == '"':
                    quoted.Start();
                    mode = Mode.Key;
                    break;
                case Mode.BetweenEntries when c == '/':
                    if (slashPending)
                        mode = Mode.Comment;
                    slashPending = !slashPending;
                    break;

                case Mode.Comment when c is '\r' or '\n':
                    mode = Mode.BetweenEntries;
                    break;

                case Mode.Key when quoted.Closes(c):
                    key = quoted.ToString();
                    mode = Mode.AfterKey;
                    break;

                // A key without a colon on its line is dropped, so that one broken line costs one entry.
                case Mode.AfterKey when c is '\r' or '\n':
                    mode = Mode.BetweenEntries;
                    break;
                case Mode.AfterKey when c == ':':
                    mode = Mode.AfterColon;
                    break;

                case Mode.AfterColon when c == '"':
                    quoted.Start();
                    mode = Mode.Value;
                    break;

                case Mode.Value when quoted.Closes(c):
                    file.Add(key, quoted.ToString());
                    mode = Mode.BetweenEntries;
                    break;
            }
        }
    }

    /// <summary>What a backslash and this character stand for; a question mark for an unknown escape.</summary>
    public static char ProcessEscChar(char c) => c switch
    {
        '"' or '\'' or '\\' or '/' => c,
        'b' => '\b',
        'f' => '\f',
        'n' => '\n',
        'r' => '\r',
        't' => '\t',
        _ => '?',
    };

    public static int HexValue(char c) => c switch
    {
        >= 'A' and <= 'F' => c - 'A' + 10,
        >= 'a' and <= 'f' => c - 'a' + 10,
        _ => c - '0',
    };

    /// <summary>Collects the characters between two quotes.</summary>
    private sealed class QuotedText
    {
        private readonly StringBuilder buffer = new();
        private bool escaped;
        private int unicodeDigits = -1;
        private int code;

        public void Start()
        {
            buffer.Clear();
            escaped = false;
            unicodeDigits = -1;
        }

        /// <summary>Takes the next character; true when it is the closing quote.</summary>
        public bool Closes(char c)
        {
            if (unicodeDigits >= 0)
                TakeDigit(c);
            else if (escaped)
                TakeEscape(c);
            else if (c == '\\')
                escaped = true;
            else if (c == '"')
                return true;
            else
                buffer.Append(c);
            return false;
        }

        public override string ToString() => buffer.ToString();

        private void TakeEscape(char c)
        {
            escaped = false;
            if (c == 'u')
                unicodeDigits = code = 0;
            else
                buffer.Append(ProcessEscChar(c));
        }

        /// <summary>An escape that ends early is dropped together with the character that ended it.</summary>
        private void TakeDigit(char c)
        {
            if (!char.IsAsciiHexDigit(c))
            {
                unicodeDigits = -1;
                return;
            }

            code = (code << 4) + HexValue(c);
            if (++unicodeDigits < 4)
                return;
            buffer.Append((char)code);
            unicodeDigits = -1;
        }
    }
}
