namespace Solvane.GameModel.Data;

/// <summary>Declares the document class of one type key; parsing, cloning, writing and its creator are generated from the keys.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DocumentAttribute(string key) : System.Attribute
{
    public string Key { get; } = key;

    /// <summary>The runtime record that the document converts to.</summary>
    public Type? Runtime { get; set; }

    /// <summary>Whether the document describes what the client shows, in the client registry.</summary>
    public bool Client { get; set; }

    /// <summary>Makes the elements of a list of this document, whose classes differ by subtype.</summary>
    public Type? Factory { get; set; }
}
