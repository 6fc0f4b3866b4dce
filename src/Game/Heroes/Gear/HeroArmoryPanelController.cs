/*
 * Runs the armory window as five pages spread over three containers. OnSwitchPage is the one way
 * between them: it stores the page, shows its container, lets HeroArmoryGear fill the gear list,
 * and sets header, portrait and back button. Back leads to the menu, and enabling the window
 * enters the stored page again, which also rebuilds its content.
 */
namespace Solvane.Game.Heroes;

/// <summary>The armory: gear to craft, gear that is there, and the materials. It opens on the page that was open last.</summary>
[LanguageKeys]
public sealed class HeroArmoryPanelController : WindowPanel, IMultiContentPanel
{
    private const string HeroArmoryHeader = "hero_armory_header";
    private const string StorageLockerHeader = "storage_locker_header";
    private const string MaterialsHeader = "materials_header";
    private const float FadedPortrait = 0.25f;

    /// <summary>
    /// The three gear pages share container 1. A null header means that HeroArmoryGear writes the
    /// title, since it depends on the place on the hero.
    /// </summary>
    private static readonly Dictionary<PagesUI, (int Container, string? Header)> pages = new()
    {
        [PagesUI.Menu] = (0, HeroArmoryHeader),
        [PagesUI.StandardGear] = (1, null),
        [PagesUI.GearsSets] = (1, null),
        [PagesUI.StorageLocker] = (1, StorageLockerHeader),
        [PagesUI.Materials] = (2, MaterialsHeader),
    };

    [Wired] private Label headerText = null!;
    [Wired] private HeroArmoryGear heroArmoryGear = null!;
    [Wired] private SceneObject backButton = null!;
    [Wired] private Image heroBackground = null!;

    private PagesUI lastPageOpen = PagesUI.Menu;

    public HeroArmoryPanelController() => this.CloseWithLast(StructureType.HeroArmory);

    /// <summary>
    /// The three gear pages must stay in a row and in the order of GearPageType, because
    /// OnSwitchPage converts one into the other by subtraction.
    /// </summary>
    public enum PagesUI
    {
        Menu = 0,
        StandardGear = 1,
        GearsSets = 2,
        StorageLocker = 3,
        Materials = 4,
    }

    /// <summary>The menu, a list of gear, and the materials.</summary>
    [Wired] public List<SceneObject> PageContainers { get; private set; } = [];

    public void OnSwitchPage(PagesUI page)
    {
        lastPageOpen = page;
        (int container, string? header) = pages[page];
        ActivatePageContainer(container);
        // GearsSets is 2, less StandardGear at 1 gives 1, which is SetSchematics.
        if (container == 1)
            heroArmoryGear.Init((HeroArmoryGear.GearPageType)(page - PagesUI.StandardGear), this);
        if (header != null)
            SetPanelHeader(header);
        heroBackground.Colour = heroBackground.Colour.WithAlpha(page == PagesUI.Menu ? 1 : FadedPortrait);
        backButton.SetActive(page != PagesUI.Menu);
    }

    public bool HasBack() => lastPageOpen != PagesUI.Menu;

    /// <summary>
    /// False on the menu tells the caller that there was no page to leave.
    /// </summary>
    public bool Back()
    {
        if (!HasBack())
            return false;
        OnSwitchPage(PagesUI.Menu);
        return true;
    }

    /// <summary>
    /// An index outside the list hides all the containers.
    /// </summary>
    public void ActivatePageContainer(int index)
    {
        for (int i = 0; i < PageContainers.Count; i++)
            PageContainers[i].SetActive(i == index);
    }

    public void SetPanelHeader(string key) => headerText.Text = LanguageContext.GetText(key);

    protected override void HandleEnabled()
    {
        Hero? hero = HeroContext.Shown;
        // Without a hero to show there is no portrait, but the pages still open.
        heroBackground.Object.SetActive(hero != null);
        if (hero != null)
            SpriteResourceUtils.SetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName((HeroAvatarType)hero.Icon), heroBackground);
        OnSwitchPage(lastPageOpen);
    }

    private void OnInfoButtonClick() => UIController.Show<HeroArmoryInfoPanel>(type: PanelType.Popup);
}
