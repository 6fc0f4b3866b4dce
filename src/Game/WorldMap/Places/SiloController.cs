namespace Solvane.Game.WorldMap;

/// <summary>A missile silo on the map: its name, who has it, and its launches.</summary>
public sealed class SiloController : AbstractLocationCanvas
{
    private const float EffectPositionY = 30;

    /// <summary>The left one, the one in the middle, and the right one, which stays closed.</summary>
    [Wired] private List<SiloDoor> doors = [];
    [Wired] private AudioSource audioSource = null!;
    [Wired] private Label siloName = null!;
    [Wired] private SceneObject statusPlate = null!;
    [Wired] private Label siloStatus = null!;
    [Wired] private Image siloHeaderBG = null!;

    /// <summary>Seconds between two launches of a silo that is only looked at.</summary>
    [Wired] private float minIdleTime = 20;
    [Wired] private float maxIdleTime = 60;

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

    /// <summary>Sends a missile to a place of the scene; the camera goes along, and stays free.</summary>
    public void LaunchNuke(Vector3 target)
    {
        if (WorldMapController.Get() is { } map)
            StartRoutine(new SiloLaunchEffect(map, GetX(), GetY(), target with { Y = EffectPositionY }).Launch(this));
    }

    /// <summary>Lets missiles leave from time to time, for show.</summary>
    public void LaunchIdly() => StartRoutine(IdleWait());

    private IEnumerator<Wait> IdleWait()
    {
        while (true)
        {
            yield return Wait.Seconds(Chance.Range(minIdleTime, maxIdleTime));
            LaunchMissile(PickDoor());
        }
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

        bool isOwn = Player.GetCurrentPlayer() is { } player && player.HasAlliance()
            && silo.GetLeadingAllianceUid() == player.GetAllianceUid();
        siloStatus.Text = $"{LanguageContext.GetText("secured_by_text")}{Label.Escape($"[{silo.GetLeadingAllianceTag()}]")}";
        siloStatus.Colour = isOwn ? TextUtils.friendlyColor : TextUtils.enemyColor;
        SpriteResourceUtils.SetSiloUISprite(isOwn ? "hud_silo_statusbg_ally" : "hud_missilesready_numberbg", siloHeaderBG);
    }
}
