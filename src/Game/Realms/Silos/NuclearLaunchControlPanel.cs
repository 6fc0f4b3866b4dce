/*
 * Lists the active silos of the player's alliance and leads to the map view where a target is
 * chosen. Init rebuilds the whole window from the securable controller, on enabling, after
 * securable and alliance events, and when the countdown of a row runs out. OnMissilesReadyClick
 * checks the permission and the silo itself at the click, and then acts according to the current
 * HUD state.
 */
namespace Solvane.Game.Realms;

/// <summary>The silos that the player's alliance holds, and the way to choose a target for their missiles.</summary>
[LanguageKeys]
public sealed class NuclearLaunchControlPanel : WindowPanel
{
    private const string NuclearLaunchMessage = "nuclear_launch_message";
    private const string NoAlliance = "no_alliance_text";
    private const string ErrorTitle = "error_text";
    private const string NoPermission = "nuclear_strike_permission";
    private const string OnTheMap = "missile_target_on_map";
    private const string NoNukesTitle = "no_active_missile_silo_title";
    private const string NoNukesMessage = "no_active_missile_silo_message";

    [Wired] private Label missilesReadyMessage = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private SceneObject emptyNote = null!;
    [Wired] private Button selectTarget = null!;
    [Wired] private NuclearLaunchControlComponent missileTemplate = null!;

    private readonly RowList<NuclearLaunchControlComponent, WorldMapSilo> rows = new();

    public NuclearLaunchControlPanel()
    {
        this.Follow(hub => hub.SecurableEvent, Init);
        this.Follow(hub => hub.AllianceEvent, Init);
        this.FollowLandmarks();
    }

    public override bool BlockInput => true;

    /// <summary>Opens the window, or closes it.</summary>
    public static void OnLaunchControlButtonClick() => HudPlace.ToggleWindow(nameof(NuclearLaunchControlPanel));

    public void Init()
    {
        SecurableController? securables = SecurableController.Get();
        // Asks only when a controller exists and has no list yet. Until then the window shows no
        // silos; a later securable event runs Init again.
        if (securables?.IsLoaded() == false)
            securables.RequestSecurables();
        WorldMapSilo[] held = [.. (securables?.GetSilos() ?? []).Where(silo => silo.IsActive() && SiloTexts.IsOwn(silo))];
        rows.EmptyNote = emptyNote;
        // A row whose time is up calls Init, which filters the silos afresh instead of removing
        // just that row.
        rows.Fill(scrollView, missileTemplate, held, (row, silo) => row.Init(silo, onLost: Init));
        missilesReadyMessage.Object.SetActive(rows.Rows.Count > 0);
        // The order matters: a player without an alliance is told so first, and only then does it
        // count whether any held silo can launch. The alliance's name is escaped because it goes
        // into text with colour tags.
        missilesReadyMessage.Text = Player.GetCurrentPlayer()?.NetworkAlliance is not { } alliance ? LanguageContext.GetText(NoAlliance)
            : held.Any(silo => silo.CanLaunchNuke())
            ? LanguageContext.GetText(NuclearLaunchMessage, TextUtils.ColorTag(Label.Escape(alliance.Name), TextUtils.friendlyHex))
            : LanguageContext.GetText(NoNukesMessage);
        // Targets are chosen on the map. Without a silo the note in its place says what is missing.
        selectTarget.Interactable = rows.Rows.Count > 0 && HudStateManager.GetHudState() is HudState.WorldMap or HudState.NuclearWorldView;
        OffNote.Set(selectTarget, rows.Rows.Count > 0 ? LanguageContext.GetText(OnTheMap) : null);
    }

    protected override void HandleEnabled() => Init();

    private void OnMissilesReadyClick()
    {
        // Permission is tested before the silo, so a member who may not launch reads about that
        // even when no silo is ready.
        if (!Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.AllianceLocationActivatePermission))
        {
            Notices.Show(NotificationBoxStyle.Attention, ErrorTitle, NoPermission);
        }
        else if (SecurableController.Get()?.GetCurrentActiveSilo() == null)
        {
            Notices.Show(NotificationBoxStyle.Attention, NoNukesTitle, NoNukesMessage);
        }
        else if (HudStateManager.GetHudState() == HudState.NuclearWorldView)
        {
            // The view for choosing a target is already there beneath the window, so closing is
            // enough. From the ordinary world map it has to be opened first, and in any other
            // state the click does nothing.
            ActivityManager.Close(true);
        }
        else if (HudStateManager.GetHudState() == HudState.WorldMap)
        {
            HudStateManager.Get()?.ShowNuclearWorld(skipDelay: true);
        }
    }
}
