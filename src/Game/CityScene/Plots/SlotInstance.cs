namespace Solvane.Game.CityScene;

/// <summary>A plot of the city: its own marks while it is empty, else the structure or building site that stands on it.</summary>
public sealed partial class SlotInstance : CitySelectable, ISlotIdentifier
{
    [Wired] public SpriteRenderer outlineRenderer = null!;
    [Wired] public SpriteRenderer glowRenderer = null!;
    [Wired] public SpriteRenderer shadowRenderer = null!;
    [Wired] public SpriteRenderer hammerRenderer = null!;
    [Wired] public OutlineCollider ground = null!;

    private SlotController? slotController;
    private string? subtype;
    private StructureInstance? structureObject;
    private SceneObject? constructionObject;
    private SceneObject? upgradeIndicator;

    [Wired] public SlotType SlotType { get; set; }

    /// <summary>The plot's number among those of its type.</summary>
    [Wired] public int SlotPosition { get; set; }

    /// <summary>Above 0 it is the plot's height; else plots farther down on the screen lie higher, so that they are drawn later.</summary>
    [Wired] public float CustomSceneHeight { get; set; }

    /// <summary>Where the mark stands that says that the structure can grow.</summary>
    [Wired] public Vector3 UpgradeIndicatorOffset { get; set; }

    public StructureInstance? StructureObject
    {
        get => structureObject.IsGone() ? null : structureObject;
        set
        {
            StructureInstance? old = StructureObject;
            CitySelection? selection = CitySelectionController.GetSelectionController()?.GetCurrentSelection();
            bool isSelected = old != null && selection?.GetSlotInstance() == this;
            SceneObject.Destroy(old?.Object);
            structureObject = value;
            EnableSlotVisuals(value == null);
            if (isSelected)
                selection!.SetSelectedObject(Object, force: true);
        }
    }

    public SceneObject? ConstructionObject
    {
        get => constructionObject.IsGone() ? null : constructionObject;
        set
        {
            SceneObject.Destroy(ConstructionObject);
            constructionObject = value;
            EnableSlotVisuals(value == null);
            if (value != null)
                glowRenderer.Enabled = hammerRenderer.Enabled = false;
        }
    }

    public int GetSlotPosition() => SlotPosition;

    public string GetSlotSubtype() => subtype ??= SlotTypeConverter.Get(SlotType);

    public SlotType GetSlotType() => SlotType;

    public override SlotInstance GetSlotInstance() => this;

    /// <summary>A structure bounces in place of its plot.</summary>
    public override void Poke()
    {
        if (StructureObject is { } structure)
            structure.Poke();
        else
            base.Poke();
    }

    public void ClearStructure() => StructureObject = null;

    public void ClearConstruction() => ConstructionObject = null;

    public SceneObject? GetUpgradeIndicator() => upgradeIndicator.IsGone() ? null : upgradeIndicator;

    public void SetUpgradeIndicator(SceneObject indicator) => upgradeIndicator = indicator;

    public void EnableUpgradeIndicator(bool active) => GetUpgradeIndicator()?.SetActive(active);

    /// <summary>Shows or hides what invites to build here.</summary>
    public void EnableSlotVisuals(bool enable) => outlineRenderer.Object.SetActive(enable);

    /// <summary>Puts up the picture of the structure's kind and level; null takes it away.</summary>
    public void SpawnStructure(Structure? structure) => SpawnStructure(structure, structure?.Level ?? 0);

    /// <summary>The same with the picture of another level.</summary>
    public void SpawnStructure(Structure? structure, int level)
    {
        if (structure == null || StructurePictures.Find(structure.subtype, level) is not { } picture)
        {
            ClearStructure();
            return;
        }

        StructureInstance model = SceneObject.Clone(slotController!.StructureTemplate, slotController.Models);
        model.Transform.Position = Transform.Position;
        model.Set(structure, level, this, picture);
        StructureObject = model;
        HideWaterPipeForAirstripHack(level);
        if (SlotType == SlotType.Wall)
            slotController.Wall.Grow(level);
    }

    /// <summary>Puts up the building site of this kind of plot; null takes it away.</summary>
    public void SpawnConstruction(Structure? structure)
    {
        if (structure == null || StructurePictures.FindConstruction(SlotType) is not { } picture)
        {
            ClearConstruction();
            return;
        }

        SpriteRenderer site = SceneObject.Clone(slotController!.ConstructionTemplate, slotController.Models);
        site.Transform.Position = Transform.Position;
        site.Sprite = picture;
        ConstructionObject = site.Object;
        CityLife.Get()?.Dress(site.Transform, CityLife.BuildingSite);
    }

    private void HideWaterPipeForAirstripHack(int level)
    {
        if (SlotType == SlotType.Airstrip)
            slotController!.AirStripWaterPipe3?.SetActive(level <= 20);
    }

    protected override void HandleCreated()
    {
        slotController = Object.GetInParents<SlotController>();
        if (slotController == null)
            LogUtils.LogWarning($"Missing slot controller: {SlotType}");
        else
            slotController.Add(this);
        Vector3 place = Transform.Position;
        Transform.Position = place with { Y = CustomSceneHeight > 0 ? CustomSceneHeight : CityHeights.Of(place) };
    }

    protected override void HandleDestroyed() => slotController?.Remove(this);

    protected override IPokeable CreateBounceController(CitySelectable owner) => new BounceController(owner);
}
