/*
 * Shows one march and keeps it up to date until it ends. SetMarch fills the panel and starts a
 * tick each second, which redraws the time and watches for its end; march events redraw owner,
 * status and time, and alliance events the owner alone. The tick and the MarchComplete event both
 * end in Leave, which clears a march selection and destroys the object. The fields march and
 * lastLeft tie these paths together.
 */
using static Solvane.GameModel.Data.MarchIntent;

namespace Solvane.Game.WorldMap;

/// <summary>A march: whose it is, what it is up to, where it comes from and goes to, and how long that takes.</summary>
public sealed class MarchInfoPanel : Component
{
    /// <summary>Shown for what marches of others may be up to one day.</summary>
    private const string Unknown = "Idle";

    private static readonly TextKeys<MarchIntent> intents = new()
    {
        { AttackScout, "scout_text" },
        { [AttackMarch, AttackPlayerRaid, AttackPlayerDestroy, AttackPlayerCapture, AttackNpc, AttackNpcCapturable], "attack_text" },
        { Assist, "assist_text" },
        { Delivery, "trade_text" },
        { Gather, "gather_text" },
        { Contest, "contest_text" },
        { Transfer, "transfer_text" },
        { Prisoner, "prisoner_text" },
        { Build, "build_text" },
        { Secure, "secure_text" },
        { JoinRally, "rally_join_text" },
        { MarchIntent.Rally, "rally_text" },
        { Hunt, "march_intent_hunt" },
    };

    /// <summary>
    /// Texts for the interacting stage only; an intent that is missing here gets the general
    /// interacting text.
    /// </summary>
    private static readonly TextKeys<MarchIntent> interactions = new()
    {
        { AttackScout, "scout_text" },
        { [AttackMarch, AttackPlayerRaid, AttackPlayerDestroy, AttackPlayerCapture,
            AttackNpc, AttackNpcCapturable, MarchIntent.Rally, Hunt], "attack_text" },
        { Gather, "gathering_text" },
        { Contest, "contesting_text" },
        { Secure, "securing_text" },
        { JoinRally, "rally_join_text" },
    };

    [Wired] private Label title = null!;
    [Wired] private Label playerName = null!;
    [Wired] private OwnerLines owner = null!;
    [Wired] private Image attackIcon = null!;
    [Wired] private Label marchOrigin = null!;
    [Wired] private Label marchDestination = null!;
    [Wired] private Label marchStatusText = null!;
    [Wired] private Label marchTimeRemaining = null!;
    [Wired] private Slider marchProgressBar = null!;
    [Wired] private Button marchReportButton = null!;

    private March march = null!;
    /// <summary>
    /// The seconds left at the last tick, kept to notice when the time passes zero.
    /// </summary>
    private long lastLeft;

    public MarchInfoPanel()
    {
        this.Listen(hub => hub.MarchEvent, (_, args) => OnMarchEvent(args));
        // A player who joins an alliance or makes a pact has other friends.
        this.Follow(hub => hub.AllianceEvent, ShowOwner);
    }

    /// <summary>A march that holds a place stays until the fight for it is over.</summary>
    private long SecondsLeft => march is { Intent: Secure, Stage: MarchStage.Interacting }
        ? long.MaxValue
        : march.StageCompleteTime - TimerManager.GetServerTimeSeconds();

    public void SetMarch(March shown)
    {
        // Stored first, because everything below reads it without a null check.
        march = shown;
        playerName.Text = PlayerTexts.GetName(march.owner);
        ShowOwner();
        // The range goes by the order of the MarchIntent values, so a new value placed between
        // AttackMarch and AttackNpc would get the icon too.
        attackIcon.Object.SetActive(march.Intent is (>= AttackMarch and <= AttackNpc) or AttackNpcCapturable);
        bool hasReport = march.IsOwnedByCurrentPlayer() && march.Intent is not (AttackScout or Delivery);
        marchReportButton.Object.SetActive(hasReport);
        marchOrigin.Text = TextUtils.Tile(march.StartX, march.StartY);
        marchDestination.Text = TextUtils.Tile(march.DestinationX, march.DestinationY);
        OnMarchStateChange();
        UpdateMarchTimeOnly();
        // Set before the ticks start, so that the first one compares with this march and not with
        // one shown earlier.
        lastLeft = SecondsLeft;
        this.EachSecond(nameof(UpdateMarchProgress), UpdateMarchProgress);
    }

    /// <summary>Of others nobody knows what marches with them, so there stands how strong they are altogether.</summary>
    private void ShowOwner()
    {
        title.Text = $"{DescribeOwner()} | {DescribeIntent()}";
        owner.Object.SetActive(march.owner != null);
        // An own march shows the power of the march itself. For others the owner is set without
        // it, and a march without an owner hides these lines.
        if (march.IsOwnedByCurrentPlayer())
            owner.Set(march.owner!, march.GetTotalPower());
        else if (march.owner != null)
            owner.Set(march.owner);
    }

