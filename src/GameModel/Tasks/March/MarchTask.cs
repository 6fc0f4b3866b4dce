namespace Solvane.GameModel.Tasks;

/// <summary>Sends a march that the player has put together. It leaves when the server agrees; until then its troops stay at home.</summary>
/// <param name="stagingMarch">The march with its target.</param>
/// <param name="location">Where the player sent it from.</param>
public class MarchTask(StagingMarch? stagingMarch, ActionLocation location) : BaseTask
{
    /// <summary>
    /// So many seconds before its order has arrived a march may have left, or become faster. With more of them it could reach a city
    /// in the very second in which its player is warned.
    /// </summary>
    public const int EarliestStart = 5;

    // The player may go on choosing while the command is on its way.
    private readonly List<UnitSelection> cachedUnits = [];
    private Hero? hero;
    private string? item;

    /// <summary>The march has left; called inside the reply.</summary>
    public event Action<March>? OnMarchCreated;

    protected override bool CountsAtOnce => false;

    protected override int MostLookBack => EarliestStart;

    public March? GetMarch() => stagingMarch?.March;

    public City? GetOrigin() => stagingMarch?.GetOrigin();

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() == null || stagingMarch?.March is not { } march)
            return false;
        if (march.Stage == MarchStage.Staging)
            return SharedMarchValidationUtils.ValidateStagingMarch(stagingMarch) == MarchValidationResult.Success;
        LogUtils.LogError("March is not staging");
        return false;
    }

    /// <summary>The last word about a march that has left.</summary>
    protected virtual void PostReceived(March march)
    {
    }

    protected override bool OnExecute()
    {
        March march = stagingMarch!.March!;
        cachedUnits.AddRange(march.units.Select(unit => new UnitSelection(unit.subtype, unit.Quantity)));
        (hero, item) = (march.Hero, stagingMarch.GetBoostItemSubtype());
        if (SharedMarchUtils.GetMarchCostCurrency() is { Length: > 0 } currency
            && SharedMarchUtils.GetMarchCostQuantity(stagingMarch.Intent) is > 0 and var cost)
            Player.GetCurrentPlayer()!.CurrencySet.Subtract(currency, cost, RewardSource.Unknown);
        return true;
    }

    protected override NetCommand CreateNetCommand()
    {
        // Also asked for before the march is ordered, to tell it from another one.
        March march = stagingMarch!.March!;
        UniqueIdObject? heroId = march.Hero?.UniqueIdObject;
        string? booster = stagingMarch.GetBoostItemSubtype();
        return TaskCommand.City("march")
            .Uid(WireWords.CityUid, stagingMarch.GetOrigin()!.UniqueIdObject)
            .Add(WireWords.X, stagingMarch.Destination.x)
            .Add(WireWords.Y, stagingMarch.Destination.y)
            .Add("intent", (int)stagingMarch.Intent)
            .Carriers(march.carriers)
            .Currencies(march.currencies.Select(currency => (currency.subtype, currency.Quantity)))
            .Units(march.units.Select(unit => (unit.subtype, unit.Quantity)))
            .Optional("hero_uid", heroId?.GetUniqueId() ?? 0, heroId?.HasUniqueId() == true)
            .Optional(WireWords.ItemSubtype, booster, !string.IsNullOrEmpty(booster))
            .Optional("chain", stagingMarch.GetChainAttacks(), stagingMarch.GetChainAttacks() > 0)
            .Build();
    }

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player || stagingMarch?.March is not { } march)
            return;
        // Others may have set out for the same ground in the same moment, so the server has found another tile beside it.
        if (request.Answer.Get(WireWords.X) is { } x && request.Answer.Get(WireWords.Y) is { } y
            && new RealmVector(x.GetInt(), y.GetInt()) is var tile && tile != stagingMarch.Destination)
        {
            stagingMarch.SetDestination(tile);
            stagingMarch.SetTarget(StagingMarch.GetTargetLocation(stagingMarch.RealmUid, tile));
        }

        // The city may have moved while the player chose.
        stagingMarch.SetOrigin(stagingMarch.GetOrigin());
        // First, because a march that has left does not know its city any more.
        TakeUnits(march);
        march.Hero = hero;
        player.AddMarch(march);
        if (request.Answer.Get(WireWords.EndsShield).GetBoolean(warn: false))
            player.Controller?.CancelShield(player.GetHome());
        if (request.Answer.GetLong(WireWords.MarchId) is >= 0 and var id && id != march.Id)
        {
            LogUtils.LogWarning("March id does not match, fixing...");
            march.Id = id;
        }
        DescribeTarget(march);
        if (item is { Length: > 0 })
        {
            UseMarchItemTask.UseMarchItem(player, march, item, ActionType.BuffMarch, location, march);
            march.SetAppliedItem(null);
        }
        SharedPlayerUtils.Raise(hub => hub.InvokeMarchEvent(new MarchDeployConfirmedEventArgs(player, march, silent: false, stagingMarch)));
        OnMarchCreated?.Invoke(march);
        PostReceived(march);
    }

    private void TakeUnits(March march)
    {
        if (march.GetStagingCity<ICity>() is not City city)
        {
            LogUtils.LogError("Staging City is not set!");
            return;
        }
        march.units.Clear();
        foreach (UnitSelection unit in cachedUnits)
        {
            city.RemoveUnits(unit.unitSubtype, unit.quantity);
            march.AdjustUnit(unit.unitSubtype, unit.quantity);
        }
    }

    private void DescribeTarget(March march)
    {
        if (stagingMarch!.Target is Location target)
            (march.location, march.DestinationSubtype) = (target, target.subtype);
        else if (stagingMarch.Target is City city && (stagingMarch.TargetPlayer ?? city.Owner) is { } owner)
            (march.DestinationName, march.DestinationPlayerIcon) = (owner.Name, owner.PlayerIcon);
    }
}
