namespace Solvane.Game.Items;

/// <summary>An item of any kind. What its use button does is the same wherever it is offered.</summary>
[LanguageKeys]
public abstract class UsableItemRow : ShopItemRow
{
    private const string UseError = "shop_item_use_error";

    [Wired] private ItemRequestButton requestButton = null!;
    [Wired] private BoxCount boxCount = null!;
    [Wired] private Button chancesButton = null!;

    protected UsableItemRow()
    {
        // What the item would be used on may have come or gone.
        this.Follow(hub => hub.HeroEvent, UpdateState);
        this.Follow(() => CorePlayerEvents.Get()?.MarchEvent, UpdateState, args => args.march.IsOwnedByCurrentPlayer());
        this.Follow(hub => hub.MissionEvent, UpdateState);
        this.Follow(hub => hub.UnitProductionEvent, UpdateState);
        this.WhenRequirementsChange(UpdateState);
        this.WhenMembershipChanges(UpdateState);
    }

    /// <summary>The window shows what the item changes.</summary>
    protected bool IsEffectShown { get; set; }

    protected abstract ActionLocation Location { get; }

    protected bool IsLootBox => Item.containsRandom is { Length: > 0 };

    private bool IsComponent => ItemUtils.IsComponent(Item);

    /// <summary>There are several chests: the field beside the button tells how many, and takes how many to open.</summary>
    protected bool OpensSeveral(int owned) => IsLootBox && owned > 1;

    protected override void ShowOwned(int owned)
    {
        base.ShowOwned(owned);
        UseButton.Object.SetActive(owned > 0 && !IsComponent);
        requestButton.Object.SetActive(IsComponent);
        if (IsComponent)
            requestButton.Init(Item.subtype);
        chancesButton.Object.SetActive(IsLootBox);
        boxCount.Object.SetActive(OpensSeveral(owned));
        boxCount.SetMaximum(owned);
        ButtonUtils.ChangeButtonType(ItemUtils.HasItemUseTask(Item) || ItemPlaces.CanLead(Item)
            ? ButtonType.PrimaryActiveSmall
            : ButtonType.DisabledActiveSmall, UseButton);
    }

    protected override void OnUseButton() => UseQuestion.Ask(this, Item, Location, DoUse);

    /// <summary>Tells more about the item, and what is in it.</summary>
    private void OnInfoClick()
    {
        if (IsLootBox)
            OnChancesClick();
        else
            ItemDetailsPanel.Open(window => window.HandleContents(Item));
    }

    private void OnChancesClick() => LootBoxPercentageInformationPanel.Open(Item.subtype);

    private void DoUse()
    {
        if (Request.IsPending)
            return;
        if (IsLootBox)
        {
            if (!LootBoxRewardPanel.Open(Item, boxCount.Take(), Location))
                Notices.Error(UseError);
        }
        else if (Prepare(Item, 1) is not { } task)
        {
            ItemPlaces.Lead(Item, this);
        }
        else if (!ItemUtils.CanUseMultipleItems(Item) || Owned < 2 || !AskHowMany(Item))
        {
            Use(task);
        }
    }

    private bool AskHowMany(Item item) => UIController.Show<MultipleUseItemPanel>(
        window => window.SetItem(item, quantity => Prepare(item, quantity), null), PanelType.Popup, animate: false);

    private BaseTask? Prepare(Item item, int quantity)
    {
        bool isShown = IsEffectShown;
        BaseTask? task = ItemUtils.IdentifyItemTaskType(item, Location, quantity);
        task?.WhenAgreed(() => ItemUtils.TellUsed(item, quantity, isShown));
        return task;
    }
}
