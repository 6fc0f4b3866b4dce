/*
 * Gives carriers and heroes one common way to report power.
 */
namespace Solvane.ClientCore.Data;

public interface IPowerContributor
{
    long GetCurrentPower();
}
