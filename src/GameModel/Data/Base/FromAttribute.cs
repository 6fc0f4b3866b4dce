namespace Solvane.GameModel.Data;

/// <summary>
/// Fills a member of a runtime record from a field of its document, or from the document itself. The record gets a
/// <c>CopyFrom</c> method for these members, and constructors and the conversion that it does not write itself.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FromAttribute(string? field = null) : System.Attribute
{
    public string? Field { get; } = field;

    /// <summary>Templates alone tell it and records never change it, so nobody has to write it.</summary>
    public bool IsFixed { get; set; }
}
