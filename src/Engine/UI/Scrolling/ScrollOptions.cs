namespace Solvane.Engine;

/// <summary>What happens at the ends of a scrolled content.</summary>
public enum MovementType
{
    Unrestricted,

    /// <summary>Gives way and comes back.</summary>
    Elastic,
    Clamped,
}

public enum ScrollbarVisibility
{
    Permanent,

    /// <summary>Hidden while there is nothing to scroll.</summary>
    AutoHide,

    /// <summary>Hidden too, and the view takes its room.</summary>
    AutoHideAndExpandViewport,
}
