/*
 * Carries out what happens to the player's cities when they move within a realm, go to another
 * one, are given up or are destroyed. A move has two steps: BeginTeleport marks the city and notes
 * where it is going, and TeleportCity or RelocateCity later sets the new tile. RelocateCity,
 * DemolishCity and PackUpOutposts share Demolish, which returns goods and troops and frees the
 * ground. Realm and TerritoryOwner are worked out from the player at each use, so the point at
 * which the player's realm or alliance changes decides which ground is updated. Events go out
 * through Raise.
 */
namespace Solvane.GameModel.Rules;

/// <content>Cities that move or disappear.</content>
public partial class CorePlayerController
{
    /// <summary>
    /// Handed to the territory updates for ground that is nobody's, and the answer of
    /// TerritoryOwner for a player who cannot hold territory.
    /// </summary>
    private const long NoAlliance = -1;

    /// <summary>Whose ground it is where the player settles.</summary>
    public long TerritoryOwner => player?.HasAlliance() == true && player.CanCaptureTerritory() ? player.GetAllianceUid() : NoAlliance;

    /// <summary>
    /// Follows player.realmUID at the moment of use: before RelocateCity sets it this is the old
    /// realm, afterwards the new one.
    /// </summary>
    private RealmCache? Realm => player == null ? null
        : SharedPlayerUtils.GetRealmController()?.GetRealmCache(player.GetRealmUid(), autoRequestRealm: true);

    private Alliance? Alliance => player?.HasAlliance() == true ? player.RetrieveAlliance() : null;

    /// <summary>After a battle the city sets out for another tile of its realm.</summary>
    public void BeginTeleportCity(City city, int x, int y, string? capturable)
    {
        // Of what has happened while the game was loading, the arrival is heard before the battle.
        if ((city.X, city.Y) != (x, y))
            BeginTeleport(city, x, y, city.Owner?.GetRealmUid() ?? -1, capturable);
    }

    public void BeginReturnToHomeRealm(City city, int x, int y, long targetRealmUid)
    {
        // -1 clears the return time, as the return is now under way.
        if (player != null)
            player.InvasionReturnTime = -1;
        BeginTeleport(city, x, y, targetRealmUid, capturable: null);
    }

