/*
 * Shows one of three parts, depending on the march's stage and on whether its recall is free, and
 * sends the matching request to the server. Init takes the march and picks the part; march events
 * run through FollowMarch, which calls Init again or closes the window. A recall closes the
 * windows once it succeeds, whereas buying the item leads back through FollowMarch, so the player
 * still has to press recall afterwards. Both go through Ask, which locks the close button until an
 * answer comes.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Calls a march back: with an item while it is on its way out, for nothing where its recall is free or it has arrived.</summary>
public sealed class RecallConfirmPanel : WindowPanel, IWorldTargetPanel
{
    [Wired] private UIRect inProgressPart = null!;
    [Wired] private UIRect freePart = null!;
    [Wired] private UIRect atLocationPart = null!;
    [Wired] private Label troopsText = null!;
    [Wired] private Label tradeText = null!;
    [Wired] private Label haveValueText = null!;
    [Wired] private Button recallButton = null!;
    [Wired] private Button freeRecallButton = null!;
    [Wired] private Button locationRecallButton = null!;
    [Wired] private PriceButton buyRecallButton = null!;
    [Wired] private Button closeButton = null!;
    [Wired] private SceneObject recallSpinner = null!;
    [Wired] private SceneObject freeRecallSpinner = null!;
    [Wired] private SceneObject locationRecallSpinner = null!;
    [Wired] private SceneObject buySpinner = null!;

    private readonly RequestButton request;
    private March? march;

    public RecallConfirmPanel()
    {
        request = new RequestButton(this);
        this.Follow(hub => hub.MarchEvent, FollowMarch);
        // An attack on the player makes recalls free.
        this.Follow(hub => hub.IncomingMarchEvent, FollowMarch);
        this.WhenItemsChange(ShowItem);
    }

    /// <summary>
    /// Depends on the march's intent, so the count, the price and the purchase all follow from the
    /// march that Init has set.
    /// </summary>
    private string ItemSubtype => RecallMarchTask.GetItem(march?.Intent);

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.March!);

    public void Init(March called)
    {
        // A march in another stage is logged and refused, which leaves the earlier march and the
        // visible part as they were.
        if (called.Stage is not (MarchStage.Marching or MarchStage.Interacting))
        {
            LogUtils.LogError("Error : Deployment in invalid state!");
            return;
        }

        march = called;
        bool isMarching = called.Stage == MarchStage.Marching;
        // Exactly one of the three parts is active: a marching march with free recall shows only
        // freePart, an interacting one only atLocationPart, whatever FreeRecall says.
        inProgressPart.Object.SetActive(isMarching && !called.FreeRecall);
        freePart.Object.SetActive(isMarching && called.FreeRecall);
        atLocationPart.Object.SetActive(!isMarching);
        troopsText.Object.SetActive(called.Intent != MarchIntent.Delivery);
        tradeText.Object.SetActive(called.Intent == MarchIntent.Delivery);
        ShowItem();
    }

    /// <summary>
    /// A window that goes away before the answer would otherwise come back with its close button
    /// still locked.
    /// </summary>
    protected override void HandleDisabled() => closeButton.Interactable = true;

    /// <summary>At work it needs no item any more; in a fight and on its way home it hears no call.</summary>
    private void FollowMarch()
    {
        // A null march counts as one that can't be recalled. While a request is pending the window
        // stays, because the callbacks in Ask decide what happens next.
        if (march?.CanRecall() == true)
            Init(march);
        else if (!request.IsPending)
            CloseAlone();
    }

    private void ShowItem()
    {
        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(ItemSubtype) ?? 0;
        // Recall and purchase exclude each other: with 3 owned the count and the recall button
        // show, with 0 only the purchase button.
        haveValueText.Object.SetActive(owned > 0);
        haveValueText.Text = GetText("recalls_available") + owned;
        recallButton.Object.SetActive(owned > 0);
        buyRecallButton.Object.SetActive(owned < 1);
        var item = (Item?)MoldManager.Get()?.FindMold<ItemMold>(ItemSubtype);
        buyRecallButton.Show(item?.GetCosts(0) ?? [], OnBuyRecallButtonPress);
    }

    private void OnRecallButtonPress() => Recall(recallButton, recallSpinner);

    private void OnRecallFreeButtonPress() => Recall(freeRecallButton, freeRecallSpinner);

    private void OnRecallLocationButtonPress() => Recall(locationRecallButton, locationRecallSpinner);

    private void Recall(Button button, SceneObject spinner) =>
        Ask(new RecallMarchTask(march, ActionLocation.March), button, spinner, () => ActivityManager.CloseWindows(false));

    private void OnBuyRecallButtonPress() =>
        Ask(new BuyItemTask(ItemSubtype, 0, ActionLocation.March, ActionType.Buy), buyRecallButton.Button, buySpinner, FollowMarch);

    /// <summary>The window stays until the server has answered.</summary>
    private void Ask(BaseTask task, Button button, SceneObject spinner, Action onSuccess)
    {
        bool isAsked = request.Ask(
            task, button, spinner,
            () =>
            {
                closeButton.Interactable = true;
                onSuccess();
            },
            error =>
            {
                closeButton.Interactable = true;
                // The march may have arrived while the answer was on its way.
                FollowMarch();
            },
            Errors.All);
        // Locked only if the request was really made, since its callbacks are what unlocks the
        // button.
        if (isAsked)
            closeButton.Interactable = false;
    }

    private void CloseButton() => ActivityManager.Close(true);
}
