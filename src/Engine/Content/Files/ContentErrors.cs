namespace Solvane.Engine;

/// <summary>Collects the faults of content files, so that all of them are told at once.</summary>
internal sealed class ContentErrors
{
    private readonly HashSet<(FilePlace Place, string Text)> all = [];
    private readonly HashSet<(object Owner, string Field)> excused = [];

    /// <summary>Keys that texts may name; null knows none and accepts all.</summary>
    public IReadOnlySet<string>? LanguageKeys { get; init; }

    public void Add(FilePlace place, string text) => all.Add((place, text));

    /// <summary>Names what was not found, and the right name if one is near.</summary>
    public void AddUnknown(FilePlace place, string text, string name, IEnumerable<string> known) =>
        Add(place, NearName.Find(name, known) is { } near ? $"{text} '{name}' ({near}?)" : $"{text} '{name}'");

    /// <summary>Notes that a field stays empty because of a fault that was told, so that nobody complains of it again.</summary>
    public void Excuse(object owner, string? field)
    {
        if (field != null)
            excused.Add((owner, field));
    }

    public bool IsExcused(object owner, string field) => excused.Contains((owner, field));

    public IReadOnlyList<string> Lines() => all.Count == 0 ? [] :
        [.. all.OrderBy(e => e.Place.File, StringComparer.Ordinal).ThenBy(e => e.Place.Line).ThenBy(e => e.Place.Column)
            .ThenBy(e => e.Text, StringComparer.Ordinal)
            .Select(e => $"{e.Place}: {e.Text}")];

    public void Log()
    {
        foreach (var line in Lines())
            ProgramLog.Error(line);
        all.Clear();
        excused.Clear();
    }
}
