namespace Solvane.Game.Marches;

/// <summary>Over the troops that one player has with another: who the other one is, and how many there are.</summary>
public abstract class StationedTroopHeader : Component
{
    [Wired] private Label playerName = null!;
    [Wired] private Label playerTotalTroopCount = null!;
    [Wired] private Image playerAvatar = null!;

    private (long Uid, string? Name) other;

    protected void Show(long player, string? name, int icon, List<Unit> units)
    {
        other = (player, name);
        playerName.Text = PlayerTexts.GetName(name, player);
        playerTotalTroopCount.Text = SharedCostUtils.LargeValueFormat(units.GetTotalCount());
        SpriteResourceUtils.SetHeroThumbnailSprite(icon, playerAvatar);
    }

    private void OnViewClick() => PlayerProfileCompact.Open(other.Uid, other.Name);
}