    /// <summary>The city sets out; it moves when the server says that it has arrived.</summary>
    public static void BeginTeleport(City city, int x, int y, long realmUid, string? capturable)
    {
        // While this is set, CheckMarchItent refuses marches to the city and, if it is the owner's
        // home, marches of the owner. X and Y keep the old tile until the city arrives.
        city.Teleporting = true;
        (city.TeleportX, city.TeleportY, city.TeleportRealm) = (x, y, realmUid);
        city.TeleportCapturable = capturable;
        city.TeleportInvading = false;
        Raise(hub => hub.InvokeWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.BeginTeleportCity, city, city.X, city.Y, x, y)));
    }

    /// <summary>The city has arrived on another tile of its realm.</summary>
    public void TeleportCity(City city, int x, int y)
    {
        if (disposed)
            return;
        // Kept before X and Y are overwritten, because recall, territory and events below still
        // need the old tile.
        var (oldX, oldY) = (city.X, city.Y);
        city.ReturnAllAssistUnits();
        RecallMarchesOriginatingFrom(oldX, oldY);
        (city.X, city.Y) = (x, y);
        Raise(hub => hub.InvokeWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.MoveCity, city, oldX, oldY, x, y)));
        // The old tile is cleared before the new one is claimed, and both lie in the same realm.
        Realm?.UpdateSurroundingTerritory(oldX, oldY, NoAlliance, onlyStampCenter: true);
        Realm?.UpdateSurroundingTerritory(x, y, TerritoryOwner, onlyStampCenter: true);
        Raise(hub => hub.InvokeCityEvent(new CityEventArgs(city, oldX, oldY, CityEventType.CityTeleported)));
    }

    /// <summary>The city stands on a new tile, possibly in another realm. What cannot come along is given up.</summary>
    public void RelocateCity(City city, int x, int y, long targetRealmUid, string? targetRealmSubtype, bool invading)
    {
        if (disposed || player == null)
            return;
        var (oldX, oldY) = (city.X, city.Y);
        // The landmark is given up while the player still has the old realm and alliance.
        if (city.Capturable != null)
            Abdicate(city);
        // Decided before anything changes, since the answer depends on the present alliance.
        bool keepsAlliance = KeepsAlliance(player, targetRealmUid, invading);
        // Remembered here because ExitAlliance runs long before the event about it is raised.
        bool leavesAlliance = !keepsAlliance && player.HasAlliance();
        // Staying in the alliance only brings stationed units back; otherwise the player leaves it
        // altogether.
        if (keepsAlliance)
            player.RecallAndReturnStationedUnits(ignoreRallies: false);
        else
            player.ExitAlliance();
        // An invader goes only for a time and keeps the weekly positions.
        if (!invading)
            player.weeklyPositions.Clear();
        ReleasePrisoners();
        // Must come before the realm changes: Demolish frees the outposts' ground through Realm,
        // which would otherwise be the new realm.
        PackUpOutposts(player);
        // In the new realm others live on the tiles where they were going.
        RecallMarches();
        HideAllMarches();
        // From here on Realm means the target realm, and the territory stamped below belongs
        // there.
        player.realmUID.SetUniqueId(targetRealmUid);
        LoseTitle(player);
        (city.X, city.Y) = (x, y);
        Raise(hub => hub.InvokeWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.MoveCity, city, -1, -1, x, y)));
        Realm?.UpdateSurroundingTerritory(x, y, TerritoryOwner, onlyStampCenter: true);
        if (leavesAlliance)
        {
            // Raised only after realm and tile are set, so that listeners find the player where
            // they now are.
            var left = new AllianceLeaveEventArgs(null, player.UniqueId, AllianceEventType.Leave, relocating: true);
            Raise(hub => hub.InvokeAllianceEvent(left));
        }
        Raise(hub => hub.InvokeCityEvent(new CityEventArgs(city, oldX, oldY, CityEventType.CityRelocated)));
    }

    /// <summary>The city is gone: given up, or destroyed. Its troops and hero come home.</summary>
    public void DemolishCity(City city, bool destroyedByEnemy)
    {
        if (player == null)
            return;
        // A city of someone else is only logged and left as it is.
        if (city.Owner?.UniqueId != player.UniqueId)
            LogUtils.LogError("Attempted to call Demolish on a City that does not belong to player.");
        else
            Demolish(player, city, destroyedByEnemy, isPaidBack: false);
    }

    /// <summary>Gives up the landmark that the city holds.</summary>
    public void Abdicate(City city)
    {
        if (player == null)
            return;
        // Built before the fields are cleared, as it needs the landmark's name from Capturable.
        var abdicated = LandmarkPlayerStateEventArgs.Of(player, LandmarkEventType.Abdicated, city.Capturable);
        Raise(hub => hub.InvokeLandmarkEvent(abdicated));
        (city.Activates, city.Capturable, city.CapturableTime, city.LastActiveTimeStamp) = (0, null, -1, -1);
    }

    public void HideAllMarches() => player?.marches.ForEach(march => march.Hidden = true);

    public void RecallMarches() => RecallMarches(_ => true);

    public void RecallMarchesOriginatingFrom(int x, int y) => RecallMarches(march => (march.StartX, march.StartY) == (x, y));

    /// <summary>
    /// Both ends count: marches sent from the tile and those on their way to it.
    /// </summary>
    public void RecallIncomingOutgoingMarches(int x, int y) =>
        RecallMarches(march => (march.StartX, march.StartY) == (x, y) || (march.DestinationX, march.DestinationY) == (x, y));

    public void ReleasePrisoners() => player?.GetCapturedHeroes().ForEach(hero => SharedHeroUtils.SetFree(player, hero));

    public void CancelShield(City? city)
    {
        // The ground is updated only if CancelShield reports that it ended a shield.
        if (city == null)
            LogUtils.LogError("City is null!");
        else if (city.CancelShield())
            Realm?.UpdateSurroundingTerritory(city.X, city.Y, NoAlliance, onlyStampCenter: true);
    }

    private static void Raise(Action<CorePlayerEvents> raise) => SharedPlayerUtils.Raise(raise);

    /// <summary>
    /// Invading keeps the alliance without asking; any other move must be allowed by MayStayIn.
    /// </summary>
    private bool KeepsAlliance(Player player, long targetRealmUid, bool invading) =>
        invading || SharedAllianceUtils.MayStayIn(Alliance, player, targetRealmUid);

    /// <summary>Each can be founded anew in the realm to which the player goes.</summary>
    private void PackUpOutposts(Player player)
    {
        // FindAll makes a list of its own, which is needed because Demolish removes each outpost
        // from player.cities during the loop.
        foreach (City outpost in player.cities.FindAll(city => city.IsOutpost()))
        {
            // The vehicle is handed over here even if the inventory is full, and isPaidBack keeps
            // TakeGoods from giving a second one.
            player.Inventory.AddItem(SharedItemDefines.MobileOutpostVehicleItem, 1, ignoreMax: true);
            Demolish(player, outpost, destroyedByEnemy: false, isPaidBack: true);
        }
    }

    private static void LoseTitle(Player player)
    {
        // Without a title there is nothing to revoke, and no event is raised.
        if (player.Title == null)
            return;
        player.Title = null;
        Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(TitleEventType.Revoked)));
    }

    /// <param name="owner">Whose city it is.</param>
    /// <param name="city">The city.</param>
    /// <param name="destroyedByEnemy">An enemy leaves nothing to collect.</param>
    /// <param name="isPaidBack">The player has the means to found it anew already.</param>
    private void Demolish(Player owner, City city, bool destroyedByEnemy, bool isPaidBack)
    {
        // A city that is already gone only gives a warning; the rest of the clearing up still
        // runs.
        if (!owner.RemoveCity(city))
            LogUtils.LogWarning("City was already removed from the cities array.");
        // Only outposts have their power taken off here, as the sum over their structures.
        if (city.IsOutpost())
            owner.SubtractPower(city.structures.Sum(structure => structure.GetLevelPower()), PowerChangeSource.CityDemolish);

        // After an enemy's attack no goods are taken, and troops come home from an outpost only. A
        // city that is given up hands over its goods and sends its troops home, whatever its kind.
        if (destroyedByEnemy)
        {
            RecallIncomingOutgoingMarches(city.X, city.Y);
            if (city.IsOutpost())
                SendHome(owner, city);
        }
        else
        {
            TakeGoods(owner, city, isPaidBack);
            SendHome(owner, city);
            RecallIncomingOutgoingMarches(city.X, city.Y);
        }

        // A harvest outpost gives up its ground through UpdateTerritory; other cities only have
        // the centre stamped.
        if (city.IsOutpost() && city.GetOutpostStructure()?.IsHarvestOutpost() == true)
            Realm?.UpdateTerritory(city.X, city.Y, NoAlliance);
        else
            Realm?.UpdateSurroundingTerritory(city.X, city.Y, NoAlliance, onlyStampCenter: true);
        CityEventType type = destroyedByEnemy ? CityEventType.DestroyedOutpost : CityEventType.DemolishComplete;
        Raise(hub => hub.InvokeCityEvent(new CityEventArgs(city, type)));
    }

    /// <summary>What a city that is given up leaves to its player.</summary>
    private void TakeGoods(Player owner, City city, bool isPaidBack)
    {
        // Its own room for goods has gone with it.
        SharedResourceCollectUtils.Collect(owner, city, needsRoom: false);
        // A vehicle is given only when the home is on its way to another realm. In realm 5, a home
        // bound for realm 7 brings one; one bound for 5, or with -1, does not.
        if (!isPaidBack && owner.GetHome() is { TeleportRealm: > 0 } home && home.TeleportRealm != owner.GetRealmUid())
            owner.Inventory.AddItem(SharedItemDefines.MobileOutpostVehicleItem, 1, ignoreMax: true);
        foreach (Structure structure in city.structures)
        {
            // Structures whose level has no demolish reward are passed over.
            if (structure.GetCurrentLevel()?.GetDemolishReward() is { } reward)
                GrantReward(reward, RewardSource.Demolish);
        }
    }

    private static void SendHome(Player owner, City city)
    {
        Hero? hero = city.GetPrimaryHeroStructure()?.GetHero();
        // An empty city needs no march home.
        if (city.units.Count == 0 && hero == null)
            return;
        March march = March.Create(owner.GetHome(), owner, city.X, city.Y, MarchIntent.Transfer);
        // Already on its way back, so the recall that follows in Demolish, which acts on marching
        // and interacting ones only, leaves it alone.
        march.Stage = MarchStage.Returning;
        march.units.AddRange(city.units);
        march.Hero = hero;
        owner.AddMarch(march);
    }

    private void RecallMarches(Predicate<March> isConcerned)
    {
        // Works on a copied list, so a recall that alters player.marches cannot upset the loop;
        // without a player the list is empty.
        foreach (March march in player?.marches.FindAll(isConcerned) ?? [])
        {
            // Marches in any other stage, such as returning ones, stay as they are.
            if (march.Stage == MarchStage.Interacting)
                march.Recall();
            else if (march.Stage == MarchStage.Marching)
                march.RecallByPlayer(adjustTime: true);
        }
    }
}
