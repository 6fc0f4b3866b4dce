namespace Solvane.LocalServer.Commands;

/// <summary>Begins to take an outpost down.</summary>
public sealed class CityDemolish : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Demolish;

    /// <summary>Enemies were faster.</summary>
    protected override bool CanGoOn(Error refusal) => refusal == Error.LookupNotFound;

    protected override ServerReply Handle(CommandCall call, Player player) => Do(new DemolishCityTask(FindCity(call, player)));
}
