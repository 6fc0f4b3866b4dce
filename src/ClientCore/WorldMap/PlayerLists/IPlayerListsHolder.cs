namespace Solvane.ClientCore.WorldMap;

/// <summary>A running client, which keeps lists of its players on the device.</summary>
public interface IPlayerListsHolder
{
    BookmarkManager? GetBookmarkManager();

    LoadoutManager? GetLoadoutManager();
}
