namespace Solvane.ClientCore.Events;

/// <summary>Tells everyone who listens what happened to the signed-in player.</summary>
public interface IPlayerEvents
{
    void InvokeCounterEvent(CounterEventArgs args);

    void InvokeInsufficientCostEvent(Cost cost);

    void InvokeOverwriteEvent(OverwriteEventArgs args);

    void InvokePurchaseXPEvent(PurchaseXPEventArgs args);

    void InvokeSaleEvent(SaleEventArgs args);
}
