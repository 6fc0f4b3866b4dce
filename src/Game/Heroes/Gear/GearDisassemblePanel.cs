/*
 * Asks for a confirmation, then sends the task that takes a piece apart. SetWindow must come
 * first: it keeps the piece, fills the window and leaves the button disabled until the box is
 * ticked. OnDisassembleClick then chooses the task, and OnDisassembleSuccess leaves the window.
 * Meanwhile events keep Gear current: FollowPiece reloads the window when the piece has been
 * replaced and closes it when the piece is gone.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Heroes;

/// <summary>Takes a piece of gear apart, once the player has confirmed it. Some of its materials come back.</summary>
[LanguageKeys]
public sealed class GearDisassemblePanel : WindowPanel
{
    private const string GearDisassembleText = "gear_disassemble_text";

    [Wired] private Label gearName = null!;
    [Wired] private GearIcon gearIcon = null!;
    [Wired] private Label dismantleInfo = null!;
    [Wired] private UIRect refunds = null!;
    [Wired] private RewardItemPanel refundTemplate = null!;
    [Wired] private Toggle checkBoxButton = null!;
    [Wired] private Button disassembleButton = null!;
    [Wired] private SceneObject disassembleSpinner = null!;

    private readonly RowList<RewardItemPanel, RewardLine> refundRows = new();
    private readonly RequestButton request;
    /// <summary>
    /// Whether the shown hero wore the piece when the window was filled; GearWearing.Find gets it
    /// to look the piece up again.
    /// </summary>
    private bool isWorn;

    public GearDisassemblePanel()
    {
        request = new RequestButton(this);
        this.ListenAlways(hub => hub.HeroEvent, (_, args) =>
        {
            // Closes only when the captured hero wears this very piece; other captures leave the
            // window open.
            if (args.EventType == HeroEventType.Captured
                && Player.GetCurrentPlayer()?.GetHeroCapturedByEnemy()?.equipped.Contains(Gear!) == true)
                CloseAlone();
        });
        // The server may refuse the upgrade that the player has ordered just before.
        this.Follow(hub => hub.HeroEquipEvent, FollowPiece);
        this.WhenItemsChange(FollowPiece);
    }

    public override bool BlockInput => true;

    public Item? Gear { get; private set; }

    public void SetWindow(Item gear)
    {
        (Gear, isWorn) = (gear, HeroContext.Shown?.equipped.Contains(gear) == true);
        PopulatePanel(gear);
        // Each piece that is loaded needs its own tick, also one that FollowPiece puts in place of
        // a confirmed one.
        checkBoxButton.SetSilently(false);
        AllowDisassembling(false);
    }

    private void FollowPiece()
    {
        // During the window's own request the piece may vanish because it was taken apart;
        // OnDisassembleSuccess does the closing then.
        if (Gear == null || request.IsPending)
            return;
        if (GearWearing.Find(Gear, isWorn) is not { } piece)
            CloseAlone();
        else if (piece != Gear)
            SetWindow(piece);
    }

    private void PopulatePanel(Item gear)
    {
        string name = GearTexts.NameOf(gear);
        gearName.Text = GetText("gear_disassemble_title", gear.Level, name);
        gearIcon.Show(gear);
        dismantleInfo.Text = GetText(GearDisassembleText, gear.Level, name);
        // Entries with quantity 0 are dropped, here and for the money below, so they get no row.
        List<Item> refund = SharedItemUtils.GetEquipmentDismantleItems(gear).FindAll(item => item.Quantity > 0);
        List<Currency> money = SharedItemUtils.GetEquipmentDismantleCurrency(gear) is { Quantity: > 0 } currency ? [currency] : [];
        refundRows.Fill(refunds, refundTemplate, RewardLines.Of(Reward.Create(money, refund)),
            (row, line) => row.Init(line.SpriteName, line.NameAndQuantity));
    }

    private void ToggleCheckClick(bool isConfirmed)
    {
        SoundManager.instance?.PlaySelectPressSFX();
        AllowDisassembling(isConfirmed);
    }

    private void AllowDisassembling(bool isAllowed) =>
        ButtonUtils.ChangeButtonType(isAllowed ? ButtonType.PrimaryActive : ButtonType.Disabled, disassembleButton);

    private void OnDisassembleClick()
    {
        // Asked at the click and not read from isWorn, as a piece on the current hero needs the
        // task that names the hero.
        BaseTask task = Player.GetCurrentHero() is { } hero && hero.equipped.Contains(Gear!)
            ? new DismantleEquippedItemTask(hero, Gear!)
            : new DismantleItemTask(Gear!, ActionLocation.HeroEquip);
        request.Ask(task, disassembleButton, disassembleSpinner, OnDisassembleSuccess);
    }

    /// <summary>The window below was about the piece, which is gone.</summary>
    private static void OnDisassembleSuccess()
    {
        // Without an activity the comparison with null is false, and Back is used.
        if (ActivityManager.GetActivityManager().GetActivity()?.Count() > 1)
            ActivityManager.Home();
        else
            ActivityManager.Back();
    }
}
