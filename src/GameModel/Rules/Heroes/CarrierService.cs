namespace Solvane.GameModel.Rules;

/// <summary>In this game dropships rise like everything else that is paid for at once.</summary>
public sealed class CarrierService : ICarrierService
{
    public void UpgradeCarrier(Carrier carrier, bool usePremium, ActionLocation location) =>
        SharedUpgradeUtils.UpgradeCarrier(carrier, usePremium, location);

    public CarrierValidationResult ValidateCarrierUpgrade(Carrier carrier, bool instant, bool playSounds) =>
        SharedCarrierUtils.ValidateCarrierUpgrade(carrier, instant, playSounds);
}
