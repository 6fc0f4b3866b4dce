/*
 * Starts the demolition of an owned city other than the home by setting its end to server time
 * plus DemolitionDuration, and names that city to the server.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Begins to take an outpost down.</summary>
public sealed class DemolishCityTask(City? city) : BaseTask
{
    /// <summary>
    /// The IsDemolishing check keeps a second run from setting a later end.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && city != null && player.HasCity(city.GetUniqueId())
        && !city.IsHome() && city.DemolitionDuration > 0 && !city.IsDemolishing();

    protected override bool OnExecute()
    {
        city!.StartDemolish(TimerManager.GetServerTimeSeconds() + city.DemolitionDuration);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.City(WireWords.Demolish).Uid(WireWords.CityUid, city!.UniqueIdObject).Build();
}
