/*
 * Turns the JSON content of a system line into a title, a long and a short text and a picture.
 * Read parses the content and looks up its source in one of two tables: news for what the line
 * itself announces, battles for a fight report inside it. The functions in the tables build the
 * story through Tell or directly, and add flags for alarms, calls, battles and rallies using
 * "with". ReadReport goes its own way from the same content to the data of the battle report, and
 * turns the sides round when the reader was the enemy.
 */
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Chats;

/// <summary>What the server announces in a chat, in the reader's words.</summary>
/// <param name="TitleKey">The heading.</param>
/// <param name="Text">The whole story.</param>
/// <param name="ShortText">The same in few words.</param>
/// <param name="ShowIcon">Sets its picture.</param>
[LanguageKeys]
internal sealed record SystemStory(string TitleKey, string Text, string ShortText, Action<Image?> ShowIcon)
{
    private const string MotdTitle = "chat_alliance_motd_changed_title";
    private const string RallyTitle = "chat_rally_created_title";
    private const string RallyCalled = "chat_rally_created";
    private const string RallyAgainst = "chat_rally_created_against";
    private const string GrantedTitle = "title_granted_notification_title";
    private const string Granted = "chat_title_granted_chat";
    private const string RevokedTitle = "title_revoked_notification_title";
    private const string Revoked = "chat_title_revoked_chat";
    private const string LeftTitle = "chat_alliance_member_left_title";
    private const string Left = "chat_alliance_member_left";
    private const string KickedTitle = "chat_alliance_member_kicked_title";
    private const string Kicked = "chat_alliance_member_kicked";
    private const string JoinedTitle = "chat_alliance_member_joined_title";
    private const string Joined = "chat_alliance_member_joined";
    private const string YouJoined = "chat_alliance_you_joined";
    private const string NukeTitle = "chat_nuclear_missile_strike_title";
    private const string Nuke = "chat_nuclear_missile_strike";
    private const string LandLostTitle = "chat_territory_lost_title";
    private const string LandLost = "chat_territory_lost";
    private const string TakenTitle = "chat_landmark_taken_title";
    private const string Taken = "chat_landmark_taken";
    private const string TakenFrom = "chat_landmark_lost";
    private const string FreeTitle = "chat_landmark_free_title";
    private const string Free = "chat_landmark_free";
    private const string ThreatTitle = "chat_citadel_threatened_title";
    private const string Threat = "chat_citadel_threatened";
    private const string AttackingTitle = "chat_ally_offensive_title";
    private const string Attacking = "chat_ally_offensive_chat";
    private const string AttackingShort = "chat_short_message_alliance_attacking";
    private const string AttackedTitle = "chat_ally_attacked_title";
    private const string Attacked = "chat_ally_attacked_chat";
    private const string AttackedShort = "chat_short_message_alliance_attacked";
    private const string Unknown = "unknown_text";

    /// <summary>
    /// Keyed by the exact source of the line; a source without an entry is logged by Read and not
    /// shown. A function may return null when a name that it needs is missing. The flags depend on
    /// the reader: "capturable_taken" with target_x 12 is an alarm for other alliances but not for
    /// the one whose tag it bears, and with target_x 0 for nobody. In "capturable_lost" it is the
    /// other way round, and alliance_tag is that of the loser.
    /// </summary>
    private static readonly Dictionary<string, Func<SystemLine, SystemStory?>> news = new(StringComparer.Ordinal)
    {
        ["motd"] = line => Tell(MotdTitle, Label.Escape(line.Text("motd") ?? ""), AllianceIcon("icon_alliance_leader")),
        ["rally"] = line => Tell(
            RallyTitle,
            DescribeRally(line),
            image => image?.Sprite = ResourceManager.GetMarchResources().iconRally) with { Rally =
                ((int)line.Long("target_x"), (int)line.Long("target_y")) },
        ["title_granted"] = line => Tell(
            GrantedTitle, Sentence(Granted, line.Text("alliance_name"), Bracketed(line.Text("alliance_tag")),
                Title(line.Text("title_subtype")), line.Text("target_name")),
            AllianceIcon("icon_alliance_promote")),
        ["title_revoked"] = line => Tell(
            RevokedTitle, Sentence(Revoked, line.Text("target_name"), Title(line.Text("title_subtype"))),
            AllianceIcon("icon_alliance_demote")),
        ["leave"] = line => TellOfMember(line, LeftTitle, Left, "icon_alliance_leavedeclinekick"),
        ["kick"] = line => TellOfMember(line, KickedTitle, Kicked, "icon_alliance_leavedeclinekick"),
        // New members need not hear their own name.
        ["join"] = line => Player.IsCurrentPlayer(line.Long("player_uid"))
            ? Tell(JoinedTitle, LanguageContext.GetText(YouJoined), AllianceIcon("icon_alliance_join"))
            : TellOfMember(line, JoinedTitle, Joined, "icon_alliance_join"),
        ["nuke"] = TellOfNuke,
        ["territory_lost"] = line => Tell(
            LandLostTitle, Sentence(LandLost, Tagged(line, "player_name", "alliance_tag"), line.Long("target_x"), line.Long("target_y")),
            image => image?.Sprite = ResourceManager.GetMarchResources().iconContest),
        // Only alliances that have fought for it themselves hear where it stands.
        ["capturable_taken"] = line => TellOfLandmark(TakenTitle, Taken, Tagged(line, "player_name", "alliance_tag"), Landmark(line))
            with { IsAlarm = line.Int("target_x") > 0 && !IsOwnAlliance(line) },
        ["capturable_lost"] = line => TellOfLandmark(
            TakenTitle, TakenFrom, Tagged(line, "march_player_name", "march_alliance_tag"),
            Landmark(line), Tagged(line, "player_name", "alliance_tag")) with { IsAlarm = IsOwnAlliance(line) },
        ["capturable_abdicated"] = line => TellOfLandmark(FreeTitle, Free, Tagged(line, "player_name", "alliance_tag"), Landmark(line)),
        ["capital_threatened"] = line =>
            TellOfLandmark(ThreatTitle, Threat, Tagged(line, "player_name", "alliance_tag")) with { IsAlarm = true, IsCall = true },
    };

