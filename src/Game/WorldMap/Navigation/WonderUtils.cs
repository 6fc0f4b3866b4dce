namespace Solvane.Game.WorldMap;

/// <summary>Tells of a realm's capital landmark.</summary>
public static class WonderUtils
{
    /// <summary>The window for what the landmark is doing.</summary>
    public static string GetWindow(CapitalCityStatusType state) => state switch
    {
        CapitalCityStatusType.Secured => "WonderSecuredPanel",
        CapitalCityStatusType.Controlled => "WonderControlledPanel",
        _ => "WonderContestedPanel",
    };

    /// <summary>Opens the window about it; false when it is not known yet, or there is no such window.</summary>
    public static bool ShowMothershipPanel(long realmId)
    {
        if (SharedWonderUtils.GetCapitalTile() is not { } tile)
            return false;
        var target = new WorldTarget(realmId, new RealmVector(tile.x, tile.y), March: null);
        if (target.Grid == null)
        {
            FrameworkLogger.Error("Request grid data before showing mothership panel");
            return false;
        }

        // The record takes over what its grid shows of it.
        if (SecurableController.Get(realmId)?.GetCapitalLandmark() is not { } mothership)
        {
            FrameworkLogger.Error("Request securables before showing mothership panel");
            return false;
        }

        return WorldActions.OpenWindow(GetWindow(AllianceUtils.GetMothershipState(mothership)), target);
    }

    /// <summary>Names the alliance that leads the fight for a landmark. There must be one.</summary>
    public static void UpdateLeadingAllianceInfo(Location mothership, Label nameText, Label tagText)
    {
        AllianceControl leading = mothership.allianceControl[0];
        nameText.Text = Label.Escape(leading.networkAllianceName ?? "");
        tagText.Text = $"({Label.Escape(leading.networkAllianceTag ?? "")})";
        tagText.Colour = AllianceUtils.AllianceColor(Player.GetCurrentPlayer(), leading.networkAllianceTag);
    }
}
