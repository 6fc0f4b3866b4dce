namespace Solvane.Engine;

/// <summary>What a control shows. The later ones hide the earlier ones.</summary>
internal enum ControlState
{
    Normal,
    Selected,
    Hover,
    Pressed,

    /// <summary>Something typed was not taken.</summary>
    Refusing,
    Disabled,
}
