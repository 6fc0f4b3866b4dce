using static Solvane.Game.WorldMap.WorldActionType;

namespace Solvane.Game.WorldMap;

/// <content>What is looked at before a window opens, and what is refused.</content>
[LanguageKeys]
public static partial class WorldActions
{
    private const string ScoutDelayTitle = "scout_delay_title";
    private const string ScoutDelayMessage = "scout_delay_message";
    private const string ScoutLimitError = "scout_limit_error";
    private const string TargetShieldedTitle = "city_protected_shielded_title";
    private const string TargetShieldedMessage = "city_protected_shielded_message";
    private const string ConfirmAlienAttackTitle = "alien_report_confirm_attack_title";
    private const string ConfirmAlienAttackMessage = "alien_report_confirm_attack_message";
    private const string MaximumOutpostsReachedTitle = "maximum_outposts_reached_title";
    private const string MaximumOutpostsReachedMessage = "maximum_outposts_reached_message";
    private const string LastOutpostOnItsWay = "last_outpost_on_its_way";
    private const string WarningTitle = "warning_text";
    private const string TeleportRallyWarning = "teleport_rally_warning_text";
    private const string LandmarkWarning = "landmark_attack_warning";
    private const string HeldLandmarkWarning = "held_landmark_attack_warning";
    private const string PactWarning = "pact_attack_warning";
    private const string CapitalPeaceWarning = "capital_peace_warning";
    private const string WorkersOnTheWay = "march_workers_on_the_way";

    /// <summary>The share of the player's power from which on troops count as dangerous.</summary>
    private const float DangerousShare = 0.65f;

    /// <summary>From one side of the capital's ground to the other.</summary>
    private const int LandmarkWidth = 4;

    /// <summary>Leads to the window in which a march is put together, unless it would be sent in vain.</summary>
    public static void StartMarchUI(WorldTarget target, MarchIntent intent)
    {
        if (target.Grid == null || (intent == MarchIntent.AttackScout && !TryScout(target)))
            return;
        // Only one march can work on a tile, and the next one would turn around.
        if (intent is MarchIntent.Gather or MarchIntent.Contest
            && HasSent(target, march => march.Intent == intent && march.Stage == MarchStage.Marching))
            Notices.Show(NotificationBoxStyle.Attention, WarningTitle, WorkersOnTheWay);
        else
            MarchUIUtils.OpenMarchUI(Stage(target, intent), animate: false);
    }

    /// <summary>The march to put together, with all that the map knows of its target.</summary>
    public static StagingMarch Stage(WorldTarget target, MarchIntent intent)
    {
        var staging = new StagingMarch(target.RealmUid, target.Position, intent, (Player?)null);
        if (intent == MarchIntent.AttackMarch)
            staging.SetTargetMarch(target.March);
        if (intent == MarchIntent.Assist && target.City is { } station)
            staging.SetStationCity(FindFreshCopy(station) ?? station.city);
        return staging;
    }

    /// <summary>
    /// A tile has room for one march. Where one is expected, the next goes to the nearest tile from which the same place is won.
    /// </summary>
    internal static WorldTarget FindFreeGround(WorldTarget target)
    {
        (int x, int y) = (target.Position.x, target.Position.y);
        return TileArea.Around(x, y, LandmarkWidth)
            .OrderBy(tile => Math.Max(Math.Abs(tile.x - x), Math.Abs(tile.y - y)))
            .Select(tile => target with { Position = new RealmVector(tile.x, tile.y) })
            .Where(one => one.Silo == target.Silo && one.Mothership == target.Mothership && !IsCore(one))
            .MinBy(IsExpected) ?? target;

        static bool IsCore(WorldTarget one) => one.Mothership is { } mothership && one.IsCoreOf(mothership);

        static bool IsExpected(WorldTarget one) => WorldMapController.Get()?.MarchController.GetMarches().Any(seen =>
            seen.March.DestinationX == one.Position.x && seen.March.DestinationY == one.Position.y
            && (seen.March.Stage == MarchStage.Interacting || seen.March is { Stage: MarchStage.Marching, Intent: MarchIntent.Secure }))
                == true;
    }

    public static void StartAttackMarch(WorldTarget target)
    {
        if (target.Grid == null)
            return;
        if (WorldActionRules.HasEnemyMarchInteracting(target))
            AskAboutPact(target, () => StartMarchUI(target, MarchIntent.AttackMarch));
        else if (target.Location?.IsMonsterTile() == true)
            OpenWindow(InvaderWindow, target);
        else if (target.Location is { } location && location.IsUnitTile())
            ConfirmAttackNpc(target, location);
        else if (target.City?.city.HasShield() == true)
            Notices.Tell(TargetShieldedTitle, TargetShieldedMessage);
        else
            AskAboutPact(target, () => AskAboutLandmark(target, () => StartMarchUI(target, MarchIntent.AttackPlayerDestroy)));
    }

    /// <summary>Whether the next scout may leave, and in how many seconds else.</summary>
    public static bool IsScoutAvailable(out long secondsLeft)
    {
        secondsLeft = (Player.GetCurrentPlayer()?.NextAllowedScoutTime ?? long.MaxValue) - TimerManager.GetServerTimeSeconds();
        return secondsLeft < 1;
    }

