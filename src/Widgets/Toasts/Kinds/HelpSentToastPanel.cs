/*
 * Reports help given to allies and what it earned; Follow waits for the server's answer to a help
 * task and then has Init queue the words.
 */
namespace Solvane.Widgets;

/// <summary>The player has helped allies.</summary>
public sealed class HelpSentToastPanel : WordedToastPanel
{
    /// <summary>Others may be quicker, so it is said on the server's answer.</summary>
    public static void Follow(AllianceBaseHelpTask task) => task.RequestReceivedEvent.Add((_, _) =>
    {
        // An answer that counts no help shows nothing.
        if (task.Helps > 0)
            ToastAreaPanel.Show<HelpSentToastPanel>(toast => toast.Init(task.Helps));
    });

    public void Init(long count)
    {
        string number = TextUtils.AddBoldTags(SharedCostUtils.LargeValueFormat(count));
        // The earnings are the count times the amount for one help: 3 helps at 10 each would read
        // 30.
        string earned = SharedCostUtils.LargeValueFormat(count * SharedAllianceUtils.GetHelpCurrencyQuantity());
        Enqueue(new ToastSpec(
            LanguageContext.GetText(count == 1 ? "alliance_help_sent_toast_title_single" : "alliance_help_sent_toast_title_plural", number),
            LanguageContext.GetText("alliance_help_sent_toast_details", earned),
            "icon_helpally"));
    }
}
