namespace Solvane.Engine;

/// <summary>What a control shows. The later ones hide the earlier ones.</summary>
internal enum ControlState
{
    Normal,
    Selected,
    Hover,
    Pressed,
    Disabled,
}
