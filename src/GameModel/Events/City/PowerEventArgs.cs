/*
 * Carries a power value and the amount of its change, with the sources of gain and of loss kept in
 * two separate values.
 */
namespace Solvane.GameModel.Events;

public sealed class PowerEventArgs(
    long current,
    long change,
    PowerChangeSource gainSourceFlags,
    PowerChangeSource lossSourceFlags) : EventArgs
{
    public readonly long current = current;
    public readonly long change = change;
    public readonly PowerChangeSource gainSourceFlags = gainSourceFlags;
    public readonly PowerChangeSource lossSourceFlags = lossSourceFlags;
}
