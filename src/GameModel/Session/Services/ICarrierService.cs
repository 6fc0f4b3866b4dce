namespace Solvane.GameModel.Session;

/// <summary>The game's way of upgrading carriers.</summary>
public interface ICarrierService
{
    void UpgradeCarrier(Carrier carrier, bool usePremium, ActionLocation location);

    CarrierValidationResult ValidateCarrierUpgrade(Carrier carrier, bool instant, bool playSounds);
}
