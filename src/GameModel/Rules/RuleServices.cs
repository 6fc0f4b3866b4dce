namespace Solvane.GameModel.Rules;

/// <summary>The game's answers that its rules ask for, the same for a client and for the server of its players.</summary>
public static class RuleServices
{
    public static void AddTo(IServicesContainer services)
    {
        services.AddService(new StructureService());
        services.AddService(new CityService());
        services.AddService(new CostService());
        services.AddService(new GameTimerService());
        services.AddService(new PlayerService());
        services.AddService(new AllianceService());
        services.AddService(new ItemService());
        services.AddService(new MarchService());
        services.AddService(new CarrierService());
    }
}
