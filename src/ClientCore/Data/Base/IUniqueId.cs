/*
 * Exposes a 64-bit id without tying callers to a class.
 */
namespace Solvane.ClientCore.Data;

public interface IUniqueId
{
    long GetUniqueId();
}
