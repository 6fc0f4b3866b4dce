namespace Solvane.LocalServer.World;

/// <summary>
/// Finds words for those whom the server plays. They stand in the server's texts: "~talk_", the topic and a number from 1 on. Nothing is
/// repeated as long as there is something else to say.
/// </summary>
/// <param name="design">Has the texts.</param>
/// <param name="heard">What can still be read where they talk, the latest last.</param>
internal sealed class Phrases(GameDesign design, IEnumerable<string> heard)
{
    private readonly List<string> heard = [.. heard];

    /// <summary>What nobody has said for the longest time, in every language; null when there are no words.</summary>
    /// <param name="topic">What it is about.</param>
    /// <param name="number">With which of the phrases to begin.</param>
    /// <param name="truths">What could be told instead, and goes first.</param>
    public IReadOnlyDictionary<string, string>? Choose(string topic, long number, IEnumerable<Truth>? truths = null)
    {
        var (words, values) = Turn([.. truths ?? []], number).Append(new Truth(topic))
            .SelectMany(one => Turn(List(one.Topic), number).Select(words => (Words: words, one.Values)))
            .MinBy(one => WhenHeard(one.Words));
        return words == null ? null : Fill(words, values);
    }

    private static IEnumerable<T> Turn<T>(List<T> all, long first) => all.Select((_, index) => all[(int)((first + index) % all.Count)]);

    private static Dictionary<string, string> Fill(IReadOnlyDictionary<string, string> words, object[] values) => words.ToDictionary(
        pair => pair.Key,
        one => StringUtils.SafeFormat(one.Value, Array.ConvertAll(
            values, value => value is IReadOnlyDictionary<string, string> names
                ? names.GetValueOrDefault(one.Key) ?? names.Values.First()
                : value)));

    private List<IReadOnlyDictionary<string, string>> List(string topic)
    {
        List<IReadOnlyDictionary<string, string>> all = [];
        while (design.Translate($"~talk_{topic}_{all.Count + 1}") is { Count: > 0 } words)
            all.Add(words);
        return all;
    }

    /// <summary>The place of the words among what was heard, whatever they named; -1 for those that are new.</summary>
    private int WhenHeard(IReadOnlyDictionary<string, string> words)
    {
        string[] parts = [.. words.Values.Select(one => one.Split('{', '}').MaxBy(part => part.Length)!)];
        return heard.FindLastIndex(line => Array.Exists(parts, part => line.Contains(part, StringComparison.Ordinal)));
    }
}
