/*
 * Carries amounts as long, though an implementer may store an int.
 */
namespace Solvane.GameModel.Data;

public interface IQuantifiable
{
    long GetQuantity();

    void SetQuantity(long value);
}
