namespace Solvane.Game.CityPanels;

/// <summary>Windows about one structure, which the server may refuse to build.</summary>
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
}
