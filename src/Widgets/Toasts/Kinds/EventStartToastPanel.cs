/*
 * Puts a challenge notice into words as it is queued: isUpcoming picks the texts for a start,
 * otherwise those for an end, and both take the challenge's name and the same icon.
 */
namespace Solvane.Widgets;

/// <summary>A challenge has begun or is about to end.</summary>
public sealed class EventStartToastPanel : WordedToastPanel
{
    public void Init(Challenge challenge, bool isUpcoming)
    {
        string? name = LanguageContext.GetServerLanguageEntry(challenge.Name);
        Enqueue(isUpcoming
            ? new ToastSpec(LanguageContext.GetText("challenge_starting_upper"),
                LanguageContext.GetText("event_start_toast_info", name), "icon_event")
            : new ToastSpec(LanguageContext.GetText("challenge_ending_upper"),
                LanguageContext.GetText("event_end_toast_info", name), "icon_event"));
    }
}
