/*
 * Shows the size of a pending download and passes the player's agreement on. Init stores the byte
 * count and the callback, HandleEnabled builds the texts from the count, and the click handler
 * closes the window and runs the callback. Init has to come before the panel is enabled, or the
 * size reads 0.
 */
using System.Globalization;
using System.Net.NetworkInformation;

namespace Solvane.Widgets.Pictures;

/// <summary>Tells how much is about to be downloaded, and starts it. The player cannot go on without it.</summary>
[LanguageKeys]
public sealed class AssetDownloadConsentPanel : WindowPanel
{
    private const string TitleTag = "asset_download_consent_window_title";
    private const string DescriptionTag = "asset_download_consent_download_description";
    private const string MobileDataWarningTag = "asset_download_consent_mobile_data_warning_text";
    private const string StartDownloadButtonTag = "asset_download_consent_start_download_button";

    private const double BytesPerMegabyte = 1024 * 1024;

    [Wired] private Label headerText = null!;
    [Wired] private Label descriptionText = null!;
    [Wired] private Label acceptButtonText = null!;
    [Wired] private Label mobileDataDownloadWarningText = null!;

    private long bytes;
    private Action? onAccept;

    public override bool BlockInput => true;

    public override bool PreventManualClose => true;

    public void Init(long bytesToDownload, Action startDownload) => (bytes, onAccept) = (bytesToDownload, startDownload);

    protected override void HandleEnabled()
    {
        headerText.Text = LanguageContext.GetText(TitleTag);
        acceptButtonText.Text = LanguageContext.GetText(StartDownloadButtonTag);
        mobileDataDownloadWarningText.Text = LanguageContext.GetText(MobileDataWarningTag);
        mobileDataDownloadWarningText.Object.SetActive(IsOnMobileData());
        // The divisor is a double, so fractions survive: 1,572,864 bytes give 1.5, while 4,000
        // bytes round to 0.
        string megabytes = (bytes / BytesPerMegabyte).ToString("0.##", CultureInfo.CurrentCulture);
        descriptionText.Text = LanguageContext.GetText(DescriptionTag, $"<b>{megabytes} {LanguageContext.GetText("megabytes_short")}</b>");
    }

    /// <summary>
    /// One mobile adapter that is up is enough, even when another kind of connection is up as well.
    /// </summary>
    private static bool IsOnMobileData() => NetworkInterface.GetAllNetworkInterfaces().Any(one =>
        one.OperationalStatus == OperationalStatus.Up
        && one.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2);

    private void OnConsentGrantedClicked()
    {
        // The close request goes out before the callback runs, so a window that the callback opens
        // comes after it.
        ActivityManager.Close(false);
        onAccept?.Invoke();
    }
}
