namespace Solvane.Widgets;

/// <summary>Something to learn, in its tree: its icon and name, how far the player has come with it, and whether it can go on.</summary>
public abstract class TreeButton : Component
{
    private const int LongestTogether = 14;

    [Wired] private Image background = null!;
    [Wired] private Image icon = null!;
    [Wired] private Label nameText = null!;
    [Wired] private Image padlock = null!;
    [Wired] private Image maxedStar = null!;
    [Wired] private Image highlight = null!;
    [Wired] private UIRect levelLabel = null!;
    [Wired] private Label level = null!;

    private Action<TreeButton> clicked = null!;

    public string Subtype { get; private set; } = "";

    /// <summary>Something else has to come before it.</summary>
    public abstract bool IsLocked { get; }

    protected abstract string? Title { get; }

    protected Image Icon => icon;

    protected Label Level => level;

    public void Init(string subtype, Action<TreeButton> onClick)
    {
        (Subtype, clicked, Object.Name) = (subtype, onClick, subtype);
        ShowIcon();
        Refresh();
    }

    public abstract void Refresh();

    public void SetSelected(bool isSelected) => highlight.Object.SetActive(isSelected);

    protected abstract void ShowIcon();

    /// <param name="sprite">The background.</param>
    /// <param name="isOpen">Bright, for what the player can learn or has learned.</param>
    /// <param name="isMaxed">Nothing is left to learn.</param>
    /// <param name="progress">Under the icon; null for none.</param>
    protected void ShowLook(string sprite, bool isOpen, bool isMaxed, string? progress)
    {
        SpriteResourceUtils.SetResearchUISprite(sprite, background);
        nameText.Text = KeepNumber(Title ?? "");
        icon.Colour = nameText.Colour = level.Colour = isOpen ? TextUtils.mainColor : TextUtils.inactiveColor;
        padlock.Object.SetActive(IsLocked);
        maxedStar.Object.SetActive(isMaxed);
        levelLabel.Object.SetActive(progress != null);
        level.Text = progress ?? "";
    }

    /// <summary>"Factory Chief II" leaves its number alone on a line only where the word before it is long.</summary>
    private static string KeepNumber(string name)
    {
        int number = name.LastIndexOf(' ');
        int word = number > 0 ? name.LastIndexOf(' ', number - 1) : 0;
        return number > 0 && name.Length - word <= LongestTogether && name.AsSpan(number + 1).IndexOfAnyExcept("IVX") < 0
            ? $"{name[..number]}\u00a0{name[(number + 1)..]}"
            : name;
    }

    private void OnClick() => clicked(this);
}
