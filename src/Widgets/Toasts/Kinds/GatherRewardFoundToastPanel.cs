/*
 * Queues finds and turns each into a title and a picture on its turn, both taken from the first
 * ordered line.
 */
namespace Solvane.Widgets;

/// <summary>Troops or their hero have found something while gathering.</summary>
public sealed class GatherRewardFoundToastPanel : QueuedToastPanel<GatherToastEntry>
{
    public void Init(Reward reward, bool isHeroReward) => Enqueue(new GatherToastEntry(reward, isHeroReward));

    protected override void SetDetails(GatherToastEntry entry)
    {
        RewardLines found = RewardLines.Of(entry.Reward).Order(RewardKind.Item, RewardKind.Currency);
        // The pattern looks at the first line alone: a leading currency is named in the title,
        // while another kind or an empty find gets the general item title.
        string title = found is [{ Kind: RewardKind.Currency } currency, ..]
            ? LanguageContext.GetText(
                entry.IsHeroReward ? "toast_gather_found_currency_title_hero" : "toast_gather_found_currency_title_random", currency.Name)
            : LanguageContext.GetText(entry.IsHeroReward ? "toast_gather_found_item_title_hero" : "toast_gather_found_item_title_random");
        Show(new ToastSpec(title, Sprite: found.Count > 0 ? found[0].SpriteName : null));
    }
}