    /// <summary>
    /// Keyed by the source of the report inside the line. In both attacks the ally is the owner and
    /// the enemy the target; in "attacked" the ally is the target, so the names change places.
    /// Unlike the news, these have a short text of their own, without the coordinates.
    /// </summary>
    private static readonly Dictionary<string, Func<SystemLine, SystemStory>> battles = new(StringComparer.Ordinal)
    {
        ["interact_attack_city"] = TellOfAttack,
        ["interact_attack_march"] = TellOfAttack,
        ["attacked"] = line => new SystemStory(
            AttackedTitle,
            Sentence(Attacked, NameOf(line, "target_owner_name"),
                Tagged(line, "owner_name", "alliance_tag"), line.Word("start_x"), line.Word("start_y")),
            Sentence(AttackedShort, NameOf(line, "target_owner_name"), Tagged(line, "owner_name", "alliance_tag")),
            image => SpriteResourceUtils.SetActionSprite("icon_defenses", image)) { IsBattle = true },
    };

    /// <summary>The reader can look at the report of the fight.</summary>
    public bool IsBattle { get; private init; }

    /// <summary>What a rally is called against; null for other news.</summary>
    public (int X, int Y)? Rally { get; private init; }

    /// <summary>Whether all who read it are in danger, or have lost something.</summary>
    public bool IsAlarm { get; private init; }

    /// <summary>Whether it calls to act at once, which hours later would be in vain.</summary>
    public bool IsCall { get; private init; }

    /// <summary>Null for what this client has no words for.</summary>
    public static SystemStory? Read(string content)
    {
        // The line's own source goes before a report, so a line with both is told as news. Content
        // that cannot be read ends in the last branch, together with a line that has neither.
        SystemLine? line = SystemLine.Read(content);
        if (line?.Source is { } source)
        {
            if (news.TryGetValue(source, out Func<SystemLine, SystemStory?>? tell))
                return tell(line);
            LogUtils.LogWarning($"Unhandled Source: {source}, content: {content}");
        }
        else if (line?.Report is { } report)
        {
            // A lookup with a null key would throw, so a report without a source is looked up
            // under a key that the table lacks, and ends in the warning.
            if (battles.TryGetValue(report.Source ?? "", out Func<SystemLine, SystemStory>? tell))
                return tell(report);
            LogUtils.LogWarning($"Unhandled Subtype: {report.Source}, content: {content}");
        }
        else
        {
            LogUtils.LogError("Failed to handle jsonSource: " + content);
        }

        return null;
    }

    /// <summary>The fight that a line tells of; null when there is none.</summary>
    /// <remarks>Whoever has joined the alliance since may have been the enemy, and reads it from the own side.</remarks>
    public static CombatDisplayData? ReadReport(string content)
    {
        // Content without an object under "data" has no fight to show, and callers get null before
        // anything is parsed.
        if (JsonUtils.ConvertToJsonData(content).Get("data") is not { IsObject: true } data)
            return null;
        Notification report = Notification.ParseChatNotification(data);
        bool isDefence = report.GetSource() == NotificationSource.Attacked;
        // Asks whether the reader is the one whom the report treats as the enemy: the owner in a
        // defence, the target's owner in an attack. If player 7 attacked and later joined the
        // alliance that was hit, its "attacked" line has 7 as owner, so for this reader it becomes
        // an attack.
        if (Player.IsCurrentPlayer(report.ParseLong(isDefence ? NotificationWords.OwnerUid : NotificationWords.TargetOwnerUid)))
        {
            isDefence = !isDefence;
            // The source has to follow the changed side before the report is wrapped below. A
            // defence turned into an attack counts as one on a march when the report has no city,
            // else as one on a city.
            report[NotificationWords.Source] = NotificationSourceConverter.Get(
                isDefence ? NotificationSource.Attacked
                : report.GetData(NotificationWords.CityUid) == null ? NotificationSource.InteractAttackMarch
                : NotificationSource.InteractAttackCity);
        }

        return new CombatDisplayData(isDefence ? new AttackedNotification(report) : new CombatMarchNotification(report));
    }

