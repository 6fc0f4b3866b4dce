/*
 * Records which handlers the markup called, in order and with their values. Templates find the
 * handlers by name.
 */
namespace Solvane.Engine.Tests.UI;

public sealed class PointerPanel : Component
{
    public List<string> Calls { get; } = [];

    private void OnRow(int row) => Calls.Add($"row {row}");

    private void OnAmount(float amount) => Calls.Add($"amount {amount}");

    private void OnChoice(bool isOn) => Calls.Add($"choice {isOn}");
}
