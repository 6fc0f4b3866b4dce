/*
 * Shows one friend as a row with rank, portrait, names, headquarters level and the gift button.
 * Init fills it from the Friend record and gives the button a callback, through which the level is
 * updated as more is known of the player. SetStyle colours the row and passes the style on to the
 * button. The picture comes separately, through SetPictureTexture.
 */
using System.Globalization;

namespace Solvane.Game.Store;

/// <summary>A friend who plays here, and today's gift.</summary>
public sealed class ShardCondenserFriendElement : Component
{
    private static readonly Colour highlightedColour = new(0.604f, 0.835f, 0.996f, 1);
    private static readonly Colour inactiveColour = new(0.6f, 0.651f, 0.749f, 1);
    private static readonly Colour levelColour = new(1, 0.675f, 0.294f, 1);

    [Wired] private Label rankLabel = null!;
    [Wired] private Image avatar = null!;
    [Wired] private RawImage picture = null!;
    [Wired] private Label realNameLabel = null!;
    [Wired] private Label playerNameLabel = null!;
    [Wired] private Label headquartersLabel = null!;
    [Wired] private Label headquartersLevelLabel = null!;
    [Wired] private ShardCondenserFriendClaimButton claimButton = null!;
    [Wired] private Button profileButton = null!;
    [Wired] private SceneObject profileSpinner = null!;

    public Friend Friend { get; private set; } = null!;

    public FriendStyle CurrentStyle { get; private set; }

    public void Init(int rank, FriendStyle style, Friend friend)
    {
        Friend = friend;
        SpriteResourceUtils.SetHeroThumbnailSprite(friend.PlayerIcon, avatar);
        // Hides the picture of whoever the row showed before; the portrait stands in until
        // SetPictureTexture brings a new one.
        picture.Object.SetActive(false);
        rankLabel.Text = rank.ToString(CultureInfo.InvariantCulture);
        realNameLabel.Text = Label.Escape(friend.RealName ?? "");
        playerNameLabel.Text = PlayerTexts.GetName(friend.TargetName, friend.Target);
        // Must come before the button's Init, which calls back at once if it already knows this
        // friend. Afterwards, the recorded level would overwrite the newer one.
        ShowLevel(friend.TargetLevel);
        claimButton.Init(friend, player => ShowLevel(player.GetHomeLevel()));
        // Comes last because the button's Init may still apply the style it had before.
        SetStyle(style);
    }

    public void SetStyle(FriendStyle style)
    {
        CurrentStyle = style;
        bool isActive = style == FriendStyle.Active;
        rankLabel.Bold = isActive;
        rankLabel.Colour = isActive ? highlightedColour : inactiveColour;
        foreach (Label label in (Label[])[realNameLabel, playerNameLabel, headquartersLabel])
            label.Colour = isActive ? Colour.White : inactiveColour;
        headquartersLevelLabel.Colour = isActive ? levelColour : inactiveColour;
        ShardCondenserFriendClaimButton.ShowImage(avatar, isActive);
        ShardCondenserFriendClaimButton.ShowImage(picture, isActive);
        claimButton.SetStyle(style);
    }

    public void SetPictureTexture(Texture? texture)
    {
        // Without a texture the portrait stays visible.
        if (texture == null)
        {
            LogUtils.Log("No avatar picture");
            return;
        }

        picture.Texture = texture;
        picture.Object.SetActive(true);
    }

    private void ShowLevel(int level) => headquartersLevelLabel.Text = level.ToString(CultureInfo.InvariantCulture);

    private void OnProfileClick()
    {
        // Without a container there is nobody to ask for, and the click does nothing.
        if (ShardCondenserFriendClaimButton.FindContainer(Friend) is not { } container)
            return;
        // Locks the button before asking, because the answer unlocks it. An answer without a
        // player unlocks it too, but opens no profile.
        Wait(true);
        this.Await(container.Player, player =>
        {
            Wait(false);
            if (player != null)
                PlayerProfileCompact.Open(player);
        });

        void Wait(bool isWaiting)
        {
            profileButton.Interactable = !isWaiting;
            profileSpinner.SetActive(isWaiting);
        }
    }
}
