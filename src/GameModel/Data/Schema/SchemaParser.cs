/*
 * Turns schema text into a JsonSchema of documents, keys and constraints. ParseSchema reads the
 * file and hands its text to Parse, which builds a JsonDocument from each member that is an
 * object. ReadKeys passes the words of each key's array to ReadConstraint, which takes off the
 * type word, the null flag and the data type marker before it looks at the arguments.
 * ReadConstraint calls itself for array elements, and null from it means that the key is left out.
 */
using System.Text.Json;

namespace Solvane.GameModel.Data;

/// <summary>
/// Reads a schema file: an object of documents, each an object of keys with arrays such as ["str", 1, 20],
/// ["#doc", "unit"] or ["array", ["doc", "structure"], "ALLOW_NULL"]. A constraint of another form is left out.
/// </summary>
public static class SchemaParser
{
    /// <summary>The schema of a file; null when there is none or it cannot be read.</summary>
    public static JsonSchema? ParseSchema(string? path)
    {
        try
        {
            return FileUtils.ReadTextFile(path) is { } text ? Parse(text) : null;
        }
        catch (JsonException e)
        {
            // Malformed JSON ends here as null; a caller of Parse gets the exception itself.
            Console.Error.WriteLine(e);
            return null;
        }
    }

    public static JsonSchema Parse(string text)
    {
        var reader = new JsonTokenReader(text, JsonCommentHandling.Skip);
        reader.Read();
        // A root without a tree gives an empty schema, not null, and members that are no objects
        // are skipped.
        IEnumerable<JsonMember> documents = reader.ReadTree()?.Members.Where(member => member.Value is { IsObject: true }) ?? [];
        return new JsonSchema([.. documents.Select(member => new JsonDocument(member.Name, [.. ReadKeys(member.Value!)]))]);
    }

    private static IEnumerable<JsonConstraintSet> ReadKeys(JsonData document)
    {
        foreach (var (key, value) in document.Members)
        {
            // The words are a list of their own because ReadConstraint removes entries. A value
            // that is no array leaves the list empty, which drops the key.
            var words = new List<JsonData?>();
            if (value is { IsArray: true })
                words.AddRange(value.Items);
            if (ReadConstraint(words) is { } constraint)
                yield return new JsonConstraintSet(key, constraint);
        }
    }

    private static JsonConstraint? ReadConstraint(List<JsonData?> words)
    {
        if (words.Count == 0 || words[0] is not { IsText: true } first || (string)first is not { Length: > 0 } type)
            return null;
        // With the type word and the flag gone, words[0] is the first argument wherever the flag
        // stood: ["str", "ALLOW_NULL", 1, 20] leaves 1 and 20.
        words.RemoveAt(0);
        bool allowNull = TakeAllowNull(words);
        JsonConstraintDataType dataType = type[..1] switch
        {
            JsonConstraint.DynamicDataCharacter => JsonConstraintDataType.Dynamic,
            JsonConstraint.CachedDataCharacter => JsonConstraintDataType.Cached,
            JsonConstraint.SecretDataCharacter => JsonConstraintDataType.Secret,
            _ => JsonConstraintDataType.Default,
        };
        // The marker is cut off before the type is compared below. A first character that is no
        // known marker stays part of the type.
        if (dataType != JsonConstraintDataType.Default)
            type = type[1..];
        // Without arguments even an array, document or string type becomes a plain JsonConstraint.
        // Arguments of the wrong form give null below instead.
        if (words.Count == 0)
            return new JsonConstraint(type, allowNull, dataType);
        switch (type.ToLowerInvariant())
        {
            case JsonConstraint.ArrayTypeString:
                // An element that cannot be read drops the whole array constraint. For ["array",
                // ["doc", "structure"], "ALLOW_NULL"] the flag is already taken, and the inner
                // words become a DocumentConstraint.
                return words[0] is { IsArray: true } inner && ReadConstraint([.. inner.Items]) is { } element
                    ? new ArrayConstraint(type, element, allowNull, dataType)
                    : null;
            case JsonConstraint.DocumentTypeString:
                return words[0] is { IsText: true } document ? new DocumentConstraint(type, (string)document, allowNull, dataType) : null;
            case JsonConstraint.StringTypeString:
                // Both limits must be whole numbers of at least 0; further words are ignored. A
                // single number gives null.
                return words is [{ Kind: JsonKind.Int } minimum, { Kind: JsonKind.Int } maximum, ..]
                    && (int)minimum >= 0 && (int)maximum >= 0
                    ? new StringConstraint(type, (int)minimum, (int)maximum, allowNull, dataType)
                    : null;
            case JsonConstraint.CounterTypeString:
                return words[0] is { IsText: true } counter ? new UidConstraints(type, (string)counter, allowNull, dataType) : null;
            // Types that take no arguments, and unknown ones, are kept by name and their remaining
            // words ignored.
            default:
                return new JsonConstraint(type, allowNull, dataType);
        }
    }

    /// <summary>Takes the flag out of the words; one that stands in a nested constraint counts for the outer one.</summary>
    private static bool TakeAllowNull(List<JsonData?> words)
    {
        for (int i = 0; i < words.Count; i++)
        {
            if (words[i] is { IsArray: true } inner)
            {
                List<JsonData?> nested = [.. inner.Items];
                // The recursion works on a copy, so the shortened array has to be put back below,
                // or the flag would remain among the element's words. ["array", ["doc", "unit",
                // "ALLOW_NULL"]] thus allows null for the array and not for its element.
                if (!TakeAllowNull(nested))
                    continue;
                words[i] = JsonData.NewArray(nested);
                return true;
            }
            if (words[i] is { IsText: true } text
                && JsonConstraint.AllowNullString.Equals((string)text, StringComparison.OrdinalIgnoreCase))
            {
                // Removing inside the loop is harmless because the search ends with the first flag
                // found.
                words.RemoveAt(i);
                return true;
            }
        }
        return false;
    }
}
