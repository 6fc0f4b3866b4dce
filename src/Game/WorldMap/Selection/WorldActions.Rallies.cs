/*
 * Leads to the window for calling a rally, or to the march window for joining one. Run reaches
 * both entry methods through the deeds table. Refusals come first, as notices. StartRally then
 * puts the pact and landmark questions before its window, while StartJoinRally finds the rally in
 * the player's cache and hands over a staging march bound to it.
 */
using static Solvane.Game.WorldMap.WorldActionType;

namespace Solvane.Game.WorldMap;

/// <content>Rallies: calling one, and joining that of an ally.</content>
public static partial class WorldActions
{
    private const string RallyTitle = "rally_text";
    private const string RequireAllianceMessage = "error_generic_require_alliance_message";
    private const string NoRallyFoundToJoin = "no_rally_found_to_join";
    private const string AlertTitle = "alert_text";
    private const string RallyInProgress = "rally_in_progress";

    public static void StartRally(WorldTarget target)
    {
        // A tile with no march, city or location falls through without a word. The window is
        // reached by Open, since Run would find this method in deeds and start over.
        if (Player.GetCurrentPlayer()?.HasRallyInProgress() == true)
            Notices.Show(NotificationBoxStyle.Attention, AlertTitle, RallyInProgress);
        else if (target.March == null && target.City?.city.HasShield() == true)
            Notices.Tell(TargetShieldedTitle, TargetShieldedMessage);
        else if (target.March != null)
            AskAboutPact(target, () => Open(WorldActionType.Rally, target));
        else if (target.City != null || target.Location != null)
            AskAboutPact(target, () => AskAboutLandmark(target, () => Open(WorldActionType.Rally, target)));
    }

    private static void StartJoinRally(WorldTarget target)
    {
        if (Player.GetCurrentPlayer() is not { NetworkAlliance: not null } player || !player.HasAlliance())
        {
            Notices.Show(NotificationBoxStyle.Error, RallyTitle, RequireAllianceMessage);
            return;
        }

        // Looked up by the owner of the city, so a tile without a city ends in the same message as
        // a city without a rally.
        Rally? rally = target.City is { } city ? player.Controller?.GetRallyCache()?.GetBriefingRally(city.player.UniqueId) : null;
        if (rally == null)
        {
            Notices.Error(NoRallyFoundToJoin);
        }
        else if (rally.GetUnitGroup(player.UniqueId) != null || RallyUtils.HasAlreadySentJoinMarch(target.Position.x, target.Position.y))
        {
            Notices.Error(Error.UnitsAlreadySent);
        }
        else if (rally.IsFull())
        {
            Notices.Error(Error.RallyCapacity);
        }
        else
        {
            RallyUtils.ScoutTarget(rally);
            var staging = new StagingMarch(target.RealmUid, target.Position, MarchIntent.JoinRally, rally);
            staging.SetTarget(rally.GetSituationRoom()?.City);
            MarchUIUtils.OpenMarchUI(staging, animate: false);
        }
    }
}
