using System.Globalization;

namespace Solvane.Game.Store;

/// <summary>What a friend's gift is worth today, and the button that takes it.</summary>
public sealed class ShardCondenserFriendClaimButton : Component
{
    public static readonly Colour ImageInactiveColour = new(0.41f, 0.49f, 0.74f, 1);

    [Wired] private Image shardIcon = null!;
    [Wired] private Label shardValueText = null!;
    [Wired] private SceneObject claimedContainer = null!;
    [Wired] private SceneObject unclaimedContainer = null!;
    [Wired] private Button claimButton = null!;

    private Friend friend = null!;
    private Action<Player> tell = null!;
    private PlayerContainer? source;
    private Player? giver;
    private FriendStyle style;

    public ShardCondenserFriendClaimButton() => this.EachMinute(Look);

    /// <param name="newFriend">Who gives.</param>
    /// <param name="onKnown">Called with what is known of them by now, again every minute.</param>
    public void Init(Friend newFriend, Action<Player> onKnown)
    {
        (friend, tell) = (newFriend, onKnown);
        // A row that is filled again goes on with what is known of the same friend.
        if (giver?.UniqueId != friend.Target)
            (giver, shardValueText.Text) = (null, "");
        else
            ShowGift();
        Look();
    }

    public void SetStyle(FriendStyle newStyle)
    {
        style = newStyle;
        claimedContainer.SetActive(style == FriendStyle.Claimed);
        unclaimedContainer.SetActive(style != FriendStyle.Claimed);
        // What a gift is worth must be known before it is taken.
        bool isOpen = style == FriendStyle.Active && giver != null;
        ButtonUtils.ChangeButtonType(isOpen ? ButtonType.GreenActiveSmall : ButtonType.DisabledSmall, claimButton);
        ShowImage(shardIcon, isOpen);
    }

    internal static PlayerContainer? FindContainer(Friend friend) => Player.GetContainer(friend.Target);

    internal static void ShowImage(Graphic image, bool isBright)
    {
        Material material = image.OwnMaterial();
        material.SetColour("_Color", isBright ? Colour.White : ImageInactiveColour);
        material.SetFloat("_Sat", isBright ? 1 : 0);
    }

    /// <summary>
    /// The gift grows with the friend's headquarters, and the server gives what they are worth now. Over a slow link the answers about many
    /// friends take more than a minute. Asked for anew by then, the last ones would never come.
    /// </summary>
    private void Look()
    {
        // The cache may have forgotten who is still being asked for here.
        if (source?.PlayerUid != friend.Target)
            source = FindContainer(friend);
        if (source == null)
            return;
        if (!source.Player.IsAsking)
            source.ForcePlayerLookup();
        this.AwaitLatest(source.Player, player =>
        {
            giver = player ?? giver;
            ShowGift();
        });
    }

    private void ShowGift()
    {
        shardValueText.Text = SharedFriendUtils.CalculateFriendPremiumCurrency(Player.GetCurrentPlayer(), giver)
            .ToString(CultureInfo.InvariantCulture);
        SetStyle(style);
        if (giver != null)
            tell(giver);
    }

    private void OnClaimClick()
    {
        if (this.Try(SharedFriendUtils.CreateCollect(Player.GetCurrentPlayer()!, friend, giver!)))
            SetStyle(FriendStyle.Claimed);
    }
}
