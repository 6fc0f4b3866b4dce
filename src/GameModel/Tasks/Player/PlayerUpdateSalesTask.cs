namespace Solvane.GameModel.Tasks;

/// <summary>Asks the server to look for sales that suit the player now. They come as pushed events.</summary>
/// <param name="requiredEvent">What has happened to the player; null for nothing in particular.</param>
public sealed class PlayerUpdateSalesTask(string? requiredEvent = null) : AnsweredTask
{
    public static PlayerUpdateSalesTask CreateCriticalHealthTask() => new("facility_zeroed");

    public static PlayerUpdateSalesTask CreateCurrencyShortageTask(string currencySubtype) => new(currencySubtype + "_shortage");

    public static PlayerUpdateSalesTask CreateRecoverySaleTask() => new("recovery_triggered");

    public static PlayerUpdateSalesTask CreateDailyOffersTask() => new("daily_offer");

    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.UpdateSales).Optional(WireWords.RequiredEvent, requiredEvent, requiredEvent != null).Build();

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() != null)
            LogUtils.LogError("Failed to get any sales from the Game Server.");
    }
}
