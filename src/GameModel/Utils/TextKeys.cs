using System.Collections;

namespace Solvane.GameModel.Utils;

/// <summary>A table of language keys, whatever its keys are, so that tools can list what the language files must hold.</summary>
public interface ITextKeys
{
    IEnumerable<string> LanguageKeys { get; }
}

/// <summary>
/// Which language key names or describes which value.
/// The text is fetched at each call, so it is always the loaded language's.
/// </summary>
/// <example><code>
/// static readonly TextKeys&lt;CityType&gt; CityNames = new() { { CityType.home, "city_home_name" } };
/// label.Text = CityNames.Text(CityType.home) ?? "";
/// </code></example>
public sealed class TextKeys<TKey> : ITextKeys, IEnumerable<KeyValuePair<TKey, string>>
    where TKey : notnull
{
    private readonly Dictionary<TKey, string> keys = [];

    public int Count => keys.Count;

    public IEnumerable<string> LanguageKeys => keys.Values;

    /// <summary>The value's text; null when the table or the language file has none.</summary>
    public string? Text(TKey value) => keys.TryGetValue(value, out var key) ? LanguageContext.GetScriptLanguageEntry(key, null) : null;

    /// <summary>The value's language key, or null.</summary>
    public string? Key(TKey value) => keys.GetValueOrDefault(value);

    public void Add(TKey value, string languageKey) => keys.Add(value, languageKey);

    /// <summary>Adds several values that share one text.</summary>
    public void Add(ReadOnlySpan<TKey> values, string languageKey)
    {
        foreach (var value in values)
            keys.Add(value, languageKey);
    }

    public IEnumerator<KeyValuePair<TKey, string>> GetEnumerator() => keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public static class TextKeysExtensions
{
    /// <summary>Gives a key to every declared value that has none yet.</summary>
    public static TextKeys<TEnum> AddRest<TEnum>(this TextKeys<TEnum> keys, Func<TEnum, string> languageKey)
        where TEnum : struct, Enum
    {
        foreach (var value in Enum.GetValues<TEnum>())
        {
            if (keys.Key(value) == null)
                keys.Add(value, languageKey(value));
        }

        return keys;
    }
}
