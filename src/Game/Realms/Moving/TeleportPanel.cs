using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>Moves the home to a tile that the player has chosen, with a teleport that they have or buy here.</summary>
public sealed class TeleportPanel : WindowPanel, IWorldTargetPanel
{
    private static readonly string teleportItemTag = Item.TeleportItems[0];

    [Wired] private Label locationText = null!;
    [Wired] private Label numberOfValidTeleports = null!;
    [Wired] private Button useButton = null!;
    [Wired] private PriceButton shardBuyButton = null!;
    [Wired] private SceneObject buySpinner = null!;

    private readonly RequestButton request;
    private Goal shown;

    public TeleportPanel()
    {
        request = new RequestButton(this);
        this.WhenItemsChange(ShowItem);
        this.CloseWhenHomeFalls();
    }

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.Position, target.RealmUid);

    public void Init(RealmVector position, long realmUid)
    {
        shown = new Goal(position.x, position.y, realmUid);
        locationText.Text = TextUtils.Tile(shown.X, shown.Y);
        ShowItem();
    }

    /// <summary>Others may have settled there since the player chose the tile. Then nothing is spent.</summary>
    private static bool IsFree(Goal goal)
    {
        TeleportValidation tile =
            SharedWorldMapUtils.IsTeleportDestinationValid(Player.GetCurrentPlayer()!, goal.X,
                goal.Y, goal.RealmUid, validateWorldBlocking: true);
        if (tile == TeleportValidation.Success)
            return true;
        Notices.Error(Error.BlockedTile);
        return false;
    }

    private static int GetOwned() => Player.GetCurrentPlayer()?.Inventory.Quantity(teleportItemTag) ?? 0;

    private void ShowItem()
    {
        int owned = GetOwned();
        numberOfValidTeleports.Text = GetText("teleports_available") + owned;
        numberOfValidTeleports.Colour = owned > 0 ? TextUtils.mainColor : TextUtils.problemColor;
        useButton.Object.SetActive(owned > 0);
        IReadOnlyList<Cost> price = Item.CreateItem(teleportItemTag)?.GetCosts(0) ?? [];
        shardBuyButton.Object.SetActive(owned < 1 && price.Count > 0);
        if (price.Count > 0)
            shardBuyButton.Show(price, BuyAndUseTeleportButtonClick);
    }

    private void OnTeleportButtonClick() => Confirm(Move);

    private void BuyAndUseTeleportButtonClick() => Confirm(goal =>
    {
        if (!IsFree(goal))
            return;
        var purchase = new BuyItemTask(teleportItemTag, 0, ActionLocation.TeleportPanel, ActionType.Buy);
        // What is paid for happens, also when the player looks at something else by then.
        purchase.RequestReceivedEvent.Add((_, _) =>
        {
            // The player may have set out for another tile meanwhile.
            if (Player.GetCurrentHome() is { Teleporting: false })
                Move(goal);
        });
        request.Ask(purchase, shardBuyButton.Button, buySpinner, tell: Errors.All);
    });

    /// <summary>Warns a player who is about to be attacked, or helped, of what a move does to those troops.</summary>
    /// <param name="move">Gets the tile that the player has agreed to.</param>
    private void Confirm(Action<Goal> move)
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        Goal goal = shown;
        bool isExpected = WorldMapController.Get()?.MarchController.GetMarchByDestination(home.X, home.Y, MarchStage.Marching) != null;
        if (isExpected)
        {
            MoveQuestion.Ask("teleport_incoming_march_warning_title", "teleport_incoming_march_warning_message", () => move(goal));
            return;
        }

        ActivityManager.Close(false);
        MoveQuestion.Ask("teleport_to_a_new_location", "are_you_sure_you_want_to_teleport", () => move(goal));
    }

    private void Move(Goal goal)
    {
        var task = new CityTeleportTask(teleportItemTag, goal.X, goal.Y,
            goal.RealmUid, RealmMold.DefaultRealmMold, validateWorldBlocking: true);
        if (GetOwned() < 1)
            Notices.Show(NotificationBoxStyle.Attention, "error_text", "teleport_item");
        else if (IsFree(goal) && this.Try(task) && goal == shown)
            ActivityManager.Remove(typeof(TeleportPanel), includeContentPanels: false);
    }

    private readonly record struct Goal(int X, int Y, long RealmUid);
}