    private static void Deselect()
    {
        // A selection that holds no march is left alone, so the end of a march doesn't close what
        // the player has picked since.
        if (WorldSelectionController.GetSelectionController()?.selection is { } selection && selection.HasMarchSelection())
            selection.Deselect();
    }

    private static string Upper(string? text, string hexColour) => TextUtils.ColorTag(TextUtils.Capitals(text), hexColour);

    private string DescribeOwner()
    {
        Player? player = Player.GetCurrentPlayer();
        if (march.IsOwnedByCurrentPlayer())
            return Upper(LanguageContext.GetText("your_deployment_text"), TextUtils.mainHex);
        // A pact partner's march has the same words as an enemy's and differs only in colour.
        // Without a current player the result is null and falls to the enemy arm.
        return player?.GetAlignmentWith(march.owner) switch
        {
            PlayerAlignmentType.Friendly => Upper(LanguageContext.GetText("ally_deployment_text"), TextUtils.mainHex),
            PlayerAlignmentType.NonAggression => Upper(LanguageContext.GetText("enemy_deployment_text"), TextUtils.pactHex),
            _ => Upper(LanguageContext.GetText("enemy_deployment_text"), TextUtils.enemyHex),
        };
    }

    private string DescribeIntent()
    {
        // Scouting and contesting are coloured as hostile here whether or not IsCombatIntent
        // counts them as combat.
        bool isHostile = march.Intent is AttackScout or Contest || SharedMarchUtils.IsCombatIntent(march.Intent);
        return intents.Text(march.Intent) is { } known
            ? Upper(known, isHostile ? TextUtils.secondary2Hex : TextUtils.highlightedHex)
            : Upper(Unknown, TextUtils.mainHex);
    }

    private void OnMarchStateChange()
    {
        // A staging march keeps the status text that already stands there.
        if (march.Stage == MarchStage.Staging)
            return;
        marchStatusText.Text = march.Stage switch
        {
            MarchStage.Returning => LanguageContext.GetText("returning_deployment_text"),
            MarchStage.Interacting => interactions.Text(march.Intent) ?? LanguageContext.GetText("interacting_text"),
            _ => LanguageContext.GetText("arrival_time_text"),
        };
    }

    private void UpdateMarchTimeOnly()
    {
        long left = SecondsLeft;
        // The largest long is the mark SecondsLeft gives for a march that is securing a place. It
        // must not reach the duration text, so it shows as ∞ and the bar is hidden.
        bool isEndless = left == long.MaxValue;
        marchProgressBar.Object.SetActive(!isEndless);
        // With the stage complete at 1000, a server time of 940 shows a duration of 60 seconds,
        // 1000 one of zero, and 1003 the calculating text.
        marchTimeRemaining.Text = isEndless ? "∞" : left < 0
            ? LanguageContext.GetText("calculating_text")
            : TimeUtils.GetTimeDurationText(left);
        marchProgressBar.SetSilently(march.GetProgress());
    }

    private void UpdateMarchProgress()
    {
        UpdateMarchTimeOnly();
        // A long frame can skip the very second.
        (long before, lastLeft) = (lastLeft, SecondsLeft);
        // Only the step from above zero to zero or below counts: 1 and then -2 leaves, 0 and then
        // -1 does not. A march that had no time left when it was set therefore stays until its
        // MarchComplete event, or until a new stage gives it time that runs out.
        if (before > 0 && lastLeft <= 0)
            Leave();
    }

    private void OnMarchEvent(MarchEventArgs args)
    {
        // The hub tells of other marches too, and an event may still come after Leave has
        // destroyed the object.
        if (IsDestroyed || args.march != march)
            return;
        if (args.eventType == MarchEventType.MarchComplete)
        {
            Leave();
            return;
        }

        // Intent, stage and completion time may all differ after an event, so each text that rests
        // on them is drawn again.
        ShowOwner();
        OnMarchStateChange();
        UpdateMarchTimeOnly();
    }

    private void Leave()
    {
        Deselect();
        SceneObject.Destroy(Object);
    }

    private string GetReportWindow() => march.Intent == MarchIntent.Rally
        ? nameof(RallyTroopInformationPanel)
        : nameof(DeploymentTroopInformationPanel);

    private void OnInfoClick()
    {
        // The target is the march's destination in the player's own realm, with the march
        // attached. The current player is taken for granted, as the report button is shown only
        // for the player's own marches.
        var target = new WorldTarget(
            Player.GetCurrentPlayer()!.GetRealmUid(), new RealmVector(march.DestinationX, march.DestinationY), march);
        Deselect();
        WorldActions.OpenWindow(GetReportWindow(), target);
    }
}