    /// <summary>
    /// For news whose short text is the same as the long one.
    /// </summary>
    private static SystemStory Tell(string title, string text, Action<Image?> icon) => new(title, text, text, icon);

    private static string DescribeRally(SystemLine line)
    {
        // Without the caller's name the story is still told, with the unknown text; the table adds
        // the place of the rally all the same.
        if (line.Text("player_name") is not { } name)
            return LanguageContext.GetText(Unknown);
        (string? enemy, long x, long y) =
            (RallyTarget(line.Text("target_type"), line.Text("target_name")), line.Long("target_x"), line.Long("target_y"));
        // The values go in by position, so their order must fit the text of the key. Ann's rally
        // against Bo at 10, 20 gives Ann, Bo, 10, 20; without a named enemy it is Ann, 10, 20.
        return string.IsNullOrEmpty(enemy) ? Sentence(RallyCalled, name, x, y) : Sentence(RallyAgainst, name, enemy, x, y);
    }

    private static SystemStory? TellOfMember(SystemLine line, string title, string key, string icon)
    {
        // Tests the raw text, because NameOf turns a missing name into an empty one and would hide
        // the gap. Both names are passed for each key, although target_name may be empty.
        if (line.Text("player_name") != null)
            return Tell(title, Sentence(key, NameOf(line, "player_name"), NameOf(line, "target_name")), AllianceIcon(icon));
        LogUtils.LogError("Failed to handle jsonPlayerName");
        return null;
    }

    private static SystemStory? TellOfNuke(SystemLine line)
    {
        // The alliance's name is required: without it Read returns null and the row gets no
        // height. A missing tag is only left out.
        if (line.Text("alliance_name") is not { } alliance)
        {
            LogUtils.LogError("Failed to handle jsonAllianceName");
            return null;
        }

        (long fromX, long fromY) = (line.Long("from_x"), line.Long("from_y"));
        string target = TextUtils.Tile(line.Long("target_x"), line.Long("target_y"));
        string text = Sentence(Nuke, alliance, Bracketed(line.Text("alliance_tag")),
            Silo(fromX, fromY), TextUtils.Tile(fromX, fromY), target);
        return Tell(NukeTitle, text, image => image?.Sprite = ResourceManager.GetMarchResources().iconMissiles) with { IsAlarm = true };
    }

    /// <summary>
    /// The names fill the text by position: first who did it, then the landmark, then who lost it.
    /// A key that needs fewer is given fewer.
    /// </summary>
    private static SystemStory TellOfLandmark(string title, string key, params string?[] names) =>
        Tell(title, Sentence(key, names), image => image?.Sprite = ResourceManager.GetMarchResources().iconSecure);

    /// <summary>
    /// The landmark on the tile goes first; the name by its subtype is only used when the scene
    /// finds none there.
    /// </summary>
    private static string? Landmark(SystemLine line) => GameScene.GetLandmarkOfGround(line.Int("target_x"), line.Int("target_y"))
        ?? LanguageContextHelper.GetNameFromMold("location", line.Text("capturable"));

    /// <summary>
    /// Told from the side of the attacking ally, who is named without a tag, while the enemy gets
    /// one.
    /// </summary>
    private static SystemStory TellOfAttack(SystemLine line) => new(
        AttackingTitle,
        Sentence(
            Attacking, NameOf(line, "owner_name"), Tagged(line, "target_owner_name", "target_alliance_tag"),
            line.Word("destination_x"), line.Word("destination_y")),
        Sentence(AttackingShort, NameOf(line, "owner_name"), Tagged(line, "target_owner_name", "target_alliance_tag")),
        image => SpriteResourceUtils.SetMarchIntentSprite("icon_target", image)) { IsBattle = true };

    /// <summary>
    /// Gives back an action, so that the sprite is set only when a row hands over its image, which
    /// may be null.
    /// </summary>
    private static Action<Image?> AllianceIcon(string name) => image => SpriteResourceUtils.SetAllianceIconSprite(name, image);

    private static string NameOf(SystemLine line, string key) => Player.GetDisplayName(line.Text(key)) ?? "";

    /// <summary>
    /// A player shown as Ann with the tag XYZ becomes "Ann [XYZ]"; without a tag the space left at
    /// the end is cut off.
    /// </summary>
    private static string Tagged(SystemLine line, string name, string tag) => $"{NameOf(line, name)} {Bracketed(line.Text(tag))}".TrimEnd();

    /// <summary>
    /// A line without a tag belongs to nobody's alliance, even for a reader who has none, because
    /// the null test comes first.
    /// </summary>
    private static bool IsOwnAlliance(SystemLine line) =>
        line.Text("alliance_tag") is { } tag && tag == Player.GetCurrentPlayer()?.NetworkAlliance?.Tag;

    /// <summary>
    /// No tag gives an empty text rather than a bare pair of brackets.
    /// </summary>
    private static string Bracketed(string? tag) => string.IsNullOrEmpty(tag) ? "" : $"[{tag}]";
}
