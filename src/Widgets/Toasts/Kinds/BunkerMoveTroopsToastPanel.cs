/*
 * Puts a troop move into words when Init is called, so each queued turn keeps its own direction
 * and count; isRecall picks the recall texts and icon, and otherwise those for moving in.
 */
namespace Solvane.Widgets;

/// <summary>Troops went into the shelter or came out of it.</summary>
public sealed class BunkerMoveTroopsToastPanel : WordedToastPanel
{
    public void Init(bool isRecall, long numTroops)
    {
        string count = SharedCostUtils.LargeValueFormat(numTroops);
        Enqueue(isRecall
            ? new ToastSpec(
                LanguageContext.GetText("bunker_troops_recalled_title"),
                LanguageContext.GetText("bunker_troops_recalled_message", count), "icon_troops")
            : new ToastSpec(
                LanguageContext.GetText("bunker_troops_moved_title"),
                LanguageContext.GetText("bunker_troops_moved_message", count), "icon_shelter"));
    }
}
