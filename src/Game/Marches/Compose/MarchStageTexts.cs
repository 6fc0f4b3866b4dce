namespace Solvane.Game.Marches;

/// <summary>What a march does at the moment, and what it goes for, in words.</summary>
internal static class MarchStageTexts
{
    private static readonly TextKeys<MarchIntent> work = new()
    {
        { MarchIntent.Gather, "gathering_resources_text" },
        { MarchIntent.Secure, "securing_text" },
        { MarchIntent.Contest, "contesting_text" },
        { MarchIntent.Rally, "attack_text" },
    };

    /// <summary>Empty where it does something that takes no time.</summary>
    public static string Of(March march) => march.Stage switch
    {
        MarchStage.Marching => LanguageContext.GetText("travelling_text"),
        MarchStage.Returning => LanguageContext.GetText("returning_deployment_text"),
        MarchStage.Interacting => work.Text(march.Intent) ?? "",
        _ => "",
    };

    /// <summary>The place or player that it goes for, as the march itself knows it; the map may not. Empty for open ground.</summary>
    public static string GetTarget(March march) =>
        !string.IsNullOrEmpty(march.DestinationSubtype)
            ? GetPlace(march.DestinationX, march.DestinationY, MoldManager.Get()?.FindMold<LocationMold>(march.DestinationSubtype)?.name)
        : GetPlayer(march) is { Length: > 0 } player ? player
        : GetGround(march.DestinationX, march.DestinationY);

    /// <summary>The same for a march that has not left yet.</summary>
    public static string GetTarget(StagingMarch march) => march.Target switch
    {
        City city => PlayerTexts.GetName(city.Owner?.Name),
        Location location => GetPlace(location),
        _ => GetGround(march.Destination.x, march.Destination.y),
    };

    /// <summary>The same for a rally that still gathers.</summary>
    /// <param name="room">The leader's situation room.</param>
    public static string GetTarget(Structure room) => room.RallyPlace is { } subtype
        ? GetPlace(room.RallyTargetX, room.RallyTargetY, MoldManager.Get()?.FindMold<LocationMold>(subtype)?.name)
        : PlayerTexts.GetName(room.RallyTargetName);

    /// <summary>
    /// The player whom it visits. Troops that come home from a rally bear their own player's name, so only the
    /// map tells whose city they leave.
    /// </summary>
    public static string GetPlayer(March march)
    {
        bool isNamedAfterOwner = march.DestinationName == march.owner?.Name
            && march.owner?.GetCity(march.DestinationX, march.DestinationY) == null;
        return PlayerTexts.GetName(
            isNamedAfterOwner ? SharedDestinationUtils.GetDestinationCity(march)?.player.Name : march.DestinationName);
    }

    /// <summary>What a place is called. Each silo has a name of its own.</summary>
    public static string GetPlace(Location location) => GetPlace(location.X, location.Y, location.Name);

    /// <summary>The silo or the capital for which the tile is fought for; empty for open ground.</summary>
    public static string GetGround(int x, int y) => GameScene.GetLandmarkOfGround(x, y) ?? "";

    private static string GetPlace(int x, int y, string? kind) =>
        GameScene.GetLandmarkOfGround(x, y) ?? LanguageContext.GetServerLanguageEntry(kind) ?? "";
}
