namespace Solvane.Game.Realms;

/// <summary>A place for an outpost: taken, free or still locked.</summary>
public sealed class OutpostEngineeringButtonPanel : Component
{
    private const float UnselectedScale = 0.9f;

    [Wired] private UIRect selectionFrame = null!;
    [Wired] private Image background = null!;
    [Wired] private Image icon = null!;
    [Wired] private UIRect freeSign = null!;
    [Wired] private UIRect padlockIcon = null!;
    [Wired] private UIRect demolishIcon = null!;
    [Wired] private Label nameText = null!;
    [Wired] private Label stateText = null!;

    public enum OutpostState
    {
        empty = 0,
        strategic = 1,
        harvest = 2,
        available = 3,
        unavailable = 4,
    }

    public OutpostState State { get; private set; }

    /// <summary>Null as long as the place is not taken.</summary>
    public City? City { get; private set; }

    public Structure? Outpost => City?.GetOutpostStructure();

    public void ShowCity(City city)
    {
        City = city;
        Structure? core = Outpost;
        SetState(core?.IsHarvestOutpost() == true ? OutpostState.harvest : OutpostState.strategic);
        icon.Sprite = ResourceManager.GetMarchResources().GetCityIcon(city);
        demolishIcon.Object.SetActive(city.IsDemolishing());
        nameText.Text = PlayerTexts.GetName(city);
        stateText.Text = core == null ? "" : StructureTexts.LevelOf(core);
    }

    public void ShowPlace(bool isAvailable)
    {
        City = null;
        SetState(isAvailable ? OutpostState.available : OutpostState.unavailable);
        nameText.Text = LanguageContext.GetText("outpost_text");
        stateText.Text = LanguageContext.GetText(isAvailable ? "outpost_slot_free" : "outpost_slot_locked");
    }

    public void Select(bool isSelected)
    {
        selectionFrame.Object.SetActive(isSelected);
        background.UIRect!.LocalScale = new Vector3(isSelected ? 1 : UnselectedScale);
    }

    private void SetState(OutpostState state)
    {
        State = state;
        MarchResources pictures = ResourceManager.GetMarchResources();
        background.Sprite = state switch
        {
            OutpostState.available => pictures.iconOutpostBuildslotAvailable,
            OutpostState.unavailable => pictures.iconOutpostBuildslotUnavailable,
            _ => pictures.iconOutpostBackground,
        };
        icon.Object.SetActive(City != null);
        freeSign.Object.SetActive(state == OutpostState.available);
        padlockIcon.Object.SetActive(state == OutpostState.unavailable);
        demolishIcon.Object.SetActive(false);
    }
}
