namespace Solvane.GameModel.Tasks;

/// <summary>Spends speed-ups on something that takes its time.</summary>
/// <param name="itemSubtype">The speed-up.</param>
/// <param name="boostable">What goes faster.</param>
/// <param name="location">Where the player did it.</param>
/// <param name="itemQuantity">How many are spent.</param>
public sealed class UseBoostItemTask(string itemSubtype, IBoost boostable, ActionLocation location, int itemQuantity = 1)
    : UseItemTask(itemSubtype, ActionType.SpeedUp, location, boostable)
{
    public UseBoostItemTask(Item item, IBoost boostable, ActionLocation location, int quantity)
        : this(item.subtype, boostable, location, quantity)
    {
    }

    /// <summary>
    /// The work may have ended while the player's wish was on its way. The items are spent all the same, as they are on the other side.
    /// </summary>
    public bool MayBeLate { get; init; }

    public static UseItemValidateResult Validate(string itemSubtype, IBoost boostable, int quantity)
    {
        if (SharedItemUtils.StandardItemTaskValidate(itemSubtype, quantity) is var result and not UseItemValidateResult.Valid)
            return result;
        if (IsOver(boostable) || !boostable.GetTimer()!.IsBoostingAllowed())
            return Refuse("NO TIMER", UseItemValidateResult.TimerMissing);
        return ValidateFit(itemSubtype, boostable);
    }

    /// <summary>The server has refused the work, so what still waits to be sent for it is not spent.</summary>
    internal static void Withdraw(IBoost work) => Orders.Refuse(command => command.Subject == work, Error.Sync);

    /// <summary>The same for troops. With others in the queue there is still something to speed up.</summary>
    internal static void Withdraw(ProductionQueue? queue, List<Unit> refused)
    {
        if (queue?.units.TrueForAll(refused.Contains) == true)
            Withdraw(queue);
    }

    public override bool Validate() => (MayBeLate && IsOver(boostable)
        ? SharedItemUtils.StandardItemTaskValidate(itemSubtype, itemQuantity) is var result and not UseItemValidateResult.Valid
            ? result
            : ValidateFit(itemSubtype, boostable)
        : Validate(itemSubtype, boostable, itemQuantity)) == UseItemValidateResult.Valid;

    protected override int GetUseQuantity() => itemQuantity;

    private static bool IsOver(IBoost work) => work.GetTimer()?.IsCompleted() != false;

    private static UseItemValidateResult ValidateFit(string itemSubtype, IBoost boostable)
    {
        if (SharedItemUtils.GetSecondsFromSubtype(itemSubtype) < 1)
            return Refuse("NO TIME", UseItemValidateResult.NoTimeRemaining);
        // The names of shields and buffs end with a time as well, and what heals faster does not train faster.
        bool isMeant = MoldManager.Get()?.FindMold<ItemMold>(itemSubtype)?.category?.subtype switch
        {
            "category_speedup" => true,
            "category_hospital_speedup" => boostable is ProductionQueue queue && queue.IsHospital(),
            _ => false,
        };
        if (!isMeant)
            return Refuse($"{itemSubtype} is not for {boostable.Subtype}", UseItemValidateResult.InvalidBoostItemType);
        if (boostable is Mission mission
            && (MissionRefreshTask.IsListUnknown || Player.GetCurrentPlayer()?.missions.Contains(mission) != true))
            return UseItemValidateResult.MissionNotOnPlayer;
        BoostType kind = SharedItemUtils.GetBoostType(itemSubtype);
        return kind == BoostType.Any || kind == boostable.GetBoostType()
            ? UseItemValidateResult.Valid
            : Refuse($"Invalid boost item: {kind} used on: {boostable.GetBoostType()}", UseItemValidateResult.InvalidBoostItemType);
    }

    protected override bool UseItem(Player player)
    {
        TakeItems(player);
        long seconds = SharedItemUtils.GetSecondsFromSubtype(itemSubtype);
        if (boostable.GetTimer() != null)
            boostable.Boost(seconds * itemQuantity);
        if (boostable.GetBoostType() is not (BoostType.ProductionQueue or BoostType.Mission))
            player.AddChallengePoints(ChallengePoint.UseBoost, itemQuantity * (seconds / CommonTimeUtils.SecondsPerMinute));
        SharedPlayerUtils.Raise(hub => hub.InvokeBoostEvent(
            new BoostEventArgs(BoostEventType.Boost, boostable.GetBoostType(), boostable.Subtype, itemSubtype)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => (boostable switch
    {
        Structure structure => TaskCommand.Structure(WireWords.Item)
            .Add(WireWords.ItemSubtype, itemSubtype).Uid(WireWords.StructureUid, structure.uniqueId),
        Research research => TaskCommand.Research(WireWords.Item)
            .Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.ResearchSubtype, research.subtype),
        Mission mission => TaskCommand.Mission(WireWords.Item)
            .Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.MissionId, Player.GetCurrentPlayer()!.missions.IndexOf(mission)),
        _ => TaskCommand.City(WireWords.Item)
            .Add(WireWords.ProductionQueueSubtype, boostable.Subtype)
            .Add(WireWords.CityUid, Player.GetCurrentHome()?.GetUniqueId() ?? 0)
            .Add(WireWords.ItemSubtype, itemSubtype),
    }).Add(WireWords.Quantity, itemQuantity).Build(boostable);

    protected override void OnRequestReceived(NetCommandRequest request) => RaiseItemEvent(ItemEventType.UseBoost);

    private static UseItemValidateResult Refuse(string reason, UseItemValidateResult result)
    {
        LogUtils.LogError(reason);
        return result;
    }
}
