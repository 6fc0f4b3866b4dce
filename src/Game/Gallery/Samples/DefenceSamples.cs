/*
 * Feeds the windows of attack and defence from three sources: notifications in the sample inbox,
 * the player's own structures, and a reward made up here. Inbox entries are chosen by their
 * "source" value.
 */
namespace Solvane.Game.Gallery;

/// <summary>What a city does before, during and after an attack, and what it sends to others.</summary>
internal sealed class DefenceSamples : WindowSamples
{
    public DefenceSamples()
    {
        // The inbox is sorted by time sent, so First takes the oldest entry with this source and
        // throws if the file has none.
        Add<CombatDetectedPanel>((panel, player) => panel.Init(
            CombatDetectedPanel.AttackType.incoming_warning,
            new IncomingMarchMarchNotification(SampleInbox.Read(player).First(one => one.GetData("source") == "incoming_march"))));
        Add<BattleNewsPanel>((panel, player) => panel.Init(CombatDisplayData.Of(
            new InteractAttackNpcMarchNotification(
                SampleInbox.Read(player).First(one => one.GetData("source") == "interact_attack_npc")))));
        Add<SecurityStationPanel>((panel, player) => panel.Init(Find(StructureType.SecurityStation, player)));
        Add<DroneDeploymentPanel>((panel, player) => panel.Init(Find(StructureType.SatelliteUplink, player)));
        // The reward holds two currencies and 32 light infantry that belong to the player, with
        // the middle list left empty.
        Add<DroneMissionResultPanel>((panel, player) => panel.ShowReward(Reward.Create(
            [Currency.Create("currency1", 40)!, Currency.Create("currency4", 14_400)!],
            [], [Unit.Create("tier_1_light_infantry", player.UniqueId, 32)!])));
    }
}
