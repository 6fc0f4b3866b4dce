/*
 * Draws one silo as a row with its name, tile, leading alliance and the state of its warhead. Init
 * derives three conditions, each of which includes the one before: it has a leader, it is secured,
 * it can launch. Texts, colours and the countdown follow from them. Init must run before a click,
 * since the jump to the map uses the silo stored there.
 */
namespace Solvane.Game.Realms;

/// <summary>A silo in the list of the realm.</summary>
[LanguageKeys]
public sealed class ActiveMissileSiloComponent : Component
{
    private const string SecuredBy = "secured_by_text";
    private const string LeadingAlliance = "leading_alliance";
    private const string WarheadAvailable = "warhead_available_for_text";

    [Wired] private Button goToButton = null!;
    [Wired] private Image nukeIcon = null!;
    [Wired] private Label coordinates = null!;
    [Wired] private Label allianceStatus = null!;
    [Wired] private Label leadingAllianceTag = null!;
    [Wired] private Label siloName = null!;
    [Wired] private SceneObject warheadAvailableContainer = null!;
    [Wired] private Label warheadAvailable = null!;
    [Wired] private Label warheadAvailableTimer = null!;

    private readonly Countdown countdown;
    private WorldMapSilo theSilo = null!;

    public ActiveMissileSiloComponent() => countdown = new Countdown(this, "UpdateMissileCountdown") { Format = RealmTimes.Clock };

    public void Init(WorldMapSilo silo)
    {
        theSilo = silo;
        siloName.Text = SiloTexts.GetName(silo);
        coordinates.Text = TextUtils.Tile(silo.X, silo.Y);
        bool hasLeader = silo.GetLeadingAllianceUid() > 0;
        // A leader alone is not enough: while the silo is not active, that alliance is merely
        // named as leading.
        bool isSecured = silo.IsActive() && hasLeader;
        bool canLaunch = isSecured && silo.CanLaunchNuke();
        allianceStatus.Text = LanguageContext.GetText(isSecured ? SecuredBy : LeadingAlliance);
        leadingAllianceTag.Text = hasLeader ? SiloTexts.GetLeader(silo) : "-";
        // The dash for no leader gets the friendly colour, so the enemy colour is kept for a
        // leader that is not the player's alliance.
        leadingAllianceTag.Colour = !hasLeader || SiloTexts.IsOwn(silo) ? TextUtils.friendlyColor : TextUtils.enemyColor;
        nukeIcon.Colour = canLaunch ? Colour.White : isSecured ? TextUtils.inactiveColor : TextUtils.orangeColor;
        warheadAvailableContainer.SetActive(canLaunch);
        if (canLaunch)
        {
            warheadAvailable.Text = LanguageContext.GetText(WarheadAvailable);
            // At the end of the time only the warhead line is hidden. The other texts and colours
            // stay until Init runs again.
            countdown.Start(silo.GetRemainingTime, warheadAvailableTimer, () => warheadAvailableContainer.SetActive(false));
        }
        else if (isSecured)
        {
            // The silo has fired and rests, or has nothing left.
            allianceStatus.Colour = siloName.Colour = coordinates.Colour = TextUtils.inactiveColor;
            ButtonUtils.ChangeButtonType(ButtonType.SecondaryActive, goToButton);
        }
    }

    private void OnGoToClick() => MapJump.To(theSilo.X, theSilo.Y);
}
