namespace Solvane.Game.Inbox;

/// <summary>A line that tells something in a sentence, with a picture of whom or what it is about, and a button that leads on.</summary>
public sealed class ComponentPanelBasicNotification : NotificationRow
{
    [Wired] private Image rightHandIcon = null!;
    [Wired] private UIRect heroFrame = null!;
    [Wired] private Label details = null!;
    [Wired] private Button button = null!;
    [Wired] private Label buttonText = null!;

    private Action? open;

    public void ShowPicture(string? spriteName)
    {
        rightHandIcon.Object.SetActive(spriteName != null);
        SpriteResourceUtils.SetBundleSprite(spriteName, rightHandIcon);
    }

    public void ShowHero(long? portrait)
    {
        ShowPicture(portrait == null ? null : EnumUtils.GetHeroThumbnailAvatarSpriteName((HeroAvatarType)portrait));
        heroFrame.Object.SetActive(portrait != null);
    }

    /// <summary>A line below the sentence.</summary>
    public void ShowDetails(string text)
    {
        details.Object.SetActive(true);
        details.Text = text;
    }

    /// <param name="text">What it says.</param>
    /// <param name="action">Opens what it leads to.</param>
    /// <param name="isUseful">Whether there is anything to do now; else it is shown switched off.</param>
    /// <param name="obstacle">Why there is not, where the text does not say it.</param>
    public void Offer(string text, Action action, bool isUseful = true, string? obstacle = null)
    {
        button.Object.SetActive(true);
        button.Interactable = isUseful;
        OffNote.Set(button, obstacle);
        (buttonText.Text, open) = (text, action);
    }

    /// <summary>What was offered may be over.</summary>
    public void ShowOffer(bool isShown) => button.Object.SetActive(isShown);

    private void OnButtonPress() => open?.Invoke();
}
