/*
 * One level's sign in the row of the VIP window. VipPanel calls Init once to give it its number
 * and SetAchieved at each update to switch circle, tick and text colour; a tap passes the number
 * back to VipPanel, which opens the details.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A VIP level; tapped, it tells what it brings.</summary>
public sealed class VipIcon : Component
{
    private static readonly Colour dullText = new(0.7647f, 0.8078f, 0.902f);

    [Wired] private Image backgroundImage = null!;
    [Wired] private Label levelText = null!;
    [Wired] private Image tick = null!;
    [Wired] private Sprite darkCircle = null!;
    [Wired] private Sprite brightCircle = null!;

    public int Level { get; private set; }

    public void Init(int level)
    {
        Level = level;
        levelText.Text = $"{level}";
    }

    public void SetAchieved(bool isAchieved)
    {
        backgroundImage.Sprite = isAchieved ? brightCircle : darkCircle;
        tick.Object.SetActive(isAchieved);
        levelText.Colour = isAchieved ? Colour.White : dullText;
    }

    private void OnClick() => VipPanel.OnVipIconClick(Level);
}
