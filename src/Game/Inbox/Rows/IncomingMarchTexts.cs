/*
 * Fills the inbox row for a march heading towards the player or an ally, and sorts march intents
 * into attacks and troop movements. Fill first settles whether the march is friendly, and that one
 * flag then picks the title, its colour, the marking of the owner's name and some of the sentences
 * in Tell. TellEnemy takes the same sentences without a row, with the sender counted as an enemy
 * whatever the tag says. Nothing is kept between calls: the words come from the notification and
 * from the player's current state, so the same entry can read differently later.
 */
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Inbox;

/// <summary>A march on its way to the player: who comes, and what for.</summary>
internal static class IncomingMarchTexts
{
    public static void Fill(ComponentPanelBasicNotification row, IncomingMarchMarchNotification news)
    {
        // The intent decides before the alliance tag does, so an attack stays hostile even when
        // its sender carries an ally's tag. The relational pattern leans on the numeric order of
        // MarchIntent: a new value placed at or below AttackPlayerCapture counts as hostile here
        // unless the first arm names it.
        bool isFriendly = news.intent switch
        {
            MarchIntent.Assist or MarchIntent.Delivery or MarchIntent.JoinRally => true,
            MarchIntent.Rally or <= MarchIntent.AttackPlayerCapture => false,
            _ => IsAllyMarch(news.allianceTag),
        };
        row.SetIcon(EnumUtils.GetMarchObjectiveSpriteName(news.intent));
        row.SetTexts(
            isFriendly
                ? LanguageContext.GetText("notification_incoming_march_friendly_title")
                : LanguageContext.GetText("notification_incoming_march_enemy_title"),
            Tell(news, NameAndTag(news.ownerName, news.allianceTag, isFriendly), isFriendly));
        row.SetTitleColour(isFriendly ? TextUtils.friendlyColor : TextUtils.enemyColor);
        row.ShowDetails(MarchResources.GetOperationText(news.intent) ?? "");
        row.Offer(LanguageContext.GetText("notification_incoming_march_march_button_text"), () => ShowReport(news));
    }

    /// <summary>Attacks in the radar's eyes: whoever comes for the player or the player's place.</summary>
    public static bool IsAttack(MarchIntent intent) =>
        intent is >= MarchIntent.AttackMarch and <= MarchIntent.AttackPlayerCapture or MarchIntent.Rally;

    /// <summary>Which enemy comes, and for which of the player's places.</summary>
    public static string TellEnemy(IncomingMarchMarchNotification news) =>
        Tell(news, NameAndTag(news.ownerName, news.allianceTag, isFriend: false), isFriendly: false);

    /// <summary>
    /// The "or" belongs to the pattern, so this reads as IsAttack, or else one of the two named
    /// intents. Delivery is not named, though Fill counts it as friendly.
    /// </summary>
    public static bool BringsTroops(MarchIntent intent) => IsAttack(intent) || intent is MarchIntent.Assist or MarchIntent.JoinRally;

    private static void ShowReport(IncomingMarchMarchNotification news) =>
        UIController.Show<IncomingMarchReportPanel>(report => report.Init(news));

    /// <summary>
    /// Prepares the possible parts of the sentence first and then picks the sentence by intent. The
    /// marking in who and the flag isFriendly must agree, as both callers see to; the flag itself
    /// only matters for Gather and Contest.
    /// </summary>
    private static string Tell(IncomingMarchMarchNotification news, Tagged who, bool isFriendly)
    {
        bool isForUs = Player.IsCurrentPlayer(news.targetPlayerUid);
        bool isOutpost = news.citySubtype == City.OutpostSubtype;
        // Stays null when no name is found at the destination. The arms below test this value and
        // not place, which has fallbacks and so can't tell whether the target is known.
        string? city = isOutpost
            ? OutpostAt(news.destinationX, news.destinationY)
            : CityAt(news.destinationX, news.destinationY);
        // The home may have moved since.
        Tagged place = White(city ?? Player.GetCurrentHome()?.GetDisplayName() ?? HomeText);
        // Of several marches, the player has to know which one to call back.
        Tagged tile = White(TextUtils.MarchTile(news.destinationX, news.destinationY));
        // Only a null name leads to the general word for an ally; an empty one still goes through
        // Name.
        Tagged ally = news.targetOwnerName is { } name
            ? White(Name(name))
            : new(LanguageContext.GetText("notification_incoming_march_ally"));
        // The arms are tried from top to bottom, so the narrower guards must stand first. Moving
        // the plain "Rally when isForUs" up would hide the tile and outpost sentences, and the
        // compiler would not object. For example, AttackPlayerDestroy with no city found gives the
        // sentence without a location if it is for us, and names the ally if not.
        return news.intent switch
        {
            MarchIntent.AttackScout when city == null =>
                Sentence("notification_incoming_march_attack_scout_info_no_location", who, news.destinationX, news.destinationY),
            MarchIntent.AttackScout => Sentence("notification_incoming_march_attack_scout_info", who, place),
            MarchIntent.AttackMarch => Sentence("notification_incoming_march_attack_march_info", who, tile),
            MarchIntent.AttackPlayerRaid => Sentence("notification_incoming_march_attack_player_raid_info", who, isForUs ? place : ally),
            MarchIntent.AttackPlayerDestroy when city == null && isForUs =>
                Sentence("notification_incoming_march_attack_player_destroy_info_no_location", who),
            MarchIntent.AttackPlayerDestroy =>
                Sentence("notification_incoming_march_attack_player_destroy_info", who, city == null ? ally : place),
            // Whoever reads of the hero alone fears for the home, and spends a shield that does not help the outpost.
            MarchIntent.AttackPlayerCapture when isForUs && isOutpost =>
                Sentence("notification_incoming_march_attack_player_capture_outpost", who, place),
            MarchIntent.AttackPlayerCapture when isForUs => Sentence("notification_incoming_march_attack_player_capture_info", who),
            MarchIntent.AttackPlayerCapture => Sentence("notification_incoming_march_attack_player_capture_ally", who),
            MarchIntent.Assist => Sentence("notification_incoming_march_assist_info", who, place),
            MarchIntent.Delivery => Sentence("notification_incoming_march_delivery_info", who),
            MarchIntent.Gather when isFriendly => Sentence("notification_incoming_march_ally_gather_collision_info", who),
            MarchIntent.Contest when isFriendly => Sentence("notification_incoming_march_ally_contest_collision_info", who),
            MarchIntent.Gather or MarchIntent.Contest => Sentence("notification_incoming_march_enemy_collision_info", who, tile),
            MarchIntent.JoinRally => Sentence("notification_incoming_march_ally_rally_transfer_info", who),
            MarchIntent.Rally when isForUs && news.citySubtype == null =>
                Sentence("notification_incoming_march_enemy_rally_march", who, tile),
            MarchIntent.Rally when isForUs && isOutpost =>
                Sentence("notification_incoming_march_enemy_rally_outpost", who, place),
            MarchIntent.Rally when isForUs => Sentence("notification_incoming_march_enemy_rally_info", who),
            MarchIntent.Rally => Sentence("notification_incoming_march_enemy_rally_ally", who),
            _ => Sentence("notification_incoming_march_generic_info", who),
        };
    }
}
