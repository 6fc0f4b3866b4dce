namespace Solvane.LocalServer.Commands;

/// <summary>Raises a dropship, possibly as one of another class.</summary>
public class CarrierUpgrade : PlayerCommand
{
    public override string Path => CommandInterface.Carrier + WireWords.Upgrade;

    protected virtual bool IsInstant => false;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Carrier carrier = Known(player.GetCarrier(call.Parameters.Long(WireWords.CarrierId)), "dropship");
        Carrier target = ReadTarget(call, carrier);
        // Only a new one has a class to choose. Later that takes an item.
        if (carrier.Level > 0 && target.subtype != carrier.subtype)
            return OutOfStep("The dropship has another class.");
        CheckPrice(call, WireWords.PremiumCost, SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(target));
        return Do(new CarrierUpgradeTask(carrier, target, IsInstant));
    }

    /// <summary>A dropship of the class that the client names, at the level of the player's own.</summary>
    internal static Carrier ReadTarget(CommandCall call, Carrier carrier)
    {
        var target = (Carrier?)MoldManager.Get()?.FindMold<CarrierMold>(call.Parameters.Text(WireWords.CarrierSubtype));
        (Known(target, "class of dropships").Level, target!.Rank, target.Id) = (carrier.Level, carrier.Rank, carrier.Id);
        return target;
    }
}

/// <summary>Pays premium currency for a dropship's next level.</summary>
public sealed class CarrierInstantUpgrade : CarrierUpgrade
{
    public override string Path => CommandInterface.Carrier + WireWords.InstantUpgrade;

    protected override bool IsInstant => true;
}

/// <summary>Makes a dropship one of another class, for an item.</summary>
public sealed class CarrierItem : PlayerCommand
{
    public override string Path => CommandInterface.Carrier + WireWords.Item;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Carrier carrier = Known(player.GetCarrier(call.Parameters.Long(WireWords.CarrierId)), "dropship");
        Carrier target = CarrierUpgrade.ReadTarget(call, carrier);
        // New dropships have no class, and those that have one do not become new again.
        return carrier.Level >= 1 && target.GetCurrentLevel() != null
            ? Do(new CarrierChangeTask(carrier, target))
            : OutOfStep("The dropship has no class to change, or there is no other such.");
    }
}
