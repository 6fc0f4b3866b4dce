namespace Solvane.Game.WorldMap;

/// <content>Cities that come, move, leave and are destroyed.</content>
public sealed partial class WorldMapController
{
    private const float DestroyedCityDurationTime = 20;
    private const float DestroyedCityFadeInTime = 0.3f;
    private const float DestroyedCityFadeOutTime = 5;

    /// <summary>Shows a city arriving.</summary>
    public void AddCity(City city) => Teleport(city, city.X, city.Y, isLeaving: false, () => ShowArrived(city));

    /// <summary>Takes a city off the map.</summary>
    public void RemoveCity(City? city, bool teleportAnimation)
    {
        if (city == null)
            LogUtils.LogWarning("City was null in RemoveCity()");
        else if (teleportAnimation)
            Teleport(city, city.X, city.Y, isLeaving: true, () => Release(city, city.X, city.Y));
        else
            Release(city, city.X, city.Y);
    }

    /// <summary>Shows a city leaving one tile and arriving at another.</summary>
    public void MoveCity(City city, int oldX, int oldY, int x, int y)
    {
        if (!IsActive)
            return;
        if (pools.GetPool(city).GetObjectAt(oldX, oldY) != null)
        {
            Teleport(city, oldX, oldY, isLeaving: true, () =>
            {
                Release(city, oldX, oldY);
                Teleport(city, x, y, isLeaving: false, () => ShowArrived(city));
            });
        }
        else if (city.Owner?.IsCurrentPlayer() == true)
        {
            Teleport(city, x, y, isLeaving: false, () => ShowArrived(city));
        }
    }

    /// <summary>Leaves ruins for a while.</summary>
    public void DestroyedCity(int x, int y)
    {
        SpriteRenderer ruins = SceneObject.Clone(ResourceManager.GetTileInfoPanelResources().cityDestroyedTemplate, Passing);
        ruins.Transform.Position = GetPosition(x, y, ObjectHeight);
        ruins.Colour = Colour.White with { A = 0 };
        // One picture serves for four.
        Vector3 size = ruins.Transform.LocalScale * new Vector3(Chance.Int(0, 2) == 0 ? 1 : -1, Chance.Int(0, 2) == 0 ? 1 : -1, 1);
        new Sequence()
            .Append(ruins.ColourTo(Colour.White, DestroyedCityFadeInTime))
            .Join(ruins.Transform.ScaleTo(size, DestroyedCityFadeInTime))
            .Insert(DestroyedCityDurationTime, ruins.ColourTo(Colour.White with { A = 0 }, DestroyedCityFadeOutTime))
            .BindTo(ruins.Object);
        SceneObject.Destroy(ruins.Object, DestroyedCityDurationTime + DestroyedCityFadeOutTime);
    }

    /// <summary>Brings a city up to date, whoever owns it, if it is shown.</summary>
    public void UpdateShownCity(City city)
    {
        if (IsActive && city.Owner is { } owner)
            UpdateCity(owner, city, GetCameraTile(), spawn: false);
    }

    // News that comes late comes at once: the city may have changed or left again before its light has shown it.
    private void ShowArrived(City city)
    {
        City? arrived = Cache?.GetGridDataFromTile(city.X, city.Y) is { } grid ? grid.GetCityAt(city.X, city.Y) : city;
        if (IsActive && arrived?.Owner is { } owner && owner.cities.Contains(arrived))
            UpdateCity(owner, arrived, GetCameraTile(), spawn: true);
    }

    // The object may have been taken back meanwhile, and stand for another city.
    private void Release(City city, int x, int y)
    {
        WorldMapObjectPool pool = pools.GetPool(city);
        contestingController.Forget(city);
        if (IsActive && pool.GetObjectAt(x, y) is CityBaseCanvas shown && shown.GetCity()?.GetUniqueId() == city.GetUniqueId())
            pool.Deactivate(shown);
    }

    private void Teleport(City city, int x, int y, bool isLeaving, Action change)
    {
        TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
        TeleportScript template = (Player.GetCurrentPlayer()?.IsFriendlyWith(city.Owner) == true, isLeaving) switch
        {
            (true, true) => resources.teleportOutTemplateFriendly,
            (true, false) => resources.teleportInTemplateFriendly,
            (false, true) => resources.teleportOutTemplateEnemy,
            _ => resources.teleportInTemplateEnemy,
        };
        TeleportScript light = SceneObject.Clone(template, Passing);
        light.Transform.Position = GetPosition(x, y, ObjectHeight);
        light.TeleportAnimationTrigged += change;
    }
}
