/*
 * Tracks a registry's reading of its file, from Unloaded, the default.
 */
namespace Solvane.GameModel.Data;

public enum MoldLoadingState
{
    Unloaded = 0,
    Parsing = 1,
    Completed = 2,
}
