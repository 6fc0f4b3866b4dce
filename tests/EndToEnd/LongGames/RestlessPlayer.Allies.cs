/*
 * Lets the player use the landmarks of an alliance and start a rally before its time. Landmarks
 * are asked for anew before each use, and a room that is too small for a rally is raised directly
 * on the server, after which the client has to enter again to see it.
 */
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <content>What allies decide about the player, and what the places that they hold are good for.</content>
internal sealed partial class RestlessPlayer
{
    /// <summary>
    /// StartRally lifts a lower room to this level and leaves a higher one as it is.
    /// </summary>
    private const int LevelThatStartsRallies = 8;

    private (string, Func<string>)[] DeedsWithPlaces =>
    [
        ("launch a missile", LaunchMissile), ("launch a missile", LaunchMissile),
        ("grant a title", () => FindLandmarks()?.GetCapitalLandmark() is { } capital
            ? With(FindNeighbours(), one =>
                new AllianceGrantTitleTask(capital, one, Pick(Documents.GetMolds<TitleMold>()!)!.subtype)) : ""),
        ("take a title", () => FindLandmarks()?.GetCapitalLandmark() is { } capital
            ? With(FindNeighbours()
                .Where(one => one.Title != null), one => new AllianceRevokeTitleTask(capital, one, one.Title!.subtype)) : ""),
        ("start the rally", StartRally), ("start the rally", StartRally),
    ];

    /// <summary>The capital and the silos, of which members of an alliance can make something.</summary>
    private SecurableController? FindLandmarks()
    {
        if (!Player.HasAlliance() || SecurableController.Get() is not { } landmarks)
            return null;
        // The answer must be in before callers ask for the capital or a silo.
        landmarks.RequestSecurables();
        game.Settle();
        return landmarks;
    }

    private string LaunchMissile()
    {
        if (FindLandmarks()?.GetCurrentActiveSilo() is not { } silo)
            return "";
        (int x, int y) = Near(FindNeighbours().SelectMany(one => one.cities)) ?? (Home.X, Home.Y);
        // If no neighbour's city is found, the missile goes to the player's own home.
        return $"at ({x},{y}) {Do(new LaunchNukeTask(silo.GetLocation(), x, y))}";
    }

    /// <summary>Only grown rooms start a rally before its time.</summary>
    private string StartRally()
    {
        if (Room is not { RallyStartTime: > 0 } room)
            return "";
        if (room.Level < LevelThatStartsRallies)
        {
            // The server has its own objects for the city, so the room is found there by its id.
            long uid = room.uniqueId.GetUniqueId();
            game.Do((store, world) => RestlessOthers.Visit(world, store, Uid,
                (player, _) => player.GetHome()!.GetStructureByUid(uid)!.Level = LevelThatStartsRallies));
            // Loads the changed level into the client at the same time of the game.
            game.EnterAt(game.Now);
        }

        // Room is read again, because entering may have replaced the object from above. An empty
        // room cannot start, so troops are sent to join first.
        return Room!.GetUnitGroupCount() > 0 ? Do(new StartRallyTask(Room)) : March(MarchIntent.JoinRally);
    }
}
