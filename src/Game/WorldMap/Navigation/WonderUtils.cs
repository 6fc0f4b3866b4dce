namespace Solvane.Game.WorldMap;

/// <summary>Tells of a realm's capital landmark.</summary>
[LanguageKeys]
public static class WonderUtils
{
    private const string HoldersBonus = "capital_bonus";

    /// <summary>What all members of the alliance gain that holds it.</summary>
    public static string DescribeBonus() => LanguageContext.GetText(HoldersBonus, string.Join(", ",
        BuffUtils.GetEffects(SharedRealmDefines.CapitalLandmarkSubtype is { } capital ? Location.Create(capital) : null)));

    /// <summary>
    /// Declared in the constructor of what shows who holds the capital or the silos. The server tells only those of changes who look at the
    /// map. So over the city they are asked for again each minute, when somebody gets or loses a title, as those do who win the capital, and
    /// when the alliance has another name.
    /// </summary>
    /// <param name="component">What shows it.</param>
    /// <param name="showsMarches">Whether it also shows who fights for the capital.</param>
    public static void FollowLandmarks(this Component component, bool showsMarches = false)
    {
        component.EachMinute(LookAgain);
        component.Listen(hub => hub.TitleEvent, (_, _) => LookAgain());
        component.WhenNamesChange(LookAgain);

        void LookAgain()
        {
            if (HudStateManager.GetHudState() is HudState.WorldMap or HudState.NuclearWorldView
                || SecurableController.Get() is not { } securables)
                return;
            if (showsMarches && Player.GetCurrentPlayer() is { } player && RealmCache.Get(player.GetRealmUid()) is { } realm)
                FetchGround(component, realm, _ => securables.RequestSecurables());
            else
                securables.RequestSecurables();
        }
    }

    /// <summary>Asks for the capital's square of the map, with all who march there.</summary>
    /// <param name="asker">Hears the answer while it is shown.</param>
    /// <param name="realm">Whose capital it is.</param>
    /// <param name="answered">Told whether the square has come.</param>
    public static void FetchGround(Component asker, RealmCache realm, Action<bool> answered)
    {
        if (SharedWonderUtils.GetCapitalTile() is not { } tile)
        {
            answered(false);
            return;
        }

        RealmVectorStruct grid = SharedRealmDefines.GetGrid(tile.x, tile.y);
        asker.Await(new Fetched<RealmGridData>(() => new RealmRetrieveGridTask(realm.Realm, realm.RealmUid, grid.x, grid.y)), found =>
        {
            if (found != null)
                realm.UpdateGridData(found);
            answered(found != null);
        });
    }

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
