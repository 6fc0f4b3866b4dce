/*
 * Reports a change of territory, either of a whole grid or of one tile; the two shorter
 * constructors choose the matching event type.
 */
namespace Solvane.GameModel.Events;

public enum TerritoryEventType
{
    Chunk = 0,
    Tile = 1,
}

public sealed class TerritoryEventArgs(
    TerritoryEventType eventType,
    RealmGridData? data,
    TerritoryTile? tile,
    RealmVectorStruct position) : EventArgs
{
    public readonly TerritoryEventType eventType = eventType;
    public readonly RealmGridData? data = data;
    /// <summary>
    /// Is RealmVectorStruct.Invalid when the event was built from grid data alone, so check
    /// eventType before using it.
    /// </summary>
    public readonly RealmVectorStruct position = position;
    public readonly TerritoryTile? tile = tile;

    /// <summary>A whole grid changed.</summary>
    public TerritoryEventArgs(RealmGridData data)
        : this(TerritoryEventType.Chunk, data, null, RealmVectorStruct.Invalid)
    {
    }

    public TerritoryEventArgs(RealmGridData? data, TerritoryTile? tile, RealmVectorStruct position)
        : this(TerritoryEventType.Tile, data, tile, position)
    {
    }
}
