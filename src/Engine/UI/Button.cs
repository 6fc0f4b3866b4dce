namespace Solvane.Engine;

public class Button : Selectable
{
    [Wired("onClick")] public Signal Clicked { get; } = new();
}
