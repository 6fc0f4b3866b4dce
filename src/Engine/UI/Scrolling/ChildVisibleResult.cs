namespace Solvane.Engine;

/// <summary>Whether a child of a scrolled content counts as visible.</summary>
public enum ChildVisibleResult
{
    Visible,
    NotVisible,

    /// <summary>The child does not lie in the content.</summary>
    NotChild,

    /// <summary>There was nothing to ask about.</summary>
    Invalid,
}
