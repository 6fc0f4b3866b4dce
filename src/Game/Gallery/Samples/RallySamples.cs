/*
 * Makes up rallies for the windows that create, list and inspect them. Call builds a rally around
 * a war room structure, which carries the target, the times and the troops that Join enters.
 * Gather makes one rally led by the player and two led by allies from Meet, and sends one of them
 * on its way with Leave. The overview gets them through the rally cache, not through its own
 * arguments.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows of rallies: the sample player leads one, and allies lead two others.</summary>
internal sealed class RallySamples : WindowSamples
{
    private const string Infantry = "tier_2_light_infantry";
    private const string Vehicles = "tier_2_ground_vehicle";

    public RallySamples()
    {
        Add<CreateRallyPanel>((panel, player) =>
        {
            City home = Home(player);
            Location enemy = Location.Create("invasion_alien_hive_8")!;
            panel.Init(new RealmVector(home.X + 6, home.Y + 4), enemy, enemy.subtype, 0);
        });
        Add<RalliesOverviewPanel>((_, player) => Gather(player));
        Add<RallyTroopInformationPanel>((panel, player) => panel.Init(Call(player, player, "invasion_alien_hive_8"), showBackButton: true));
    }

    /// <summary>The server knows nothing of these rallies, so they come back after each of its answers.</summary>
    private static void Gather(Player player)
    {
        // Without a controller or a rally cache there is nowhere to list the rallies, so nothing
        // is made.
        if (player.Controller?.GetRallyCache() is not { } known)
            return;
        Player nerys = Meet(1_000_014, "Nerys", player);
        Player otto = Meet(1_000_015, "Grey Otto", player);
        Rally left = Call(otto, player, "scavengers_sector_5");
        Rally[] rallies = [Call(player, player, "invasion_alien_hive_8"), Call(nerys, player, "black_ops_sector_3"), left];
        // The rally has to exist first, because Leave reads target and troops from its room.
        left.Start(Leave(left, otto));
        // Nothing is added at this point; the three go into the list when the cache reports a
        // change.
        known.OnRalliesChanged.Add((_, _) => Array.ForEach(rallies, known.AddRallyToList));
    }

    private static Player Meet(long uid, string name, Player neighbour)
    {
        var ally = (Player)new PlayerMold { uid = uid, name = name, player_icon = 3 };
        // An ally needs a city, since Call and Leave both ask for the leader's home. It lies 9 and
        // 7 tiles from the player's.
        City home = City.Create(City.HomeSubtype)!;
        (home.X, home.Y) = (Home(neighbour).X + 9, Home(neighbour).Y - 7);
        ally.AddCity(home);
        return ally;
    }

    private static Rally Call(Player leader, Player player, string target)
    {
        // The room belongs to the leader's city, but the target is measured from the player's
        // home, so all three rallies aim at the same tile.
        var room = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("war_room")!;
        (room.City, room.Level, room.RallyCapacity) = (Home(leader), 8, 4000);
        (room.RallyTargetType, room.RallyTargetName) = ("location", target);
        (room.RallyTargetX, room.RallyTargetY) = (Home(player).X + 6, Home(player).Y + 4);
        (room.RallyDuration, room.RallyStartTime) = (900, TimerManager.GetServerTimeSeconds() + 540);
        // With the 420 of the next line, 1,670 troops fill part of the room's capacity of 4,000.
        Join(room, leader.UniqueId, leader.Name, (Infantry, 900), (Vehicles, 350));
        Join(room, 1_000_016, "Anselma", (Infantry, 420));
        return new Rally(leader.Name, leader.PlayerIcon, player.GetRealmUid(), room, null);
    }

    private static void Join(Structure room, long uid, string? name, params (string Subtype, long Count)[] troops)
    {
        // The group must be added before it can be fetched below to get its name and icon.
        room.AddUnitGroups(uid, 0, [.. troops.Select(one => Unit.Create(one.Subtype, uid, one.Count)!)]);
        UnitGroup group = room.GetUnitGroup(uid)!;
        group.SetOwnerName(name);
        // Spreads the icons over 0 to 5 by id: 1,000,016 gives 2.
        group.SetOwnerIcon((int)(uid % 6));
    }

    private static March Leave(Rally rally, Player leader)
    {
        Structure room = rally.GetSituationRoom()!;
        March march = March.Create(Home(leader), leader, room.RallyTargetX, room.RallyTargetY, MarchIntent.Rally);
        march.AddUnitGroups(room.unitGroups);
        march.DestinationSubtype = room.RallyTargetName;
        march.Stage = MarchStage.Marching;
        // Having left 200 seconds ago on a way of 600, the march has 400 to go.
        march.StageStartTime = TimerManager.GetServerTimeSeconds() - 200;
        march.StageCompleteTime = march.StageStartTime + 600;
        return march;
    }
}
