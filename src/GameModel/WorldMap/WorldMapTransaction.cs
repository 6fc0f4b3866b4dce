namespace Solvane.GameModel.WorldMap;

public enum WorldMapTransactionType
{
    DeleteLocation = 0,
    DeleteCity = 1,
    DeleteMarch = 2,
}

/// <summary>Something that left the map while the client did not know its grid.</summary>
/// <param name="transactionType">What has left.</param>
/// <param name="uniqueId">Its number; of a march its owner's.</param>
/// <param name="gridX">The grid that it was in; -1 for any.</param>
/// <param name="gridY">The grid's row.</param>
/// <param name="marchId">Which of its owner's marches it was.</param>
public sealed class WorldMapTransaction(WorldMapTransactionType transactionType, long uniqueId, int gridX, int gridY, long marchId = 0)
{
    private const int AnyGrid = -1;

    private readonly long serverTime = TimerManager.GetServerTimeSeconds();

    /// <summary>A march, which is known in every grid that it crosses.</summary>
    public static WorldMapTransaction OfMarch(long playerUid, long marchId) =>
        new(WorldMapTransactionType.DeleteMarch, playerUid, AnyGrid, AnyGrid, marchId);

    /// <summary>Takes it out of a grid that was asked for before it left.</summary>
    public void Apply(RealmGridData grid)
    {
        bool isElsewhere = gridX != AnyGrid && gridY != AnyGrid && (gridX, gridY) != (grid.x, grid.y);
        if (serverTime < grid.requestTime || isElsewhere)
            return;
        (string Kind, object? Removed) done = transactionType switch
        {
            WorldMapTransactionType.DeleteCity => ("city", grid.RemoveCityById(uniqueId)),
            WorldMapTransactionType.DeleteMarch => ("march", grid.RemoveMarchById(uniqueId, marchId)),
            _ => ("location", grid.RemoveLocationById(uniqueId)),
        };
        if (done.Removed != null)
            LogUtils.LogWarning($"Transaction deleted {done.Kind}: {uniqueId}");
    }
}

/// <summary>Keeps what has left the map until grids that still show it have come.</summary>
public sealed class WorldMapTransactionHandler
{
    private const int MostTransactions = 51;

    private readonly LastEntries<WorldMapTransaction> transactions = new(MostTransactions);

    public void AddTransaction(WorldMapTransaction transaction) => transactions.Add(transaction);

    /// <summary>Corrects a grid before it is shown.</summary>
    public void HandleGridDataReceived(RealmGridData gridData)
    {
        foreach (WorldMapTransaction transaction in transactions)
            transaction.Apply(gridData);
    }

    public void ClearTransactions() => transactions.Clear();
}
