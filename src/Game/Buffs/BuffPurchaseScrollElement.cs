/*
 * Shows one boost item and offers either to use it or to buy it, depending on how many the player
 * owns. Init sets the item and draws the row; after that UpdateState redraws it when items change,
 * after a purchase and around a use. Buying runs a task directly, while using goes through a
 * question first and then through the request button.
 */
namespace Solvane.Game.Buffs;

/// <summary>An item that boosts the player: used if there is one, else bought.</summary>
[LanguageKeys]
public sealed class BuffPurchaseScrollElement : Component
{
    private const string HaveKey = "buff_item_have_label";

    [Wired] private Label buffName = null!;
    [Wired] private Label buffDescription = null!;
    [Wired] private Label haveItemText = null!;
    [Wired] private Image itemImage = null!;
    [Wired] private PriceButton getButton = null!;
    [Wired] private Button useButton = null!;
    [Wired] private SceneObject useSpinner = null!;

    private readonly RequestButton request;
    private Item item = null!;

    public BuffPurchaseScrollElement()
    {
        request = new RequestButton(this);
        this.WhenItemsChange(UpdateState);
    }

    /// <summary>
    /// Has to run before anything calls UpdateState, which reads the item without a null check.
    /// </summary>
    public void Init(Item shown)
    {
        item = shown;
        buffName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        buffDescription.Text = BuffItems.Describe(shown);
        SpriteResourceUtils.SetItemSprite(EnumUtils.GetItemTypeFromSubtype(shown.subtype), itemImage);
        UpdateState();
    }

    private void UpdateState()
    {
        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(item.subtype) ?? 0;
        haveItemText.Text = LanguageContext.GetText(HaveKey) + SharedCostUtils.LargeValueFormat(owned);
        haveItemText.Object.SetActive(owned > 0);
        useButton.Object.SetActive(owned > 0);
        IReadOnlyList<Cost> costs = item.GetCosts(0) ?? [];
        // The two buttons exclude each other: with 2 owned only the use button shows, with none
        // owned only the price, and with none owned and no costs neither.
        getButton.Object.SetActive(owned == 0 && costs.Count > 0);
        getButton.Show(costs, OnBuyButton);
    }

    private void OnBuyButton()
    {
        if (this.Try(new BuyItemTask(item.subtype, 0, ActionLocation.ItemStore, ActionType.Buy)))
            UpdateState();
        else
            SoundManager.instance?.PlayErrorSFX();
    }

    private void OnUseButton() => UseQuestion.Ask(this, item, ActionLocation.ItemStore, Use);

    /// <summary>Uses the item; a double click uses one of them.</summary>
    private void Use()
    {
        // No task means that the item can't be used from here, so nothing is sent.
        if (ItemUtils.IdentifyItemTaskType(item, ActionLocation.ItemStore, 1) is not { } task)
            LogUtils.LogWarning($"Unable to use {item.subtype} from buffs panel");
        else
            request.Ask(task, useButton, useSpinner, UpdateState);
        UpdateState();
    }
}
