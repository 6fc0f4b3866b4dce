using System.Globalization;

namespace Solvane.Engine;

/// <summary>A text with a caret and a selection. Letters of several parts, such as flags, stay whole.</summary>
internal sealed class TextEditor
{
    private readonly Stack<(string Text, int Caret)> past = new();
    private readonly Stack<(string Text, int Caret)> undone = new();
    private bool isInWord;

    /// <summary>The text before and after are the same when nothing could be changed.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Where the next letter goes.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection, or the caret without one.</summary>
    public int Anchor { get; private set; }

    public int Low => Math.Min(Caret, Anchor);

    public int High => Math.Max(Caret, Anchor);

    public string Selected => Text[Low..High];

    public void SetText(string text)
    {
        Text = text;
        Caret = Anchor = Math.Min(Caret, text.Length);
        past.Clear();
        undone.Clear();
        isInWord = false;
    }

    /// <summary>Changes all of it, which can be taken back.</summary>
    public void Replace(string text)
    {
        if (text == Text)
            return;
        SelectAll();
        Insert(text, 0);
    }

    public void MoveTo(int caret, bool select)
    {
        Caret = Math.Clamp(caret, 0, Text.Length);
        isInWord = false;
        if (!select)
            Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    /// <summary>Puts letters in place of the selection.</summary>
    /// <param name="letters">Those beyond the limit are dropped.</param>
    /// <param name="limit">The most characters; 0 has no limit.</param>
    /// <returns>False if some were dropped.</returns>
    public bool Insert(string letters, int limit)
    {
        var taken = limit > 0 ? Cut(letters, limit - (Text.Length - (High - Low))) : letters;
        if (taken.Length > 0 || Low != High)
        {
            Remember(taken);
            Text = string.Concat(Text.AsSpan(0, Low), taken, Text.AsSpan(High));
            Caret = Anchor = Low + taken.Length;
        }

        return taken.Length == letters.Length;
    }

    /// <summary>Removes the selection, or what lies between the caret and the next place in a direction.</summary>
    public void Remove(int direction, bool byWord)
    {
        // The caret stays, so that it is there again when this is taken back.
        if (Caret == Anchor)
            Anchor = Next(direction, byWord);
        Insert("", 0);
    }

    /// <summary>Takes the last change back.</summary>
    public void Undo() => Step(past, undone);

    /// <summary>Makes the change again that was taken back last.</summary>
    public void Redo() => Step(undone, past);

    /// <summary>Moves by a letter or a word. Without selecting on, a selection ends at its side.</summary>
    public void Move(int direction, bool byWord, bool select) =>
        MoveTo(!select && Caret != Anchor ? (direction < 0 ? Low : High) : Next(direction, byWord), select);

    /// <summary>Selects the word at the caret, or the one before it at its end.</summary>
    public void SelectWord()
    {
        var (start, end) = (Caret, Caret);
        while (start > 0 && IsOfWord(Text[start - 1]))
            start--;
        while (end < Text.Length && IsOfWord(Text[end]))
            end++;
        (Anchor, Caret, isInWord) = (start, end, false);
    }

    private static bool IsOfWord(char letter) =>
        !char.IsWhiteSpace(letter) && (!char.IsPunctuation(letter) || letter is '\'' or '’' or '-');

    private void Step(Stack<(string Text, int Caret)> from, Stack<(string Text, int Caret)> to)
    {
        if (!from.TryPop(out var next))
            return;
        to.Push((Text, Caret));
        (Text, Caret, Anchor) = (next.Text, next.Caret, next.Caret);
        isInWord = false;
    }

    /// <summary>A word that is typed letter by letter is one change.</summary>
    private void Remember(string letters)
    {
        var isLetter = letters.Length == 1 && Low == High && !char.IsWhiteSpace(letters[0]);
        if (!isLetter || !isInWord)
            past.Push((Text, Caret));
        undone.Clear();
        isInWord = isLetter;
    }

    private static string Cut(string letters, int room)
    {
        var length = 0;
        foreach (var letter in Letters(letters))
        {
            if (length + letter.Length > room)
                break;
            length += letter.Length;
        }

        return letters[..length];
    }

    private static IEnumerable<string> Letters(string text)
    {
        var letters = StringInfo.GetTextElementEnumerator(text);
        while (letters.MoveNext())
            yield return letters.GetTextElement();
    }

    private int Next(int direction, bool byWord)
    {
        if (direction > 0)
        {
            if (!byWord)
                return Caret + StringInfo.GetNextTextElementLength(Text, Caret);
            var end = Caret;
            while (end < Text.Length && !char.IsWhiteSpace(Text[end]))
                end++;
            while (end < Text.Length && char.IsWhiteSpace(Text[end]))
                end++;
            return end;
        }

        var start = Caret;
        if (!byWord)
            return start - (Letters(Text[..start]).LastOrDefault()?.Length ?? 0);
        while (start > 0 && char.IsWhiteSpace(Text[start - 1]))
            start--;
        while (start > 0 && !char.IsWhiteSpace(Text[start - 1]))
            start--;
        return start;
    }
}
