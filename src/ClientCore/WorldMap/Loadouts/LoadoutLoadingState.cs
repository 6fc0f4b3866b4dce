/*
 * Names the loading stages that LoadoutFile casts to and from its integer State.
 */
namespace Solvane.ClientCore.WorldMap;

public enum LoadoutLoadingState
{
    NotLoaded = 0,
    Loading = 1,
    Loaded = 2,
}
