/*
 * Carries a plot's type and number as plain values and works out the subtype once, on
 * construction.
 */
namespace Solvane.Game.CityScene;

/// <summary>Names a plot without its scene object.</summary>
public sealed class SlotIdentifier(SlotType slotType, int slotPosition) : ISlotIdentifier
{
    private readonly string slotSubtype = SlotTypeConverter.Get(slotType);

    public SlotType SlotType => slotType;

    public int GetSlotPosition() => slotPosition;

    public string GetSlotSubtype() => slotSubtype;
}
