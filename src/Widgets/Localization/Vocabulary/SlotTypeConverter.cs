/*
 * Converts between city slots and their document names, both ways through one table.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Slots as the documents name them: "slot1" to "slot17".</summary>
public static class SlotTypeConverter
{
    /// <summary>
    /// The name is the enum's number plus one: Outpost, 10, gives "slot11". Reordering SlotType
    /// changes these names.
    /// </summary>
    internal static readonly SubtypeTable<SlotType> Subtypes = new SubtypeTable<SlotType>(
        OnUnknown.Warn("Slot subtype [{0}] doesn't have a mapping!", SlotType.Headquarters),
        OnUnknown.Warn("Slot [{0}] doesn't have a subtype!", "slot1"))
        .AddRest(slot => $"slot{(int)slot + 1}");

    public static string Get(SlotType type) => Subtypes.Get(type);

    public static SlotType Get(string? subtype) => Subtypes.Get(subtype);
}
