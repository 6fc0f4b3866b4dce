namespace Solvane.GameModel.Data;

/// <summary>Fills a document's field from a JSON key, by default the one named like the field. Several keys may fill one field.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class KeyAttribute(string? name, KeyOptions options = KeyOptions.Strict) : System.Attribute
{
    public KeyAttribute(KeyOptions options = KeyOptions.Strict)
        : this(null, options)
    {
    }

    public string? Name { get; } = name;

    public KeyOptions Options { get; } = options;

    /// <summary>A flag that is set as soon as the key has been read.</summary>
    public string? Sets { get; set; }

    /// <summary>A method that gets each element of a list right after it has been read.</summary>
    public string? Each { get; set; }

    /// <summary>A method called after a value has been read that is not null.</summary>
    public string? Then { get; set; }

    /// <summary>A method that reads the JSON value itself.</summary>
    public string? Read { get; set; }
}
