namespace Solvane.Game.Challenges;

/// <summary>A challenge in one of the lists. A tap opens it.</summary>
public abstract class ChallengeEntry : Component
{
    [Wired] private Image challengeFlag = null!;
    [Wired] private Image challengeIcon = null!;
    [Wired] private Label challengeTitle = null!;
    [Wired] private Image dropDownImage = null!;
    [Wired] private UIRect expandedPanel = null!;
    [Wired] private float openHeight = 744;

    private float closedHeight;

    public Signal ChallengeComponentOpened { get; } = new();

    public Signal ChallengeComponentClosed { get; } = new();

    /// <summary>The entry has no place in its list any more.</summary>
    public Signal Left { get; } = new();

    public Challenge Challenge { get; private set; } = null!;

    /// <summary>Whether it is open.</summary>
    public bool IsSelected { get; private set; }

    /// <summary>Whether it says goodbye, and is not to be taken away before.</summary>
    public bool IsLeaving { get; protected set; }

    /// <summary>Shows a challenge, or what is new about it.</summary>
    public void SetChallenge(Challenge challenge)
    {
        Challenge = challenge;
        challengeTitle.Text = LanguageContext.GetServerLanguageEntry(challenge.Name) ?? "";
        SpriteResourceUtils.SetBundleSprite(ChallengeUIUtils.GetChallengeFlagName(challenge), challengeFlag);
        SpriteResourceUtils.SetChallengeIconSprite(EnumUtils.GetChallengeType(challenge.subtype), challengeIcon);
        Refresh();
    }

    /// <summary>Shows how the player stands now.</summary>
    public abstract void Refresh();

    /// <summary>Fills what is only seen while the entry is open.</summary>
    protected abstract void ShowDetails();

    protected void OnExpandComponentClick()
    {
        IsSelected = !IsSelected;
        LayoutElement size = Object.Get<LayoutElement>()!;
        if (IsSelected)
            closedHeight = size.PreferredHeight;
        size.PreferredHeight = IsSelected ? openHeight : closedHeight;
        SpriteResourceUtils.SetBundleSprite(IsSelected ? "glyph_fold" : "glyph_unfold", dropDownImage);
        expandedPanel.Object.SetActive(IsSelected);
        if (IsSelected)
            ShowDetails();
        (IsSelected ? ChallengeComponentOpened : ChallengeComponentClosed).Raise();
    }

    /// <summary>What the members of the player's alliance have done for it.</summary>
    protected void OnContributorsClick() => UIController.Window<ChallengeContributorPanel>()?.Init(Challenge);
}
