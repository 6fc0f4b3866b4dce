namespace Solvane.Game.CityPanels;

/// <summary>Windows about one structure, which the server may refuse to build.</summary>
internal static class StructureWindows
{
    /// <summary>Declared in the window's constructor. The window goes with its structure, also while another one covers it.</summary>
    /// <param name="window">The window.</param>
    /// <param name="shown">The structure that it is about.</param>
    public static void CloseWithStructure(this WindowPanel window, Func<Structure?> shown) => window.ListenAlways(hub => hub.StructureEvent, (_, args) =>
    {
        if (args.EventType == StructureEventType.StructureDemolished && ReferenceEquals(args.Structure, shown()))
            window.CloseAlone();
    });
}
