namespace Solvane.Game.Alliances;

/// <summary>Leads from the alliance that holds the realm's capital to its window. For all others it is hidden.</summary>
public sealed class AllianceMothershipButton : Component
{
    [Wired] private Button button = null!;
    [Wired] private SceneObject spinner = null!;

    private long allianceUid;

    public AllianceMothershipButton()
    {
        this.Follow(hub => hub.SecurableEvent, HandleMothershipButton);
        this.FollowLandmarks();
    }

    /// <param name="shownAlliance">Whose window it is.</param>
    public void Init(long shownAlliance)
    {
        allianceUid = shownAlliance;
        spinner.SetActive(false);
        HandleMothershipButton();
        SecurableController.Get()?.RequestSecurables();
    }

    private void HandleMothershipButton() => button.Object.SetActive(
        SecurableController.Get()?.GetCapitalLandmark()?.allianceControl.At(0)?.Alliance == allianceUid);

    private void OnMothershipButtonClick()
    {
        if (Player.GetCurrentPlayer() is not { } player || SecurableController.Get()?.GetCapitalLandmark() is not { } capital
            || RealmCache.Get(player.GetRealmUid()) is not { } realm)
            return;
        if (realm.GetGridDataFromTile(capital.X, capital.Y)?.IsExpired() == false)
        {
            WonderUtils.ShowMothershipPanel(realm.RealmUid);
            return;
        }

        // Without it the window would tell of a fight that may be long over.
        spinner.SetActive(true);
        WonderUtils.FetchGround(this, realm, isKnown =>
        {
            spinner.SetActive(false);
            if (isKnown)
                WonderUtils.ShowMothershipPanel(realm.RealmUid);
        });
    }
}
