namespace Solvane.GameModel.Tasks;

/// <summary>Calls the player's troops back that are stationed with someone else.</summary>
/// <param name="city">The player's city.</param>
/// <param name="x">Where the troops are.</param>
/// <param name="y">Where the troops are.</param>
/// <param name="playerId">With whom they are.</param>
public sealed class RecallStationedUnitsTask(City? city, int x, int y, long playerId) : BaseTask
{
    public override bool Validate() => city != null;

    protected override bool OnExecute()
    {
        Player.GetCurrentPlayer()?.RemoveStationedUnits(playerId, x, y);
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.Recall)
        .Add(WireWords.CityUid, city!.GetUniqueId())
        .Add(WireWords.X, x)
        .Add(WireWords.Y, y)
        .Build();
}
