using System.Globalization;
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Settings;

/// <summary>What the player can set, and everything about the own account.</summary>
public sealed class SettingsPanel : WindowPanel
{
    [Wired] private TabSet tabs = null!;
    [Wired] private Label playerName = null!;
    [Wired] private Label playerId = null!;
    [Wired] private Label regionName = null!;
    [Wired] private Label blockedPlayersLabel = null!;
    [Wired] private Label dailyRewardsLabel = null!;
    [Wired] private UIRect adPermissionContainer = null!;
    [Wired] private AccountsPanel accounts = null!;

    private readonly List<HudPlace> places = [];

    public SettingsPanel()
    {
        this.Follow(() => OwnRealm?.RealmUpdateEvent, ShowRegion);
        this.Follow(hub => hub.ItemEvent, ShowPlayer);
    }

    public enum SettingsTab
    {
        General = 0,
        Account = 1,
        Notifications = 2,
        Language = 3,
        Graphics = 4,
        Keybinds = 5,
    }

    public override bool BlockInput => true;

    private static RealmCache? OwnRealm => Player.GetCurrentPlayer()?.GetRealmUid() is > 0 and var uid
        ? RealmCache.Get(uid)
        : null;

    private static ILegalConsentProvider? Consent => GameManager.Current?.GetLegalConsentProvider();

    /// <summary>Opens the settings on one of their pages.</summary>
    public static void Open(SettingsTab tab)
    {
        if (UIController.Window<SettingsPanel>() is not { } settings)
            return;
        ActivityManager.NewActivity(settings, false);
        settings.OnTabClick(tab);
    }

    public void OnTabClick(SettingsTab tab) => tabs.Select((int)tab);

    /// <summary>The list that stood over it may have changed who is blocked.</summary>
    public override void OnPanelRefresh()
    {
        ShowPlayer();
        accounts.OnPanelRefresh();
    }

    protected override void HandleEnabled()
    {
        tabs.Tabs[(int)SettingsTab.Graphics].Object.SetActive(HostPlatform.Current.HasDesktopSettings && GraphicsManager.instance != null);
        tabs.Tabs[(int)SettingsTab.Keybinds].Object.SetActive(
            HostPlatform.Current.HasDesktopSettings && KeybindingsManager.instance != null);
        ShowPlayer();
        ShowRegion();
        // Players who keep their data from ads have still agreed to reports, and may change either answer.
        adPermissionContainer.Object.SetActive(Consent?.HasLegalConsent() == true);
        places.Clear();
        Object.GetAll(places, inactive: true);
        places.ForEach(place => place.Refresh());
        if (IsOpening)
            OnTabClick(SettingsTab.Account);
    }

    /// <summary>Saves the settings now, so that they last whatever happens to the program.</summary>
    protected override void HandleDisabled() => Preferences.Save();

    private static string Shade(int number) => TextUtils.ColorTag(number.ToString(CultureInfo.CurrentCulture), "#FFFFFF");

    private static void ShowDocument(LegalDocumentType type)
    {
        SolvaneWindow window = GlobalWindowFactory.Instance!.GetLegalWindow();
        (window.GetContentPanel() as LegalPanel)?.SetLegalDocument(type);
        ActivityManager.Show(window, PanelType.Popup, false);
    }

    private void ShowPlayer()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        playerName.Text = PlayerTexts.GetName(player);
        playerId.Text = string.IsNullOrEmpty(player.WebStoreAuthCode)
            ? $"{player.UniqueId}"
            : $"{player.UniqueId}-{player.WebStoreAuthCode}";
        blockedPlayersLabel.Text = $"{GetText("blocked_players_colon")} {Shade(player.blockedPlayers.Count)}";
        int next = player.GetDailyRewardIndex();
        // Once the day's reward is collected, the next one is tomorrow's.
        int today = player.CanOpenDailyRewardPanel() ? next + 1 : next > 0 ? next : player.dailyRewards.Count;
        dailyRewardsLabel.Text = TextUtils.Named(GetText("day_capital"), Shade(today));
    }

    /// <summary>Empty until the realm's record has come.</summary>
    private void ShowRegion() => regionName.Text = OwnRealm is { } own ? own.Realm?.GetName() ?? "" : GetText("unknown_text");

    private void OnCopyPlayerIdPress()
    {
        Application.Clipboard = playerId.Text;
        Notices.Show(NotificationBoxStyle.Success, "success_text", "player_id_copied_to_clipboard");
    }

    private void ViewProfileButton()
    {
        if (Player.GetCurrentPlayer() is { } player)
            PlayerProfileCompact.Open(player);
    }

    private void OnOpenRename() => UIController.Show<PlayerRenamePanel>();

    private void OnShowTermsOfService() => ShowDocument(LegalDocumentType.TermsAndConditions);

    private void OnShowPrivacyPolicy() => ShowDocument(LegalDocumentType.Privacy);

    private void OnOpenHelp() => UIController.Show<HelpPanel>(type: PanelType.Popup);

    private void OnContactSupport() => UIController.Show<SupportPanel>(window => window.Init(), PanelType.Popup);

    private void OnDeleteAccount() => DeleteAccountWindow.Open();

    /// <summary>The season's calendar comes first, if there is one.</summary>
    private void OnOpenDailyRewards()
    {
        if (SpecialDailyRewardsPanel.IsOpen && UIController.Window<SpecialDailyRewardsPanel>() is { } calendar)
        {
            ActivityManager.NewActivity(calendar, true);
            DailyGreeting.Queue<DailyRewardGuidePanel>(_ => true);
        }
        else
        {
            UIController.ShowAlone<DailyRewardGuidePanel>();
        }
    }

    private void OnOpenNews() => UIController.ShowAlone<NewsPanel>();

    private void OnOpenMailingList() => UIController.ShowAlone<MailingListPanel>();

    private void OnOpenDiscord() => Application.OpenAddress(DeploymentSettings.Current.DiscordPage!);

    private void OnOpenBlockList() => UIController.Show<BlockedListPanel>(type: PanelType.Popup);

    private void OnRevokeAdTracking()
    {
        Consent?.RevokeConsent();
        adPermissionContainer.Object.SetActive(false);
        Notices.Show(NotificationBoxStyle.Success, "success_text", "consent_withdrawn");
    }
}
