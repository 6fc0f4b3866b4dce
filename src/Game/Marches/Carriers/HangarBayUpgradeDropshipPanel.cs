using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The next level of a dropship that has its class.</summary>
public sealed class HangarBayUpgradeDropshipPanel : DropshipUpgradeWindow
{
    [Wired] private Label upgradeLabelText = null!;
    [Wired] private Image dropshipImage = null!;
    [Wired] private UIRect statsPanel = null!;
    [Wired] private HangarDropshipStatPanel statTemplate = null!;

    private readonly RowList<HangarDropshipStatPanel, Stat> stats = new();

    /// <summary>The server may refuse the last level, and then the next one is the same again.</summary>
    public HangarBayUpgradeDropshipPanel() => this.Listen(hub => hub.CarrierEvent, (_, args) =>
    {
        if (args.EventType == CarrierEventType.ClassChanged && ReferenceEquals(args.Carrier, Carrier))
            Init(args.Carrier);
    });

    /// <summary>Goes back when the dropship is at its best.</summary>
    public void Init(Carrier carrier)
    {
        Carrier = carrier;
        Target = CarrierClasses.Make(carrier.GetCarrierType(), carrier.Level);
        if (Target?.GetNextLevel() is not { } next)
        {
            if (ActivityManager.IsCurrentPanelActive(this))
                ActivityManager.Back();
            return;
        }

        upgradeLabelText.Text = GetText("hangar_bay_upgrade_label", GetServerLanguageEntry(carrier.Name), carrier.Level + 2);
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(carrier.Level + 1, carrier.subtype), dropshipImage);
        stats.Fill(statsPanel, statTemplate, next.stats, (row, stat) =>
            row.Init(stat, Target.GetCurrentLevel()?.GetStat(stat.subtype) is { } now ? CarrierTexts.Bonus(now) : "0%"));
        ShowTarget();
    }

    protected override void HandleUpgraded() => Init(Carrier!);
}
