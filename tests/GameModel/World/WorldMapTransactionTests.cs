/*
 * Checks that a WorldMapTransactionHandler removes deleted things from grid data that may be older
 * than the deletion. Transactions are added first, then the grid arrives with its request time,
 * and HandleGridDataReceived compares both.
 */
namespace Solvane.GameModel.Tests;

public class WorldMapTransactionTests
{
    /// <summary>
    /// Grid (-1, -1) matches too, while (0, 1) is another grid. A grid asked for 5 seconds after
    /// the deletion is newer and keeps what it shows.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true)]
    [InlineData(-1, -1, 0, true)]
    [InlineData(0, 1, 0, false)]
    [InlineData(0, 0, 5, false)]
    public void What_has_left_is_taken_out_of_grids_that_were_asked_for_before(int gridX, int gridY, int secondsUntilRequest, bool isGone)
    {
        using TestSession game = SmallWorld.Open();
        var handler = new WorldMapTransactionHandler();
        handler.AddTransaction(new WorldMapTransaction(WorldMapTransactionType.DeleteCity, 300, gridX, gridY));
        handler.AddTransaction(new WorldMapTransaction(WorldMapTransactionType.DeleteLocation, 90, gridX, gridY));
        game.Wait(secondsUntilRequest);
        game.Realm().UpdateGridData(new RealmGridData(SmallWorld.RealmUid, 0, 0, game.Now));
        game.Settle(owner: 30, 20, 20);
        game.Place("""{ "subtype": "farm", "uid": 90 }""", 25, 25);

        handler.HandleGridDataReceived(game.Grid());

        Assert.Equal(isGone, game.Grid().GetCityById(300) == null);
        Assert.Equal(isGone, game.Grid().GetLocationById(90) == null);
    }
}
