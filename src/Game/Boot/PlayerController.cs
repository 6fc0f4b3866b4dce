/*
 * Ties this game's tutorials, slots, prison watch, ads and activity queue to the life of the core
 * player. The queue starts on attach, the watch and the ads wait for a scene with a player, and
 * detaching ends the watch and the queue.
 */
using Solvane.Game.Tutorials;

namespace Solvane.Game.Boot;

/// <summary>The signed-in player's parts that belong to this game.</summary>
public sealed class PlayerController : CorePlayerController
{
    private readonly PrisonWatch prisonWatch = new();

    public PlayerController() => SetTutorialController(new ClientTutorialController());

    protected override ISlotController? InitSlotController() => SlotController.GetSlotController();

    protected override void OnSceneInit(object? sender, EventArgs? e)
    {
        PlayerUpdateSalesTask.CreateDailyOffersTask().Execute();
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        prisonWatch.Attach(player);
        AdManager.Instance.InitAds(player);
    }

    protected override void OnAttach(Player newPlayer) => this.ActivityQueue.Init();

    protected override void OnDetach()
    {
        prisonWatch.Detach();
        this.ActivityQueue.Destroy();
    }
}
