/*
 * Works out the set of actions to offer for one selected target. GetActions makes a rules object
 * for a single call and picks one branch: another realm, the nuclear view, a blocked tile or an
 * ordinary one. The branches go on by march, silo, mothership, city, location and territory, and
 * add to availableButtons through Offer; no step takes an action back. What they ask, such as
 * CanTeleport, is answered from the same target, player and grid together with the game's current
 * state.
 */
using static Solvane.Widgets.Localization.WorldLocationBaseType;
using static Solvane.Game.WorldMap.WorldActionType;

namespace Solvane.Game.WorldMap;

/// <summary>
/// Decides what the signed-in player can do with a tile or march. Which of it the game can show, and whether it is refused
/// in the end, is no matter here.
/// </summary>
public sealed partial class WorldActionRules
{
    internal static readonly HashSet<WorldLocationBaseType> reported =
        [Aliens, BlackOpsSector, CrashedDropship, CovertTestingStation, Scavengers, HostileCrashSite, RaidMegaship, RaidTitanicStrider];

    /// <summary>
    /// A set, since steps overlap: Attack can come from both the location and the territory step,
    /// and is kept once.
    /// </summary>
    private readonly HashSet<WorldActionType> availableButtons = [];
    private readonly WorldTarget target;
    private readonly Player player;
    private readonly RealmGridData grid;

    private WorldActionRules(WorldTarget target, Player player, RealmGridData grid) =>
        (this.target, this.player, this.grid) = (target, player, grid);

    private int X => target.Position.x;

    private int Y => target.Position.y;

    public static IReadOnlySet<WorldActionType> GetActions(WorldTarget target)
    {
        if (Player.GetCurrentPlayer() is not { } player || target.Grid is not { } grid)
            return new HashSet<WorldActionType>();
        var rules = new WorldActionRules(target, player, grid);
        // The order matters: NukeLaunch is offered only in the player's own realm, and there it
        // replaces everything else, even on a blocked tile.
        if (target.RealmUid != player.GetRealmUid())
            rules.GetCrossRealmButtons();
        else if (HudStateManager.GetHudState() == HudState.NuclearWorldView)
            rules.Offer(NukeLaunch);
        else if (target.IsBlocked)
            rules.GetAvailableButtonsBlocked();
        else
            rules.GetAvailableButtons();
        return rules.availableButtons;
    }

    private void Offer(WorldActionType action) => availableButtons.Add(action);

    /// <summary>
    /// The condition is worked out before the call, so it has to cope by itself with a missing city
    /// or location.
    /// </summary>
    private void Offer(WorldActionType action, bool when)
    {
        if (when)
            availableButtons.Add(action);
    }

    private void GetCrossRealmButtons()
    {
        // Blocked tiles offer the same as in the own realm, save securing, which IsAtHome rules
        // out.
        if (target.IsBlocked)
        {
            GetAvailableButtonsBlocked();
            return;
        }

        Offer(Info, when: target.City != null);
        Offer(Relocate, when: CanTeleport() && target.Cache?.Realm is { } realm && RegionUtils.CanRelocateTo(realm));
    }

    private void GetAvailableButtonsBlocked()
    {
        if (target.March != null)
            GetMarchAvailableButtons(target.March);
        else if (SecurableController.Get(target.RealmUid)?.GetSilo(target.Silo) is { } silo)
            GetSiloButtons(silo);
        else if (target.Mothership is { } mothership)
            GetMothershipButtons(mothership);
    }

    private void GetAvailableButtons()
    {
        if (target.March != null)
            GetMarchAvailableButtons(target.March);
        else
            GetTileButtons();
    }

    private void GetMarchAvailableButtons(March march)
    {
        bool isInteracting = march.Stage == MarchStage.Interacting;
        if (march.IsOwnedByCurrentPlayer())
        {
            Offer(Boost, when: !isInteracting);
            // The range compares enum values, so reordering MarchIntent would change which marches
            // can be redeployed.
            Offer(Redeploy, when: march is { Stage: MarchStage.Marching, Intent: >= MarchIntent.AttackMarch and <= MarchIntent.AttackNpc });
            // A march that can be recalled gets Recall while FreeRecall is unset, and otherwise
            // FreeRecall, except for a rally, which then gets neither.
            if (march.CanRecall() && !march.FreeRecall)
                Offer(Recall);
            else if (march.CanRecall() && march.Intent != MarchIntent.Rally)
                Offer(FreeRecall);
        }
        else if (march.Intent == MarchIntent.Rally && player.IsFriendlyWith(march.owner))
        {
            Offer(Boost, when: !isInteracting);
        }
        else if (HasEnemyMarchInteracting())
        {
            // This branch is entered by who is at work on the tile, so the rally also asks for the
            // stage and intent of march itself.
            Offer(Scout);
            Offer(Attack);
            Offer(WorldActionType.Rally,
                when: isInteracting && march.Intent is MarchIntent.Secure or MarchIntent.Contest or MarchIntent.Gather && CanSendRally());
        }

        if (isInteracting && march.Intent == MarchIntent.Secure)
        {
            if (target.Silo != null)
                Offer(SiloInfo);
            else if (target.Mothership != null)
                Offer(WorldActionType.Mothership);
        }
    }

