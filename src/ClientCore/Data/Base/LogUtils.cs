/*
 * Takes warning messages from within this assembly and returns nothing to callers.
 */
namespace Solvane.ClientCore.Data;

internal static class LogUtils
{
    public static void LogWarning(string message)
    {
    }
}
