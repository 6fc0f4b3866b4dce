/*
 * Fills basic notification rows for the two sides of scouting: the report of the player's own
 * scouts, and the news that somebody has scouted the player. Each Fill sets icon, title and
 * sentence and ends with a button, which opens the report window or jumps to the tile where the
 * foreign march started. Nothing is stored here; texts come from the entry and from the current
 * player at the time of filling.
 */
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Inbox;

/// <summary>What the player's scouts have seen, and who has scouted the player.</summary>
internal static class ScoutingTexts
{
    public static void Fill(ComponentPanelBasicNotification row, InteractScoutMarchNotification report)
    {
        row.SetIcon(EnumUtils.GetMarchObjectiveSpriteName(MarchIntent.AttackScout));
        row.SetTexts(LanguageContext.GetText("notification_interact_scout_march_title"), TellTarget(report));
        row.ShowDetails(
            $"{TextUtils.MarchTile(report.startX, report.startY)} › {TextUtils.MarchTile(report.destinationX, report.destinationY)}   "
            + $"{LanguageContext.GetText("notification_interact_scout_march_research_level")} {White(SharedTextUtils.ToString(report.scoutLevel))}");
        row.Offer(LanguageContext.GetText("notification_interact_scout_march_button_text"), () => ShowReport(report));
    }

    public static void Fill(ComponentPanelBasicNotification row, ScoutedNotification news)
    {
        // The sentences begin with a name and a tag. Without an alliance the name takes the second place, beside what follows.
        bool hasTag = !string.IsNullOrEmpty(news.allianceTag);
        // With a tag the first two words are name and tag; without one they are "" and the name.
        // The empty word can leave a blank at the start of the sentence, which TrimStart removes
        // below.
        string? name = hasTag ? Name(news.ownerName) : "";
        object? tag = hasTag ? new Tagged(Tag(news.allianceTag, IsAllyMarch(news.allianceTag))) : Name(news.ownerName);
        row.SetIcon(EnumUtils.GetMarchObjectiveSpriteName(news.intent));
        (int x, int y) = (news.destinationX, news.destinationY);
        // The sentence about the home goes on with advice. Nothing hides an outpost.
        string? city = CityAt(x, y);
        // Comparing with true sends a missing player, a tile without a city of the player and an
        // outpost alike to the second sentence, which also gets the coordinates.
        string told = Player.GetCurrentPlayer()?.GetCity(x, y)?.IsHome() == true
            ? Sentence("notification_scouted_info", name, tag, city)
            : Sentence("notification_scouted_info_no_location", name, tag, TextUtils.AtMarchTile(city, x, y));
        row.SetTexts(LanguageContext.GetText("notification_scouted_title"), told.TrimStart());
        row.SetTitleColour(TextUtils.enemyColor);
        // Null means that the jump can be offered. Any text makes the button not useful and is
        // handed on as the reason.
        string? farAway = TellFarAway(news.targetOwnerHomeRealmUID);
        row.Offer(
            LanguageContext.GetText("notification_scouted_button_text"),
            () => ActivityQueue.CloseAnd(() => MapJump.To(news.startX, news.startY)),
            isUseful: farAway == null,
            farAway);
    }

    /// <summary>What a tile without a city is called. The ground around a silo or the capital is fought for as these.</summary>
    public static string? NamePlace(InteractScoutMarchNotification report) =>
        GameScene.GetLandmarkOfGround(report.destinationX, report.destinationY)
        ?? (report.location is { } place ? LanguageContext.GetServerLanguageEntry(place.Name)
            : report.targetAllianceUid is { } alliance && alliance != Player.GetCurrentPlayer()?.GetAllianceUid()
                ? LanguageContext.GetText("notification_interact_scout_march_enemy_tile")
                : LanguageContext.GetText("notification_interact_scout_march_empty_tile"));

    private static void ShowReport(InteractScoutMarchNotification report) =>
        UIController.Show<ScoutingReportPanel>(window => window.Init(report));

    private static string TellTarget(InteractScoutMarchNotification report)
    {
        long? ours = Player.GetCurrentPlayer()?.GetAllianceUid();
        // The null check matters: without it, a target and a player who both have no alliance
        // would compare as null == null and count as friends. Alliances 7 and 7 give true, 7 and
        // null false.
        bool isFriend = report.targetAllianceUid != null && report.targetAllianceUid == ours;
        if (!string.IsNullOrEmpty(report.citySubtype))
        {
            // Any subtype other than the outpost's is called the main facility.
            string kind = report.citySubtype == City.OutpostSubtype ? OutpostText : LanguageContext.GetText("main_facility_name");
            return Sentence("notification_interact_scout_march_city_info",
                NameAndTag(report.targetOwnerName, report.targetAllianceTag, isFriend), kind);
        }

        // Without a city, NamePlace tries the landmark of the ground first, then the report's
        // location, and last the wording for an enemy or empty tile.
        return Sentence("notification_interact_scout_march_location_info", NamePlace(report));
    }
}
