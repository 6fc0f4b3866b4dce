namespace Solvane.ClientCore.Tasks;

/// <summary>Changes of quantities by subtype.</summary>
public abstract class QuantityTransaction : Transaction
{
    /// <summary>Notes a change that is being made.</summary>
    public void AddTransaction(string subtype, long initialQuantity, long change) => throw new NotImplementedException();

    public long Quantity(string subtype) => throw new NotImplementedException();

    public void Subtract(string subtype, long quantity) => throw new NotImplementedException();
}