    private void GetSiloButtons(WorldMapSilo silo)
    {
        if (silo.IsContested() && IsAtHome(target.RealmUid))
            OfferSecuring(canDeploy: true);
        Offer(SiloInfo);
    }

    private void GetMothershipButtons(Location mothership)
    {
        Offer(WorldActionType.Mothership);
        if (IsAtHome(target.RealmUid))
            OfferSecuring(canDeploy: !target.IsCoreOf(mothership));
    }

    private void OfferSecuring(bool canDeploy)
    {
        if (HasEnemyMarchInteracting())
        {
            Offer(Attack);
            Offer(Scout);
        }

        // Nobody there allows Secure, the player's own march allows Recall unless it is a rally,
        // and anyone else's allows neither.
        if (GetInteractingMarch() is not { } present)
            Offer(Secure, when: canDeploy);
        else
            Offer(Recall, when: present.player.UniqueId == player.UniqueId && present.March.Intent != MarchIntent.Rally);
    }

    private void GetTileButtons()
    {
        // Asked by the city and location steps only; GetTerritoryButtons offers Attack on an enemy
        // march without it.
        bool canMarch = (HasUnits() || player.GetHero() != null) && SharedMarchUtils.IsCarrierUnlocked(player, 0);
        RealmCity? city = target.City;
        if (city != null)
            GetCityButtons(city, canMarch);
        bool enemyInteracting = HasEnemyMarchInteracting();
        Location? location = target.Location;
        Offer(ViewAlien, when: location?.HasUnits() == true && reported.Contains(EnumUtils.GetWorldLocationBaseType(location.subtype)));

        TerritoryTile? territory = grid.GetTerritoryAt(X, Y);
        bool isOccupied = city != null || location != null;
        // While the player's own march is at work there, neither the place's buttons nor this
        // Scout are offered; city and territory buttons still are.
        if (!HasPlayerMarch())
        {
            if (location != null && canMarch)
                GetLocationButtons(location, city, territory, enemyInteracting);
            // Fields and other places without defenders can be scouted for those who gather there.
            Offer(Scout, when: city == null && location?.IsUnitTile() != true && location?.IsMonsterTile() != true);
        }

        Offer(Teleport, when: !isOccupied && CanTeleport());
        GetTerritoryButtons(territory, enemyInteracting);
        Offer(Build, when: !isOccupied && territory != null && IsOpen(territory)
            && HasDeployableUnitsTo(null) && !HasAdjacentRealmLocation());
    }

    private void GetLocationButtons(Location location, RealmCity? city, TerritoryTile? territory, bool enemyInteracting)
    {
        // The first match wins. A resource tile with an enemy at work falls through to the later
        // checks, and GetTerritoryButtons offers the Attack on that march.
        if (location.IsHarvestTile())
        {
            // With a null territory the comparison null == false is false, so isOthers is false
            // and Build stays possible.
            bool isOthers = territory?.IsNeutral() == false && !territory.IsFriendlyTerritory(player.GetAllianceUid());
            Offer(Build, when: city == null && !isOthers);
        }
        else if (location.IsResourceTile() && !enemyInteracting)
        {
            Offer(Harvest);
        }
        else if (location.HasUnits())
        {
            Offer(Attack, when: !location.RequireRally);
            Offer(WorldActionType.Rally, when: CanSendRally());
        }
        else
        {
            Offer(Attack, when: location.IsMonsterTile());
        }
    }

    private void GetTerritoryButtons(TerritoryTile? territory, bool enemyInteracting)
    {
        // Comes before the other checks, so an enemy march can be attacked without territory data
        // or an alliance; Capture is then left out.
        if (enemyInteracting)
        {
            Offer(Attack);
            return;
        }

        if (territory == null || !player.HasAlliance() || HasNode() || !CanSupply() || IsLocked())
            return;
        Offer(Capture, when: territory.IsNeutral()
            || (!territory.IsFriendlyTerritory() && territory.GetAllianceUid() != player.GetAllianceUid()));
    }

    private void GetCityButtons(RealmCity city, bool canMarch)
    {
        Offer(Info);
        if (city.player.UniqueId == player.UniqueId)
        {
            if (city.city.IsHome())
            {
                Offer(ViewCity);
                Offer(Rename);
            }

            // HasDeployableUnitsTo leaves out this city itself, so a player with no other city
            // gets no Transfer.
            Offer(Transfer, when: (city.city.IsHome() || city.city.IsOutpost()) && HasDeployableUnitsTo(city.city));
            Offer(Outpost, when: city.city.IsOutpost());
        }
        else if (player.IsFriendlyWith(city.player))
        {
            Offer(Reinforce, when: canMarch && HasDeployableUnitsTo(city.city) && HasAtHome(StructureType.SecurityStation));
            Offer(RallyJoin, when: canMarch && city.city.IsHome() && GetRally(city.player) != null);
            Offer(Trade, when: HasAtHome(StructureType.GlobalNetwork));
            Offer(Outpost, when: city.city.IsOutpost());
        }
        else if (canMarch)
        {
            // A shield or anti-scout takes away Scout alone; Attack and Rally stay on offer, since
            // refusal is not decided here.
            Offer(Scout, when: !city.city.HasShield() && !city.city.HasAntiScout());
            Offer(Attack);
            Offer(WorldActionType.Rally, when: CanSendRally());
        }
    }
}
