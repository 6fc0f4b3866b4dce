/*
 * Lets code read and write an amount as a long, whatever the class.
 */
namespace Solvane.ClientCore.Data;

public interface IQuantifiable
{
    long GetQuantity();

    void SetQuantity(long value);
}
