namespace Solvane.Game.Boot;

/// <summary>The signed-in player's parts that belong to this game.</summary>
public sealed class PlayerController : CorePlayerController
{
    public PlayerController() => SetTutorialController(new ClientTutorialController());

    protected override ISlotController? InitSlotController() => SlotController.GetSlotController();

    protected override void OnSceneInit(object? sender, EventArgs? e)
    {
        PlayerUpdateSalesTask.CreateDailyOffersTask().Execute();
        if (Player.GetCurrentPlayer() is { } player)
            AdManager.Instance.InitAds(player);
    }

    protected override void OnAttach(Player newPlayer) => ActivityQueue.Init();

    protected override void OnDetach() => ActivityQueue.Destroy();
}
