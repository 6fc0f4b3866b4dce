namespace Solvane.Game.CityPanels;

/// <summary>Windows about structures, which the server may refuse to build.</summary>
internal static class StructureWindows
{
    /// <summary>Declared in the window's constructor. The window goes with its structure, also while another one covers it.</summary>
    /// <param name="window">The window.</param>
    /// <param name="shown">The structure that it is about.</param>
    /// <param name="endsAtTop">Whether the window has nothing more to offer once the structure cannot rise any further.</param>
    public static void CloseWithStructure(this WindowPanel window, Func<Structure?> shown, bool endsAtTop = false) =>
        window.ListenAlways(hub => hub.StructureEvent, (_, args) =>
        {
            bool isOver = args.EventType == StructureEventType.StructureDemolished || (endsAtTop && args.Structure.IsUpgradedToMax());
            if (isOver && ReferenceEquals(args.Structure, shown()))
                window.CloseAlone();
        });

    /// <summary>The same for a window that is about all structures of a kind. It goes with the last of them.</summary>
    /// <param name="window">The window.</param>
    /// <param name="type">Their kind.</param>
    public static void CloseWithLast(this WindowPanel window, StructureType type) =>
        window.ListenAlways(hub => hub.StructureEvent, (_, args) =>
        {
            if (args.EventType == StructureEventType.StructureDemolished && args.Structure.GetStructureType() == type
                && Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(type) == null)
                window.CloseAlone();
        });
}
