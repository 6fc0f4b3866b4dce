/*
 * Topics for reports; KelmLogger.GetCategory names them, with Tutorial sent as "default".
 */
namespace Solvane.ClientFramework.Log;

public enum KelmCategory
{
    Default = 0,
    Purchasing = 1,
    Networking = 2,
    Social = 3,
    System = 4,
    Tutorial = 5,
    Diagnostics = 6,
}
