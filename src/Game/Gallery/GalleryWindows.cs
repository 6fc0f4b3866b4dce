/*
 * Opens a sample of each small window, one for each handler, with fixed texts. HandleCreated loads
 * the English texts and installs the panel presenter before a handler can open anything, and
 * HandleFrame keeps the message queue going. Message boxes go through NotificationBox, while the
 * tooltip and the consent panels are shown through ActivityManager.
 */
namespace Solvane.Game.Gallery;

/// <summary>Opens message boxes and other small windows over a piece of the city.</summary>
public sealed class GalleryWindows : Component
{
    /// <summary>
    /// Both the error box and the scrolling report use this text, so a new length changes how each
    /// of them wraps.
    /// </summary>
    private const string LongText =
        "The northern gate took the worst of it. Two turrets are down, the third holds. Repair crews are on their way, and the medical bay has room for everyone who came back.";

    [Wired] private LegalConsentPanel consentTemplate = null!;
    [Wired] private AssetDownloadConsentPanel downloadTemplate = null!;

    [Wired] private UIRect stills = null!;

    protected override void HandleCreated()
    {
        SampleTexts.Load();
        SolvanePanelPresenterProvider.Install();
    }

    /// <summary>
    /// The queue gets its turn each frame here, as this page runs without the game around it.
    /// </summary>
    protected override void HandleFrame() => MessageHandler.Instance().ProcessQueue();

    private void OnSuccess() =>
        NotificationBox.Show("Alliance joined", "The Night Watch is glad to have you.", NotificationBoxStyle.Success);

    private void OnError() => NotificationBox.Show("Something went wrong", LongText, NotificationBoxStyle.Error);

    private void OnQuestion() => NotificationBox.Show(
        "Leave the game?",
        "Your staff will hold the line until you return.",
        NotificationBoxStyle.Attention,
        NotificationBoxDisplayType.PopupWindow,
        NotificationButtonStyle.DefaultButtonCancel,
        NotificationButtonStyle.DefaultButtonOk);

    private void OnCountdown() => NotificationBox.ShowCountdown(
        "Maintenance", "Our team is working on your city.\nReady again in {0}", null, 3725,
        NotificationBoxStyle.Info, NotificationBoxDisplayType.Window, NotificationButtonStyle.DefaultButtonOk);

    /// <summary>
    /// Nine copies with blank lines between them make the text long enough to need scrolling.
    /// </summary>
    private void OnLongText() => NotificationBox.ShowScrollable(
        "Field report", string.Join("\n\n", Enumerable.Repeat(LongText, 9)), NotificationBoxStyle.Info,
        NotificationBoxDisplayType.Window, NotificationButtonStyle.DefaultButtonOk);

    private void OnTooltip()
    {
        TooltipWindow window = GlobalWindowFactory.Instance!.GetTooltipWindow();
        window.SetTooltip("Rally", "Your alliance gathers here and marches as one. Everyone who joins shares the spoils.");
        ActivityManager.Show(window, PanelType.Popup, true);
    }

    /// <summary>
    /// A fresh clone each time leaves the template untouched, so the window can be opened again
    /// after it was closed.
    /// </summary>
    private void OnConsent() => ActivityManager.Show(SceneObject.Clone(consentTemplate), false);

    private void OnStills() => stills.Object.SetActive(!stills.Object.ActiveSelf);

    private void OnDownload()
    {
        AssetDownloadConsentPanel panel = SceneObject.Clone(downloadTemplate);
        // Init comes before Show, so that the panel has its size when it appears. The empty action
        // means that the answer starts no download.
        panel.Init(48_300_000, () => { });
        ActivityManager.Show(panel, PanelType.Popup, true);
    }
}