    private static bool HasSent(WorldTarget target, Predicate<March> isMeant) => Player.GetCurrentPlayer()?.marches.Exists(march =>
        (march.DestinationX, march.DestinationY) == (target.Position.x, target.Position.y) && isMeant(march)) == true;

    private static bool TryScout(WorldTarget target)
    {
        if (HasSent(target, march => march.Intent == MarchIntent.AttackScout))
        {
            Notices.Show(NotificationBoxStyle.Attention, ScoutDelayTitle, ScoutLimitError);
            return false;
        }

        if (IsScoutAvailable(out long secondsLeft))
            return true;
        Notices.Tell(ScoutDelayTitle, ScoutDelayMessage, secondsLeft);
        return false;
    }

    /// <summary>The city as its owner's profile told last, which knows more of it than the map.</summary>
    private static City? FindFreshCopy(RealmCity station) =>
        GameClient.Session?.GetPlayerCache().GetContainer(station.player.UniqueId, PlayerSystemCache.RefreshSeconds).Player.Value
            ?.GetCity(station.city.GetUniqueId());

    public static void ConfirmAttackNpc(WorldTarget target, Location location)
    {
        if (location.IsLandmark())
        {
            AskAboutLandmark(target, () => StartMarchUI(target, MarchIntent.AttackNpcCapturable));
            return;
        }

        long power = location.units.Sum(static unit => unit.Quantity * unit.Power);
        if ((long)((Player.GetCurrentPlayer()?.GetPower() ?? 0) * DangerousShare) >= power)
        {
            StartMarchUI(target, MarchIntent.AttackNpc);
            return;
        }

        AskBeforeAttack(target, () => StartMarchUI(target, MarchIntent.AttackNpc), ConfirmAlienAttackTitle, ConfirmAlienAttackMessage);
    }

    /// <summary>The player whom an attack meets; null for nobody.</summary>
    internal static Player? FindVictim(WorldTarget target) =>
        WorldActionRules.FindEnemyAtWork(target)?.player ?? target.City?.player;

    /// <summary>Attacks; the partners of a pact only after a question, as all members read who breaks it.</summary>
    private static void AskAboutPact(WorldTarget target, Action attack)
    {
        if (FindVictim(target) is { } victim && Player.GetCurrentPlayer()?.GetAlignmentWith(victim) == PlayerAlignmentType.NonAggression)
            AskBeforeAttack(target, attack, WarningTitle, PactWarning, PlayerTexts.GetName(victim));
        else
            attack();
    }

    /// <summary>Attacks; a landmark only after a question, because its winner lives there from then on, whoever has held it.</summary>
    private static void AskAboutLandmark(WorldTarget target, Action attack)
    {
        (Location? landmark, string warning) = target.City?.city.Capturable is { } held
            ? (Location.Create(held), HeldLandmarkWarning)
            : (target.Location, LandmarkWarning);
        if (landmark?.IsLandmark() != true)
        {
            attack();
            return;
        }

        string bonuses = string.Join(", ", BuffUtils.GetEffects(landmark));
        AskBeforeAttack(target, attack, WarningTitle, warning, LanguageContext.GetServerLanguageEntry(landmark.Name), bonuses);
    }

    /// <summary>Others may beat or take the place while the player reads. Then what was asked means nothing any more.</summary>
    private static void AskBeforeAttack(WorldTarget target, Action attack, string titleKey, string messageKey, params object?[] arguments)
    {
        long? present = FindPresent();
        Notices.Ask(titleKey, messageKey, OnAgreed, arguments);

        long? FindPresent() => target.City?.player.UniqueId ?? target.Location?.UniqueId;

        void OnAgreed()
        {
            if (FindPresent() == present)
                ActivityQueue.CloseAnd(attack);
            else
                Notices.Error(Error.LocationMismatch);
        }
    }

    private static void StartTeleport(WorldTarget target)
    {
        if (RallyUtils.IsOwnRallyOut)
            Notices.Ask(WarningTitle, TeleportRallyWarning, () => Open(Teleport, target));
        else
            Open(Teleport, target);
    }

    private static void BuildOutpost(WorldTarget target)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        int owned = player.GetNumOutposts();
        int allowed = SharedMarchUtils.GetOutpostMaximum(player);
        if (owned >= OutpostEngineeringPanel.MAX_OUTPOSTS)
            Notices.Show(NotificationBoxStyle.Attention, MaximumOutpostsReachedTitle,
                MaximumOutpostsReachedMessage, OutpostEngineeringPanel.MAX_OUTPOSTS);
        else if (SharedMarchUtils.CountOutposts(player) < allowed)
            Open(Build, target);
        else if (owned < allowed)
            Notices.Show(NotificationBoxStyle.Attention, MaximumOutpostsReachedTitle, LastOutpostOnItsWay);
        else
            OpenWindow(nameof(OutpostSlotRequired), target);
    }

    /// <summary>Sends more troops after a march.</summary>
    private static void FollowUp(WorldTarget target)
    {
        if (target.March is not { } march)
            return;
        var goal = target with { Position = new RealmVector(march.DestinationX, march.DestinationY) };
        if (goal.Grid == null)
            (RealmController.Get() as RealmController)?.RequestGridSingle(goal.RealmUid, goal.Position.x, goal.Position.y, force: false);
        MarchUIUtils.OpenMarchUI(new StagingMarch(goal.RealmUid, goal.Position, march.Intent, (Player?)null), animate: false);
    }
}
