/*
 * Tells objects apart by a 64-bit number, where subtypes may coincide.
 */
namespace Solvane.GameModel.Data;

public interface IUniqueId
{
    long GetUniqueId();
}
