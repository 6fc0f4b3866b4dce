/*
 * Upgrades a carrier through the carrier service, changing its class first if the target has
 * another. Validate lets the service judge the target, StartUpgradeTask changes the carrier and
 * counts the upgrade, and CreateNetCommand reports it. The price is kept in between for the
 * command.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Raises a carrier by one level, possibly as one of another class.</summary>
/// <param name="carrier">The player's carrier.</param>
/// <param name="targetCarrier">Class and level that it is to reach.</param>
/// <param name="instantUpgrade">Whether premium currency pays.</param>
public sealed class CarrierUpgradeTask(Carrier? carrier, Carrier? targetCarrier, bool instantUpgrade) : UpgradeTask(instantUpgrade)
{
    private long premiumCost;

    /// <summary>
    /// A missing service gives null, which is not Success; StartUpgradeTask therefore uses the
    /// service unchecked.
    /// </summary>
    public override bool Validate() =>
        carrier != null
        && targetCarrier != null
        && SharedPlayerUtils.GetServiceNoErrors<ICarrierService>()?.ValidateCarrierUpgrade(targetCarrier, instantUpgrade, playSounds: true)
            == CarrierValidationResult.Success;

    protected override string GetInterface() => CommandInterface.Carrier;

    protected override bool StartUpgradeTask()
    {
        // The class changes first, so that price and upgrade are worked out for the new one.
        CarrierChangeTask.ChangeClass(carrier!, targetCarrier!);
        // The price is taken before UpgradeCarrier works on the carrier it is calculated from.
        premiumCost = SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(carrier!);
        SharedPlayerUtils.GetServiceNoErrors<ICarrierService>()!.UpgradeCarrier(carrier!, instantUpgrade, ActionLocation.CarrierPanel);
        Player.GetCurrentPlayer()?.AdjustCounter("carriers_upgraded", 1);
        Player.GetCurrentPlayer()?.AddTrialProgress(TrialSource.CarrierUpgrade, 1);
        return true;
    }

    /// <summary>
    /// The price goes along only for an instant upgrade, and only if SendsAgreedPrice holds.
    /// </summary>
    protected override NetCommand CreateNetCommand() => TaskCommand.Of(GetCommandString())
        .Add(WireWords.CarrierId, carrier!.Id)
        .Add(WireWords.CarrierSubtype, targetCarrier!.subtype)
        .Optional(WireWords.PremiumCost, premiumCost, instantUpgrade && SendsAgreedPrice)
        .Build();
}
