namespace Solvane.Game.WorldMap;

/// <summary>A missile silo on the map: its name, who has it, and its launches.</summary>
public sealed class SiloController : AbstractLocationCanvas
{
    /// <summary>The left one, the one in the middle, and the right one, which stays closed.</summary>
    [Wired] private List<SiloDoor> doors = [];
    [Wired] private AudioSource audioSource = null!;
    [Wired] private Label siloName = null!;
    [Wired] private SceneObject statusPlate = null!;
    [Wired] private Label siloStatus = null!;
    [Wired] private Image siloHeaderBG = null!;

    public SiloController()
    {
        this.Listen(hub => hub.SecurableEvent, (_, args) => OnSecurableEvent(args));
        this.WhenLanguageChanges(ShowTexts);
    }

    public override void SetLocation(Location shown)
    {
        base.SetLocation(shown);
        ShowTexts();
    }

    public override void Deactivate()
    {
        doors.ForEach(static door => door.ToggleWarningLights(false));
        base.Deactivate();
    }

    /// <summary>Any of the doors that open.</summary>
    public SiloDoor PickDoor() => doors[Chance.Int(0, doors.Count - 1)];

    public void ToggleWarningLights(SiloDoor door, bool on)
    {
        door.ToggleWarningLights(on);
        if (on)
            SoundManager.instance?.PlayAttackWarningSFX();
    }

    public void LaunchMissile(SiloDoor door)
    {
        door.Launch();
        SoundManager.instance?.PlayMissileSiloLaunchSFX(audioSource);
    }

    private void OnSecurableEvent(SecurableEventArgs args)
    {
        // The silos may come later than the ground on which they stand.
        if (args.eventType == SecurableEventType.SecurablesReceived
            || (args.eventType == SecurableEventType.AllianceControlUpdated && args.GetSecurable()?.UniqueId == location?.UniqueId))
            ShowTexts();
    }

    private void ShowTexts()
    {
        if (location == null)
            return;
        siloName.Text = GameScene.GetSiloDescription(new SiloDescriptions().GetSiloNameFromCoords(location.X, location.Y)) ?? "";
        WorldMapSilo? silo = SecurableController.Get(WorldMapController.Get()?.GetViewingRealm() ?? 0)?.GetSilo(location);
        statusPlate.SetActive(silo != null);
        if (silo != null)
            DisplaySiloStatus(silo);
    }

    private void DisplaySiloStatus(WorldMapSilo silo)
    {
        if (silo.IsContested())
        {
            (siloStatus.Text, siloStatus.Colour) = (LanguageContext.GetText("active_text"), TextUtils.yellowColor);
            SpriteResourceUtils.SetSiloUISprite("hud_siloalert_numberbg", siloHeaderBG);
            return;
        }

        bool isOwn = Player.GetCurrentPlayer() is { } player && player.HasAlliance() && silo.GetLeadingAllianceUid() == player.GetAllianceUid();
        siloStatus.Text = $"{LanguageContext.GetText("secured_by_text")}{Label.Escape($"[{silo.GetLeadingAllianceTag()}]")}";
        siloStatus.Colour = isOwn ? TextUtils.friendlyColor : TextUtils.enemyColor;
        SpriteResourceUtils.SetSiloUISprite(isOwn ? "hud_silo_statusbg_ally" : "hud_missilesready_numberbg", siloHeaderBG);
    }
}
