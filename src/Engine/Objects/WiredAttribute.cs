namespace Solvane.Engine;

/// <summary>Marks a field that templates may set. A non-nullable reference without a default must be set.</summary>
/// <param name="name">The attribute's name in templates, when it is not the field's.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
