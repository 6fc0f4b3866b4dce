namespace Solvane.GameModel.Notifications;

/// <summary>Troops that were saved from death go to the hospital.</summary>
public sealed class PlayerAddSavedUnitsProcessor : PlayerEventProcessor<NetworkPlayerAddSavedUnitsEvent>
{
    protected override void Apply(Player player, NetworkPlayerAddSavedUnitsEvent pushed)
    {
        if (pushed.units is not { Length: > 0 } saved || player.GetHome() is not { } home)
            return;
        foreach (UnitMold document in saved)
        {
            var unit = (Unit)document;
            (unit.Owner, unit.NetworkOwnerIcon, unit.NetworkOwnerName) = (player.UniqueId, player.PlayerIcon, player.Name);
            home.AddDeadUnits(unit);
        }
        SharedPlayerUtils.Raise(hub => hub.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsAdded, home)));
    }
}

/// <summary>Whoever defends an ally's city counts the enemies who have fallen there.</summary>
public sealed class PlayerKilledUnitsProcessor : PlayerEventProcessor<NetworkPlayerKilledUnitsEvent>
{
    protected override void Apply(Player player, NetworkPlayerKilledUnitsEvent pushed) =>
        player.CountKilled([.. (pushed.units ?? []).Select(document => (Unit)document)]);
}

/// <summary>A member has left a rally before it marched.</summary>
public sealed class PlayerRallyRemoveEventProcessor : PlayerEventProcessor<NetworkPlayerRallyRemoveEvent>
{
    protected override void Apply(Player player, NetworkPlayerRallyRemoveEvent pushed)
    {
        player.Controller?.GetRallyCache()?.GetRallies()?.ForEach(rally => rally.RemoveUnitGroup(pushed.playerUid));
        // The player may lead the rally without having asked for the list of all of them.
        SharedRallyUtils.FindRoom(player)?.unitGroups.RemoveAll(group => group.Owner == pushed.playerUid);
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.CacheUpdated)));
    }
}

/// <summary>The city that holds the player's hero has moved, or calls the hero by another name.</summary>
public sealed class PlayerPrisonerTeleportEventProcessor : PlayerEventProcessor<NetworkPlayerPrisonerTeleportEvent>
{
    protected override void Apply(Player player, NetworkPlayerPrisonerTeleportEvent pushed)
    {
        if (player.NetworkCapturedHeroes.At(0) is not { } captured)
            return;
        (captured.X, captured.Y) = (pushed.x, pushed.y);
        if (pushed.heroName == null || captured.GetHero() is not { } hero || hero.Name == pushed.heroName)
            return;
        string former = hero.Name;
        hero.Name = pushed.heroName;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroRenameEventArgs(hero, former)));
    }
}

/// <summary>The time among enemies is over. The city has moved once the server says so.</summary>
public sealed class PlayerReturnHomeEventProcessor : PlayerEventProcessor<NetworkPlayerReturnHomeEvent>
{
    protected override void Apply(Player player, NetworkPlayerReturnHomeEvent pushed)
    {
        if (player.GetHome() is { } home)
            player.Controller?.BeginReturnToHomeRealm(home, pushed.x, pushed.y, pushed.realmUid);
    }
}

/// <summary>Something that the server alone sees counts for a challenge.</summary>
public sealed class PlayerChallengeContribEventProcessor : PlayerEventProcessor<NetworkPlayerChallengeContribEvent>
{
    protected override void Apply(Player player, NetworkPlayerChallengeContribEvent pushed)
    {
        RaceMold? race = pushed.raceSubtype == null ? null : MoldManager.Get()?.GetMold<RaceMold>(pushed.raceSubtype);
        player.AddChallengePoints(
            (ChallengePoint)pushed.source, pushed.points, race, pushed.targetActiveSubtype, pushed.realmWarMultiplier);
    }
}
