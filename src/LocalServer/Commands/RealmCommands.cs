namespace Solvane.LocalServer.Commands;

/// <summary>Tells something about a realm. Nothing changes by it.</summary>
/// <param name="verb">What is asked for.</param>
public abstract class RealmCommand(string verb) : CommandHandler
{
    public sealed override string Path => CommandInterface.Realm + verb;

    public sealed override ServerReply Handle(CommandCall call)
    {
        long realm = call.Parameters.Long(WireWords.RealmUid);
        if (Realms.Read(call.Store, realm) is not { } document)
            return ServerReply.Failure(Error.LookupNotFound, $"There is no realm {realm}.");
        call.World.EnterRealm(call.Store, realm);
        return ServerReply.Success(Describe(call, realm, document));
    }

    protected abstract JsonData Describe(CommandCall call, long realm, JsonData document);
}

/// <summary>Shows a part of the map. Clients ask for it all the time.</summary>
public abstract class RealmView(string verb) : RealmCommand(verb)
{
    public sealed override bool IsQuestion => true;

    /// <summary>A realm is filled for its first visitor, and what was emptied comes back when somebody looks.</summary>
    public override bool CanAnswer(CommandCall call) =>
        Realms.FindLanding(call.Store, call.Parameters.Long(WireWords.RealmUid, 0)) != null && !call.Store.Returns.IsDue(call.Store.Now);
}

/// <summary>Everyone and everything in a grid, and whose ground it is.</summary>
public sealed class RealmGrid() : RealmView(WireWords.Grid)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document)
    {
        (int x, int y) = (call.Parameters.Int(WireWords.GridX), call.Parameters.Int(WireWords.GridY));
        int side = call.World.Design.Documents.FindMold<RealmMold>((string)document[WireWords.Subtype]).GetRealmGridDimension();
        // The last tiles of a grid far outside may have no numbers any more, and looking at all of them would never end.
        return SharedRealmDefines.IsValidCoordinate(side, x, y)
            ? call.World.OpenMap(call.Store).DescribeGrid(realm, x, y)
            : throw new RefusedException(Error.LookupNotFound, $"Realm {realm} has no grid {x}, {y}.");
    }
}

/// <summary>Everyone and everything on a tile and beside it.</summary>
public sealed class RealmPosition() : RealmView(WireWords.Position)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) =>
        call.World.OpenMap(call.Store).DescribeSurroundings(realm, call.Parameters.Int(WireWords.X), call.Parameters.Int(WireWords.Y));
}

/// <summary>The realm's own record.</summary>
public sealed class RealmLoad() : RealmCommand(WireWords.Load)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document)
    {
        // Clients count whoever has seen a realm.
        call.World.Visit(call.Store, call.Player, _ => SharedRealmUtils.MarkPlayerVisitedRealm());
        return new JsonData { [LinkWords.Result] = RealmPeople.Introduce(call.Store, call.World.Design, document) };
    }
}

/// <summary>The landmarks of one kind.</summary>
public abstract class RealmLandmarks(string verb) : RealmCommand(verb)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) =>
        new() { [LinkWords.Result] = Find(call, realm, Choose(call.World.Design)) };

    protected abstract IEnumerable<string> Choose(GameDesign design);

    protected static JsonData Find(CommandCall call, long realm, IEnumerable<string> kinds) =>
        JsonData.NewArray(call.Store.Places.OfKinds(realm, kinds).Select(place => JsonData.Parse(place.Json)));
}

/// <summary>The capital landmark and the silos.</summary>
public sealed class RealmSecurable() : RealmLandmarks(WireWords.Securable)
{
    public static IEnumerable<string> GetKinds(GameDesign design) =>
        [SharedWonderUtils.MissileSiloSubtype, SharedRealmDefines.GetCapitalLandmarkSubtype(design.Config) ?? ""];

    protected override IEnumerable<string> Choose(GameDesign design) => GetKinds(design);
}

/// <summary>The landmarks that alliances control.</summary>
public sealed class RealmControllable() : RealmLandmarks(WireWords.Controllable)
{
    protected override IEnumerable<string> Choose(GameDesign design) =>
        (design.Documents.GetMolds<LocationMold>() ?? []).Where(kind => kind.controllable_group > 0).Select(kind => kind.subtype);
}

/// <summary>The landmarks on which players' homes can stand, and who holds them.</summary>
public sealed class RealmCapturable() : RealmLandmarks(WireWords.Capturable)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) => new()
    {
        ["locations"] = Find(call, realm, Choose(call.World.Design)),
        ["players"] = JsonData.NewArray(RealmPeople.FindOnLandmarks(call.Store, realm)),
    };

    protected override IEnumerable<string> Choose(GameDesign design) =>
        Enum.GetValues<LandmarkType>().Select(LandmarkTypeConverter.Get).OfType<string>();
}

/// <summary>The players who hold a title in the realm.</summary>
public sealed class RealmTitles() : RealmCommand(WireWords.Titles)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) =>
        new() { [WireWords.Results] = JsonData.NewArray(call.Store.People.FindTitled(realm)
            .Select(uid => PublicProfile.Of(call.Store.Documents.Read(WireWords.Player, uid)!))) };
}

/// <summary>The realms to look at and move to.</summary>
public sealed class RealmList : CommandHandler
{
    private const int RealmsPerPage = 20;

    public override string Path => CommandInterface.Player + WireWords.Realms;

    public override ServerReply Handle(CommandCall call)
    {
        List<JsonData> realms = Realms.ReadAll(call.Store);
        int page = call.Parameters.Int(WireWords.Page, -1);
        IEnumerable<JsonData> shown = page < 0 ? realms : realms.Skip(page * RealmsPerPage).Take(RealmsPerPage);
        return ServerReply.Success(new JsonData
        {
            [WireWords.Realms] = JsonData.NewArray(shown.Select(realm => RealmPeople.Introduce(call.Store, call.World.Design, realm))),
            ["total"] = realms.Count,
        });
    }
}

/// <summary>Looks for locations of certain kinds around the player's home.</summary>
public sealed class RealmScan : PlayerCommand
{
    private const int MostResults = 50;

    public override string Path => CommandInterface.Player + WireWords.Scan;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        List<string> kinds = [.. call.Parameters.Texts(WireWords.LocationSubtypes).Distinct()];
        if (!new LocationScanTask(kinds).Validate() || !player.realmUID.HasUniqueId())
            return ServerReply.Failure(Error.SecurityLimit, "The player cannot scan.");
        City home = player.GetHome()!;
        int reach = (int)player.GetStatValue("scan_range") * SharedRealmDefines.GridSize / 2;
        IEnumerable<JsonData> near = call.Store.Places.OfKinds(player.GetRealmUid(), kinds)
            .Where(place => TileBox.Around(home.X, home.Y, reach).Contains(place.X, place.Y))
            .OrderBy(place => Math.Pow(place.X - home.X, 2) + Math.Pow(place.Y - home.Y, 2))
            .Select(place => JsonData.Parse(place.Json)!);
        // The nearest of each level: players take the strongest in the list for the strongest that there is.
        IEnumerable<JsonData> found = near
            .GroupBy(location => call.World.Design.Documents.FindMold<LocationMold>((string)location["subtype"])?.level)
            .SelectMany(level => level.Index())
            .OrderBy(one => one.Index)
            .Select(one => one.Item)
            .Take(MostResults);
        return ServerReply.Result(JsonData.NewArray(found));
    }
}
