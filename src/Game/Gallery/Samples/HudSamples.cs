/*
 * Gives the pop-ups of the HUD made-up events: a launch, a report on attacks while the player was
 * away, a teleport, low health and an alliance invitation. Only the attack report draws on the
 * player, through the sample inbox.
 */
using Solvane.Game.HomeNews;
using Solvane.Game.Hud;

namespace Solvane.Game.Gallery;

/// <summary>The windows that the HUD opens by itself.</summary>
internal sealed class HudSamples : WindowSamples
{
    public HudSamples()
    {
        // The first pair is the tile where CapitalSamples puts its silo.
        Add<NuclearLaunchPopupPanel>(
            (window, _) => window.Init("Night Watch", "[NW]", GameScene.GetSiloDescription(SiloType.TopLeft), (113, 488), (120, 400)));
        // Five currencies of 128,400 each stand beside the made-up counts. From the inbox only
        // attacks on NPCs and hero level-ups are kept, and one parser converts them all, still
        // oldest first.
        Add<AttackReportPanel>((window, player) => window.Init(
            new OfflineAttacks(
                3, 1, 1240, 860, 1470, 800,
                [.. new[] { "currency3", "currency4", "currency5", "currency6",
                    "currency7" }.Select(one => Currency.Create(one, 128_400)!)],
                IsHeroHeld: true, IsHeroFallen: false, IsOutpostLost: true, HasLackedBeds: true, LostBeds: 310),
            [
                .. SampleInbox.Read(player)
                    .Where(one => one.GetSource() is NotificationSource.InteractAttackNpc or NotificationSource.HeroLevelup)
                    .Select(new NotificationParser().Create),
            ]));
        Add<CityTeleportedPanel>((window, _) => window.Init());
        Add<CritialHealthPanel>((window, _) => window.Init(() => 12.4f));
        Add<AllianceInviteFakePopupPanel>((window, _) => window.Init(
            new Alliance(new AllianceMold()) { Name = "Night Watch", Tag = "NW", Icon = 3,
                NetworkPower = 12_400_000, NetworkMemberCount = 34, NetworkMaxMemberCount = 100 },
            "join_alliance_message_one"));
    }
}
