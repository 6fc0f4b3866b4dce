namespace Solvane.GameModel.Events;

/// <summary>One change of a quantity.</summary>
public sealed class ValueChangeEventArgs(long change) : EventArgs
{
    public readonly long change = change;
}
