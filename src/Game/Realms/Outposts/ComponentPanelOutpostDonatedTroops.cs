namespace Solvane.Game.Realms;

/// <summary>Somebody with troops in an outpost. They unfold; those of others can be sent home.</summary>
public sealed class ComponentPanelOutpostDonatedTroops : DismissibleTroopHeader, IFoldingRow
{
    [Wired] private UIRect expandedImage = null!;
    [Wired] private UIRect unitsPanel = null!;
    [Wired] private ComponentPanelDeploymentTroopInformation unitTemplate = null!;

    private readonly RowList<ComponentPanelDeploymentTroopInformation, Unit> units = new();
    private City? city;

    public long Owner { get; private set; }

    public bool IsUnfolded
    {
        get => unitsPanel.Object.ActiveSelf;
        set => EngineUIUtils.Unfold(value, expandedImage, unitsPanel);
    }

    /// <param name="outpost">Where the troops are.</param>
    /// <param name="owner">Whose they are.</param>
    /// <param name="troops">At least one stack.</param>
    public void ShowUnitHeader(City outpost, long owner, List<Unit> troops)
    {
        (city, Owner) = (outpost, owner);
        bool isOwn = Player.IsCurrentPlayer(owner);
        DismissButton.Object.SetActive(!isOwn);
        Show(owner, troops[0].NetworkOwnerName, (isOwn ? HeroContext.Shown?.Icon : null) ?? troops[0].NetworkOwnerIcon, troops);
        units.Fill(unitsPanel, unitTemplate, troops, (row, unit) => row.Init(unit));
        IsUnfolded = true;
    }

    private void ExpandPanel() => IsUnfolded = !IsUnfolded;

    private void DismissTroops() => Dismiss(city, Owner);
}
