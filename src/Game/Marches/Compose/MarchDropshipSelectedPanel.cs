/*
 * Shows one carrier's picture, numbered name, class and up to two stat bonuses, with
 * SetSelectedCarrier passing each stat to Show.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>What a dropship does for the march that it carries.</summary>
public sealed class MarchDropshipSelectedPanel : Component
{
    [Wired] private Image dropshipImage = null!;
    [Wired] private Label dropshipName = null!;
    [Wired] private Label dropshipClass = null!;
    [Wired] private Label attackLabel = null!;
    [Wired] private Label attackValue = null!;
    [Wired] private Label defenceLabel = null!;
    [Wired] private Label defenceValue = null!;

    public void SetSelectedCarrier(Carrier carrier, int index)
    {
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(carrier), dropshipImage);
        // The index counts from zero, so index 0 is shown as number 1.
        dropshipName.Text = $"{GetText("dropship_text")} {index + 1}";
        dropshipClass.Text = CarrierTexts.LevelAndClass(carrier);
        List<Stat> stats = carrier.GetCurrentLevel()?.stats ?? [];
        // Stats are taken by position, the first for attack and the last of the others for
        // defence. With a single stat, Skip(1) leaves nothing and the defence labels are emptied.
        Show(stats.FirstOrDefault(), attackLabel, attackValue);
        Show(stats.Skip(1).LastOrDefault(), defenceLabel, defenceValue);
    }

    private static void Show(Stat? stat, Label label, Label value)
    {
        label.Text = stat == null ? "" : GetServerLanguageEntry(stat.Name) ?? "";
        // The modifier is a fraction: 0.15 becomes "+15%".
        value.Text = stat == null ? "" : $"+{(int)GameMath.Round(stat.Modifier * 100)}%";
    }
}
