namespace Solvane.GameModel.Tasks;

/// <summary>
/// Spends items whose effect is on the player as a whole. The item's name tells the effect; what is drawn by chance comes with the answer.
/// </summary>
/// <param name="item">What is spent.</param>
/// <param name="itemAction">The kind of use.</param>
/// <param name="location">Where the player did it.</param>
/// <param name="itemQuantity">How many are spent.</param>
/// <param name="isStaggering">Whether more answers follow before the rewards are complete.</param>
public abstract class UsePlayerItemTask(Item item, ActionType itemAction, ActionLocation location, int itemQuantity, bool isStaggering)
    : UseItemTask(item, itemAction, location, Player.GetCurrentPlayer())
{
    private const string NewMissions = "new_missions_category";

    protected readonly int itemQuantity = itemQuantity;

    /// <summary>What was drawn by chance; known as soon as the server has answered.</summary>
    public IReadOnlyList<Reward> Rewards { get; private set; } = [];

    public static UseItemValidateResult Validate(string itemSubtype, int quantity) =>
        SharedItemUtils.StandardItemTaskValidate(itemSubtype, quantity);

    public override bool Validate() => Validate(itemSubtype, itemQuantity) == UseItemValidateResult.Valid;

    /// <summary>Starts a buff that lasts as long as the items say.</summary>
    protected bool AddBuff(
        Player player,
        string buffSubtype,
        BuffSourceType sourceType,
        long value,
        double modifier,
        string? valueText,
        bool permanent = false) =>
        SharedItemUtils.AddBuff(player, itemQuantity, buffSubtype, sourceType, value, modifier, valueText, permanent);

    /// <summary>Starts several buffs; one that fails keeps no other from starting.</summary>
    protected bool AddBuffs(
        Player player, IEnumerable<string> buffSubtypes, BuffSourceType sourceType, long value, double modifier, string? valueText)
    {
        foreach (string buffSubtype in buffSubtypes)
        {
            if (!AddBuff(player, buffSubtype, sourceType, value, modifier, valueText))
                LogUtils.LogError("Unable to apply item buff: " + buffSubtype);
        }

        return true;
    }

    /// <summary>Does what only this game's items do; false for any other.</summary>
    protected abstract bool PerformCustomItemUseActions(Player player, string trimmedSubtype, string choppedName, string? valueText);

    protected override int GetUseQuantity() => itemQuantity;

    // The items go last, since an item without effect must not be lost.
    protected override bool UseItem(Player player)
    {
        if (MoldManager.Get()?.FindMold<ItemMold>(itemSubtype) is not { } template)
        {
            LogUtils.LogError("Missing item: " + itemSubtype);
            return false;
        }

        if (template.contains is { Length: > 0 })
            Unpack(player, template.contains);
        else if (template.contains_random is not { Length: > 0 } && !PerformItemUseActions(player))
            return false;
        TakeItems(player);
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Item)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Optional(WireWords.Quantity, itemQuantity, itemQuantity > 1)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer()?.Controller is not { } controller)
            return;
        List<Reward> rewards = RandomRewards.Read(request.Answer.Get(WireWords.Rewards));
        Rewards = rewards;
        foreach (Reward reward in rewards)
            controller.GrantReward(reward, RewardSource.Item);
        if (SharedItemUtils.ChopValue(SharedItemUtils.TrimItemSubtype(itemSubtype)) == NewMissions)
            controller.GetMissionController().RequestMissions();
        if (rewards.Count == 0)
        {
            base.OnRequestReceived(request);
            return;
        }

        Raise(ItemEventType.UseWithReward, rewards);
        if (!isStaggering)
            Raise(ItemEventType.UseWithRewardComplete, rewards);
    }

    private void Unpack(Player player, ItemMold[] contents)
    {
        foreach (ItemMold content in contents)
        {
            int quantity = content.quantity * itemQuantity;
            if (content.auto_use)
            {
                LogUtils.Log("auto using " + content.subtype);
                SharedItemUtils.PerformItemUseActions(player, content.subtype, quantity);
            }
            else
            {
                player.Inventory.AddItem(content.subtype, quantity, content.level, ignoreMax: true);
            }
        }
    }

    private bool PerformItemUseActions(Player player)
    {
        string trimmed = SharedItemUtils.TrimItemSubtype(itemSubtype, out string? value);
        string name = SharedItemUtils.ChopValue(trimmed);
        if (name == SharedItemDefines.PlayerRenameItem)
        {
            LogUtils.LogError("Use PlayerRenameTask instead.");
            return false;
        }

        return name == NewMissions
            || PerformCustomItemUseActions(player, trimmed, name, value)
            || SharedItemUtils.PerformItemUseActions(player, itemSubtype, itemQuantity);
    }

    private void Raise(ItemEventType type, List<Reward> rewards) => SharedPlayerUtils.Raise(hub => hub.InvokeItemEvent(
        new UseRewardItemEventArgs(type, item!, rewards, itemAction, location, usingObject, GetUseQuantity())));
}
