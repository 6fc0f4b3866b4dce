namespace Solvane.GameModel.Localization;

/// <summary>
/// The texts of one family in one language.
/// It is filled once and not changed after it is published, so any thread may read it.
/// </summary>
public sealed class LanguageFile
{
    private readonly Dictionary<string, string> languageMap;
    private bool duplicateChecking = true;

    public LanguageFile() => languageMap = new(StringComparer.Ordinal);

    private LanguageFile(LanguageFile source) => languageMap = new(source.languageMap, StringComparer.Ordinal);

    public IReadOnlyDictionary<string, string> Entries => languageMap;

    public string LanguageCode { get; private set; } = "";

    public void Add(string? key, string? value)
    {
        if (key == null || value == null || !LanguageUtils.ValidateLanguagePrefix(key))
            return;
        if (duplicateChecking && languageMap.ContainsKey(key))
            FrameworkLogger.Warning("Duplicate language entry: " + key);
        else
            languageMap[key] = value;
    }

    public string? Get(string? key)
    {
        if (key != null && languageMap.TryGetValue(key, out var text))
            return text;
        FrameworkLogger.Warning($"Language entry for [key={key}, language={LanguageCode}] is null");
        return null;
    }

    public void Clear()
    {
        languageMap.Clear();
        duplicateChecking = true;
    }

    public bool IsEmpty() => languageMap.Count == 0;

    public void SetLanguageCode(string? code) => LanguageCode = code ?? "";

    /// <summary>While on, the first text of a key stays; otherwise the last one wins.</summary>
    public void SetDuplicateChecking(bool check) => duplicateChecking = check;

    public void ParseFast(string? text, bool clearEntries)
    {
        if (clearEntries)
            Clear();
        LanguageFileParser.ParseFile(this, text);
    }

    /// <summary>Adds what another version of the file has beyond this one.</summary>
    internal void AddMissing(string text)
    {
        var other = new LanguageFile();
        other.ParseFast(text, clearEntries: false);
        foreach (var (key, value) in other.languageMap)
            languageMap.TryAdd(key, value);
    }

    internal LanguageFile Copy() => new(this);
}
