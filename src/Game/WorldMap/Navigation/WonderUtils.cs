namespace Solvane.Game.WorldMap;

/// <summary>Tells of a realm's capital landmark.</summary>
public static class WonderUtils
{
    /// <summary>Opens the window for what the landmark is going through; false when it is not known yet.</summary>
    public static bool ShowMothershipPanel(long realmId)
    {
        if (SharedWonderUtils.GetCapitalTile() is not { } tile)
            return false;
        var target = new WorldTarget(realmId, new RealmVector(tile.x, tile.y), March: null);
        if (target.Grid is not { } grid)
        {
            LogUtils.LogError("Request grid data before showing mothership panel");
            return false;
        }

        // The record takes over what its grid shows of it.
        if (SecurableController.Get(realmId)?.GetCapitalLandmark() is not { } mothership)
        {
            LogUtils.LogError("Request securables before showing mothership panel");
            return false;
        }

        return AllianceUtils.GetMothershipState(mothership) switch
        {
            CapitalCityStatusType.Secured => UIController.Show<WonderSecuredPanel>(window => window.Init(realmId, mothership)),
            CapitalCityStatusType.Controlled => UIController.Show<WonderControlledPanel>(window => window.Init(mothership, grid)),
            _ => UIController.Show<WonderContestedPanel>(window => window.Init(mothership, grid)),
        };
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
