/*
 * Shows one spoken line as a card and runs one of two callbacks, depending on the answer. Show
 * stores the line with its callbacks and queues the card through the base class, which calls Write
 * and opens it when its turn comes, so texts, portrait and place are filled in only then.
 */
namespace Solvane.Game.Tutorials;

/// <summary>A card with what the documents let somebody say. The player goes along, or does not want to.</summary>
public sealed class TutorialDialoguePanel : TutorialBaseUIPanel
{
    /// <summary>The style of what is no question.</summary>
    private const string Notice = "notice";
    private const float Distance = 56;

    [Wired] private Label titleText = null!;
    [Wired] private Label messageText = null!;
    [Wired] private UIRect card = null!;
    [Wired] private Image portrait = null!;
    [Wired] private SceneObject closeButton = null!;

    private TutorialDialogueSubstepClient spoken = null!;
    private Sprite? usualPortrait;
    private Action? accepted;
    private Action? declined;
    private bool isDark;
    private bool wasShown;

    /// <summary>Whether the window was open and is closed again.</summary>
    public bool IsLeft => wasShown && !ActivityManager.HasActivity();

    public override bool DarkBlur => isDark;

    public void Show(TutorialDialogueSubstepClient said, Action accept, Action decline)
    {
        (spoken, accepted, declined, isDark, wasShown) = (said, accept, decline, said.darkenBackground, false);
        // Comes after the fields are set, because Write reads the spoken line from them.
        ShowTutorialBasePanel();
    }

    public override void OnCloseOrBackClick() => Answer(accepted);

    protected override void Write()
    {
        titleText.Text = LanguageContext.GetServerLanguageEntry("~character_" + spoken.characterTag) ?? "";
        messageText.Text = GuidedAction.Read(spoken.message);
        closeButton.SetActive(spoken.dialogueBoxStyle != Notice);
        // Kept from the first time on and put back before each line, so that a speaker whose type
        // is no HeroAvatarType does not inherit the face of the one before.
        usualPortrait ??= portrait.Sprite;
        portrait.Sprite = usualPortrait;
        if (Enum.TryParse(spoken.characterType, out HeroAvatarType avatar))
            SpriteResourceUtils.SetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName(avatar), portrait);
        Place(spoken.dialogueBoxPosition);
    }

    protected override void HandleEnabled() => wasShown = true;

    private void Place(string? position)
    {
        float height = position switch
        {
            "top" => 1,
            "bottom" => 0,
            _ => 0.5f,
        };
        card.AnchorLow = card.AnchorHigh = card.Pivot = new Vector2(0.5f, height);
        // Keeps the card off the edge it is anchored to: "top" gives 56 * (1 - 2) = -56, "bottom"
        // gives 56, and the middle 0.
        card.AnchoredPosition = new Vector2(0, Distance * (1 - (2 * height)));
    }

    private void OnDecline() => Answer(declined);

    private void Answer(Action? answer)
    {
        // The base version is called because this class's own override leads back into Answer. The
        // card is closed before the callback runs.
        base.OnCloseOrBackClick();
        answer?.Invoke();
    }
}
